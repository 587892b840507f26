/*
 * Runs a stage room by room: it builds the current room from its data, lets monsters in wave by
 * wave, stages the entry of a boss and shows the door to the next room. `loadRoom` takes the room
 * that `curStageData.roomIdx` points at. `tryLoadWaveMonster` then adds up the time and cuts each
 * record out of its wave as its monster comes in. An empty wave with no enemy left alive therefore
 * means that the next one may begin. What follows a fight, a boss's entry or a room change is
 * requested as the next state of `FSM`. Effects depend on `presentation`, while monsters and waves
 * run without it.
 */
import { ACTOR_CATEGORY, GAME_STATE, LIFE_EFFECT_MODE, MONSTER_STATE } from '../../../config/Const';
import { db } from '../../../config/db';
import { SFSM } from '../../../core/flow/SFSM';
import type { XY } from '../../../platform/math/points';
import type { Actor } from '../../actors/Actor';
import type { EffectParams } from '../../actors/EffectParams';
import type { MonsterBase } from '../../actors/monsters/MonsterBase';
import type { WorldBoss } from '../../actors/monsters/WorldBoss';
import type { NavigationData } from '../../collision/navmesh/NavigationData';
import { PathfindingSystem } from '../../collision/navmesh/PathfindingSystem';
import type { EffSpine } from '../../view/effects/EffSpine';
import type { LifeEffect } from '../../view/effects/LifeEffect';
import { MapActorFactory } from '../MapActorFactory';
import type { FightPos, MapActorRecord } from '../RoomJson';
import { BattleFighters } from './BattleFighters';
import { isA } from './fieldClasses';

const WARNING_S = 1;
const BOSS_DISTANCE = 500;
const DOOR_BEHIND = 24;
const BLOODLINE_MATERIAL = '2d/materials/spine2dOuterGlow-shine-blood';

/** Blue doors lead to ordinary rooms, the last one has its own. */
const DOORS = {
  ordinary: { closed: '517_room_kqq_blue', open: 'game/effect/DoorMonster', clips: 'blue' },
  last: { closed: '517_room_kqq_purple', open: 'game/effect/DoorBoss', clips: 'purple' },
};

/** The rooms of the stage, one after another, and what comes in them. */
export abstract class BattleRooms extends BattleFighters {
  FSM = new SFSM();
  /** A marker that a prop leaves on the field. */
  backMark: Actor | undefined;

  fightPoses: FightPos[] = [];
  curFightPosIdx = -1;
  curFightPosData: FightPos | undefined;
  /**
   * These arrays are used up during the fight: `tryLoadWaveMonster` splices out each record that
   * enters.
   */
  waves: MapActorRecord[][] = [];
  curWaveIdx = 0;
  /** Scaled seconds since the wave began. */
  wavePassedTime = 0;
  /** The warnings of monsters to come, by their record's uid. */
  waitEffPrefab: Record<number, LifeEffect | undefined> = {};
  doorEff: LifeEffect | EffSpine | undefined;
  /**
   * Kept apart from the effect, because `openDoor` destroys the closed door and needs its place
   * for the open one.
   */
  doorPos: XY = { x: 0, y: 0 };
  bStartFight = false;
  bInEnterRoom = false;
  /** Only the first room goes on to its first fight by itself. */
  bCanImmediateTryEnterNextFightPos = true;

  loadRoom(): void {
    const { roomJsons, roomIdx } = this.curStageData;
    // The room data has to be swapped before the rest: `initPathFindingSystem` reads the map size
    // from it, and the loop below reads its actors.
    this.roomJson = roomJsons[roomIdx];
    this.initPathFindingSystem(this.roomJson.navigation);
    this.cameraSystem.initCameraRect();
    this.createQuadTrees();
    // Has to run before the loop, or the new room's own actors would be cleared along with the old
    // ones.
    this.clearAllActor();
    for (const record of this.roomJson.actors) {
      const actor = MapActorFactory.createActor(record, this.root, this.self);
      if (actor) this.mapActor(actor);
    }
    const endPos = this.getPathPointData('endPos');
    // A room without an 'endPos' point gets no closed door, and neither does the last room of the
    // stage.
    if (!endPos || this.roomsLeft() === 0) return;
    this.doorEff?.destroy();
    this.doorPos = { x: endPos.x, y: endPos.y };
    this.doorEff = this.showEffect({
      category: ACTOR_CATEGORY.NONE,
      prefab: `2d/animNode/prefab/${this.nextDoor().closed}`,
      life: -1,
      mode: LIFE_EFFECT_MODE.NONE,
      pos: this.doorPos,
    });
  }

  /**
   * Needs `roomJson` to be set. It replaces the whole system, so nothing of the former room's mesh
   * carries over; with null, the new system gets no navigation data.
   */
  initPathFindingSystem(navigation: NavigationData | null): void {
    const { width, height } = this.roomJson.map;
    this.pathfindingSystem = new PathfindingSystem(width, height);
    if (navigation) this.pathfindingSystem.setNavigationData(navigation);
  }

