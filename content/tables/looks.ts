/*
 * Builds the rows for skins, titles, head frames and portraits, and the drop list by which bosses
 * hand some of them out. Small helpers derive the fields that follow from a number, such as icon
 * paths, and the caller's own fields are spread last, so they win. `FINDS` alone decides what
 * drops and from which level; the rows marked with `FROM_STAGES` only tell the source. The levels
 * in their Chinese texts are typed by hand, so a change in `FINDS` has to be repeated there.
 */
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';
import { reachedLevel } from './conditions';
import { loot } from './itemRow';
import { WHEEL_TICKET } from './wheelItems';

/**
 * Partial, so that a fragment such as the one from `shining` has the same type as a whole row. The
 * compiler therefore does not report a field that a row leaves out.
 */
type Skin = Partial<Row<'role_skin_db'>>;
type Title = Partial<Row<'title_db'>>;
type Frame = Partial<Row<'head_frame_db'>>;

/** What a skin that the role already has turns into, by its quality. */
const COINS_FOR_REPEAT = { 1: 1, 2: 3, 3: 8, 4: 20 };

/**
 * `quality` is derived as `skinQuality + 2`: skin_2 with 3 gets quality 5, and 8 tickets as its
 * `repeatItem`. Since `more` is spread last, it replaces whole fields and merges nothing, which is
 * how skin_6 has SKIN2 as its only access.
 */
const skin = (
  n: number,
  name: string,
  skinQuality: keyof typeof COINS_FOR_REPEAT,
  desc: string,
  more: Skin,
): Skin => ({
  name,
  desc,
  quality: skinQuality + 2,
  skinQuality,
  icon: `2d/icon/skin/skin_${n}`,
  skinIcon: `2d/icon/skinFigure/skin_${n}`,
  clothingIds: [`skin_${n}`],
  bigClothingIds: [`skin_${n}`],
  zjmClothingIds: [`skin_${n}`],
  maxAmount: 1,
  repeatItem: [WHEEL_TICKET.miracle, COINS_FOR_REPEAT[skinQuality]],
  access: [['LOTTERY', 'SKIN']],
  ...more,
});
/**
 * The number has to be that of the row it is spread into, since nothing compares the two. Only
 * skins with effect art under these paths should spread it.
 */
const shining = (n: number): Skin => ({
  effHub: [`game/effSkin/skin_${n}`],
  effFront: `game/effSkin/skin_${n}_front`,
});

/**
 * `id` only forms the two paths, so it has to repeat the row's key. `desc2` is written by hand
 * beside `attributes`, where ratios are fractions: 0.01 is shown as 1%. Change both together.
 */
const title = (id: number, name: string, quality: number, desc: string, more: Title): Title => ({
  name,
  quality,
  desc,
  icon: `2d/icon/title/title${id}`,
  effFront: `game/effTitle/title${id}`,
  ...more,
});

/**
 * Derives no effect path, unlike `title`; a frame with an effect passes its own `showEff`.
 */
const frame = (id: number, name: string, quality: number, desc: string, more: Frame = {}): Frame => ({
  name,
  quality,
  desc,
  icon: `2d/icon/headerFrame/headerFrame${id}`,
  ...more,
});

/**
 * `defaultAmount` follows from the condition: without one it is 1, as for touxiang_999, and with
 * one it is 0, as for touxiang_1. Conditions name skins as plain text, so a renamed skin key has
 * to be changed there too.
 */
const head = (n: number, name: string, quality: number, desc: string, unlockCondition = '') => ({
  name,
  quality,
  desc,
  icon: `2d/icon/header/touxiang_${n}`,
  unlockCondition,
  defaultAmount: unlockCondition ? 0 : 1,
});

/**
 * The rows share this one inner list, because a spread copies only the reference. Changing it in
 * place through one row would change the others.
 */
const FROM_STAGES: Pick<Skin, 'access'> = { access: [['STAGE', '1']] };
const SPARKLE = 'game/effTitle/sparkle';

/** What bosses leave to a hero of this level who does not have it yet. */
const FINDS: readonly (readonly [itemId: string, level: number, chance: number])[] = [
  ['3002', 3, 0.5],
  ['4002', 5, 0.3],
  ['3001', 15, 0.15],
  ['4001', 20, 0.1],
  ['3003', 30, 0.05],
  ['4003', 30, 0.05],
];

/**
 * The name has to keep matching `/Tables$/`, or `sampleTables` does not gather these rows. In
 * `drop_db`, `dropIndex` is the position in `FINDS`, and the brackets keep the level condition one
 * operand of `&&`, whatever operators it holds.
 */
