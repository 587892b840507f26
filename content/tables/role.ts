import { ATTRIBUTE } from '../../src/config/Const';
import { range } from '../../src/config/enumerations';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';

type Attribute = Partial<Row<'role_attribute_db'>>;

const HERO = '2d/spine/role_d/role';
const LEVELS = range(1, 60);

const shown = (name: string, defaultValue: number, more: Attribute = {}): Attribute => ({
  name,
  desc: `${name} %value`,
  showCategory: 'BASE',
  bShowInDetainPanel: true,
  bInGame: true,
  defaultValue,
  ...more,
});
const ratio = (name: string, defaultValue = 0, more: Attribute = {}): Attribute =>
  shown(name, defaultValue, { bPercent: true, showCategory: 'ADVANCED', ...more });
const special = (name: string): Attribute => ratio(name, 0, { showCategory: 'SPECIAL' });

const ATTRIBUTES: Partial<Record<ATTRIBUTE, Attribute>> = {
  HP: shown('生命', 1000, { icon: '2d/icon/attribute/hp' }),
  ATTACK: shown('攻击', 100, { icon: '2d/icon/attribute/attack' }),
  DEFENSE: shown('防御', 50, { icon: '2d/icon/attribute/defense' }),
  MP: shown('法力', 100),
  MP_RECOVER_SPEED: shown('法力恢复', 2),
  SPEED: shown('移动速度', 200),
  RANGE: shown('攻击范围', 100, { bShowInDetainPanel: false }),
  RAPID: ratio('攻击速度', 1),
  CRITICAL_RATIO: ratio('暴击率', 0.05),
  CRITICAL_DAMAGE: ratio('暴击伤害', 0.5),
  HPSTEAL: ratio('吸血'),
  MISS_RATIO: ratio('闪避'),
  PARRY: ratio('格挡'),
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
};

const level = (awakening: number) =>
  Object.fromEntries(
    LEVELS.map((n) => [
      n,
      {
        attributeNames: [ATTRIBUTE.HP, ATTRIBUTE.ATTACK, ATTRIBUTE.DEFENSE],
        attributeValues: [40 + 20 * awakening, 5 + 2 * awakening, 3 + awakening],
        needExp: Math.round((40 + 20 * n + 2 * n * n) * (1 + awakening)),
      },
    ]),
  );

const core = (name: string, icon: number): Partial<Row<'role_core_db'>> => ({
  name: `${name}核心`,
  name2: name,
  desc: `${name}之力在核心中流转，可镶嵌同源符文。`,
  icon: `2d/icon/core/core_${icon}`,
  iconSmall: `2d/icon/core/core_small_${icon}`,
  runeHoleUnlock: [
    [0, 1],
    [0, 10],
    [0, 20],
    [1, 1],
    [1, 20],
    [2, 1],
  ],
});

const rune = (
  name: string,
  quality: number,
  withCoreId: string,
  skillId: string,
): Partial<Row<'rune_db'>> => ({
  name,
  quality,
  withCoreId,
  skillId,
  category: skillId.replace(/\d+$/, ''),
  icon: `2d/icon/rune/${withCoreId}_${quality}`,
  desc: `镶嵌后习得${name}。`,
  access: [['RUNE_MERGE', '']],
});

const profession = (
  name: string,
  category: string,
  needAwakeningLevel: number,
  more: Partial<Row<'role_profession_db'>> = {},
): Partial<Row<'role_profession_db'>> => ({
  name,
  nameColor: '#ffe2a8',
  category,
  needAwakeningLevel,
  stageId: 10001,
  skin: HERO,
  skinBig: HERO,
  skinMain: HERO,
  ...more,
});

const talent = (name: string, entryId: string): Partial<Row<'talent_db'>> => ({
  name,
  entryId,
  icon: `2d/icon/talent/${entryId}`,
  desc: `习得${name}。`,
});

