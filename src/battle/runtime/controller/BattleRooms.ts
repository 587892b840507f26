import type { GAME_STATE } from '../../../config/Const';
import type { Actor, FightPos, FriendInfo, MonsterBase, MonsterRecord, SFSM, StageData } from './awaited';
import { BattleCommands } from './BattleCommands';
import type { Point } from './BattleField';

/** The way through the stage: its rooms, fight positions and waves. */
export abstract class BattleRooms extends BattleCommands {
  FSM!: SFSM;
  curStageData!: StageData;
  stageId = 0;
  /** The stage's `stage_db` row. */
  stageConfig: any;
  multiple = 1;
  friendData: FriendInfo | undefined;

  boss: MonsterBase | undefined;
  worldBoss: MonsterBase | undefined;
  /** A marker that a prop leaves on the field. */
  backMark: Actor | undefined;

  fightPoses: FightPos[] = [];
  curFightPosIdx = -1;
  curFightPosData: FightPos | undefined;
  waves: MonsterRecord[][] = [];
  curWaveIdx = 0;
  wavePassedTime = 0;
  doorPos: Point = { x: 0, y: 0 };
  bStartFight = false;
  bInEnterRoom = false;
  bCanImmediateTryEnterNextFightPos = true;
  allMonsterNum = 0;
  killedMonsterNum = 0;
  wuHunUseCount = 0;
  transforRatio = 1;
  bLoadedProp = false;

  /** −1 before the first step. */
  getFSMState(): GAME_STATE | -1 {
    throw new Error('unbuilt');
  }
  startFightByRole(): void {
    throw new Error('unbuilt');
  }
  startFight(): void {
    throw new Error('unbuilt');
  }
  getCurFightPosData(): FightPos | undefined {
    throw new Error('unbuilt');
  }
  isShowingBoss(): boolean {
    throw new Error('unbuilt');
  }
  isShowingPet(): boolean {
    throw new Error('unbuilt');
  }
  addKilledMonsterNum(): void {
    throw new Error('unbuilt');
  }
  getStageProgress(): number {
    throw new Error('unbuilt');
  }
  isCanCheckEndRoom(): boolean {
    throw new Error('unbuilt');
  }
  isCanCheckEndGame(): boolean {
    throw new Error('unbuilt');
  }
  /** The hero calls it at the room's exit. */
  enterNextRoom(): void {
    throw new Error('unbuilt');
  }
  addMonster(_record: MonsterRecord): MonsterBase | undefined {
    throw new Error('unbuilt');
  }
  clearAllActor(): void {
    throw new Error('unbuilt');
  }
  cleanMonster(): void {
    throw new Error('unbuilt');
  }

  loadRole(_pos?: Point): void {
    throw new Error('unbuilt');
  }
  loadRoleFriend(): void {
    throw new Error('unbuilt');
  }
  loadPet(): void {
    throw new Error('unbuilt');
  }
  /** Reads the hero's attributes and entries again after a preset changed the role. */
  overloadRoleBatchData(): void {
    throw new Error('unbuilt');
  }
}
