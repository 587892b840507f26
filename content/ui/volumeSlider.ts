/*
 * Builds a slider from a bar, a fill over it, a number at the right and a handle on top. The fill
 * is looked up in the package named by the caller, so that package's sheet needs
 * `VOLUME_PICTURES`.
 */
import type { ComponentForm } from '../../src/platform/toolkit/PackageForm';
import { fade, imagesOf, type Pictures, picture, rect } from './pictures';
import { image, text } from './placed';
import { COLOR } from './skin';

const TRACK = 280;
/**
 * The width is the track, a gap of 36 and the number's 90: 280 + 126 = 406. Bar, fill, number and
 * handle all centre on y = 36, half the height.
 */
export const VOLUME_SLIDER: [number, number] = [TRACK + 126, 72];

/** For the sheet of each package that has such a slider. */
export const VOLUME_PICTURES: Pictures = {
  level: [
    picture(TRACK, 20, fade('level', '#ffe9ae', '#f0a83c') + rect([0, 0, TRACK, 20, 10], 'url(#level)')),
  ],
};

export const volumeSlider = (packageName: string, name: string): ComponentForm => ({
  name,
  size: VOLUME_SLIDER,
  children: [
    image('barBack', [-4, 22, TRACK + 8, 28], { name: 'CC_nodeBg' }),
    imagesOf(packageName)('level', [0, 26, TRACK, 20], {
      name: 'CC_spriteProgress',
      fillMethod: 'horizontal',
    }),
    text('CC_labelProgress', '', [TRACK + 36, 12, 90, 48], { align: 'right', color: COLOR.gold }),
    // Larger than it looks: a thumb must find it.
    {
      name: 'CC_nodeHandle',
      box: [0, 36, 104, 104],
      pivot: [0.5, 0.5],
      anchor: true,
      children: [image('knob', [24, 24, 56, 56])],
    },
  ],
});
