/*
 * Lays out the VIP screens: the main page with the player's standing, benefits and level gift,
 * plus the unlock and level-up dialogs. Benefit rows in all of them come from one builder, and the
 * lists reach them through item addresses in this package. What a screen shows in a given
 * situation is chosen by controller pages, so the code that fills these forms only has to switch
 * pages and set texts.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import {
  button,
  card,
  DIALOG_WIDTH,
  dialog,
  glyph,
  heading,
  icon,
  itemStrip,
  LEFT,
  label,
  list,
  note,
  PAGE_WIDTH,
  page,
  picture,
  progress,
  richLabel,
  roundButton,
  section,
  stamp,
  well,
  widget,
} from '../kit';
import { byPage, column, layers, node, type Piece, padded, row, space, withController } from '../layout';
import { adButton, adNote, glowing, tag } from '../shopKit';
import { COLOR } from '../skin';

const url = (name: string): string => `ui://vip/${name}`;
/**
 * Height of a benefit row, also used to size the level-up list: 4.6 * (56 + 6) is about 285, so
 * the list ends partway through a fifth row.
 */
const ROW_HEIGHT = 56;

/**
 * Sets the height but leaves the width open, because the row is used in widgets of three widths:
 * PAGE_WIDTH, DIALOG_WIDTH and DIALOG_WIDTH - 32. The sign goes before the text and any marks
 * after it. The text is named CC_labelDesc in each of these rows, so they can be filled alike.
 */
const benefit = (sign: Piece, ...marks: Piece[]): Piece =>
  layers(
    [picture('ui://base/plate'), padded(row([sign, richLabel('CC_labelDesc', '', LEFT), ...marks]), 16, 0)],
    {
      width: undefined,
      height: ROW_HEIGHT,
    },
  );
const STAR = glyph('star', 30);

/**
 * The experience figures lie over the bar and need their dark outline to stay readable on both its
 * filled and its empty part. At the highest level the tip about the next level gives way to a
 * fixed note, while the bar stays in place.
 */
const standing = card(
  row([
    glowing(icon('CC_loaderLevel', 130), 150),
    column(
      [
        row(
          [
            heading('', 'VIP', { ...LEFT, fontSize: 44, width: 84 }),
            heading('CC_labelLevel', '', { ...LEFT, fontSize: 44 }),
          ],
          { gap: 4 },
        ),
        layers([
          progress('CC_progressExp', 'Gold', 'Plain'),
          label('CC_labelProgress', '', { fontSize: 20, bold: true, outline: [COLOR.ink, 3], height: 28 }),
        ]),
        byPage('CC_ctrlBMax', {
          false: richLabel('CC_labelNextTip', '', { ...LEFT, fontSize: 24 }),
          true: note('', '已达最高等级', LEFT),
        }),
      ],
      { gap: 8 },
    ),
  ]),
);

/**
 * Two controllers work independently here. CC_ctrlBNoAd only picks the wording of the condition,
 * whereas CC_ctrlBGiftDone picks what stands beside it: the claim button on false, the stamp on
 * true and the padlock on none. The third page is needed because a gift that is still locked is
 * neither claimable nor claimed.
 */
const gift = card(
  column(
    [
      section('等级礼包'),
      itemStrip('CC_listGift'),
      row([
        byPage('CC_ctrlBNoAd', {
          false: note('', '看完所需视频即可领取，每级限一次', LEFT),
          true: note('', '完成所需造物即可领取，每级限一次', LEFT),
        }),
        byPage('CC_ctrlBGiftDone', {
          false: adButton('CC_buttonGift', '', 'CC_ctrlChannel', { width: 200, height: 76 }),
          true: stamp('已领取'),
          none: row([glyph('lock', 32), note('', '尚未解锁', { width: 110 })], { gap: 4 }),
        }),
      ]),
    ],
    { gap: 10 },
  ),
);

/**
 * CustomVIPOnePrivilege serves two lists, the one on the main page and the one inside
 * CustomVIPPrivilege, so a change to that row affects both. The level-up dialog has its own
 * narrower row with a different mark. In the rows with a value-changed controller, the false page
 * is null and the tag appears only on true.
 */
const vip: PackageForm = {
  name: 'vip',
  items: [
    page(
      {
        name: 'PanelVip',
        title: 'VIP',
        back: 'CC_buttonBack',
        // The button hides the words while there is something to claim.
        foot: row([
          space(),
          layers([
            note('', '每日奖励已领取', { width: 220 }),
            button('CC_buttonDaily', '领取每日奖励', { width: 300 }),
          ]),
        ]),
      },
      [
        standing,
        row([
          roundButton('CC_buttonLeft', 'previous', 64),
          heading('CC_labelTitle'),
          roundButton('CC_buttonRight', 'next', 64),
        ]),
        list('CC_listBenefits', url('CustomVIPOnePrivilege'), { gap: 8 }),
        gift,
      ],
    ),
    widget(
      { name: 'CustomVIPOnePrivilege', width: PAGE_WIDTH },
      node(
        'CC_nodeContent',
        benefit(STAR, byPage('CC_bValueChanged', { false: null, true: tag('', '提升') })),
      ),
    ),

    dialog({ name: 'PanelVipUnlock', title: '解锁VIP', hint: true }, [
      column(
        [
          glowing(icon('', 150, { url: '2d/icon/vip/badge_1' }), 180),
          label('', '经验加成、多倍挑战、每日奖励', { bold: true }),
          adNote('解锁之后，观看任意广告都能提升等级', '解锁之后，任意造物都能提升等级'),
        ],
        { gap: 2 },
      ),
      section('解锁即得'),
      itemStrip('CC_listRewards'),
      row(
        [
          note('', '解锁进度', { width: 100 }),
          label('CC_labelProgress', '', { width: 70, bold: true, color: COLOR.green }),
        ],
        { gap: 4 },
      ),
      adButton('CC_buttonUnlock', '解锁', 'CC_ctrlChannel'),
    ]),
    widget(
      { name: 'CustomVipUnlockItem', width: DIALOG_WIDTH },
      benefit(heading('CC_labelTitle', '', { fontSize: 26, width: 90 })),
    ),

    dialog({ name: 'PanelVipLevelUp', title: 'VIP晋升', hint: true }, [
      glowing(icon('CC_loaderLevel', 150), 180),
      row([
        label('CC_labelLastLevel', '', { fontSize: 44, bold: true, color: COLOR.soft, width: 110 }),
        glyph('arrow', 44),
        heading('CC_labelLevel', '', { fontSize: 56, width: 120 }),
      ]),
      section('等级10特权', 'CC_labelTitle'),
      well(list('CC_listBenefits', url('CustomVipLevelUpItem'), { gap: 6, height: 4.6 * (ROW_HEIGHT + 6) })),
    ]),
    widget(
      { name: 'CustomVipLevelUpItem', width: DIALOG_WIDTH - 32 },
      benefit(STAR, tag('', '新', 'CC_nodeNew')),
    ),

    widget(
      { name: 'CustomVIPPrivilege', width: PAGE_WIDTH, height: 540 },
      withController(
        'CC_state',
        ['current', 'next'],
        column([heading('CC_labelLevel'), list('CC_listBenefits', url('CustomVIPOnePrivilege'), { gap: 8 })]),
      ),
    ),
  ],
};
export default vip;