export const lookTables: TableRows = {
  role_skin_db: {
    skin_1: skin(1, '行者布衣', 1, '一顶斗笠，一身布衣，走得了最远的路。', {
      attributeArr: [['HP', 50]],
    }),
    skin_2: skin(2, '赤霄战甲', 3, '传说中剑豪的战甲，披风至今仍在燃烧。', {
      attributeArr: [
        ['HP', 200],
        ['ATTACK', 20],
      ],
      ...shining(2),
    }),
    skin_3: skin(3, '青竹剑客', 2, '竹林深处练剑十年，出山时衣上还带着竹香。', {
      attributeArr: [
        ['ATTACK', 10],
        ['DEFENSE', 8],
      ],
    }),
    skin_4: skin(4, '霜月寒衣', 3, '取月下初霜织成，近身三尺便觉寒意。', {
      attributeArr: [
        ['DEFENSE', 20],
        ['ICE_DAMAGE_INCREASE', 0.05],
      ],
      ...shining(4),
    }),
    skin_5: skin(5, '紫电灵狐', 3, '灵狐渡劫时褪下的皮毛，雷光未散。', {
      attributeArr: [
        ['ATTACK', 25],
        ['ELECTRIC_DAMAGE_INCREASE', 0.05],
      ],
      ...shining(5),
    }),
    skin_6: skin(6, '幽冥之主', 4, '冥王的冠冕与长袍，百鬼见之俯首。', {
      attributeArr: [
        ['HP', 400],
        ['ATTACK', 40],
        ['DEFENSE', 20],
        ['CRITICAL_RATIO', 0.02],
      ],
      access: [['LOTTERY', 'SKIN2']],
      ...shining(6),
    }),
  },
  title_db: {
    2999: title(2999, '无名之辈', 1, '每一位大侠都是从这里开始的。', { defaultAmount: 1, effFront: '' }),
    3001: title(3001, '斩妖人', 3, '15级后击败首领时有机会获得。', {
      desc2: '攻击+10',
      attributes: [['ATTACK', 10]],
      ...FROM_STAGES,
    }),
    3002: title(3002, '初出茅庐', 2, '3级后击败首领时有机会获得。', {
      desc2: '生命+50',
      attributes: [['HP', 50]],
      ...FROM_STAGES,
    }),
    3003: title(3003, '踏雪无痕', 4, '30级后击败首领时有机会获得。', {
      desc2: '防御+15　闪避+1%',
      attributes: [
        ['DEFENSE', 15],
        ['PARRY', 0.01],
      ],
      ...FROM_STAGES,
    }),
    3004: title(3004, '名动江湖', 5, '限时称号，使用公告中的兑换码获得，7天后失效。', {
      desc2: '攻击+20　生命+150',
      attributes: [
        ['ATTACK', 20],
        ['HP', 150],
      ],
      showEff: SPARKLE,
    }),
    3005: title(3005, '天下无双', 6, '献给每周讨伐世界首领的第一名，7天后失效。', {
      desc2: '攻击+50　暴击率+2%',
      attributes: [
        ['ATTACK', 50],
        ['CRITICAL_RATIO', 0.02],
      ],
      showEff: SPARKLE,
      effBack: 'game/effTitle/halo',
      access: [['WORLD_BOSS', '']],
    }),
  },
  head_frame_db: {
    3999: frame(3999, '木框', 1, '朴素耐用的木头相框。', { defaultAmount: 1 }),
    4001: frame(4001, '金框', 4, '20级后击败首领时有机会获得。', FROM_STAGES),
    4002: frame(4002, '青竹框', 2, '5级后击败首领时有机会获得。', FROM_STAGES),
    4003: frame(4003, '霜月框', 4, '30级后击败首领时有机会获得。', {
      ...FROM_STAGES,
      showEff: 'game/effTitle/frameIce',
    }),
    4004: frame(4004, '赤焰框', 5, '使用公告中的兑换码获得。', { showEff: 'game/effTitle/frameFire' }),
  },
  head_spr_db: {
    touxiang_999: head(999, '旅人', 1, '踏上旅途时的模样。'),
    touxiang_1000: head(1000, '渠道头像', 1, '你自己的头像。'),
    touxiang_1: head(1, '行者', 2, '等级达到10级后解锁。', reachedLevel(10)),
    touxiang_2: head(2, '剑客', 3, '通过雾隐渡口后解锁。', 'B_MAIN_STAGE_PASS(2)'),
    touxiang_3: head(3, '赤霄', 4, '拥有皮肤「赤霄战甲」后解锁。', 'ITEM_AMOUNT(skin_2)>0'),
    touxiang_4: head(4, '霜月', 4, '拥有皮肤「霜月寒衣」后解锁。', 'ITEM_AMOUNT(skin_4)>0'),
    touxiang_5: head(5, '灵狐', 4, '拥有皮肤「紫电灵狐」后解锁。', 'ITEM_AMOUNT(skin_5)>0'),
    touxiang_6: head(6, '冥王', 5, '拥有皮肤「幽冥之主」后解锁。', 'ITEM_AMOUNT(skin_6)>0'),
  },
  drop_db: {
    stage_loot_looks: FINDS.map(([itemId, level, chance], dropIndex) =>
      loot(itemId, chance, { dropIndex, condition: `[${reachedLevel(level)}]&&ITEM_AMOUNT(${itemId})<1` }),
    ),
  },
};