  /** The monsters that stand waiting from the room's start; all others come with their waves. */
  loadFristWaveMonster(): void {
    const [first] = this.fightPoses;
    if (!first) {
      console.error('第1波战斗点位不存在！');
      return;
    }
    const [wave] = first.waves;
    if (!wave) {
      console.error('第1波怪物不存在！');
      return;
    }
    // Runs backwards because `splice` shifts the records behind the removed one, and those have
    // been looked at already. Taking the record out of the wave keeps its monster from entering a
    // second time.
    for (let i = wave.length - 1; i >= 0; i--) {
      if (wave[i].state !== MONSTER_STATE.wait) continue;
      const [record] = wave.splice(i, 1);
      this.placeMonster(record, MONSTER_STATE.wait);
    }
    this.curWaveIdx = 0;
    this.wavePassedTime = 0;
  }

  /** Lets in the monsters that are due, and goes on to the next wave once the field is clear. */
  tryLoadWaveMonster(dt: number): void {
    if (!this.bStartFight) return;
    this.wavePassedTime += dt;
    const wave = this.waves[this.curWaveIdx];
    if (wave) {
      // Backwards for the same reason as in `loadFristWaveMonster`: removing record 2 of 5 moves
      // only records 3 and 4, which have had their turn.
      for (let i = wave.length - 1; i >= 0; i--) {
        if (this.isDue(wave[i])) this.enterMonster(wave.splice(i, 1)[0]);
      }
    }
    // A wave with records still to come holds the fight even on an empty field, so a late monster
    // is not skipped. A missing or empty wave counts as finished once no enemy lives.
    if (wave?.length || this.isHaveEnemyAlive()) return;
    this.curWaveIdx++;
    this.wavePassedTime = 0;
    if (this.curWaveIdx >= this.waves.length) this.FSM.setNextState(GAME_STATE.try_enter_next_fihgt_pos);
  }

  /** The hero calls it at the room's exit. */
  enterNextRoom(): void {
    // Guards against a second call while the change is running. The flag falls again in the second
    // callback, together with the request for the next fight position.
    if (this.bInEnterRoom) {
      console.warn('正在进入下一个房间!');
      return;
    }
    this.bInEnterRoom = true;
    this.bGamePause = true;
    this.bCanImmediateTryEnterNextFightPos = false;
    this.gameContext.mgrGameStage_enterNextRoom(
      () => this.FSM.setNextState(GAME_STATE.init_room),
      () => {
        this.FSM.setNextState(GAME_STATE.try_enter_next_fihgt_pos);
        this.bInEnterRoom = false;
      },
    );
  }

  /** A monster that a skill calls in. */
  addMonster(record: MapActorRecord): MonsterBase | undefined {
    return this.placeMonster(record, MONSTER_STATE.hide);
  }

  /** Between rooms only the player's side stays. */
  clearAllActor(): void {
    this.cleanAllWaitEff();
    this.role?.clearAllEffReference();
    this.roleFriend?.clearAllEffReference();
    this.pet?.clearAllEffReference();
    this.forEachActor((actor) => {
      if (actor === this.role || actor === this.roleFriend || actor === this.pet) return;
      actor.destroy();
      this.unmapActor(actor);
    });
  }

  cleanAllWaitEff(): void {
    // Records stay in the map after their monster has entered, so some of these effects may have
    // ended already; those are not destroyed twice.
    for (const effect of Object.values(this.waitEffPrefab))
      if (effect && !effect._bDestoryed) effect.destroy();
    this.waitEffPrefab = {};
  }

  /** Training ground: no monster and no spawner stays. */
  cleanMonster(): void {
    for (const enemy of this.enemies.items) {
      enemy.hp = 0;
      enemy.destroy();
    }
    this.forEachActor((actor) => {
      if (!isA(actor, 'GeneratorForMonster')) return;
      this.unmapActor(actor);
      actor.destroy();
    });
  }

  protected placeMonster(record: MapActorRecord, state: MONSTER_STATE): MonsterBase | undefined {
    const monster = MapActorFactory.createActor<MonsterBase>(record, this.root, this.self);
    if (!monster) return undefined;
    this.mapActor(monster);
    monster.tryLoadRes();
    monster.setFSMState(state);
    return monster;
  }

