/** A small stage with plain fighters, for tests of the battle's flow. */

import { Actor } from '../../src/battle/actors/Actor';
import { _GameContext } from '../../src/battle/runtime/_GameContext';
import { GameController } from '../../src/battle/runtime/GameController';
import { MapActorFactory } from '../../src/battle/runtime/MapActorFactory';
import type { MonsterResultInfo, PlayerSnapShot } from '../../src/battle/runtime/PlayerSnapShot';
import { QVMath } from '../../src/battle/runtime/QVMath';
import type { FightPos, MapActorRecord, RoomJson } from '../../src/battle/runtime/RoomJson';
import { ACTOR_TYPE, GAME_MODE, GAME_STATE, MONSTER_STATE } from '../../src/config/Const';
import { _AutoExportDb_init } from '../../src/config/db';
import { readTables } from '../../src/config/tableStore';
import { links } from '../../src/core/links';

/**
 * Builds battles small enough to follow by hand: plain heroes and monsters stand in the shared
 * registries, and short tables, rooms and waves feed a GameController. `registerPlainClasses`
 * fills those registries and tables and has to come first; then `startBattle` makes a snapshot,
 * sets the controller up and lifts its pause, and `run` drives it step by step. In a step the hero
 * reads the controller's state and walks or strikes, while a dying monster reports its drops and
 * death back. Registries, current stage data and the uid counter outlive a single battle.
 */
export const STEP = 0.016667;
const SPEED = 600;

export class PlainFighter extends Actor {
  HP = 1000;
  hp = 1000;
  ATTACK = 2000;
  RANGE = 100;
  bDead = false;
  bSearchable = true;

  get hpRatio(): number {
    return this.hp / this.HP;
  }
  override loadBaseData(): void {
    this.type = ACTOR_TYPE.DYNAMIC;
    this.setContentSize(50, 100);
  }
  isCanSearch(): boolean {
    return this.bSearchable && !this.bDead;
  }
  setBaseAttribute({ HP }: { HP?: number }): void {
    if (HP) this.HP = this.hp = HP;
  }
  createEntries(): void {}
  /**
   * Moves at most SPEED * dt towards the point and answers whether it got there. With STEP that is
   * about 10 units: from 500 away `part` is 0.02, and within 10 it is 1, which lands on the point
   * itself.
   */
  walkTo({ x, y }: { x: number; y: number }, dt: number): boolean {
    const distance = QVMath.distance(this.x, this.y, x, y);
    const part = Math.min(1, (SPEED * dt) / (distance || 1));
    this.setPosition(this.x + (x - this.x) * part, this.y + (y - this.y) * part);
    return part === 1;
  }
}

export class PlainHero extends PlainFighter {
  propSystem = new PlainProps();
  skillSystem = { clearAllSkillEff() {}, getSkillByEntryLogicId: () => undefined };
  getEntryObj = () => undefined;
  setFriendInfo() {}
  clearAllEffReference() {}

  override update(dt: number): void {
    super.update(dt);
    const { controller } = this;
    const state = controller.getFSMState();
    if (state === GAME_STATE.go_to_fight_pos) this.walkTo(controller.getCurFightPosData()!, dt);
    else if (state === GAME_STATE.enter_next_room) {
      // The hero keeps walking during the change of rooms, but `bInEnterRoom` stops a second call
      // of `enterNextRoom`.
      if (this.walkTo(controller.getPathPointData('endPos')!, dt) && !controller.bInEnterRoom)
        controller.enterNextRoom();
    } else if (state === GAME_STATE.fighting) {
      const enemy = controller.findAttackEnemy(this as never, 3000) as PlainMonster | undefined;
      // Drawn before the check for an enemy, so a fighting step takes one draw whether or not
      // there is a target.
      const luck = controller.gameContext.qvMath.random('hit');
      // With a luck of 0.5 a step takes 2000 * 0.016667 * 1 = 33.334 hp, so 1000 hp last 30 steps.
      if (enemy && this.walkTo(enemy, dt)) enemy.hurt(this.ATTACK * dt * (0.5 + luck));
    }
  }
}

