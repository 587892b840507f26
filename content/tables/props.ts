/*
 * Builds the rows for the battle props: what each one is, what it does and costs at each star, its
 * loot, its conversion into stars and the guides that teach carrying props. Each prop is described
 * once in PLANS. That plan is then split, with the lasting traits going to prop_db and the entry,
 * text and mana to a row for each star in prop_star_db. Keys of PLANS are the prop ids in all
 * these tables.
 */
import { ITEM_ID, type PROP_ID } from '../../src/config/Const';
import { range } from '../../src/config/enumerations';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';
import { reachedLevel } from './conditions';
import { descOf } from './entries';
import { loot } from './itemRow';

/**
 * Partial, so that the unlock helpers can return just their two fields for a plan to spread.
 */
type Prop = Partial<Row<'prop_db'>>;

/**
 * A table row plus fields used only for building. prop_db takes those out by name, so a field
 * added here must be taken out there too, or it ends up in the table.
 */
interface Plan extends Prop {
  /** Its entries, by star. */
  entry: string;
  /**
   * Used for star 0 only; from star 1 on, the text comes from the entry of that star.
   */
  desc: string;
  /**
   * The same at each star. The strengthened cost is a quarter more, rounded: 35 gives 43.75 and so
   * 44, 30 gives 37.5 and so 38.
   */
  needMp: number;
  /** Strengthened it does nothing more, and so costs no more. */
  bPlain?: boolean;
}

/**
 * The star at which upgrading ends: its row has an empty list of materials. Raising it calls for
 * further entries named like PropXuePingLv22, for each prop.
 */
const LAST_STAR = 21;
const STARS = range(0, LAST_STAR);

/**
 * The price of going from this star to the next. Star 0 costs 1 ticket and 100 coins, star 20
 * costs 21 tickets and 2100 coins; the whole way takes 231 tickets and 23100 coins.
 */
const upgradeCostOf = (star: number): [string, number][] => [
  [ITEM_ID.PROP_TICKET, 1 + star],
  [ITEM_ID.COIN, 100 * (1 + star)],
];

/**
 * Condition and text come from one number, so what the player reads matches what is checked. Props
 * that are open from the start use neither helper and set bDefaultUnlock instead.
 */
const fromLevel = (level: number): Prop => ({
  unlockCondition: reachedLevel(level),
  unlockDesc: `角色达到${level}级解锁`,
});
/**
 * The stage id is also printed as the number of the stage, so it suits only stages whose id is
 * that number.
 */
const afterStage = (stageId: number): Prop => ({
  unlockCondition: `B_MAIN_STAGE_PASS(${stageId})`,
  unlockDesc: `通关第${stageId}关解锁`,
});

