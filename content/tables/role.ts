/*
 * Builds the hero's table rows when the module loads: his attributes, what each level gives and
 * costs, his awakenings, and the stone, loot, ad events and feed rows that go with them. Small
 * helpers fill in the fields that attributes of one kind share, and the exported tables lay the
 * result over a set of defaults, so an attribute without an entry still gets a row under its own
 * id. The order of the attribute list decides the numbering of the rows. The level table is keyed
 * by awakening first and by level second.
 */
import { ATTRIBUTE } from '../../src/config/Const';
import { range } from '../../src/config/enumerations';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';
import { attributeIconOf } from '../art/icons/attributes';
import { reachedLevel } from './conditions';
import { item, loot } from './itemRow';
import { bonusDesc } from './vip';

type Attribute = Partial<Row<'role_attribute_db'>>;

/**
 * Level 0 is a row of its own: it gives nothing, but it already has a price in experience, 40 at
 * awakening 0.
 */
const LEVELS = range(0, 60);
/**
 * Both the level table and the awakening table are built from this list, so an awakening added
 * here gets its rows in both.
 */
const AWAKENINGS = range(0, 5);
/**
 * The shop tables sell this stone under the same literal id, so the two have to change together.
 */
const AWAKENING_STONE = '206';

/**
 * The fields in `more` are spread last and replace the ones set here. That is how RANGE keeps its
 * default of 100 and still stays out of the detail panel. `%value` is left in the text as it is;
 * nothing here fills it in.
 */
const shown = (name: string, defaultValue: number, more: Attribute = {}): Attribute => ({
  name,
  desc: `${name} %value`,
  showCategory: 'BASE',
  bShowInDetainPanel: true,
  bInGame: true,
  defaultValue,
  ...more,
});
/**
 * The caller's `more` comes after the two fields set here, so it can still change the category, as
 * `special` does. Values are fractions: 0.05 for CRITICAL_RATIO, and 1 for RAPID, which starts at
 * its full measure.
 */
const ratio = (name: string, defaultValue = 0, more: Attribute = {}): Attribute =>
  shown(name, defaultValue, { bPercent: true, showCategory: 'ADVANCED', ...more });
const special = (name: string): Attribute => ratio(name, 0, { showCategory: 'SPECIAL' });
/** An attribute that has no value of its own, and that the attribute details leave out. */
const percent = (name: string): Attribute => ({ name, bPercent: true });

/** An attribute that a VIP level gives. */
const benefit = (name: string): Attribute => ({ ...percent(name), desc: bonusDesc(name) });

/**
 * The order of the keys matters: a row's uuid is its place in this list, counted from 1, so HP is
 * '1' and ATTACK '2'. An entry put in the middle shifts the uuid of all that follow. Entries made
 * by `percent` or `benefit` alone name no category and fall back to the default 'SPECIAL'.
 */
const ATTRIBUTES: Partial<Record<ATTRIBUTE, Attribute>> = {
  HP: shown('生命', 1000),
  ATTACK: shown('攻击', 100),
  DEFENSE: shown('防御', 50),
  MP: shown('法力', 100),
  MP_RECOVER_SPEED: shown('法力恢复', 3),
  SPEED: shown('移动速度', 200),
  RANGE: shown('攻击范围', 100, { bShowInDetainPanel: false }),
  RAPID: ratio('攻击速度', 1),
  CRITICAL_RATIO: ratio('暴击率', 0.05),
  CRITICAL_DAMAGE: ratio('暴击伤害', 0.5),
  HPSTEAL: ratio('吸血'),
  // The chance that his own blows miss. Nothing raises it.
  MISS_RATIO: ratio('未命中率', 0, { bShowInDetainPanel: false }),
  PARRY: ratio('闪避'),
  DAMAGE_REDUCTION: ratio('伤害减免'),
  DAMAGE_INCREASE: ratio('伤害提高'),
  FIRE_DAMAGE_INCREASE: ratio('火焰伤害'),
  POISON_DAMAGE_INCREASE: ratio('毒素伤害'),
  ICE_DAMAGE_INCREASE: ratio('冰霜伤害'),
  ELECTRIC_DAMAGE_INCREASE: ratio('雷电伤害'),
  ABNORMAL_RESISTANCE: ratio('异常抗性'),
  CONTROL_RESISTANCE: ratio('控制抗性'),
  ANGER_LIMIT: shown('怒气上限', 100, { bShowInDetainPanel: false }),
  ANGER_GET_RATIO: ratio('怒气获取', 1),
  ATTACK_GET_ANGER: shown('攻击怒气', 8, { bShowInDetainPanel: false }),
  MO_HUA_LIMIT: shown('魔化上限', 100, { bShowInDetainPanel: false }),
  MAIN_ROLE_EXP_BONUS: special('主线经验加成'),
  MAIN_ROLE_GOLD_BONUS: special('主线金币加成'),
  MAIN_KILL_DROP_ADD_RATIO: special('主线掉落加成'),
  FINAL_DAMAGE_INCREASE: { ...benefit('最终伤害'), showCategory: 'ADVANCED', bShowInDetainPanel: true },
  FINAL_DAMAGE_REDUCTION: { ...benefit('最终减伤'), showCategory: 'ADVANCED', bShowInDetainPanel: true },
  ELEMENT_PENETRATION: { ...percent('元素穿透'), showCategory: 'ADVANCED', bShowInDetainPanel: true },
  ELEMENTAL_RESISTANCE: { ...percent('元素抗性'), showCategory: 'ADVANCED', bShowInDetainPanel: true },
  CHAOS_PENETRATION: { ...percent('混沌穿透'), showCategory: 'ADVANCED', bShowInDetainPanel: true },
  CHAOS_RESISTANCE: { ...percent('混沌抗性'), showCategory: 'ADVANCED', bShowInDetainPanel: true },
  RECOVER_HP_INCREASE_RATIO: { ...percent('治疗效果'), showCategory: 'ADVANCED', bShowInDetainPanel: true },
  SHIELD_INCREASE_RATIO: { ...percent('护盾效果'), showCategory: 'ADVANCED', bShowInDetainPanel: true },
  BASE_HP_RATIO: percent('生命加成'),
  FINAL_HP_RATIO: percent('最终生命'),
  BASE_ATTACK_RATIO: percent('攻击加成'),
  FINAL_ATTACK_RATIO: percent('最终攻击'),
  BASE_DEFENSE_RATIO: percent('防御加成'),
  FINAL_DEFENSE_RATIO: percent('最终防御'),
  REBOUND_RATIO: percent('反弹几率'),
  REVERSE_HURT_RATIO: percent('反伤'),
  DROP_RATIO: percent('掉落率'),
  BACK_DAMAGE_INCREASE: percent('背击伤害'),
  ABNORMAL_BURN_DAMAGE_INCREASE: percent('灼烧伤害'),
  ABNORMAL_POISONING_DAMAGE_INCREASE: percent('中毒伤害'),
  ABNORMAL_FROSTBITE_DAMAGE_INCREASE: percent('冻伤伤害'),
  ABNORMAL_ELECTRIC_DAMAGE_INCREASE: percent('感电伤害'),
  LIGHTNING_HIT_DAMAGE_INCREASE: percent('雷击伤害'),
  THUNDER_DAMAGE_INCREASE: percent('落雷伤害'),
  BREAK_RATIO: percent('破韧效率'),
  RECOVER_MP_INCREASE_RATIO: percent('回蓝效果'),
  MAIN_DAMAGE_INCREASE: percent('主线伤害'),
  FIRE_RESISTANCE: percent('火焰抗性'),
  POISON_RESISTANCE: percent('毒素抗性'),
  ICE_RESISTANCE: percent('冰霜抗性'),
  ELECTRIC_RESISTANCE: percent('雷电抗性'),
  ANGER_LIMIT_REDUCE_RATIO: percent('怒气上限降低'),
  ROLE_EXP_BONUS: benefit('经验加成'),
};

