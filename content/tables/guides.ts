import type { TableRows } from '../../src/config/tableDocument';
import { type GuideRow, GuideType, MaskType } from '../../src/ui/feedback/guideTypes';

type Step = Partial<GuideRow>;

const ROLE_PAGE = 'CustomMainRolePage';
const FORGE = 'PanelBlacksmith';
const BOX_BUTTON = 'CustomShopPageBox/buttonOneOpen1';
const GEM_CHOICE_OPENS = 'event://PanelGemstoneSelect/open';
const CARD_OPENS = 'event://PanelEquipmentDetail/open';

/**
 * A step whose target never comes waits unseen, and a running guide holds back the notices and keeps these dialogs
 * from closing. So it gives up when the player has gone his own way.
 */
const STRAYING = [
  'event://PanelMainRole/close',
  'event://PanelMainShop/close',
  `event://${FORGE}/close`,
  CARD_OPENS,
  'event://PanelEquipmentInfo/open',
  GEM_CHOICE_OPENS,
  'event://PanelChangeRune/open',
];

/** The player has to tap the target. The step ends with the tap, whatever the server makes of it. */
const tap = (target: string, tipContent: string, more: Step = {}): Step => ({
  completeEvents: [`event://${target}/click`],
  maskType: MaskType.black_holeCanClick,
  guideType: GuideType.click,
  nodeUrls: [`view://${target}`],
  tipContent,
  tipDir: 'top',
  ...more,
});

/** For a tap that may come to nothing: one on the shade goes on as well. */
const suggest = (target: string, tipContent: string, done: string): Step =>
  tap(target, tipContent, { completeEvents: [done, 'event://PanelGuide/mask/click'] });

const guide = (desc: string, ...steps: Step[]): Step[] =>
  steps.map((step, i) => ({
    step: i + 1,
    desc,
    cancelEvents: STRAYING.filter((event) => !step.completeEvents!.includes(event)),
    ...step,
  }));

/** The steps of the first drag (132 to 134) stand with the props, that of the first rune (230) with the professions. */
export const guideTables: TableRows = {
  guide_db: {
    110: guide(
      '第一把武器',
      tap('PanelMain/buttonRole', '首战告捷！首领留下了一把好刀，点这里去看看'),
      tap(`${ROLE_PAGE}/listItems/0`, '就是它，点开看看', { completeEvents: [CARD_OPENS] }),
      tap('CustomEquipmentInfoGroupBtns/buttonWear', '穿上它！带绿箭头的装备，都能让战力更高'),
    ),
    120: guide(
      '升级',
      tap('PanelMain/buttonRole', '经验攒够了，去升级吧'),
      tap(`${ROLE_PAGE}/buttonLevelUp`, '点这里升级'),
      tap('PanelRoleLevelUp/buttonLevelUp', '经验够就一直升，5级还能学天赋'),
    ),
    130: guide('打开道具', tap('PanelMain/buttonProp', '送你一个熔岩魔瓶，去把它带上吧')),
    140: guide(
      '天赋',
      tap(`${ROLE_PAGE}/buttonTalent`, '来学第一个天赋吧'),
      tap('PanelTalent/buttonLearn', '免费学习，每5级再开一层'),
    ),
    150: guide(
      '锻造',
      tap(`${ROLE_PAGE}/buttonForge1`, '可以锻造装备了，进去看看'),
      suggest(`${FORGE}/listEquipmentBag/0`, '先选一件装备', `event://${FORGE}/clickBlacksmithEquipment`),
      tap(`${FORGE}/buttonEnhancePage`, '翻到强化这一页'),
      tap(`${FORGE}/buttonEnhance`, '强化能提升它的主属性'),
      tap(`${FORGE}/buttonInlayPage`, '再来试试镶嵌'),
      suggest(`${FORGE}/listInlaySlot/0`, '点这个孔，挑一颗宝石镶进去', GEM_CHOICE_OPENS),
    ),
    160: guide(
      '宝石',
      // From here on the guide counts as done, so that who has no gems to merge is not asked again.
      tap('PanelMain/buttonRole', '你捡到了宝石，去背包里看看', { bManualMarkComplete: true }),
      tap(`${ROLE_PAGE}/buttonGemstone`, '宝石都收在这里'),
      tap(`${ROLE_PAGE}/buttonMerge`, '三颗相同的，能合成更好的'),
      tap('PanelGemstoneMerge/buttonOneKeyMerge', '合成之后回到主界面，就能把它镶到装备上了'),
    ),
    170: guide(
      '宠物',
      tap(`${ROLE_PAGE}/buttonPet`, '有个小家伙跟着你回来了'),
      tap('PanelPetMain/buttonFollow', '带上它，它的天赋就归你所用'),
    ),
    180: guide('转职', tap(`${ROLE_PAGE}/buttonProfession`, '选一条道路，打赢试炼就能转职')),
    190: guide(
      '战斗中使用道具',
      tap('CustomProps/buttonProp1', '点一下，使用这个道具！等法力攒够，就能再用', {
        completeEvents: ['event://CustomProps/propGuide'],
      }),
    ),
    200: guide(
      '武魂',
      tap(`${ROLE_PAGE}/buttonWuhun`, '首领留下了一个沉睡的武魂'),
      tap('PanelWuhun/buttonUse', '唤醒它，战斗中它会助你一臂之力'),
    ),
    220: guide('一键分解', tap(`${ROLE_PAGE}/buttonBreakDown`, '比身上差的装备，能分解成强化石')),
    250: guide(
      '宝箱',
      tap('PanelMain/buttonShop', '背包里有把宝石钥匙，去商店试试'),
      // He may have come by a side way and used the key already; then the box would cost diamonds.
      suggest(BOX_BUTTON, '开一个宝箱！每天还能在火凤商店免费领一把钥匙', `event://${BOX_BUTTON}/click`),
    ),
  },
};
