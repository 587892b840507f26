/*
 * Describes the settings dialog and the gift code dialog, with the slider, switch and pictures
 * they use. It carries the same package name, setting, as the form of the reset dialog, so
 * component names must not clash between the two. Small helpers build the cards: volume pairs a
 * caption with a slider, explained pairs a caption and a note with any control.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { entrySlot } from '../channelEntries';
import { button, card, dialog, input, LEFT, label, note, part, picture, widget } from '../kit';
import { byPage, column, layers, middle, type Piece, row } from '../layout';
import { sheetFor } from '../pictures';
import { materialButton, tapArea } from '../tapCode';
import { VOLUME_PICTURES, VOLUME_SLIDER, volumeSlider } from '../volumeSlider';

/**
 * The first argument must be the package the pictures belong to; the images are then spread into
 * the items below.
 */
export const sheet = sheetFor('setting', VOLUME_PICTURES);

/**
 * One size for the switch pictures, for the places that hold a switch, and for the text that
 * stands in for one.
 */
const SWITCH = { width: 116, height: 60 };
const caption = (words: string, height: number): Piece =>
  label('', words, { ...LEFT, fontSize: 30, bold: true, height });
/**
 * The name goes to the placed instance, so several switches can share the one Switch component.
 */
const toggle = (name: string): Piece => part(name, 'ui://setting/Switch', [SWITCH.width, SWITCH.height]);

/**
 * The tap area lies over the caption, not over the slider, so a tap on the words and a drag of the
 * slider do not compete.
 */
const volume = (words: string, slider: string, area: string): Piece =>
  card(
    row(
      [
        layers([caption(words, 72), tapArea(area)]),
        part(slider, 'ui://setting/CustomSetttingSlider', VOLUME_SLIDER),
      ],
      { gap: 28 },
    ),
  );
/**
 * The control may be any piece, which lets the recording card pass two pages instead of a plain
 * switch.
 */
const explained = (words: string, more: string, control: Piece): Piece =>
  card(row([column([caption(words, 42), note('', more, { ...LEFT, fontSize: 22 })], { gap: 0 }), control]));

/**
 * For videoRecord, the page none shows a text of the switch's width, 116, so the card keeps its
 * layout when recording is not supported.
 */
const settingDialogs: PackageForm = {
  name: 'setting',
  dependencies: ['channel'],
  items: [
    ...sheet.images,
    volumeSlider('setting', 'CustomSetttingSlider'),
    widget(
      { name: 'Switch', type: 'label' },
      byPage('onClick', {
        notPitch: picture('ui://base/switchOff', SWITCH),
        onPitch: picture('ui://base/switchOn', SWITCH),
      }),
    ),
    dialog({ name: 'PanelSetting', title: '设置', close: 'CC_buttonClose' }, [
      volume('音乐', 'CC_comMusic', 'CC_buttonMusic'),
      volume('音效', 'CC_comSound', 'CC_buttonSound'),
      explained('节省内存', '关闭界面后释放资源，再次打开会稍慢', toggle('CC_buttonDisableAutoRelease')),
      explained(
        '战斗录屏',
        '录下精彩战斗，分享给好友',
        byPage('videoRecord', {
          none: note('', '暂不支持', { width: SWITCH.width }),
          have: toggle('CC_buttonScreenRecording'),
        }),
      ),
      row([middle(entrySlot('channel_feed_subscribe')), entrySlot('privacy_policy'), middle(materialButton)]),
    ]),
    dialog({ name: 'PanelCdk', title: '兑换码', hint: true }, [
      note('', '留意公告，领取专属礼包'),
      input('CC_inputText', '请输入兑换码', { maxLength: 32 }),
      button('CC_buttonSure', '兑换'),
    ]),
  ],
};
export default settingDialogs;
