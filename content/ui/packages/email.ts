/*
 * Describes the mail package: a list panel, a detail panel and the row widgets they show.
 * PanelEmail lists mails as envelope rows with a title and time. PanelEmailDetail shows one mail's
 * text in rows of its own, its attachments in a strip and a single key place that either claims or
 * deletes. Widgets are joined to lists by address, while controllers pick what a row or panel
 * shows, such as dimmed, with attachments or already claimed.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { featureIcon } from '../homeKit';
import { CELL } from '../itemCells';
import {
  button,
  card,
  DIALOG_WIDTH,
  dialog,
  heading,
  icon,
  ifEmpty,
  item,
  LEFT,
  label,
  list,
  note,
  paragraph,
  section,
  strip,
  taken,
  well,
  widget,
} from '../kit';
import { byPage, column, layers, OFF_ON, pinned, row, when, withController } from '../layout';
import { COLOR } from '../skin';

/**
 * The address is built from the package name and the item name as they are spelled, so
 * CustomeEmailItem and CustomEmialDetailItem must be renamed here and in the items together.
 */
const url = (name: string): string => `ui://email/${name}`;
/** What others have written is never read as markup. */
const PLAIN = { markup: false };

/**
 * An opened mail keeps the same picture at alpha 0.4. The gift sign is pinned to the far corner,
 * [1, 1], and stays independent of the opened state, so a read mail can still show that it carries
 * attachments.
 */
const envelope = layers([
  byPage('CC_ctrlBOpen', {
    false: icon('', 84, { url: featureIcon('mail') }),
    true: icon('', 84, { url: featureIcon('mail'), alpha: 0.4 }),
  }),
  pinned(
    byPage('CC_ctrlBReward', { false: null, true: icon('', 44, { url: featureIcon('FIRST_CHARGE_GIFT') }) }),
    [1, 1],
  ),
]);

/**
 * CC_ctrlBReward has pages 'false' and 'true' in a list row but '0' and '1' in PanelEmailDetail,
 * so page names can't be carried from one to the other. In the detail panel reward 1 with obtained
 * 0 shows the claim key; reward 0, or reward 1 with obtained 1, leaves the delete key reachable.
 */
const email: PackageForm = {
  name: 'email',
  items: [
    widget(
      { name: 'CustomeEmailItem', width: DIALOG_WIDTH - 16 },
      card(
        row([
          envelope,
          column(
            [
              label('CC_labelTitle', '', { ...LEFT, ...PLAIN, fontSize: 30, bold: true }),
              row(
                [
                  note('CC_labelTimeBegin', '', { ...LEFT, fontSize: 22 }),
                  note('CC_labelTimeLeft', '', {
                    align: 'right',
                    fontSize: 22,
                    width: 190,
                    color: COLOR.gold,
                  }),
                ],
                { gap: 4 },
              ),
            ],
            { gap: 4 },
          ),
        ]),
      ),
    ),
    widget(
      { name: 'CustomEmailRewardItem' },
      layers([item('CC_nodeItem'), byPage('CC_ctrlBObtained', { 0: null, 1: taken() })]),
    ),
    widget(
      { name: 'CustomEmialDetailItem', width: DIALOG_WIDTH - 32, height: 40 },
      // From the top, since the row grows with it.
      pinned(paragraph('CC_labelContent', '', 1, { kind: 'text', ...PLAIN }), [0, 0]),
    ),
    dialog({ name: 'PanelEmail', title: '邮件', close: 'CC_buttonClose' }, [
      layers(
        [
          list('CC_listItems', url('CustomeEmailItem'), { height: 660, width: DIALOG_WIDTH - 4 }),
          ifEmpty('CC_listItems', '暂时没有邮件'),
        ],
        { width: undefined },
      ),
      note('', '邮件保留7天，附件请及时领取'),
      row([
        button('CC_buttonOneKeyDelete', '删除已读', { key: 'Dark' }),
        withController(
          'CC_ctrlBCanTake',
          OFF_ON,
          button('CC_buttonOneKeyGet', '一键领取', {
            key: 'Green',
            gears: { look: { by: 'CC_ctrlBCanTake', pages: { 0: { greyed: true } } } },
          }),
        ),
      ]),
    ]),
    dialog(
      {
        name: 'PanelEmailDetail',
        title: '邮件详情',
        close: 'CC_buttonClose',
        controllers: { CC_ctrlBReward: OFF_ON, CC_ctrlBObtained: OFF_ON },
      },
      [
        column([heading('CC_labelTitle', '', { ...PLAIN, fontSize: 32 }), note('CC_labelSendTime')], {
          gap: 0,
        }),
        well(list('CC_listContent', url('CustomEmialDetailItem'), { height: 280 })),
        section('附件'),
        layers([
          strip('CC_listRewards', url('CustomEmailRewardItem'), CELL, { gap: 8 }),
          when('CC_ctrlBReward', '0', note('', '这封邮件没有附件')),
        ]),
        layers([
          button('CC_buttonDelete', '删除', { key: 'Dark' }),
          // This button covers the other, so that no mail is deleted with its attachments.
          when(
            'CC_ctrlBReward',
            '1',
            when('CC_ctrlBObtained', '0', button('CC_buttonObtain', '领取', { key: 'Green' })),
          ),
        ]),
      ],
    ),
  ],
};
export default email;