class PlainProps {
  curPropIds = ['prop_1'];
  used: number[] = [];
  init() {}
  setAutoProp() {}
  /**
   * Notes refused slots in `used` as well; slots 0 and 1 succeed, 2 and above fail.
   */
  tryUseProp(slot: number): boolean {
    this.used.push(slot);
    return slot < 2;
  }
  doRefreshProp = () => false;
  tryStrength = () => true;
}

export class PlainMonster extends PlainFighter {
  private age = 0;
  monsterResultInfo: MonsterResultInfo | undefined;

  constructor(...args: any[]) {
    super(...(args as ConstructorParameters<typeof Actor>));
    // Relies on the sixth argument of Actor being the result info. As `args` is untyped, the
    // compiler will not notice a change in that order.
    this.monsterResultInfo = args[5];
  }
  override update(dt: number): void {
    super.update(dt);
    this.age += dt;
    // `age` runs in every state, not just while hidden. With STEP a monster hidden from the start
    // comes out in its 30th update, at 0.50001.
    if (this.getFSMState() === MONSTER_STATE.hide && this.age > 0.5)
      this.setFSMState(MONSTER_STATE.go_to_role);
  }
  override createFSM(): void {
    const nothing = () => {};
    for (const state of [0, 2, 3, 15, 16]) this.FSM.rgState(state, nothing, nothing, nothing, this);
  }
  hurt(value: number): void {
    this.hp -= value;
    if (this.hp > 0 || this.bDead) return;
    // Set before the controller is told, so that further blows lower `hp` but never drop items or
    // count the death twice.
    this.bDead = true;
    this.controller.dropItemMultiple(this);
    this.controller.addKilledMonsterNum();
    if (this.controller.isEndBoss(this.uuid)) this.controller.onKillBoss();
    this.destroy();
  }
}

const table = (datas: object) => ({ rule: 'm' as const, name: 't', datas, fieldName_2_type: {} });

/** Puts plain fighters in the places of the real ones. */
function registerPlainFighters(): void {
  Object.assign(links, {
    FightActor: PlainFighter,
    MonsterBase: PlainMonster,
    Role: PlainHero,
    RoleFriend: PlainHero,
    PropSystem: PlainProps,
  });
  for (const script of ['NormalMonster', 'MonsterBossPig']) {
    MapActorFactory.registerActorClass(script, PlainMonster);
  }
}

export function registerPlainClasses(): void {
  registerPlainFighters();
  readTables({
    stage_db: table({ 1: { name: 'one', roomModules: [1, 2], baseRewards: [['6', 10]] } }),
    monster_prefab_db: table({
      mon: { category: 'MONSTER', script: 'NormalMonster' },
      slow: { category: 'MONSTER', script: 'NormalMonster', waitEffExtraTime: 0.5 },
      boss: { category: 'BOSS', script: 'NormalMonster' },
      strange: { category: 'MONSTER', script: 'Nobody' },
    }),
    game_speed_level_db: table({ 1: { speed: 1 }, 2: { speed: 2 } }),
    item_db: table({ 6: {}, coin: {}, ring: {} }),
  });
  _AutoExportDb_init();
  QVMath.setServerMathData(mathData());
}

/** The sample tables as the content ships them. */
function mathData(): ArrayBuffer {
  // Sines of 0 to 90 degrees in steps of 0.01, followed by arctangents of the ratios 0 to 1. Both
  // are stored in ten-thousandths: index 3000 is 30 degrees and holds 5000, and the last
  // arctangent, 0.7854, becomes 7854.
  const sines = Array.from({ length: 9001 }, (_, i) => Math.sin((i / 100) * (Math.PI / 180)));
  const arctangents = Array.from({ length: 4501 }, (_, i) => Math.atan(i / 4500));
  return new Uint16Array([...sines, ...arctangents].map((value) => Math.round(value * 10000))).buffer;
}

let uid = 0;
/**
 * `uid` is raised before `idx` reads it, so both carry the same number. `more` is spread last and
 * replaces whole fields: a `uid` given there leaves `idx` at the counter's value.
 */
export const monster = (prefabUrl = 'mon', more: Partial<MapActorRecord> = {}): MapActorRecord => ({
  uid: ++uid,
  category: null,
  id: prefabUrl,
  actorResData: { name: prefabUrl, prefabUrl, components: [] },
  x: 0,
  y: 0,
  state: MONSTER_STATE.wait,
  monsterResultInfo: { idx: uid, dropItems: [{ itemId: 'coin', amount: 5 }] },
  ...more,
});

