import { GAME_MODE } from '../../src/config/Const';
import { db } from '../../src/config/db';
import { type Fight, nameOf, type ScriptedPlayer } from './ScriptedPlayer';

const RUNE_ESSENCE = '401';

/** What a player does with a feature as soon as it opens. Answers whether it was of any use. */
const FIRST_USES: Readonly<Record<string, (player: ScriptedPlayer) => boolean>> = {
  TALENT: ({ role }) => !!role.record('mgrTalent').learnedTalentIds?.length,
  FORGE1: (player) => player.worn.some((piece) => player.tries('equipment_enhance', nameOf(piece))),
  PET: ({ role }) => !!role.record('mgrPet').followPetData,
  SHOP: (player) => player.tries('box_lottery_once', { category: 'GEMSTONE' }),
  TRANSFER: (player) => player.transfer().bWon,
  WUHUN: ({ role }) => !!role.record('mgrWuhun').curWuhunItemId,
  GOD_DEMON_TOWER: (player) => player.fight(db.get_from_team_stage_db(1)!.stageId, GAME_MODE.TEAM_STAGE).bWon,
  REFORGE: (player) => player.worn.some((piece) => player.tries('equipment_recast', nameOf(piece))),
  WORLD_BOSS: (player) => {
    const [{ stageId }] = Object.values(db.get_world_boss_db());
    return player.fight(stageId, GAME_MODE.WORLD_BOSS, { worldBossCurPhase: 1 }).bWon;
  },
  CHAOS_DUNGEONS: (player) =>
    player.fight(db.get_from_chaos_dungeons_db(1)!.stageId, GAME_MODE.CHAOS_DUNGEONS).bWon,
  FORGE2: (player) =>
    player.worn.some((piece) => player.tries('equipment_seal', { ...nameOf(piece), sealIndex: 0 })),
  EXTRACT: (player) =>
    Object.keys(db.get_rune_db()).some((runeId) => player.tries('extract_rune', { runeId })),
  CORRUPTION: (player) => player.worn.some((piece) => player.tries('equipment_corrupt', nameOf(piece))),
  // The way there begins at the essence in his bag.
  ELEMENT_DUNGEONS: (player) =>
    player.role.amountOf(RUNE_ESSENCE) > 0 &&
    player.fight(db.get_from_element_dungeons_db(1)!.stageId, GAME_MODE.ELEMENT_DUNGEONS).bWon,
};

/** The features and props whose opening has a notice of its own. */
function announcedTo({ role }: ScriptedPlayer): string[] {
  const features = Object.values(db.get_play_method_db()).filter((row) => !row.bNotShowUnlockAction);
  const props = Object.values(db.get_prop_db()).filter((row) => row.bShowUnlockAnim);
  return [...features, ...props].flatMap((row) =>
    role.holds(row.unlockCondition) ? ('propId' in row ? row.propId : row.id) : [],
  );
}

export interface Step extends Fight {
  stageId: number;
  opened: string[];
  /** Of those: the ones that were of no use yet. */
  useless: string[];
}

/** One fight on the road, and all that he makes of what it brings. Beaten, he repeats the stage before. */
export function stepOn(player: ScriptedPlayer, bBeaten = false): Step {
  const before = announcedTo(player);
  const stageId = player.nextStageId - Number(bBeaten);
  const fight = player.fight(stageId);
  player.grow();
  const opened = announcedTo(player).filter((id) => !before.includes(id));
  const useless = opened.filter((id) => FIRST_USES[id]?.(player) === false);
  if (player.isOpen('FORGE1')) player.enhance();
  return { ...fight, stageId, opened, useless };
}
