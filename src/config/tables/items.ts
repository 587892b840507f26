import type { ACCESS, DROP_MODE, ITEM_CATEGORY } from '../Const';
import { list, of, one, two } from '../fields';

/** Ways to come by an item: the kind of source and its parameter. */
export const WAYS = of<[source: ACCESS, parameter: string][]>()('A');

/** What every table adds to the items that it defines. */
export const ITEM_FIELDS = { id: 'S', name: 'S', icon: 'S', quality: 'I', desc: 'S', access: WAYS } as const;
/** What the server gives in place of each unit for which `maxAmount` leaves no room. */
export const REPEAT_ITEM = of<[itemId: string, amount: number]>()('A?');

const COST = of<[itemId: string, amount: number]>()('A');

export const itemsTables = {
  /** Each guarantee is [boxes, entries]: so many boxes in a row hold one of their list's so many last entries. */
  box_base_config_db: one({ id: 'I', smallMG: 'IA', bigMG: 'IA' }),
  box_lottery_level_db: two({
    category: 'S',
    level: 'I',
    needExp: 'I',
    consumeOneTimes: COST,
    consumeOneTimesSecondary: COST,
    consumeTenTimes: COST,
    consumeTenTimesSecondary: COST,
    dailyAdEventId: 'S',
    dropId: 'S',
  }),
  drop_db: list({
    id: 'S',
    dropIndex: 'I',
    type: of<DROP_MODE>()('S'),
    output_type: 'S?',
    condition: 'S',
    dropProbability: 'I',
    dropAmount: 'I',
    noneRepeatMode: 'S',
    count: 'I',
    dropItems: of<[id: string, min: number, max: number, weight: number, condition?: string][]>()('A'),
    turnPrice: of<[itemId: string, amount: number]>()('A?'),
  }),
  item_db: one({
    ...ITEM_FIELDS,
    smallIcon: 'S',
    category: of<ITEM_CATEGORY>()('S'),
    defaultAmount: 'I',
    /** 0 or less: no limit. */
    maxAmount: 'I?',
    repeatItem: REPEAT_ITEM,
    /** Each unit is an item of its own, with parameters. */
    bHaveUUID: 'B',
  }),
  item_merge_db: one({ itemId: 'S', needAmount: 'I', mergedItemId: 'S' }),
  item_recover_db: one({
    id: 'S',
    /** 1: a step every `recoverTime` seconds; 2: filled up every day. */
    mode: 'I',
    maxAmount: 'I',
    recoverTime: 'I',
    recoverAmount: 'I',
  }),
  universal_quality_db: one({
    quality: 'I',
    name: 'S',
    qualityBgFromItem: 'S',
    qualityBgFromItemGodBless: 'S',
    qualityBgForEquip: 'S',
    runeResonanceBg: 'S',
    kuangEff: 'S',
    equipGemstoneQualityCube: 'S',
    qualityEntryPre: 'S',
    equipQualityTitle: 'S',
    dropLvlBg: 'S',
    dropEffUrl: 'S',
    nameShader: 'S',
    nameColcor: 'S',
    nameStrokeColor: 'S',
  }),
  warehouse_level_db: one({ id: 'I', gridAmount: 'I', unlockMaterial: 'SIA', icon: 'S' }),
};
