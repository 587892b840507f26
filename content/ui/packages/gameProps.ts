/*
 * Describes the battle's prop bar: three prop slots between a button to strengthen and one to
 * refresh. Whoever drives it switches controller pages, and gears on the children turn those pages
 * into what is shown, greyed or coloured. The two side buttons come from one builder that is given
 * their names, while the slot is written once and used three times by url.
 */
import type { ChildForm, ComponentForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { art, MIDDLE, outlined, shownOn } from '../hudKit';
import { image } from '../placed';
import { COLOR } from '../skin';

/**
 * A loader without size, at x 74 in the middle of the 148 wide slot, for something to be hung on
 * later. It takes no touches, so it does not keep them from the slot.
 */
const host = (name: string): ChildForm => ({ name, kind: 'loader', box: [74, 80, 0, 0], touchable: false });
/**
 * The page 'false' of CC_ctrlLock is a slot that is not locked; page names are strings, not
 * booleans. What belongs to a prop shows on this page, and cardOn, glow and down narrow it further
 * through show2.
 */
const FILLED: [string, string] = ['CC_ctrlLock', 'false'];

/** A prop that the hero can pay for is lit and framed in gold; one that he cannot is dark, its cost red. */
const slot: ComponentForm = {
  name: 'CustomGameProp',
  size: [148, 176],
  pivot: MIDDLE,
  controllers: {
    CC_ctrlLock: ['true', 'false'],
    CC_ctrlCanUse: ['false', 'true'],
    CC_ctrlReduceCost: ['false', 'true'],
  },
  transitions: {
    CC_showProp: {
      tracks: [{ target: 'CC_loaderIcon', prop: 'scale', from: 0.3, to: 1, for: 0.28, ease: 'backOut' }],
    },
  },
  children: [
    art('cardOff', [0, 0, 148, 164]),
    art('cardOn', [0, 0, 148, 164], { gears: { show: FILLED, show2: ['CC_ctrlCanUse', 'true'] } }),
    art('glow', [4, 4, 140, 140], {
      color: COLOR.gold,
      alpha: 0.55,
      gears: { show: FILLED, show2: ['CC_ctrlCanUse', 'true'] },
    }),
    art('lock', [42, 48, 64, 64], { alpha: 0.5, ...shownOn('CC_ctrlLock', 'true') }),
    {
      name: 'CC_loaderIcon',
      kind: 'loader',
      box: [23, 30, 102, 102],
      pivot: MIDDLE,
      touchable: false,
      gears: { show: FILLED, look: { by: 'CC_ctrlCanUse', pages: { false: { greyed: true, alpha: 0.7 } } } },
    },
    {
      name: 'CC_loaderCopyIcon',
      kind: 'loader',
      box: [39, 46, 70, 70],
      touchable: false,
      gears: { show: FILLED, look: { by: 'CC_ctrlCanUse', pages: { false: { greyed: true, alpha: 0.7 } } } },
    },
    outlined('CC_labelName', '', [8, 7, 132, 30], 22, { gears: { show: FILLED } }),
    host('CC_nodeStrong'),
    art('troughRim', [20, 134, 108, 42], { gears: { show: FILLED } }),
    art('drop', [28, 139, 32, 32], { gears: { show: FILLED } }),
    outlined('CC_labelNeedMp', '', [56, 134, 62, 42], 28, {
      gears: { show: FILLED, color: { by: 'CC_ctrlCanUse', pages: { false: COLOR.red } } },
    }),
    image('down', [112, 122, 34, 34], { gears: { show: FILLED, show2: ['CC_ctrlReduceCost', 'true'] } }),
    host('CC_nodeKongBaiRefresh'),
    host('CC_nodePropRefresh'),
  ],
};

/**
 * What differs between the two side buttons. The last three become names of a child and of
 * controllers inside the button, so they must differ from each other and match what the driving
 * code looks up.
 */
interface SidePlan {
  picture: string;
  words: string;
  /** Names of its cost and its two controllers. */
  cost: string;
  /**
   * Its pages are 'yes' and 'no'; on 'no' the picture is greyed and the cost turns red.
   */
  paid: string;
  /**
   * Its pages are 'locked' and 'unlocked'; on 'locked' a lock takes the place of the picture, and
   * the cost is hidden.
   */
  unlocked: string;
}

/**
 * Uses the plan's names as computed keys, so ButtonRefresh gets the controllers
 * CC_ctrlCanRefreshProp and CC_ctrlRefreshUnlock. Knob and caption stay on both pages of the lock
 * and are merely dulled, so a locked button keeps its shape and its words.
 */
const sideButton = (name: string, { picture, words, cost, paid, unlocked }: SidePlan): ComponentForm => {
  // Shared by the picture, the pill, the drop and the cost, so that they come and go together and
  // a locked button names no price.
  const open: [string, string] = [unlocked, 'unlocked'];
  return {
    name,
    size: [104, 150],
    pivot: MIDDLE,
    controllers: { [paid]: ['yes', 'no'], [unlocked]: ['locked', 'unlocked'] },
    children: [
      art('knob', [2, 0, 100, 100], {
        gears: { look: { by: unlocked, pages: { locked: { greyed: true, alpha: 0.6 } } } },
      }),
      art(picture, [22, 16, 60, 60], {
        gears: { show: open, look: { by: paid, pages: { no: { greyed: true, alpha: 0.5 } } } },
      }),
      art('lock', [28, 20, 48, 48], { alpha: 0.6, ...shownOn(unlocked, 'locked') }),
      outlined('title', words, [2, 76, 100, 32], 24, {
        gears: { color: { by: unlocked, pages: { locked: COLOR.soft } } },
      }),
      art('pill', [8, 112, 88, 34], { gears: { show: open } }),
      art('drop', [14, 115, 28, 28], { gears: { show: open } }),
      outlined(cost, '', [38, 112, 52, 34], 24, {
        gears: { show: open, color: { by: paid, pages: { no: COLOR.red } } },
      }),
    ],
  };
};

/**
 * In CustomProps the slots stand at x 128, 286 and 444, which is 158 apart for a width of 148 and
 * leaves gaps of 10. The side buttons keep the same gap: the left one ends at 118 and the right
 * one begins at 602. They start at y 26, so that their 150 ends level with the slots at 176. The
 * slots are numbered from 1, so i = 0 gives CC_buttonProp1.
 */
const gameProps: PackageForm = {
  name: 'game',
  items: [
    slot,
    sideButton('ButtonStrengthen', {
      picture: 'strengthen',
      words: '强化',
      cost: 'CC_labelStrengthenCostMp',
      paid: 'CC_ctrlCanStrengthenProp',
      unlocked: 'CC_ctrlStrengthUnlock',
    }),
    sideButton('ButtonRefresh', {
      picture: 'refresh',
      words: '刷新',
      cost: 'CC_labelRefreshCostMp',
      paid: 'CC_ctrlCanRefreshProp',
      unlocked: 'CC_ctrlRefreshUnlock',
    }),
    {
      name: 'CustomProps',
      size: [720, 176],
      opaque: false,
      children: [
        { name: 'CC_buttonStrengthenProp', src: 'ui://game/ButtonStrengthen', box: [14, 26] },
        ...[0, 1, 2].map(
          (i): ChildForm => ({
            name: `CC_buttonProp${i + 1}`,
            src: 'ui://game/CustomGameProp',
            box: [128 + 158 * i, 0],
          }),
        ),
        { name: 'CC_buttonRefreshProp', src: 'ui://game/ButtonRefresh', box: [602, 26] },
      ],
    },
  ],
};
export default gameProps;
