import type { PLAY_METHOD } from '../../src/config/PLAY_METHOD';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';
import { reachedLevel } from './conditions';

type Method = Partial<Row<'play_method_db'>>;

const afterStage = (stage: number): Method => ({
  unlockCondition: `B_MAIN_STAGE_PASS(${stage})`,
  unlockDesc: `通过第${stage}关后解锁`,
});
const atLevel = (level: number): Method => ({
  unlockCondition: reachedLevel(level),
  unlockDesc: `等级达到${level}级后解锁`,
});
const atAwakening = (times: number): Method => ({
  unlockCondition: `ROLE_AWAKENING_LEVEL>=${times}`,
  unlockDesc: `觉醒${times}次后解锁`,
});

/** The notice opens the page on which the feature's button lies. */
const onRolePage = (target: string): Method => ({ target, bAuto: true, cmds: ['OPEN_ROLE'] });
const inCamp = (target: string): Method => ({ target, bAuto: true, cmds: ['OPEN_CAMP'] });
const IN_FORGE = onRolePage('functionForge1Enter');
/** It opens without a notice: another feature's notice tells of it, or the game lacks its screens. */
const QUIET: Method = { bNotShowUnlockAction: true };

/** Features that are due together are announced in this order. */
const METHODS: Readonly<Record<PLAY_METHOD, readonly [name: string, words: string, ...Method[]]>> = {
  PROP: ['道具', '装配道具，在战斗中投掷克敌', afterStage(1), { target: 'functionPropEnter', guideId: 130 }],
  TALENT: ['天赋', '研习天赋，领悟新的招式', atLevel(5), onRolePage('functionTalentEnter'), { guideId: 140 }],
  FORGE1: ['锻造', '强化装备、镶嵌宝石，战力步步高升', afterStage(3), IN_FORGE, { guideId: 150 }],
  INSET: ['镶嵌', '为装备开孔，镶入宝石', afterStage(3), QUIET],
  PET: ['宠物', '带上伙伴，一起闯关', afterStage(4), onRolePage('functionPetEnter'), { guideId: 170 }],
  TRANSFER: [
    '转职',
    '通过试炼，走上新的道路',
    atLevel(12),
    onRolePage('functionTransferEnter'),
    { guideId: 180 },
  ],
  WUHUN: [
    '武魂',
    '解开封印，唤醒兵器之魂',
    afterStage(6),
    onRolePage('functionWuhunEnter'),
    { guideId: 200 },
  ],
  WAREHOUSE: ['仓库', '存放物品，所有角色共用', afterStage(7)],
  REFORGE: ['重铸', '重铸装备，换一身新词条', atLevel(19), IN_FORGE],
  EXTRACT: ['符文萃取', '萃取符文，激发共鸣之力', atLevel(22)],
  REFINEMENT: ['洗练', '洗练装备，重新随机主属性', atLevel(25), IN_FORGE],
  EXPLORE: ['探索', '走出营帐，到词条工坊改写装备', atLevel(28), { bAuto: true, cmds: ['OPEN_CAMP'] }],
  FORGE2: ['词条工坊', '亲手改写装备的词条', atLevel(28), QUIET],
  SEAL: ['封印与渎灵', '留住好词条，换掉坏词条', atLevel(28), QUIET],
  ENCHANTMENT: ['附魔', '把一件装备的词条附到另一件上', atLevel(32), IN_FORGE],
  CORRUPTION: ['腐化', '放手一搏，让装备脱胎换骨', atLevel(36), inCamp('functionCorruptionEnter')],

  SHOP: ['商店', '每天都有免费的好礼', afterStage(2), { target: 'functionShopEnter' }],
  SIGN: ['七日签到', '每天回来看看，奖励拿不停', afterStage(2), { target: 'functionSignEnter' }],
  DAILYTASK: ['每日任务', '完成任务，领取报酬', afterStage(2), QUIET],
  FIRST_CHARGE_GIFT: ['首充礼包', '连续三天领取厚礼', afterStage(5), { bSpeUnlock: true }],
  PRIVILEGE_SHOP: ['特权商店', '特权与礼包，助你一臂之力', afterStage(6), { target: 'functionButtonPay' }],
  TARGET: ['靶场', '对着木人，试试新招的威力', afterStage(3), { target: 'functionTargetEnter' }],
  WAR_ORDER: ['战令', '积累功勋，逐级领赏', afterStage(4), { target: 'functionWarOrderEnter' }],
  GROWTH_FUND: ['成长基金', '一路成长，一路返利', afterStage(4), QUIET],
  WISH_LOTTERY: ['祈愿', '转动轮盘，求得珍宝', afterStage(6), { target: 'functionWishLotteryEnter' }],
  CHAOS_DUNGEONS: ['混沌秘境', '深入秘境，夺取稀有装备', atLevel(30), inCamp('functionChaosDungeonsEnter')],
  WORLD_BOSS: ['世界首领', '挑战首领，与天下勇者争锋', atLevel(34), inCamp('functionWorldBossEnter')],
  GOD_DEMON_TOWER: ['神魔塔', '邀上好友，并肩登塔', atLevel(20), { target: 'functionTeamEnter' }],
  ELEMENT_DUNGEONS: ['元素秘境', '从符文精华的获取途径前往', atAwakening(1)],
};

export const playMethodTables: TableRows = {
  play_method_db: Object.fromEntries(
    Object.entries(METHODS).map(([id, [name, words, ...fields]]) => [
      id,
      Object.assign({ icon: `2d/icon/playMethod/${id}`, desc: `${name}\n${words}` }, ...fields),
    ]),
  ),
};
