import type { ChildForm, ComponentForm } from '../../src/platform/toolkit/PackageForm';
import { PAGE_WIDTH } from './kit';
import { imagesOf, type Pictures, picture, rect } from './pictures';
import { COLOR } from './skin';

// What the role's talent tree and those of the martial souls are drawn with.

const bar = (edge: string, core: string) =>
  [picture(16, 32, rect([0, 0, 16, 32, 8], edge) + rect([4, 4, 8, 24, 4], core)), [0, 10, 0, 10]] as const;
const socket = (edge: string, more = '') =>
  [
    picture(
      128,
      128,
      more +
        rect([8, 8, 112, 112, 26], COLOR.ink) +
        rect([11, 11, 106, 106, 23], edge) +
        rect([17, 17, 94, 94, 18], COLOR.ink),
    ),
  ] as const;

/** For the sheet of a tree's package, in its own colour. */
export const treePictures = (light: string, deep: string): Pictures => ({
  lineOn: bar(deep, light),
  lineOff: bar(COLOR.ink, '#4d3d5e'),
  socketOn: socket(light, rect([0, 0, 128, 128, 34], deep, 'fill-opacity="0.45"')),
  socketNext: socket(COLOR.green),
  socketOff: socket('#4d3d5e'),
  chosen: [
    picture(
      152,
      152,
      `<path d="M5 42V30Q5 5 30 5H42M110 5H122Q147 5 147 30V42M147 110V122Q147 147 122 147H110M42 147H30Q5 147 5 122V110" fill="none" stroke="#fff8e6" stroke-width="7" stroke-linecap="round"/>`,
    ),
  ],
});

/** The tree places its parts by their middle. */
export const CENTRED = { pivot: [0.5, 0.5] as [number, number], anchor: true };

export function treeLine(packageName: string, name: string): ComponentForm {
  const state = (child: string, look: string): ChildForm => ({
    name: child,
    box: [0, 0, 16, 32],
    follow: 'fill',
    touchable: false,
    children: [imagesOf(packageName)(look, [0, 0, 16, 32], { follow: 'fill' })],
  });
  return {
    name,
    size: [16, 32],
    ...CENTRED,
    children: [state('CC_nodeOff', 'lineOff'), state('CC_nodeOn', 'lineOn')],
  };
}

/** The frame, icon and mark of a talent in a component of 128 × 128 with the controller `CC_stateCtrl`. */
export function talentSocket(packageName: string, dimPages: readonly string[]): ChildForm[] {
  const image = imagesOf(packageName);
  const on = (...pages: string[]): Partial<ChildForm> => ({ gears: { show: ['CC_stateCtrl', ...pages] } });
  const dimmed = Object.fromEntries(dimPages.map((page) => [page, { alpha: 0.55, greyed: true }]));
  return [
    image('socketOn', [0, 0, 128, 128], on('unlock')),
    image('socketNext', [0, 0, 128, 128], on('cursor')),
    image('socketOff', [0, 0, 128, 128], on(...dimPages)),
    {
      name: 'CC_loaderIcon',
      kind: 'loader',
      box: [16, 16, 96, 96],
      gears: { look: { by: 'CC_stateCtrl', pages: dimmed } },
    },
    image('chosen', [-12, -12, 152, 152], { name: 'CC_imageSelect', touchable: false }),
  ];
}

/** The tree itself, which sets its own height. Its columns lie around `middle`. */
export function treeGround(
  name: string,
  middle: number,
  spread: number,
  more: readonly ChildForm[] = [],
): ComponentForm {
  const columns = {
    CC_singleAnchor: middle,
    CC_leftAnchor: middle - spread,
    CC_rightAnchor: middle + spread,
  };
  const anchors = Object.entries(columns).map(
    ([anchor, x]): ChildForm => ({ name: anchor, box: [x, 0, 0, 0], children: [] }),
  );
  return { name, size: [PAGE_WIDTH, 360], children: [...more, ...anchors] };
}

/** A night sky in one colour, as the `scenery` of a page. */
export function nightSky(id: string, [top, middle, bottom]: readonly string[]): Pictures {
  const stars = Array.from({ length: 70 }, (_, i) => {
    const [x, y, r] = [(i * 197) % 480, (i * i * 37 + i * 11) % 840, 0.6 + (i % 4) * 0.35];
    return `<circle cx="${x}" cy="${y}" r="${r}" fill="#fff3e0" fill-opacity="${0.15 + (i % 5) * 0.1}"/>`;
  });
  const sky = `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${top}"/><stop offset="0.55" stop-color="${middle}"/><stop offset="1" stop-color="${bottom}"/></linearGradient>`;
  return { sky: [picture(480, 840, sky + rect([0, 0, 480, 840, 0], `url(#${id})`) + stars.join(''))] };
}