/** The last one has no name in the code. */
const PLANS: Partial<Record<PROP_ID | 'prop_17', Plan>> = {
  prop_1: {
    name: '血瓶',
    entry: 'PropXuePing',
    desc: '立即恢复生命，之后缓慢恢复。',
    needMp: 30,
    type: 'HP',
    useType: 'NORMAL',
    bDefaultUnlock: true,
  },
  prop_2: {
    name: '应急屏障',
    entry: 'PropYingJiPingZhang',
    desc: '片刻之间挡下大半伤害，留着应对重击。',
    needMp: 35,
    type: 'SHIELD',
    useType: 'NORMAL',
    bDefaultUnlock: true,
  },
  prop_3: {
    name: '蓝瓶',
    entry: 'PropLanPing',
    desc: '恢复法力，下一个道具更省法力。',
    needMp: 10,
    type: 'MP',
    useType: 'NORMAL',
    ...fromLevel(36),
  },
  prop_4: {
    name: '熔岩魔瓶',
    entry: 'PropRongYanMoPing',
    desc: '掷出熔岩，炸伤并灼烧敌人。',
    needMp: 40,
    type: 'HURT',
    useType: 'THROW',
    ...afterStage(1),
    // A guide hands it over.
    bShowUnlockAnim: false,
  },
  prop_6: {
    name: '毒爆果实',
    entry: 'PropDuBaoGuoShi',
    desc: '掷出毒果，留下一滩酸液。',
    needMp: 40,
    type: 'HURT',
    useType: 'THROW',
    ...afterStage(6),
  },
  prop_7: {
    name: '雷咒符',
    entry: 'PropLeiZhouFu',
    desc: '掷出雷符，击伤并震晕敌人。',
    needMp: 40,
    type: 'HURT',
    useType: 'THROW',
    ...afterStage(3),
  },
  prop_8: {
    name: '烟雾弹',
    entry: 'PropYanWuDan',
    desc: '在脚下放出烟雾，闪避攻击并恢复生命。',
    needMp: 35,
    type: 'SELF',
    useType: 'THROW',
    ...fromLevel(38),
  },
  prop_9: {
    name: '鬼神引',
    entry: 'PropGuiShenYin',
    desc: '以生命换取伤害与暴击，伤得越重越强。',
    needMp: 35,
    type: 'SELF',
    useType: 'NORMAL',
    ...fromLevel(40),
  },
  prop_10: {
    name: '诅咒娃娃',
    entry: 'PropZuZhouWaWa',
    desc: '掷出娃娃引开敌人；每场战斗替死一次。',
    needMp: 50,
    type: 'HURT',
    useType: 'THROW',
    ...fromLevel(50),
  },
  prop_11: {
    name: '冰霜守护号角',
    entry: 'PropBingShuangShouHuHaoJiao',
    desc: '每秒获得护盾，并以寒冰脉冲击伤四周。',
    needMp: 45,
    type: 'SHIELD',
    useType: 'NORMAL',
    bDefaultUnlock: true,
  },
  prop_12: {
    name: '回溯怀表',
    entry: 'PropHuiSuHuaiBiao',
    desc: '恢复生命并回到片刻之前；每场战斗免死一次。',
    needMp: 50,
    type: 'HP',
    useType: 'NORMAL',
    ...fromLevel(52),
  },
  prop_13: {
    name: '幻形药水',
    entry: 'PropHuanXingYaoShui',
    desc: '把敌人变成无害的小动物。',
    needMp: 45,
    type: 'HURT',
    useType: 'THROW',
    ...fromLevel(48),
  },
  prop_14: {
    name: '治愈图腾',
    entry: 'PropZhiYuTuTeng',
    desc: '立下图腾，持续恢复生命与法力。',
    needMp: 40,
    type: 'HP',
    useType: 'NORMAL',
    ...afterStage(9),
  },
  prop_15: {
    name: '风暴旗帜',
    entry: 'PropFengBaoQiZhi',
    desc: '立下旗帜，削弱敌人并减轻自身所受伤害。',
    needMp: 40,
    type: 'SELF',
    useType: 'NORMAL',
    ...fromLevel(46),
  },
  prop_16: {
    name: '空白书页',
    entry: 'PropKongBaiShuYe',
    desc: '再次使用上一个道具。',
    needMp: 30,
    type: 'SELF',
    useType: 'NORMAL',
    ...fromLevel(42),
  },
  prop_17: {
    name: '寒霜砥石',
    entry: 'PropHanShuangDiShi',
    desc: '普攻附带冰霜，冰霜伤害提高。强化对它无效。',
    needMp: 35,
    bPlain: true,
    type: 'SELF',
    useType: 'NORMAL',
    ...fromLevel(44),
  },
};

/** The prop page tells how to get the first one that the player lacks. */
const UNLOCK_ORDER = [1, 2, 11, 4, 7, 6, 14, 3, 8, 9, 16, 17, 15, 13, 10, 12].map(
  (number) => `prop_${number}`,
);

/**
 * Shared by the prop, star and conversion tables, so a prop added to PLANS appears in all three.
 */
const plans = Object.entries(PLANS);

/**
 * One step that asks for a prop to be dragged into a slot: the first node is the prop, the second
 * the slot, and the end of the drag completes it. Slots count from 0. Guide 133 fills slot 0 with
 * prop_4, so the calls below go on with 1 and 2.
 */