export const roleTables: TableRows = {
  role_attribute_db: {
    // Every attribute has a row, so that whatever is summed can also be shown.
    ...Object.fromEntries(
      Object.values(ATTRIBUTE).map((id, i) => [
        id,
        { uuid: String(i + 1), name: id, showCategory: 'SPECIAL' as const, ...ATTRIBUTES[id] },
      ]),
    ),
    AD_FREE_BENEFITS_2: { uuid: '201', name: '免看广告', desc: '观看广告的奖励可直接领取' },
    AD_FREE_BENEFITS_2_TAPTAP: { uuid: '202', name: '快捷领取', desc: '奖励可直接领取' },
  },
  role_level_db: { 0: level(0), 1: level(1) },
  role_awakening_db: {
    0: { needMaterials: [['2', 5000]] },
    1: {
      reinAttributeNames: [ATTRIBUTE.HP, ATTRIBUTE.ATTACK],
      reinAttributeValues: [500, 50],
      needMaterials: [['2', 20000]],
    },
  },
  role_profession_category_db: {
    default: { name: '旅人' },
    profession_1: { name: '剑客' },
    profession_2: { name: '猎魔人' },
  },
  role_profession_db: {
    profession: profession('旅人', 'default', 0, { stageId: undefined }),
    profession_1_1: profession('剑士', 'profession_1', 0, { unlockCoreId: 'core_1' }),
    profession_1_2: profession('剑豪', 'profession_1', 1, { unlockCoreId: 'core_2' }),
    profession_2_1: profession('猎手', 'profession_2', 0, { unlockCoreId: 'core_3' }),
    profession_2_2: profession('猎魔人', 'profession_2', 1, { unlockCoreId: 'core_4' }),
  },
  role_profession_tree_db: {
    1: {
      professionId1: 'profession',
      professionIds: [
        ['profession', 'profession_1_1'],
        ['profession_1_1', 'profession_1_2'],
      ],
    },
    2: {
      professionIds: [
        ['profession', 'profession_2_1'],
        ['profession_2_1', 'profession_2_2'],
      ],
    },
  },
  role_core_db: {
    core_1: core('惊雷', 1),
    core_2: core('星火', 2),
    core_3: core('瘟毒', 3),
    core_4: core('烈焰', 4),
  },
  rune_db: {
    rune_lei_ji: rune('雷击符文', 1, 'core_1', 'SkillBDLeiJi'),
    rune_hong_lei: rune('轰雷符文', 2, 'core_1', 'SkillBDHongLei1'),
    rune_dian_huo_hua: rune('电火花符文', 1, 'core_2', 'SkillBDDianHuoHua'),
    rune_wen_yi: rune('瘟疫符文', 1, 'core_3', 'SkillBDWenYiZhiYuan'),
    rune_ran_bao: rune('燃爆符文', 1, 'core_4', 'SkillBDRanBao'),
  },
  rune_quality_db: { 1: { extratConsumes: [['2', 100]] }, 2: { extratConsumes: [['2', 300]] } },
  rune_merge_db: { 1: { mergeSuccessRatio: 0.6, blessMax: 5 } },
  rune_resonance_hole_unlock_db: {
    0: { needProfessionLvl: 1 },
    1: { needProfessionLvl: 2 },
    2: { needProfessionLvl: 3 },
  },
  rune_base_config_db: { 1: { convertCostItems: [['2', 500]] } },
  /** One trunk that parts after the second talent and joins again at the last. */
  talent_tree_db: {
    1: {
      talentLevel1: 'talent_1',
      talentLevels: [
        ['talent_1', 'talent_2'],
        ['talent_2', 'talent_3'],
        ['talent_3', 'talent_5'],
        ['talent_5', 'talent_7'],
      ],
    },
    2: {
      talentLevels: [[], ['talent_2', 'talent_4'], ['talent_4', 'talent_6'], ['talent_6', 'talent_7']],
    },
  },
  talent_db: {
    talent_1: talent('气刃', 'SkillTalentQiRen'),
    talent_2: talent('武器精通', 'SkillTalentWuQiJingTong'),
    talent_3: talent('居合斩', 'SkillTalentJuHeZhan'),
    talent_4: talent('双刀流', 'SkillTalentShuangDaoLiu'),
    talent_5: talent('识破', 'SkillTalentShiPo'),
    talent_6: talent('额外一击', 'SkillTalentEWaiYiJi'),
    talent_7: talent('魔化', 'SkillTalentMoHua'),
  },
  role_skin_db: {
    skin_1: {
      name: '行者布衣',
      quality: 2,
      icon: '2d/icon/skin/skin_1',
      clothingIds: ['skin_1'],
      bigClothingIds: ['skin_1'],
      zjmClothingIds: ['skin_1'],
      desc: '山野行路人的衣裳。',
      maxAmount: 1,
      attributeArr: [['HP', 50]],
      skinIcon: '2d/icon/skin/skin_1',
      skinQuality: 1,
      access: [['LOTTERY', 'SKIN']],
    },
    skin_2: {
      name: '赤霄战甲',
      quality: 4,
      icon: '2d/icon/skin/skin_2',
      clothingIds: ['skin_2'],
      bigClothingIds: ['skin_2'],
      zjmClothingIds: ['skin_2'],
      effHub: ['game/effSkin/skin_2'],
      effFront: 'game/effSkin/skin_2_front',
      desc: '传说中剑豪的战甲。',
      maxAmount: 1,
      attributeArr: [
        ['HP', 200],
        ['ATTACK', 20],
      ],
      skinIcon: '2d/icon/skin/skin_2',
      skinQuality: 3,
      access: [['LOTTERY', 'SKIN']],
    },
  },
  title_db: {
    2999: { name: '无名之辈', quality: 1, icon: '2d/icon/title/title2999', defaultAmount: 1 },
    3001: { name: '斩妖人', quality: 3, icon: '2d/icon/title/title3001', attributes: [['ATTACK', 10]] },
  },
  head_frame_db: {
    3999: { name: '木框', quality: 1, icon: '2d/icon/headerFrame/headerFrame3999', defaultAmount: 1 },
    4001: { name: '金框', quality: 4, icon: '2d/icon/headerFrame/headerFrame4001' },
  },
  head_spr_db: {
    touxiang_999: { name: '旅人', quality: 1, icon: '2d/icon/header/touxiang_999', defaultAmount: 1 },
    touxiang_1000: { name: '渠道头像', quality: 1, icon: '2d/icon/header/touxiang_1000', defaultAmount: 1 },
    touxiang_1: {
      name: '剑客',
      quality: 2,
      icon: '2d/icon/header/touxiang_1',
      unlockCondition: 'ROLE_LEVEL>=10',
    },
  },
  vip_db: { 0: {}, 1: { benefits: [['MAX_MULTIPLE', 2]] } },
  gad_card_base_config_db: { 1: { freeAdCount: 10 } },
  god_card_db: {
    1: {
      benefits: [
        ['MAIN_GAME_SPEED', 2],
        ['MAX_MULTIPLE', 2],
      ],
    },
    2: {
      benefits: [
        ['MAIN_GAME_SPEED', 3],
        ['MAX_MULTIPLE', 3],
        ['ENERGY_UP_LIMIT_ADD_VALUE', 20],
        ['ENERGY_RECOVER_SPEED_ADD_RATIO', 0.5],
      ],
    },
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
