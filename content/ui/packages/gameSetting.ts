/*
 * Builds the pause dialog with music and sound sliders, a switch for damage numbers, and buttons
 * to leave or go on.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { button, dialog, part, setting, toggle } from '../kit';
import { group, row } from '../layout';
import { sheetFor } from '../pictures';
import { VOLUME_PICTURES, VOLUME_SLIDER, volumeSlider } from '../volumeSlider';

export const sheet = sheetFor('gameSetting', VOLUME_PICTURES);

/**
 * The url finds the slider by its text, so its spelling with three t's must match the item that
 * volumeSlider makes below. Both sliders use that one item and differ by name.
 */
const slider = (name: string) => part(name, 'ui://gameSetting/CustomGameSetttingSlider', VOLUME_SLIDER);

const gameSetting: PackageForm = {
  name: 'gameSetting',
  items: [
    ...sheet.images,
    volumeSlider('gameSetting', 'CustomGameSetttingSlider'),
    dialog({ name: 'PanelGameSetting', title: '暂停' }, [
      setting('音乐', slider('CC_comMusic')),
      setting('音效', slider('CC_comSound')),
      setting(
        '伤害数字',
        toggle('CC_buttonSwitchFightWord', 'CC_ctrlFightWord', { pages: ['on', 'off'], on: 'on' }),
      ),
      group(
        'CC_groupLayout',
        row([button('cc_button1', '退出战斗', { key: 'Dark' }), button('cc_button2', '继续战斗')]),
      ),
    ]),
  ],
};
export default gameSetting;
