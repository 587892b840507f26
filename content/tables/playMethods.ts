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

const onMain = (target: string): Method => ({ target });
/** The notice opens the page on which the feature's button lies. */
const onRolePage = (target: string): Method => ({ target, bAuto: true, cmds: ['OPEN_ROLE'] });
const inCamp = (target: string): Method => ({ target, bAuto: true, cmds: ['OPEN_CAMP'] });
const IN_FORGE = onRolePage('functionForge1Enter');
const guided = (guideId: number): Method => ({ guideId });
/** For a feature that opens without a notice: an earlier one tells of it, or nothing leads to its screens. */
const QUIET: Method = { bNotShowUnlockAction: true };

/**
 * In the order in which a new player meets them, which is also that of the notices that are due together.
 * The notices of new props count too: no fight may bring more than two.
 */
const METHODS: Readonly<Record<PLAY_METHOD, readonly [name: string, words: string, ...Method[]]>> = {
  PROP: ['道具', '装配道具，在战斗中投掷克敌', afterStage(1), onMain('functionPropEnter'), guided(130)],
  SIGN: ['七日签到', '每天回来领奖，战令也一并开启', afterStage(2), onMain('functionSignEnter')],
  WAR_ORDER: ['战令', '消耗体力升级战令，逐级领赏', afterStage(2), QUIET],
  DAILYTASK: ['每日任务', '完成任务，领取报酬', afterStage(2), QUIET],
  TALENT: ['天赋', '研习天赋，领悟新的招式', atLevel(5), onRolePage('functionTalentEnter'), guided(140)],
  FORGE1: ['锻造', '强化装备、镶嵌宝石，战力步步高升', afterStage(3), IN_FORGE, guided(150)],
  INSET: ['镶嵌', '为装备开孔，镶入宝石', afterStage(3), QUIET],
  PET: ['宠物', '带上伙伴，一起闯关', afterStage(4), onRolePage('functionPetEnter'), guided(170)],
  SHOP: ['商店', '开宝箱，每天还有免费的好礼', afterStage(4), onMain('functionShopEnter'), guided(250)],
  FIRST_CHARGE_GIFT: ['首充礼包', '连续三天领取厚礼', afterStage(5), { bSpeUnlock: true }],
  TRANSFER: [
    '转职',
    '通过试炼，走上新的道路',
    afterStage(5),
    onRolePage('functionTransferEnter'),
    guided(180),
  ],
  WUHUN: [
    '武魂',
    '唤醒兵器之魂，再到靶场试试威力',
    afterStage(6),
    onRolePage('functionWuhunEnter'),
    guided(200),
  ],
  TARGET: ['靶场', '对着木人，试试新招的威力', afterStage(6), QUIET],
  GOD_DEMON_TOWER: ['神魔塔', '不耗体力，独闯或邀好友并肩登塔', afterStage(7), onMain('functionTeamEnter')],
  WISH_LOTTERY: ['祈愿', '转动转盘，求得珍宝', afterStage(7), onMain('functionWishLotteryEnter')],
  EXPLORE: ['探索', '到矿洞里寻宝，装不下的存进仓库', afterStage(8), inCamp('functionExploreEnter')],
  WAREHOUSE: ['仓库', '存放物品，所有角色共用', afterStage(8), QUIET],
  REFORGE: ['重铸', '重铸、洗练和附魔，让装备脱胎换骨', afterStage(8), IN_FORGE],
  REFINEMENT: ['洗练', '洗练装备，重新随机主属性', afterStage(8), QUIET],
  ENCHANTMENT: ['附魔', '把一件装备的词条附到另一件上', afterStage(8), QUIET],
  WORLD_BOSS: ['世界首领', '挑战首领，与天下勇者争锋', afterStage(9), inCamp('functionWorldBossEnter')],
  CHAOS_DUNGEONS: [
    '混沌秘境',
    '深入秘境，夺取稀有装备',
    afterStage(10),
    inCamp('functionChaosDungeonsEnter'),
  ],
  PRIVILEGE_SHOP: [
    '特权与活动',
    '礼包、成长基金和限时活动都已开放',
    afterStage(10),
    onMain('functionButtonPay'),
  ],
  GROWTH_FUND: ['成长基金', '一路成长，一路返利', afterStage(10), QUIET],
  FORGE2: ['混沌之主', '封印装备的词条，再把它换成更好的', afterStage(11), inCamp('functionForge2Enter')],
  SEAL: ['封印与渎灵', '留住好词条，换掉坏词条', afterStage(11), QUIET],
  EXTRACT: ['符文萃取', '在背包的符文页萃取符文，激发共鸣之力', afterStage(11)],
  ELEMENT_DUNGEONS: ['元素秘境', '在背包里点开符文精华，从获取途径前往', afterStage(12)],
  CORRUPTION: ['腐化', '放手一搏，让装备脱胎换骨', afterStage(12), inCamp('functionCorruptionEnter')],
};

const rowOf = (id: PLAY_METHOD): Method => {
  const [name, words, ...fields] = METHODS[id];
  return Object.assign({ icon: `2d/icon/playMethod/${id}`, desc: `${name}\n${words}` }, ...fields);
};
const ROWS = Object.fromEntries(Object.keys(METHODS).map((id) => [id, rowOf(id as PLAY_METHOD)]));

/** The lock of a feature, for what is of use only once that feature is open. */
export function lockOf(id: PLAY_METHOD): [condition: string, desc: string] {
  return [ROWS[id].unlockCondition!, ROWS[id].unlockDesc!];
}

/** The icon of the first feature that a win of this stage opens. */
export function iconOpenedBy(stage: number): string {
  const { unlockCondition } = afterStage(stage);
  return Object.values(ROWS).find((row) => row.unlockCondition === unlockCondition)?.icon ?? '';
}

export const playMethodTables: TableRows = { play_method_db: ROWS };
