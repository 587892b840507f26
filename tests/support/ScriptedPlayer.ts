import type { ResultCompareInfo } from '../../src/battle/runtime/controller/BattleCommands';
import type { PlayerSnapShot } from '../../src/battle/runtime/PlayerSnapShot';
import {
  QuickBattleSimulator,
  type SimulationResult,
  type VerifyEntry,
} from '../../src/battle/runtime/QuickBattleSimulator';
import { GAME_MODE, ITEM_ID } from '../../src/config/Const';
import { db } from '../../src/config/db';
import type { EquipmentData } from '../../src/equipment/EquipmentData';
import { canWear, piecesInBag } from '../../src/equipment/forgeRules';
import { wornBy } from '../../src/equipment/wornSums';
import { ROLE_TYPE } from '../../src/login/ROLE_TYPE';
import { SERVER_ERROR_CODE } from '../../src/net/SERVER_ERROR_CODE';
import { refOf } from '../../src/pets/PetData';
import { petsOf } from '../../src/pets/petSums';
import { batchOf } from '../../src/role/batch';
import { fightPowerOf } from '../../src/role/fightPower';
import type { RoleState } from '../../src/role/RoleState';
import { isWon, verifiedBattle } from '../../stand-ins/game-server/Battle';
import { Call } from '../../stand-ins/game-server/Call';
import { allCommands, allUpkeeps } from '../../stand-ins/game-server/features';
import { addRole, newPlayer } from '../../stand-ins/game-server/newRole';
import { Players } from '../../stand-ins/game-server/Players';
import { Referee } from '../../stand-ins/game-server/Referee';
import { Refusal } from '../../stand-ins/game-server/Refusal';
import { FRAMES_A_LOOK, type Hand, simpleHand } from './hands';

const FIRST_PROFESSION = 'profession_1_1';
/** A Wednesday: no weekend's buff counts, and the world boss is open. */
const NOW = Date.parse('2026-12-23T16:00:00+08:00');
const HAND = ['prop_4', 'prop_1', 'prop_2', 'prop_11'];

const SETTLEMENTS: Readonly<Partial<Record<GAME_MODE, string>>> = {
  [GAME_MODE.MAIN]: 'game_stage_end',
  [GAME_MODE.TEAM_STAGE]: 'TEAM_STAGE_SETTLEMENT',
  [GAME_MODE.WORLD_BOSS]: 'world_boss_end',
  [GAME_MODE.CHAOS_DUNGEONS]: 'chaos_dungeons_end_level',
  [GAME_MODE.ELEMENT_DUNGEONS]: 'element_dungeons_end_level',
};

const NAME = 'scripted';
const LOOKS_A_SLICE = 100;

/** As the forge's commands name a piece. */
export const nameOf = ({ itemId, param }: EquipmentData) => ({ equipmentId: itemId, uuid: param.uuid });

export interface Fight {
  bWon: boolean;
  seconds: number;
  /** The share of his health that the hero has at the end. */
  health: number;
}

interface Rehearsal {
  luck?: number;
  mode?: GAME_MODE;
  ext?: object;
}
/** Any number that keeps the seeds of neighbouring battles apart. */
const LUCK_STEP = 1009;

/**
 * A new account that plays by the game server's commands alone, in a fraction of a second a fight: for measuring the
 * balance. He watches no ad, and uses a feature from the moment at which its condition holds.
 */
export class ScriptedPlayer {
  /** Of all fights that he has settled. */
  readonly fights: Fight[] = [];
  private readonly call: Call;
  private readonly commands: Readonly<Record<string, (call: Call, param: object) => any>> = allCommands();

  constructor(private readonly seed: number) {
    this.call = new Call(newPlayer('scripted'), new Players(undefined, seed), new Referee(() => {}), NOW);
    addRole(this.call, ROLE_TYPE.NORMAL);
  }

  get role(): RoleState {
    return this.call.role;
  }
  get level(): number {
    return this.role.record('mgrRole').level!;
  }
  get nextStageId(): number {
    return this.role.record('mgrGameStage').curStageId!;
  }
  get power(): number {
    return fightPowerOf(batchOf(this.role).baseData, 'default');
  }
  get worn(): EquipmentData[] {
    return Object.values(wornBy(this.role));
  }

  leave(): void {
    this.call.referee.close();
  }

  isOpen(feature: string): boolean {
    return this.role.holds(db.get_from_play_method_db(feature)!.unlockCondition);
  }

  fight(stageId: number, mode: GAME_MODE = GAME_MODE.MAIN, ext?: object): Fight {
    const result = this.play(this.start({ stageId, mode, ext }), simpleHand(), (verifyList, rInfo) =>
      this.ask('verrify_battle_process', { verifyList, rInfo }),
    );
    this.ask('verrify_end_battle', { rInfo: result });
    const bWon = isWon(verifiedBattle(this.call));
    this.ask(SETTLEMENTS[mode]!);
    const fight = { bWon, seconds: result.runTime, health: result.remainHp / result.maxHp };
    this.fights.push(fight);
    return fight;
  }

  /** How the fight would go if he played like this; nothing comes of it. Another luck is another battle. */
  rehearse(stageId: number, hand: Hand, { luck = 0, mode = GAME_MODE.MAIN, ext }: Rehearsal = {}): Fight {
    const { player } = this.call;
    const before = structuredClone(player.roleStorages);
    const snap = this.start({ stageId, mode, ext });
    player.roleStorages = before;
    snap.randomSeed += LUCK_STEP * luck;
    const { remainHp, maxHp, runTime } = this.play(snap, hand);
    return { bWon: remainHp > 0, seconds: runTime, health: remainHp / maxHp };
  }

