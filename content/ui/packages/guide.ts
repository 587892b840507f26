/*
 * Describes the overlay that leads a player through a step: four full-screen shades, a tip, and a
 * finger that taps or drags. The shades come in black and white, each plain and with a hole, and
 * the panel holds all four hidden until code shows one. In a shade with a hole, an inverted mask
 * cuts out the named shape, so moving or sizing that shape moves the opening.
 */
import type { ChildForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { image, richText } from '../placed';

const mask = (name: string, fill: string, hole?: string): ChildForm[] => [
  { name, src: `ui://guide/${hole ? 'Hole' : 'Mask'}${fill}`, box: [0, 0, 720, 1280], visible: false },
];
/**
 * The last two digits are the opacity: b8 is 184 of 255, about 72 percent, and 01 is 1 of 255,
 * which the eye does not notice. White is thus a shade that covers the screen without darkening
 * it.
 */
const SHADE = { Black: '#000000b8', White: '#ffffff01' } as const;

/** A shade over everything, or with a hole that lets touches through. */
const masks = (['Black', 'White'] as const).flatMap((color) => [
  {
    name: `Mask${color}`,
    size: [720, 1280] as [number, number],
    children: [
      {
        kind: 'graph' as const,
        fill: SHADE[color],
        box: [0, 0, 720, 1280] as ChildForm['box'],
        follow: 'fill' as const,
      },
    ],
  },
  {
    name: `Hole${color}`,
    size: [720, 1280] as [number, number],
    mask: `cc_graph${color}Hole`,
    invertMask: true,
    children: [
      {
        kind: 'graph' as const,
        fill: SHADE[color],
        box: [0, 0, 720, 1280] as ChildForm['box'],
        follow: 'fill' as const,
      },
      {
        name: `cc_graph${color}Hole`,
        kind: 'graph' as const,
        fill: '#ffffff',
        radius: 16,
        box: [0, 0, 100, 100] as ChildForm['box'],
      },
    ],
  },
]);

/**
 * A tap repeats every 0.9 seconds: the finger presses until 0.2 and is back at 0.55, while the
 * ring spreads and fades until 0.8, which leaves a short rest. In the panel the tip and the
 * fingers come after the shades so as to lie above them, and the tip and the tapping finger let
 * touches through to what they point at. The fingers are anchored at their pivots, so a position
 * set on them is where the pivot lands, not the corner.
 */
const guide: PackageForm = {
  name: 'guide',
  items: [
    ...masks,
    {
      name: 'FingerClick',
      size: [100, 100],
      opaque: false,
      transitions: {
        idle: {
          autoPlay: true,
          times: -1,
          length: 0.9,
          tracks: [
            { target: 'ring', prop: 'scale', from: 0.35, to: 1.15, for: 0.8 },
            { target: 'ring', prop: 'alpha', from: 1, to: 0, at: 0.2, for: 0.6 },
            { target: 'finger', prop: 'scale', from: 1, to: 0.86, for: 0.2 },
            { target: 'finger', prop: 'scale', from: 0.86, to: 1, at: 0.25, for: 0.3 },
          ],
        },
      },
      children: [
        image('ring', [2, 2, 96, 96], { name: 'ring', pivot: [0.5, 0.5] }),
        image('finger', [18, 42, 96, 112], { name: 'finger', pivot: [0.35, 0.1] }),
      ],
    },
    {
      name: 'PanelGuide',
      size: [720, 1280],
      opaque: false,
      controllers: { cc_ctrlGuideType: ['talk', 'click', 'drag'] },
      children: [
        ...mask('cc_maskBlack', 'Black'),
        ...mask('cc_maskBlackHole', 'Black', 'hole'),
        ...mask('cc_maskWhite', 'White'),
        ...mask('cc_maskWhiteHole', 'White', 'hole'),
        {
          name: 'cc_tip',
          box: [110, 560, 500, 140],
          touchable: false,
          children: [
            image('frame', [0, 0, 500, 140], { follow: 'fill' }),
            richText('cc_textTipContent', '', [34, 34, 432, 40], { fontSize: 28 }),
          ],
        },
        {
          name: 'cc_fingerClick',
          src: 'ui://guide/FingerClick',
          box: [360, 640, 100, 100],
          pivot: [0.5, 0.5],
          anchor: true,
          touchable: false,
        },
        image('finger', [360, 640, 96, 112], { name: 'cc_fingerDrag', pivot: [0.35, 0.07], anchor: true }),
      ],
    },
  ],
};
export default guide;
