/*
 * Holds settings that belong to the game as a whole: unlock levels, sounds, panels, default keys,
 * an announcement and login rewards. Nearly all of it is plain data; only the key bindings are
 * reshaped from a shorter list.
 */
import type { TableRows } from '../../src/config/tableDocument';
import { HAS_CORE, reachedLevel } from './conditions';

/**
 * Each entry is the name shown and the default key, in that order. The property names become the
 * row ids of `key_binding_db`.
 */
const keys = {
  LEFT: ['向左', 'a'],
  RIGHT: ['向右', 'd'],
  UP: ['向上', 'w'],
  DOWN: ['向下', 's'],
  ATTACK: ['普攻', 'j'],
  SKILL: ['基础技能', 'k'],
  ROLE_ATK_AUTO: ['角色自动战斗', 'r'],
  MONSTER_ATK_AUTO: ['怪物自动战斗', 'm'],
  SKILL_WEAPON: ['武器技能', 'l'],
  SKILL_SHI_PO: ['识破', 'i'],
  PRESET: ['预设', 'p'],
};

/**
 * The tips repeat the levels of their conditions as plain text, so `reachedLevel(5)` and the tip
 * that says 5 have to be changed together. Items are pairs of id and amount: the free energy gift
 * is 30 of '3', the item that stages consume, and 500 of '2'.
 */
export const systemTables: TableRows = {
  game_base_config_db: {
    1: {
      autoPropCondition: reachedLevel(5),
      autoPropTip: '等级达到5级后解锁',
      strengthenPropCondition: reachedLevel(3),
      strengthenPropTip: '等级达到3级后解锁',
      refreshPropCondition: reachedLevel(2),
      refreshPropTip: '等级达到2级后解锁',
      runeUnlockCondition: HAS_CORE,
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
  announcement_db: { '2024-03-07': [{ desc: '新的冒险开始了！', fontSize: 26, storke: 2 }] },
  weixin_login_reward_db: {
    1: { title: '第一天', reward: ['1', 50] },
    2: { title: '第二天', reward: ['3', 30] },
    3: { title: '第三天', reward: ['101', 10] },
  },
};