/** The screens list attributes in the table's order. */
const SHOWN_FIRST = [...new Set([...Object.keys(ATTRIBUTES), ...Object.values(ATTRIBUTE)])] as ATTRIBUTE[];

/**
 * The attribute values depend on the awakening only and are the same for each level above 0:
 * awakening 2 has 80, 9 and 5. The experience grows with the square of the level and is then
 * multiplied by one more than the awakening. Level 10 needs 40 + 200 + 200 = 440 at awakening 0,
 * and 1320 at awakening 2.
 */
const level = (awakening: number) =>
  Object.fromEntries(
    LEVELS.map((n) => [
      n,
      {
        attributeNames: [ATTRIBUTE.HP, ATTRIBUTE.ATTACK, ATTRIBUTE.DEFENSE],
        attributeValues: n ? [40 + 20 * awakening, 5 + 2 * awakening, 3 + awakening] : [0, 0, 0],
        needExp: Math.round((40 + 20 * n + 2 * n * n) * (1 + awakening)),
      },
    ]),
  );

/**
 * The two advertisement attributes are written after the generated rows, so they win over a
 * generated row of the same id. Their uuids 201 and 202 stay unique only while the list has at
 * most 200 attributes. For an awakening, tier 3 lists 0.3 of DAMAGE_INCREASE and 5 * 4 = 20
 * stones; tier 0 lists no increase but still 5 stones.
 */
export const roleTables: TableRows = {
  role_attribute_db: {
    // Every attribute has a row, so that whatever is summed can also be shown.
    ...Object.fromEntries(
      SHOWN_FIRST.map((id, i) => [
        id,
        {
          uuid: String(i + 1),
          name: id,
          icon: attributeIconOf(id),
          showCategory: 'SPECIAL' as const,
          ...ATTRIBUTES[id],
        },
      ]),
    ),
    AD_FREE_BENEFITS_2: { uuid: '201', name: '免看广告', desc: '观看广告的奖励可直接领取' },
    AD_FREE_BENEFITS_2_TAPTAP: { uuid: '202', name: '快捷领取', desc: '奖励可直接领取' },
  },
  role_level_db: Object.fromEntries(AWAKENINGS.map((tier) => [tier, level(tier)])),
  role_awakening_db: Object.fromEntries(
    AWAKENINGS.map((tier) => [
      tier,
      {
        reinAttributeNames: [ATTRIBUTE.DAMAGE_INCREASE],
        reinAttributeValues: [tier / 10],
        needMaterials: [[AWAKENING_STONE, 5 * (tier + 1)]],
      },
    ]),
  ),
  item_db: {
    [AWAKENING_STONE]: {
      ...item('觉醒石', 'MATERIALS', 5, 'awakening_stone', '等级圆满之后，用它觉醒。'),
      access: [['STAGE', '']],
    },
  },
  drop_db: {
    stage_loot_awakening: [loot(AWAKENING_STONE, 0.5, { condition: reachedLevel(30) })],
  },
  ad_event_db: {
    reward_level_up_all_get: { name: '升级全属性', advId: '1001' },
    reward_obtain_level_attribute: { name: '补领等级属性', advId: '1001' },
  },
  role_feed_att_db: {
    1: {
      speAttInfos: [
        ['HP', 3000],
        ['ATTACK', 300],
      ],
    },
    2: { speAttInfos: [['ATTACK', 150]] },
  },
};
