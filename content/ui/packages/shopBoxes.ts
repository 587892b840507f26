/*
 * Describes everything around the treasure boxes: the shop page with two shelves, the panel that
 * opens boxes, the dialog of drop rates and their small parts. A kind runs through it all, 1 for
 * the gem box and 2 for the rune box, and becomes the suffix of the control names. The shelves and
 * the opening panel share the same row of draw buttons and differ only in the free key they are
 * given. The form adds to the package shop, whose main page shows CustomShopPageBox.
 */
import type { ComponentForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import {
  button,
  card,
  dialog,
  heading,
  icon,
  itemGrid,
  LEFT,
  label,
  locked,
  note,
  PAGE_WIDTH,
  part,
  picture,
  progress,
  purse,
  roundButton,
  subPage,
  tappable,
  well,
  widget,
} from '../kit';
import {
  byPage,
  column,
  layers,
  middle,
  node,
  type Piece,
  padded,
  piece,
  pinned,
  row,
  sized,
  space,
  table,
} from '../layout';
import { centred, image } from '../placed';
import { glowing, NO_AD_TICKET } from '../shopKit';
import { COLOR } from '../skin';

const url = (name: string): string => `ui://shop/${name}`;
/**
 * Width and height of a draw button. The free key is laid out by hand inside it: the sign covers
 * 20 to 66 and the title 64 to 184 of the 200, so a narrower key needs new boxes.
 */
const KEY: [number, number] = [200, 84];
/**
 * Both shelves are forced to this height, so the page looks even although their contents are built
 * separately.
 */
const SHELF_HEIGHT = 496;
/**
 * Used for the rate component and for each place that holds one, so neither is stretched.
 */
const RATE: [number, number] = [260, 60];

/** The page and the dialog each turn a controller of their own in it. */
const adKey = (name: string, controller: string, [withAds, without]: string[]): ComponentForm => ({
  name,
  type: 'button',
  size: KEY,
  pivot: [0.5, 0.5],
  controllers: { button: ['up', 'down'], [controller]: [withAds, without] },
  children: [
    image('keyGreen', [0, 0, ...KEY], { gears: { show: ['button', 'up'] } }),
    image('keyGreenDown', [0, 0, ...KEY], { gears: { show: ['button', 'down'] } }),
    image('ad', [20, 15, 46, 46], { gears: { show: [controller, withAds] } }),
    { kind: 'loader', url: NO_AD_TICKET, box: [20, 15, 46, 46], gears: { show: [controller, without] } },
    centred('title', '', [64, 6, 120, 62], { fontSize: 32, bold: true, color: '#143a1d' }),
  ],
});

/**
 * The kind ends each button name, as in CC_buttonTenOpen2. Thus both kinds can stand in one
 * component, as they do on the shop page and in the opening panel, without sharing a name.
 */
function drawButtons(kind: 1 | 2, adKeyName: string): Piece {
  // The caption is as wide as the key, so the words stay centred over it.
  const captioned = (words: string, key: Piece) =>
    column([note('', words, { width: KEY[0] }), key], { gap: 2 });
  const paid = (name: string, key: 'Blue' | 'Gold') =>
    button(name, '', { key, icon: '', width: KEY[0], height: KEY[1] });
  return row([
    captioned('每日免费', part(`CC_buttonAdOpen${kind}`, url(adKeyName), KEY)),
    captioned('开启一次', paid(`CC_buttonOneOpen${kind}`, 'Blue')),
    captioned('开启十次', paid(`CC_buttonTenOpen${kind}`, 'Gold')),
  ]);
}

/**
 * Builds one box card: picture and facts side by side, draw buttons below. Here too the names end
 * in the kind, for example CC_labelLevel1Progress.
 */
function shelf(kind: 1 | 2, name: string, chest: string, words: string): Piece {
  // The progress text is the later layer, so it lies over the bar, and its dark outline keeps it
  // readable on both the filled and the empty part.
  const facts = column(
    [
      row([
        heading('', name, { ...LEFT, fontSize: 40 }),
        roundButton(`CC_buttonQuestion${kind}`, 'help', 64),
      ]),
      note('', words, LEFT),
      space(8),
      label(`CC_labelLevel${kind}`, '', { ...LEFT, bold: true }),
      layers([
        progress(`CC_progressLevel${kind}`, 'Blue', 'Plain'),
        label(`CC_labelLevel${kind}Progress`, '', {
          fontSize: 20,
          bold: true,
          outline: [COLOR.ink, 3],
          height: 28,
        }),
      ]),
      note('', '开得越多，宝箱越好', { ...LEFT, fontSize: 22 }),
    ],
    { gap: 6 },
  );
  return card(
    middle(
      column(
        [
          row([glowing(icon('', 260, { url: `2d/icon/box/${chest}` }), 290), facts]),
          drawButtons(kind, 'BoxAdButton'),
        ],
        {
          gap: 12,
        },
      ),
    ),
  );
}

/**
 * The cover is the later layer and so lies over the whole shelf. On the page locked, a tappable
 * empty piece spans it and takes the taps as CC_buttonLock; on the page open there is nothing, and
 * the shelf's own buttons are free.
 */
const runeShelf = layers([
  shelf(2, '符文宝箱', 'rune', '多是你的核心用得上的符文'),
  byPage('CC_ctrlRuneLock', {
    locked: layers([locked('', '转职后解锁'), tappable('CC_buttonLock', space())]),
    open: null,
  }),
]);

/**
 * A point without size or content: only its place matters, as a mount for something added at run
 * time.
 */
const spot = (name: string): Piece => piece({ name, width: 0, height: 0, children: [] });

/**
 * The actions node starts at alpha 0 and appears only when CC_transOpenBox plays, which also
 * scales the list from 0 to 1, a little past full size because of backOut. The list's pivot is its
 * middle, so it grows from there. CC_transHideButton fades the actions out again in 0.15 seconds.
 * Both transitions find their targets by name, so renaming the actions node or the list breaks
 * them.
 */
const opening = widget(
  {
    name: 'PanelOpenBox',
    width: PAGE_WIDTH,
    opaque: false,
    transitions: {
      CC_transOpenBox: {
        tracks: [
          { target: 'CC_listBoxItem', prop: 'scale', from: 0, to: 1, for: 0.3, ease: 'backOut' },
          { target: 'actions', prop: 'alpha', from: 0, to: 1, for: 0.3 },
        ],
      },
      CC_transHideButton: { tracks: [{ target: 'actions', prop: 'alpha', from: 1, to: 0, for: 0.15 }] },
    },
  },
  column([
    row([space(), purse('CC_nodeKeyBar'), purse('CC_nodeDiamondBar')], { gap: 8 }),
    layers([spot('CC_nodeBoxEff'), pinned(spot('CC_nodeBoxSpine'), [0.5, 0.92])], { height: 420 }),
    byPage('CC_ctrlButton', {
      one: heading('', '开启一次'),
      ten: heading('', '十连开启'),
      ad: heading('', '免费开启'),
    }),
    itemGrid('CC_listBoxItem', 2, { columns: 5, align: 'center', pivot: [0.5, 0.5] }),
    node(
      'actions',
      column(
        [
          byPage('CC_ctrlType', {
            GEMSTONE: drawButtons(1, 'BoxAdAgainButton'),
            RUNE: drawButtons(2, 'BoxAdAgainButton'),
          }),
          button('CC_buttonClose', '收下', { key: 'Dark' }),
        ],
        { gap: 28 },
      ),
      { alpha: 0 },
    ),
  ]),
);

/**
 * The table has two columns for eight rates, so four rows: 4 × 60 plus three gaps of 8 gives 264.
 * The places are numbered from CC_nodeProbobility1 to CC_nodeProbobility8, and the arrows, title
 * and level above them are shared by both box kinds.
 */
const rates = dialog({ name: 'PanelBoxDropInfo', title: '掉落概率', hint: true }, [
  row([
    roundButton('CC_buttonArrowLeft', 'previous', 64),
    byPage('CC_pageCtrl', {
      GEMSTONE: heading('', '宝石宝箱', { width: 160 }),
      RUNE: heading('', '符文宝箱', { width: 160 }),
    }),
    label('CC_labelLevel', '', { fontSize: 34, bold: true, width: 100 }),
    roundButton('CC_buttonArrowRight', 'next', 64),
  ]),
  well(
    table(
      2,
      [1, 2, 3, 4, 5, 6, 7, 8].map((n) =>
        part(`CC_nodeProbobility${n}`, url('CustomShopBoxProbobilityItem'), RATE),
      ),
      { gap: 8 },
    ),
  ),
  column(
    [
      label('CC_labelGuarantee', '', { fontSize: 24, color: COLOR.green }),
      note('', '以上为不含保底的单次概率', { fontSize: 22 }),
    ],
    { gap: 2 },
  ),
]);

const rate = widget(
  { name: 'CustomShopBoxProbobilityItem', type: 'label', width: RATE[0], height: RATE[1] },
  layers([
    picture('ui://base/plate'),
    padded(
      row(
        [
          icon('CC_loaderQuality', 44),
          label('title', '', { ...LEFT, width: 60 }),
          label('CC_labelProbobility', '', { align: 'right', bold: true }),
        ],
        { gap: 10 },
      ),
      16,
      0,
    ),
  ]),
);

/**
 * In each adKey call the first page shows the ad sign and the second the ticket. The two keys have
 * controllers of different names, so code that sets one has no effect on the other.
 */
const shopBoxes: PackageForm = {
  name: 'shop',
  items: [
    subPage({ name: 'CustomShopPageBox', purses: ['CC_nodeCoinBar'] }, [
      middle(
        column(
          [shelf(1, '宝石宝箱', 'gem', '镶入装备，立刻变强'), runeShelf].map((one) =>
            sized(one, { height: SHELF_HEIGHT }),
          ),
        ),
      ),
    ]),
    adKey('BoxAdButton', 'ctrlChannel', ['default', 'taptap']),
    adKey('BoxAdAgainButton', 'ctrlBNoAd', ['false', 'true']),
    opening,
    rates,
    rate,
  ],
};
export default shopBoxes;
