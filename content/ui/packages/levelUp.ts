/*
 * Lays out the level-up dialog, which sets a plain upgrade with one attribute gain beside a better
 * one with three. Every gain is an instance of the small label `LevelGain`, which picks its icon
 * and word by the page of `CATEGORY`. The better upgrade is bought either with diamonds or through
 * a free way, and a second controller changes the words and icon of the free button. The tables at
 * the top supply both the page names and the texts, so their keys must match the ids that the
 * running code selects.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { attributeIconOf } from '../../art/icons/attributes';
import {
  AD,
  button,
  card,
  dialog,
  glyph,
  heading,
  icon,
  LEFT,
  label,
  note,
  part,
  picture,
  widget,
} from '../kit';
import { byPage, column, layers, middle, node, padded, pinned, row, sized, withController } from '../layout';
import { COLOR } from '../skin';

/**
 * The keys serve twice, as pages of `CATEGORY` and as the ids passed to `attributeIconOf`, so a
 * new entry needs an icon too.
 */
const GAINS = { HP: '生命', ATTACK: '攻击', DEFENSE: '防御', FINAL_DAMAGE_INCREASE: '最终伤害' };
/**
 * The keys become the pages of `CC_freeTypeCtrl` in this order, and the values are the button's
 * text on each page.
 */
const WAYS = {
  WATCH_AD: '看广告升级',
  WATCH_AD_TAPTAP: '造物升级',
  SHARE: '分享升级',
  DESKTOP: '加桌面升级',
};
/**
 * Used by the component, by its instances and for the height of the plain card.
 */
const GAIN: [number, number] = [236, 52];
/**
 * Spread before any override: the plain button sets `fontSize` 32 after it and so wins over 28.
 */
const KEY = { width: 236, fontSize: 28 };

const gain = (name: string) => part(name, 'ui://levelUp/LevelGain', GAIN);

/**
 * `WATCH_AD` gives the starting text. The icon gear lists the other three ways only; the button's
 * starting look comes from `AD`.
 */
const extraButton = withController(
  'CC_freeTypeCtrl',
  Object.keys(WAYS),
  button('CC_buttonAdLevelUp', WAYS.WATCH_AD, {
    ...AD,
    ...KEY,
    gears: {
      text: { by: 'CC_freeTypeCtrl', pages: WAYS },
      icon: {
        by: 'CC_freeTypeCtrl',
        pages: {
          WATCH_AD_TAPTAP: '2d/icon/item/create',
          SHARE: 'ui://base/arrow',
          DESKTOP: 'ui://base/plus',
        },
      },
    },
  }),
);

/**
 * The cost icon lies over the key and is not touchable, so a tap on it still reaches the button.
 */
const diamondButton = layers([
  button('CC_buttonDiamondLevelUp', '', { ...KEY, key: 'Green' }),
  pinned(padded(icon('CC_loaderCostIcon', 48, { touchable: false }), 24, 16), [0, 0]),
]);

/**
 * The single gain is centred in a height of 3 * 52 + 16 = 172, which equals three gains with two
 * gaps of 8. This keeps the buttons of the two cards level, so a change to the gap or to the
 * number of gains must be made in both.
 */
const levelUp: PackageForm = {
  name: 'levelUp',
  items: [
    dialog({ name: 'PanelRoleLevelUp', title: '角色升级', close: 'CC_buttonClose' }, [
      layers([
        picture('ui://base/glow', { width: 190, height: 190 }),
        row(
          [
            label('', '升至', { width: 80, fontSize: 32 }),
            heading('CC_labelLevel', '', { fontSize: 88, width: 130 }),
            label('', '级', { width: 80, fontSize: 32 }),
          ],
          { gap: 0 },
        ),
      ]),
      row([
        card(
          column([
            label('', '普通升级', { bold: true }),
            sized(middle(gain('CC_nodeAttribute1')), { height: 3 * GAIN[1] + 16 }),
            button('CC_buttonLevelUp', '升级', { ...KEY, fontSize: 32 }),
          ]),
        ),
        card(
          column([
            row([glyph('star', 32), heading('', '完美升级', { fontSize: 28, width: 124 })], { gap: 4 }),
            column(
              [1, 2, 3].map((n) => gain(`CC_nodeAttributeAd${n}`)),
              { gap: 8 },
            ),
            byPage('CC_ctrlBCostDiamond', { false: node('', extraButton), true: diamondButton }),
          ]),
        ),
      ]),
      note('', '错过的属性可以在“等级成长”中补领'),
    ]),
    widget(
      { name: 'LevelGain', type: 'label', width: GAIN[0], height: GAIN[1] },
      layers(
        [
          picture('ui://base/well'),
          row(
            [
              byPage(
                'CATEGORY',
                Object.fromEntries(
                  Object.entries(GAINS).map(([id, name]) => [
                    id,
                    row(
                      [icon('', 40, { url: attributeIconOf(id) }), label('', name, { ...LEFT, width: 76 })],
                      { gap: 6 },
                    ),
                  ]),
                ),
              ),
              label('title', '', { width: 84, align: 'right', bold: true, color: COLOR.green }),
            ],
            { gap: 4 },
          ),
        ],
        { width: GAIN[0], height: GAIN[1] },
      ),
    ),
  ],
};
export default levelUp;