const furtherDrag = (propId: PROP_ID, slot: number, tipContent: string) => ({
  step: 1,
  desc: '再带一个道具',
  completeEvents: ['event://CustomMainPropPage/dragEnd'],
  maskType: 3,
  guideType: 2,
  nodeUrls: [`view://CustomPropItem?propId=${propId}`, `view://CustomPropItem?guideIndex=${slot}`],
  tipContent,
  tipDir: 'bottom',
});

/**
 * In prop_db the plan is spread after the defaults, so it can override them: prop_4 turns off the
 * unlock animation that it would otherwise get for not being open by default. sortId is the place
 * in UNLOCK_ORDER counted from 1, so prop_11 gets 3; a prop left out of that list would get 0 and
 * sort as if before the first. The damage bonus is 0 at star 0 and the same 0.005 in each later
 * row. Guide 132 has to name the same prop as 133, since the press and the drag are one gesture.
 */
export const propTables: TableRows = {
  prop_db: Object.fromEntries(
    plans.map(([id, { entry: _entry, desc: _desc, needMp: _needMp, bPlain: _bPlain, ...prop }]) => [
      id,
      {
        quality: 2,
        sortId: UNLOCK_ORDER.indexOf(id) + 1,
        unlockDesc: '',
        bShowUnlockAnim: !prop.bDefaultUnlock,
        ...prop,
      },
    ]),
  ),
  prop_star_db: Object.fromEntries(
    plans.map(([id, { entry, desc, needMp, bPlain }]) => [
      id,
      Object.fromEntries(
        STARS.map((star) => [
          star,
          {
            entryId: `${entry}Lv${star}`,
            needMp,
            strengthenMp: bPlain ? needMp : Math.round(needMp * 1.25),
            upgradeMaterials: star < LAST_STAR ? upgradeCostOf(star) : [],
            levelUpSpeAttValue: ['FINAL_DAMAGE_INCREASE', star ? 0.005 : 0] as [string, number],
            icon: `2d/icon/prop/${id}`,
            gameIcon: `2d/icon/prop/${id}`,
            desc: star ? descOf(`${entry}Lv${star}`) : desc,
            showStar: star,
          },
        ]),
      ),
    ]),
  ),
  prop_material_convert_db: Object.fromEntries(
    plans.map(([id]) => [id, { convertMaterials: [[ITEM_ID.STAR, 300]] }]),
  ),
  drop_db: {
    stage_loot_props: [
      loot(ITEM_ID.STAR, 1, { amounts: [8, 15] }),
      loot(ITEM_ID.PROP_TICKET, 0.6, { amounts: [1, 2], dropIndex: 1 }),
    ],
  },
  guide_db: {
    132: [
      {
        step: 1,
        desc: '长按道具',
        // The prop screen ends it itself, and goes on with the next.
        completeEvents: ['event://CustomMainPropPage/dragEnd'],
        maskType: 1,
        guideType: 1,
        nodeUrls: ['view://CustomPropItem?propId=prop_4'],
        tipContent: '按住这个道具不放',
        tipDir: 'bottom',
      },
    ],
    133: [
      {
        step: 1,
        desc: '拖入栏位',
        completeEvents: ['event://CustomMainPropPage/dragEnd'],
        maskType: 3,
        guideType: 2,
        nodeUrls: ['view://CustomPropItem?propId=prop_4', 'view://CustomPropItem?guideIndex=0'],
        tipContent: '把它拖到上方的栏位再松手',
        tipDir: 'bottom',
      },
    ],
    134: [
      {
        step: 1,
        desc: '离开道具界面',
        completeEvents: ['event://CustomMainPropPage/buttonClose/click'],
        maskType: 1,
        guideType: 1,
        nodeUrls: ['view://CustomMainPropPage/buttonClose'],
        tipContent: '去试试它们的威力吧！以后得到的道具，也能这样带上',
        tipDir: 'top',
      },
    ],
    135: [furtherDrag('prop_1', 1, '再带上血瓶，伤重时点它')],
    136: [furtherDrag('prop_2', 2, '还有应急屏障：敌人身后红光一闪就点它，能挡下重击')],
  },
  prop_base_config_db: { 1: { strengthenCost: 15 } },
  prop_refresh_cost_mp_db: { 1: { mp: 5 }, 2: { mp: 10 }, 3: { mp: 15 } },
};
