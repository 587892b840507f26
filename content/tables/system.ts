import { PLAY_METHOD } from '../../src/config/PLAY_METHOD';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';

type Method = Partial<Row<'play_method_db'>>;

/** Those that a player unlocks and is told of; all others are open from the start. */
const UNLOCKED: Partial<Record<PLAY_METHOD, Method>> = {
  PROP: {
    unlockCondition: 'B_MAIN_STAGE_PASS(1)',
    unlockDesc: '通过青石古道后解锁',
    guideId: 130,
    desc: '战斗中使用道具',
    icon: '2d/icon/prop/prop_1',
    target: 'functionPropEnter',
  },
  PET: {
    unlockCondition: 'ROLE_LEVEL>=3',
    unlockDesc: '等级达到3级后解锁',
    bAuto: true,
    cmds: ['OPEN_ROLE'],
    desc: '带上伙伴一起冒险',
    icon: '2d/icon/pet/pet_1',
  },
  EXPLORE: {
    unlockCondition: 'B_MAIN_STAGE_PASS(2)',
    unlockDesc: '通过雾隐渡口后解锁',
    cmds: ['OPEN_CAMP'],
    desc: '营地里有更多去处',
    icon: '2d/icon/playMethod/camp',
  },
};

const keys = {
  LEFT: ['向左', 'a'],
  RIGHT: ['向右', 'd'],
  UP: ['向上', 'w'],
  DOWN: ['向下', 's'],
  ATTACK: ['普攻', 'j'],
  SKILL: ['基础技能', 'k'],
  ROLE_ATK_AUTO: ['角色自动战斗', 'ctrl+r'],
  MONSTER_ATK_AUTO: ['怪物自动战斗', 'ctrl+m'],
  SKILL_WEAPON: ['武器技能', 'l'],
  SKILL_SHI_PO: ['识破', 'i'],
  PRESET: ['预设', 'ctrl+p'],
};

export const systemTables: TableRows = {
  game_base_config_db: {
    1: {
      autoPropCondition: 'ROLE_LEVEL>=5',
      autoPropTip: '等级达到5级后解锁',
      strengthenPropCondition: 'ROLE_LEVEL>=3',
      strengthenPropTip: '等级达到3级后解锁',
      refreshPropCondition: 'ROLE_LEVEL>=2',
      refreshPropTip: '等级达到2级后解锁',
      runeUnlockCondition: 'ROLE_AWAKENING_LEVEL>=1',
      fixedPetSkillID: 'SkillPetChiHuan',
      transferCdDay: 7,
      freeEnergyGiftItems: [
        ['3', 30],
        ['2', 500],
      ],
      getUserInfoRewards: [['1', 100]],
      roleLevelUpCostDiamond: 10,
    },
  },
  play_method_db: Object.fromEntries(
    Object.values(PLAY_METHOD).map((id) => [
      id,
      UNLOCKED[id] ?? { bNotShowUnlockAction: true, bSpeUnlock: id === 'FIRST_CHARGE_GIFT' },
    ]),
  ),
  entry_desc_db: {
    mo_wu: { name: '魔物', desc: '被邪气侵染的野兽，常成群结队。' },
    tou_zhi: { name: '投掷', desc: '向最近的敌人掷出，落地时生效。' },
  },
  sound_db: { ui_click: { minPlayInterval: 80 }, heroHit: { minPlayInterval: 200 }, get: {} },
  panel_db: {
    PanelMain: {
      name: '主界面',
      deamonAdEventId: 'deamon_PanelMain',
      triggerAdEventId: 'trigger_PanelMain',
      durationStatisticId: 31101,
    },
    PanelGame: { name: '战斗', deamonAdMode: 0, durationStatisticId: 31102 },
    PanelPrompt: { name: '提示', deamonAdMode: -1, customAdMode: -1 },
    PanelMainShop: { name: '商店', triggerAdMode: 1, triggerAdEventId: 'trigger_PanelShop' },
    PanelMainProp: { name: '道具' },
    PanelMainRole: { name: '角色' },
    PanelMainCamp: { name: '营地' },
  },
  panel_button_click_statistic_db: { PanelMain: { buttonFighting: { statisticId: 32001 } } },
  key_binding_db: Object.fromEntries(
    Object.entries(keys).map(([id, [name, defaultValue]]) => [id, { name, defaultValue }]),
  ),
  guide_db: {
    1: [
      {
        step: 1,
        desc: '欢迎',
        startEvents: ['event://PanelMain/open'],
        completeEvents: ['event://PanelGuide/mask/click'],
        maskType: 2,
        guideType: 0,
        tipContent: '前路还长，准备好继续冒险了吗？',
        tipOffset: [0, -220],
      },
      {
        step: 2,
        desc: '出发',
        completeEvents: ['event://PanelMain/buttonFighting/click'],
        maskType: 1,
        guideType: 1,
        nodeUrls: ['view://PanelMain/buttonFighting'],
        tipContent: '点这里出发',
        tipDir: 'top',
        bManualMarkComplete: true,
      },
    ],
    130: [
      {
        step: 1,
        desc: '打开道具',
        completeEvents: ['event://PanelMain/buttonProp/click'],
        maskType: 1,
        guideType: 1,
        nodeUrls: ['view://PanelMain/buttonProp'],
        tipContent: '在这里装配道具',
        tipDir: 'top',
      },
    ],
    190: [
      {
        step: 1,
        desc: '战斗中使用道具',
        completeEvents: ['event://CustomProps/propGuide'],
        maskType: 1,
        guideType: 1,
        nodeUrls: ['view://CustomProps/buttonProp1'],
        tipContent: '点击道具即可使用',
        tipDir: 'top',
      },
    ],
  },
  announcement_db: { '2024-03-07': [{ desc: '新的冒险开始了！', fontSize: 26, storke: 2 }] },
  weixin_login_reward_db: {
    1: { title: '第一天', reward: [['1', 50]] },
    2: { title: '第二天', reward: [['3', 30]] },
    3: { title: '第三天', reward: [['egg_1', 1]] },
  },
};
