/*
 * Builds the full-screen notice for a newly unlocked prop. The framed words and the prop's icon
 * are separate children, so that fadeOut can clear the words first and go on shrinking the icon.
 */
import type { ChildForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { button, heading, hintSign, label, picture } from '../kit';
import { at, column, layers, node, padded, space } from '../layout';
import { SCREEN } from '../placed';

/**
 * With the anchor in the middle, a box's position means its centre. The icon at 360, 526 with a
 * size of 220 therefore covers 250 to 470 across and 416 to 636 down, and shrinks towards that
 * centre.
 */
const BY_MIDDLE: Partial<ChildForm> = { pivot: [0.5, 0.5], anchor: true };

/**
 * The glow is the backdrop for the icon, which is not in this column but placed by fixed numbers
 * below. Changing the heights above the glow means moving the icon too.
 */
const content = column([
  layers([
    picture('ui://base/ribbon', { width: 420, height: 76 }),
    heading('', '解锁新道具', { width: 300, height: 68 }),
  ]),
  picture('ui://base/glow', { width: 380, height: 380 }),
  heading('CC_labelName', '', { fontSize: 44 }),
  label('CC_labelDesc'),
  space(16),
  button('CC_buttonClose', '收下'),
  space(52),
]);

/**
 * The frame is held in by 30 and the column is not, so the ribbon stands out beyond the frame's
 * edge.
 */
const words = layers([padded(picture('ui://base/frame'), 0, 30), padded(content, 36, 0)], {
  width: undefined,
  height: undefined,
});

/**
 * The words are gone at 0.25, while the icon shrinks until 1 and fades from 0.8 to 1, so both of
 * its tracks end together. The target names have to match the children below. CC_nodeProp is an
 * empty point of 1 by 1 that keeps to the bottom edge.
 */
const panelPropUnlock: PackageForm = {
  name: 'panelPropUnlock',
  items: [
    {
      name: 'PanelPropUnlock',
      size: SCREEN,
      opaque: false,
      transitions: {
        fadeOut: {
          tracks: [
            { target: 'words', prop: 'alpha', to: 0, for: 0.25 },
            { target: 'CC_loaderIcon', prop: 'scale', to: 0.3, for: 1 },
            { target: 'CC_loaderIcon', prop: 'alpha', to: 0, at: 0.8, for: 0.2 },
          ],
        },
      },
      children: [
        ...at([40, 240, 640, 814], node('words', words, { opaque: false, follow: 'center' })),
        ...at([210, 1040, 300, 44], node('CC_nodeTip', hintSign(), { touchable: false, follow: 'center' })),
        {
          name: 'CC_nodeProp',
          box: [445, 1190, 1, 1],
          children: [],
          follow: { center: 'center', bottom: 'bottom' },
        },
        {
          name: 'CC_loaderIcon',
          kind: 'loader',
          box: [360, 526, 220, 220],
          ...BY_MIDDLE,
          touchable: false,
          follow: 'center',
        },
      ],
    },
  ],
};
export default panelPropUnlock;
