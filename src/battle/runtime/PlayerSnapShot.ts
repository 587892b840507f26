import type { EQUIPMENT_PART, GAME_MODE } from '../../config/Const';
import type { Row } from '../../config/tables';
import type { PlayerCommandRecord } from './controller/PlayerCommand';
import type { RoomJson } from './RoomJson';

export interface ItemStack {
  itemId: string;
  amount: number;
  /** Only single pieces such as equipment and pets have it; it then holds a `uuid`. */
  param?: any;
}

export type WornEquipment = Partial<Record<EQUIPMENT_PART, ItemStack>>;

/** The server's decision for one monster of a room. */
export interface MonsterResultInfo {
  /** The monster's place in its room's file; the kill lists hold it. */
  idx: number;
  dropItems: ItemStack[];
  bShine?: boolean;
  bBloodline?: boolean;
  bChaos?: boolean;
  bElemental?: boolean;
}

/** A role's summed attributes and entries. */
export interface BatchData {
  baseData: Record<string, number>;
  entryIds: string[];
}

/** The partner of a run for two. */
export interface FriendInfo {
  batchData: BatchData;
  usingPropIds: (string | 0 | null)[];
  profession: number;
  useSkinId?: string;
  titleId?: string;
  equipmentDatas: WornEquipment;
}

/** What a battle tells its stage at the end. */
export interface EndRecord {
  /** The damage that the world boss has taken. */
  damage?: number;
  wuHunUseCount: number;
  killRoomMonsterIdxes: number[][];
  gameSpeedLevel?: number;
  verifyData: { setedMaxGameSpeedLevel?: number; setedMaxGameSpeedValue?: number };
}

/** The damage test hands over a record of its own in the place of the usual one. */
export type EndCallback = (drops: ItemStack[], result: Partial<EndRecord> | undefined) => void;

/** One run of a stage. */
export interface StageData {
  stageId: number;
  /** Copies of the stage's room files, with the server's result on every monster. */
  roomJsons: RoomJson[];
  roomIdx: number;
  mode: GAME_MODE;
  title: string;
  endCallback: EndCallback | null;
  enterCallback?: (() => void) | null;
  bFirstGame: boolean;
  multiple: number;
  friendInfo?: FriendInfo | null;
  /** For each room the `idx` of every monster that was counted, each once. */
  killRoomMonsterIdxes: number[][];
}

/**
 * All that a battle starts from. The server builds it; battle code knows the player only through it,
 * so that every run sees the same.
 */
export interface PlayerSnapShot {
  battleId: string;
  userId: string;
  stageId: number;
  multiple: number;
  bFirstGame: boolean;
  mode: GAME_MODE;
  randomSeed: number;

  roleBatchData: BatchData;
  roleProfession: number;
  roleAwakeningLevel?: number;
  roleLevel?: number;
  wearedEquipments: WornEquipment;
  /** By slot; 0 or nothing is an empty one. */
  usingPropIds?: (string | 0 | null)[];
  propStarMap?: Record<string, number>;
  propBaseConfig: Pick<Row<'prop_base_config_db'>, 'strengthenCost'> | null;
  followPet?: ItemStack | null;
  wuhunItemId?: string | number;
  wuhunlevel?: number;
  roleSkinId?: string;
  titleId?: string;
  gameSpeedType: number;
  bAutoProp?: boolean;
  isShowDivineBlessing?: boolean;
  screenWidth: number;
  screenHeight: number;
  accountCurrentRole?: { id: string | number };

  worldBossBaseConfig?: { defensiveFactorRange: number[]; maxDefensiveFactorNeedTime: number };
  worldBossRoleEntry?: string[];
  worldBossCurBossEntries?: string[];
  worldBossCurPhase?: number;

  /** The other hero of a run for two, where the server knows him. */
  friendInfo?: FriendInfo | null;

  allRoomMonsterInfos: MonsterResultInfo[][];
  /** Recorded commands by the frame in which they run. */
  playerCommands?: Record<string, PlayerCommandRecord[]>;

  curStageData?: StageData | null;
  gameTimerIsFullScreen?: boolean;
  stageShowFightWord?: boolean;
}
