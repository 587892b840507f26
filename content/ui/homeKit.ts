import type { ChildForm } from '../../src/platform/toolkit/PackageForm';
import type { Box, More } from './layout';
import { COLOR } from './skin';

// What the main screen and its pages share.

export const FEATURE_BUTTON: [number, number] = [92, 100];

/** For words that lie on a picture. */
export const OUTLINED: More = { bold: true, outline: [COLOR.ink, 4] };

export const featureIcon = (name: string): string => `2d/icon/playMethod/${name}`;

/** An icon with a caption, as a GLabel. */
export const featureButton = (
  name: string,
  [icon, words]: readonly [icon: string, words: string],
  [x, y]: readonly [number, number],
  more: More = {},
): ChildForm => ({
  name,
  src: 'ui://main/FeatureButton',
  icon: featureIcon(icon),
  text: words,
  box: [x, y, ...FEATURE_BUTTON],
  ...more,
});

/** The point on which a figure or an effect stands. */
export const holder = (name: string, x: number, y: number, more: More = {}): ChildForm => ({
  name,
  children: [],
  box: [x, y, 0, 0],
  touchable: false,
  ...more,
});

/** A component that is written out. It shrinks about its middle when it is pressed. */
export const cluster = (name: string, box: Box, children: ChildForm[], more: More = {}): ChildForm => ({
  name,
  box,
  children,
  pivot: [0.5, 0.5],
  ...more,
});