  /** Shows the door open, through which the hero may leave now. */
  protected openDoor(): void {
    // The closed door goes in any case; without a presentation the method stops before it takes an
    // effect record from the pool.
    this.doorEff?.destroy();
    this.doorEff = undefined;
    if (!this.presentation) return;
    const { open, clips } = this.nextDoor();
    const params = this.effectParams({
      category: ACTOR_CATEGORY.NONE,
      prefab: open,
      life: -1,
      mode: LIFE_EFFECT_MODE.NONE,
      // Behind the hero who steps into it.
      pos: { x: this.doorPos.x, y: this.doorPos.y + DOOR_BEHIND },
    });
    const door = this.addSpineEff(params);
    // The first clip carries a callback that starts the second, so a blue door plays
    // 'blue_chuxian' and then 'blue_xunhuan'.
    door?.playAnim(`${clips}_chuxian`, false, 1, () => door.playAnim(`${clips}_xunhuan`, true));
    this.doorEff = door;
  }

  /** How many rooms come after this one. */
  private roomsLeft(): number {
    // With 5 rooms, `roomIdx` 3 gives 1, so the door is the purple one; `roomIdx` 4 gives 0, and
    // `loadRoom` places no door.
    return this.stageConfig.roomModules.length - 1 - this.curStageData.roomIdx;
  }

  private nextDoor(): (typeof DOORS)['last'] {
    return this.roomsLeft() === 1 ? DOORS.last : DOORS.ordinary;
  }

  /**
   * Tells whether the monster may enter now and, on the way, shows its warning. With a delay of 3
   * and an extra time of 0.5, the warning starts at 2.5 with a life of 1, the monster is due at 3,
   * and the warning lasts until 3.5.
   */
  private isDue(record: MapActorRecord): boolean {
    const row = db.get_from_monster_prefab_db(record.actorResData.prefabUrl ?? '', true);
    // The delay counts for hidden monsters alone; a record in another state is due at once, even
    // if it has a warning.
    const delay = record.state === MONSTER_STATE.hide ? (record.delayTime ?? 0) : 0;
    const warningTime = delay + (row?.waitEffExtraTime ?? 0);
    if (warningTime <= 0) return true;
    const left = warningTime - this.wavePassedTime;
    // The entry under the uid keeps the later steps from adding another warning for the same
    // monster.
    if (left <= WARNING_S && this.presentation && !this.waitEffPrefab[record.uid!]) {
      this.waitEffPrefab[record.uid!] = this.showEffect({
        category: ACTOR_CATEGORY.EFFECT_BACK,
        prefab: '2d/animNode/prefab/517_chuguai_01',
        life: left,
        mode: LIFE_EFFECT_MODE.FIX_POS,
        pos: record,
      });
    }
    return this.wavePassedTime >= delay;
  }

  private enterMonster(record: MapActorRecord): void {
    const monster = MapActorFactory.createActor<MonsterBase>(record, this.root, this.self);
    // The caller has already cut the record out, so one that yields no monster is dropped and does
    // not hold up the wave.
    if (!monster) return;
    if (record.monsterResultInfo?.bBloodline) monster.customMaterialUrl = BLOODLINE_MATERIAL;
    this.mapActor(monster);
    const { BOSS, WORLD_BOSS } = ACTOR_CATEGORY;
    if (monster.category === BOSS || monster.category === WORLD_BOSS) this.enterBoss(monster);
    else monster.setFSMState(record.state === MONSTER_STATE.hide ? MONSTER_STATE.hide : MONSTER_STATE.wait);
  }

  /** Leaves the fight for the boss's show within the running step. The waves then begin anew. */
  private enterBoss(boss: MonsterBase): void {
    if (boss.category === ACTOR_CATEGORY.BOSS) {
      const heroX = this.getCurFightingRole().x;
      // Tests the right side alone. A hero at x 200 gets the boss at 700 if that point is safe,
      // otherwise at -300; `forward` then turns the boss towards him.
      const bRight = this.isPosInMapSafeRect({ x: heroX + BOSS_DISTANCE, y: boss.y });
      boss.x = bRight ? heroX + BOSS_DISTANCE : heroX - BOSS_DISTANCE;
      boss.forward = bRight ? -1 : 1;
    } else {
      this.worldBoss = boss as WorldBoss;
    }
    this.FSM.setNextState(GAME_STATE.camera_in_boss);
    boss.opacityScale = 0;
    boss.setFSMState(MONSTER_STATE.wait_show_boss_ui);
    this.boss = boss;
    // Comes last, so that a state change carried out in this update finds `boss` set, invisible
    // and waiting.
    this.FSM.update(0);
  }

  private showEffect(settings: Partial<EffectParams>): LifeEffect | undefined {
    return this.presentation && this.addEffect(this.effectParams(settings));
  }

  /**
   * `pos` is split off so that its coordinates are copied into the record's own point. Were the
   * object itself assigned, `putEffParams` would later zero the caller's point, such as `doorPos`.
   */
  private effectParams({ pos, ...settings }: Partial<EffectParams>): EffectParams {
    const params = Object.assign(this.getEffParamsFromPool(), settings);
    if (pos) {
      params.pos.x = pos.x;
      params.pos.y = pos.y;
    }
    return params;
  }
}
