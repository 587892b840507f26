import type {
  EQUIPMENT_ENTRY_STATE,
  EQUIPMENT_GEMSTONE_SLOT_STATE,
  EQUIPMENT_LOCK_STATE,
  EQUIPMENT_PART,
} from '../config/Const';
import type { ItemUuid } from '../items/itemTypes';

export interface EquipmentEntry {
  /** May name no row while the entry is sealed on a corrupted piece or being blasphemed. */
  id: string;
  state: EQUIPMENT_ENTRY_STATE;
  blasphemyEntryIds: string[];
  reBlasphemyCount?: number;
}

export interface GemstoneSlot {
  gemstoneId: string | null;
  openHoleCount: number;
  state: EQUIPMENT_GEMSTONE_SLOT_STATE;
}

/** One piece: a stack of 1, in the item store unless it is worn. */
export interface EquipmentData {
  itemId: string;
  amount: number;
  param: {
    uuid: ItemUuid;
    quality: number;
    /** Before enhancing, and not rounded. */
    mainAttributeValue: number;
    entrys: EquipmentEntry[];
    gemstoneSlots: GemstoneSlot[];
    lockState: EQUIPMENT_LOCK_STATE;
    enhanceLvl: number;
    historyMaxEnhanceLvl: number;
    bGodBless: boolean;
    /** Only weapons have a skill, and not all of them. */
    skillId: string;
    /** By slot; an empty element is an empty slot. */
    enchantEntryIds: (string | null)[];
    bSealed: boolean;
    bCorruptioned: boolean;
  };
}

export type WornEquipments = Partial<Record<EQUIPMENT_PART, EquipmentData>>;

/** How screens hold a piece: its record is replaced by every change, so they read it afresh. */
export interface EquipmentRef {
  equipmentId: string;
  uuid: ItemUuid;
}

/** Players know an entry's quality as a tier, which counts down: quality 8 is "T1". */
export function tierText(entryQuality: number): string {
  return `T${9 - entryQuality}`;
}

/** The four ways in which a corruption ends: the `changeType` of its reply. */
export const CORRUPTION_OUTCOME = {
  /** One more hole is open. */
  newHole: 1,
  /** An entry is sealed, and so can be blasphemed. */
  sealedEntry: 2,
  /** A hole is broken for good; its gem comes back. */
  lostHole: 3,
  /** An entry is switched off for good. */
  lostEntry: 4,
} as const;