  private start(how: { stageId: number; mode: GAME_MODE; ext?: object }): PlayerSnapShot {
    const { snap } = this.ask('game_stage_start', { ...how, screenWidth: 720, screenHeight: 1280 });
    snap.randomSeed += this.seed;
    return snap;
  }

  /** Reports as the client does, so that the server can fight it all again. */
  private play(
    snap: PlayerSnapShot,
    hand: Hand,
    report?: (verifyList: VerifyEntry[], rInfo: ResultCompareInfo) => void,
  ): ResultCompareInfo {
    const own = structuredClone(snap);
    QuickBattleSimulator.genSimulatorPlayerSnapShotData(snap.stageId, 1, false, snap.mode, own, (ready) =>
      QuickBattleSimulator.runSimulation(NAME, 0, ready!),
    );
    const { gameController: battle } = QuickBattleSimulator.getSimulator(NAME)!;
    let run: SimulationResult | undefined;
    let verifyList: VerifyEntry[] = [];
    for (let frame = 1; !run?.ended; frame += FRAMES_A_LOOK) {
      const tap = hand(battle!);
      const entry = { frame, commands: tap ? [tap] : null };
      const take = (result: SimulationResult): void => {
        run = result;
      };
      QuickBattleSimulator.runToFrame(NAME, frame + FRAMES_A_LOOK - 1, take, [entry]);
      verifyList.push(entry);
      if (!run!.ended && verifyList.length < LOOKS_A_SLICE) continue;
      report?.(verifyList, run!.result!);
      verifyList = [];
    }
    return run.result!;
  }

  /** What the first guides have him do: a weapon in his hand, and three props that he uses whenever he can. */
  followFirstGuides(): void {
    this.wearTheBest();
    this.tries('prop_unlock', { propId: HAND[0] });
    for (const [idx, propId] of HAND.slice(0, 3).entries()) this.tries('prop_replace', { propId, idx });
  }

  /** Takes all that is to be had without a fight, and keeps his gold and stones. */
  grow(): void {
    while (this.tries('role_level_up', { bObtainExtraAttributes: false }));
    this.followFirstGuides();
    for (const [idx, propId] of HAND.entries()) this.tries('prop_replace', { propId, idx });
    if (this.isOpen('TALENT'))
      for (const talentId of Object.keys(db.get_talent_db())) this.tries('talent_learn', { talentId });
    for (const propId of HAND) while (this.tries('prop_upgrade', { propId }));
    if (this.isOpen('FORGE1')) this.breakDown();
    if (this.isOpen('INSET')) this.inlay();
    const [pet] = petsOf(this.role);
    if (pet && this.isOpen('PET')) this.tries('pet_set_follow_pet', refOf(pet));
    if (this.isOpen('WUHUN')) this.tries('wuhun_active', { wuhunItemId: ITEM_ID.WU_HUN_1 });
  }

  /** Fights the first trial, and slots the rune that it brings. */
  transfer(): Fight {
    const { stageId, unlockCoreId: coreId } = db.get_from_role_profession_db(FIRST_PROFESSION)!;
    const fight = this.fight(stageId!);
    this.ask('role_profession', { nextProfession: FIRST_PROFESSION });
    const runeId = Object.keys(db.get_rune_db()).find((id) => this.role.amountOf(id));
    if (runeId) this.ask('role_set_rune', { runeId, coreId, idx: 0, bUninstallOther: false });
    return fight;
  }

  private wearTheBest(): void {
    const wear = (piece: EquipmentData) => this.tries('equipment_wear', nameOf(piece));
    for (const piece of piecesInBag(this.role)) {
      const before = wornBy(this.role)[db.get_from_equipment_db(piece.itemId)!.part];
      const { power } = this;
      if (wear(piece) && before && this.power < power) wear(before);
    }
  }

  /** All that he could wear and does not. */
  private breakDown(): void {
    const equipments = piecesInBag(this.role).filter(({ itemId }) => canWear(this.role, itemId));
    this.ask('equipment_break_down', {
      equipments: equipments.map(({ itemId, param }) => ({ itemId, uuid: param.uuid })),
    });
  }

  /** Spends his gold and stones on his gear: one level on each piece in turn, the best first. */
  enhance(): void {
    const step = (piece: EquipmentData) => this.tries('equipment_enhance', nameOf(piece));
    while (this.worn.sort((a, b) => b.param.quality - a.param.quality).filter(step).length);
  }

  private inlay(): void {
    this.tries('gemstone_one_key_merge', { maxInputQuality: 8 });
    const gems = Object.values(db.get_gemstone_db())
      .filter(({ id }) => this.role.amountOf(id))
      .sort((a, b) => b.quality - a.quality);
    for (const piece of this.worn) {
      for (const [idx, hole] of piece.param.gemstoneSlots.entries()) {
        if (hole.gemstoneId) continue;
        gems.some(({ id }) =>
          this.tries('equipment_gemstone_fill', { ...nameOf(piece), idx, gemstoneId: id }),
        );
      }
    }
  }

  private ask(cmd: string, param: object = {}): any {
    this.call.code = SERVER_ERROR_CODE.SUCCESS;
    const answer = this.commands[cmd](this.call, param);
    if (this.call.code) throw new Refusal(this.call.code);
    for (const upkeep of allUpkeeps()) upkeep(this.call);
    return answer;
  }

  /** Answers whether the server has done it. A refusal takes everything back, as it does there. */
  tries(cmd: string, param: object): boolean {
    const { player } = this.call;
    const before = structuredClone(player.roleStorages);
    try {
      this.ask(cmd, param);
      return true;
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      player.roleStorages = before;
      return false;
    }
  }
}