export const fightPos = (...waves: MapActorRecord[][]): FightPos => ({
  name: '',
  x: -200,
  y: 0,
  range: 200,
  waves,
});

export const room = (...fightPoses: FightPos[]): RoomJson => ({
  map: { x: 0, y: 0, width: 3000, height: 1680 },
  fightPoses,
  actors: [],
  pathPoints: { startPos: { name: 'startPos', x: -700, y: 0 }, endPos: { name: 'endPos', x: 700, y: 0 } },
  roadPath: null,
  navigation: SQUARE,
});

/** One walkable square over the whole room. */
const SQUARE = {
  allPointDatas: [
    { x: -1500, y: -840 },
    { x: 1500, y: -840 },
    { x: 1500, y: 840 },
    { x: -1500, y: 840 },
  ],
  allEdgeDatas: [
    { START: 0, END: 1, LEFT_TRI: 0, RIGHT_TRI: -1 },
    { START: 1, END: 2, LEFT_TRI: 0, RIGHT_TRI: -1 },
    { START: 2, END: 3, LEFT_TRI: 1, RIGHT_TRI: -1 },
    { START: 3, END: 0, LEFT_TRI: 1, RIGHT_TRI: -1 },
  ],
  allTriangleDatas: [
    { pointA: 0, pointB: 1, pointC: 2, edge1: 0, edge2: 1, edge3: -1 },
    { pointA: 0, pointB: 2, pointC: 3, edge1: -1, edge2: 2, edge3: 3 },
  ].map((triangle) => ({ ...triangle, bObstacle: false, centerOfGravity: { x: 0, y: 0 } })),
  allPolygonDatas: [
    {
      triangles: [0, 1],
      points: [0, 1, 2, 3],
      neighbours: [0],
      edges: [0, 1, 2, 3],
      bObstacle: false,
      centerOfGravity: { x: 0, y: 0 },
    },
  ],
};

export interface PlainBattleOptions {
  rooms?: RoomJson[];
  mode?: GAME_MODE;
  bOnlyLogic?: boolean;
  snap?: Partial<PlayerSnapShot>;
  onEnd?: (drops: any[], record: any) => void;
}

/**
 * Puts the same stage data into the snapshot and into the static `_GameContext.curStageData`,
 * where the latest call wins. Fields in `snap` override the snapshot alone. Each room gets its own
 * empty list of killed monsters.
 */
export function snapOf({
  rooms = [room(fightPos([monster()]))],
  mode = GAME_MODE.MAIN,
  snap = {},
  onEnd = () => {},
}: PlainBattleOptions = {}): PlayerSnapShot {
  const curStageData = {
    stageId: 1,
    roomJsons: rooms,
    roomIdx: 0,
    mode,
    title: '',
    endCallback: onEnd,
    bFirstGame: false,
    multiple: 1,
    killRoomMonsterIdxes: rooms.map(() => []),
  };
  _GameContext.curStageData = curStageData;
  return {
    randomSeed: 7,
    roleBatchData: { baseData: { HP: 1000 }, entryIds: [] },
    gameSpeedType: 1,
    screenWidth: 720,
    screenHeight: 1280,
    curStageData,
    ...snap,
  } as unknown as PlayerSnapShot;
}

/** A battle that has been set up and may run. */
export function startBattle(options: PlainBattleOptions = {}): GameController {
  const context = new _GameContext(snapOf(options));
  context.bOnlyLogic = options.bOnlyLogic ?? true;
  context.bOnlyLogicMain = true;
  const battle = new GameController(context);
  battle.init();
  battle.bGameLogicPause = false;
  return battle;
}

/**
 * Answers the number of steps taken. `until` is asked before each step, so a condition that
 * already holds gives 0 without an update; one first met by the last step gives `steps`, the same
 * as one never met.
 */
export function run(battle: GameController, steps: number, until?: () => boolean): number {
  for (let i = 0; i < steps; i++) {
    if (until?.()) return i;
    battle.update(STEP);
  }
  return steps;
}
