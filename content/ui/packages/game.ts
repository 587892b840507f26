import type { ChildForm, ComponentForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { HUD_SHEET } from '../../art/hud/pictures';
import { ENTRY, ENTRY_SCALE, slotOf } from '../channelEntries';
import { art, MIDDLE, meter, meterOf, outlined, shownOn, spot, TINT } from '../hudKit';
import { image, richText, text } from '../placed';
import { COLOR } from '../skin';

/**
 * Exported besides being used here: its images are also spread into the package items below, which
 * lets the art in these forms find its pictures.
 */
export const sheet = HUD_SHEET;

/**
 * One list feeds both the controller pages and the arrows of the speed button, so the two cannot
 * drift apart. Every entry must be a numeric string, since it is turned into a repeat count.
 */
const SPEED_LEVELS = ['1', '2', '3'];

/**
 * The level text is empty in the form and is filled by a gear on the controller: page '1' gives
 * one arrow and page '3' gives '▶▶▶'. A new speed needs only a new entry in SPEED_LEVELS, but its
 * arrows must still fit the 64 wide box.
 */
const buttonSpeed: ComponentForm = {
  name: 'ButtonSpeed',
  size: [84, 84],
  pivot: MIDDLE,
  controllers: { CC_ctrlGameSpeed: SPEED_LEVELS },
  children: [
    art('knob', [0, 0, 84, 84]),
    outlined('level', '', [10, 12, 64, 38], 22, {
      color: COLOR.gold,
      gears: {
        text: {
          by: 'CC_ctrlGameSpeed',
          pages: Object.fromEntries(SPEED_LEVELS.map((level) => [level, '▶'.repeat(+level)])),
        },
      },
    }),
    outlined('title', '速度', [10, 42, 64, 28], 20),
  ],
};

/**
 * Three pages share one button. On lock the knob is greyed, the lock picture takes the upper half
 * and the title drops to y 42 beneath it. On close and open the title moves up to y 16, which
 * frees y 42 for the state line. That line has no words for lock, so it does not run into the
 * title there. The bright knob is drawn after the plain one and covers it on open.
 */
const buttonAuto: ComponentForm = {
  name: 'ButtonAuto',
  size: [84, 84],
  pivot: MIDDLE,
  controllers: { CC_controllerAuto: ['lock', 'close', 'open'] },
  children: [
    art('knob', [0, 0, 84, 84], {
      gears: { look: { by: 'CC_controllerAuto', pages: { lock: { greyed: true, alpha: 0.75 } } } },
    }),
    art('knobOn', [0, 0, 84, 84], shownOn('CC_controllerAuto', 'open')),
    art('lock', [26, 12, 32, 32], shownOn('CC_controllerAuto', 'lock')),
    outlined('title', '自动', [10, 42, 64, 28], 22, {
      gears: {
        position: { by: 'CC_controllerAuto', pages: { lock: [10, 42], close: [10, 16], open: [10, 16] } },
      },
    }),
    outlined('state', '', [10, 42, 64, 26], 19, {
      gears: {
        text: { by: 'CC_controllerAuto', pages: { open: '已开', close: '已关' } },
        color: { by: 'CC_controllerAuto', pages: { open: COLOR.gold, close: COLOR.soft } },
      },
    }),
    { name: 'CC_nodeAutoSkillCountdown', kind: 'group' },
  ],
};

/** What is only looked at: where the hero fights, and how far he has come or how strong the boss still is. */
const head: ComponentForm = {
  name: 'Head',
  size: [720, 200],
  children: [
    { name: 'CC_nodeTitle', kind: 'group' },
    image('tipBack', [140, 18, 440, 54], { group: 'CC_nodeTitle' }),
    outlined('CC_labelStageName', '', [200, 18, 320, 54], 30, { color: COLOR.gold, group: 'CC_nodeTitle' }),
    {
      name: 'CC_nodeRevenge',
      box: [566, 27, 140, 36],
      children: [
        art('pill', [0, 0, 140, 36]),
        text('title', '挑战次数', [14, 0, 80, 36], { fontSize: 19, color: COLOR.soft }),
        outlined('CC_labelRevengeCount', '', [92, 0, 40, 36], 22),
      ],
    },
    { name: 'CC_customGameProgress', src: 'ui://game/CustomGameProgress', box: [100, 88] },
    spot('CC_nodeBossBlood', 360, 126),
    { name: 'CC_loaderBossName', kind: 'loader', box: [100, 80, 300, 44] },
  ],
};

/**
 * The name is what code looks up, and the picture is chosen apart from it. The y of 22 and the 84
 * by 84 size match the speed and auto buttons, which keeps the row level. The middle pivot matters
 * for the bag: CC_effBagPop scales it to 1.25 and back within 0.26 seconds, and it must grow
 * around its centre.
 */
const knob = (name: string, picture: string, x: number): ChildForm =>
  art(picture, [x, 22, 84, 84], { name, pivot: MIDDLE });

/** Everything that is tapped lies here, under the thumb, with the hero's own bars. */
const dock: ComponentForm = {
  name: 'Dock',
  size: [720, 410],
  opaque: false,
  transitions: {
    CC_effBagPop: {
      tracks: [
        { target: 'CC_buttonBag', prop: 'scale', from: 1, to: 1.25, for: 0.08 },
        { target: 'CC_buttonBag', prop: 'scale', to: 1, at: 0.08, for: 0.18 },
      ],
    },
  },
  children: [
    art('troughRim', [36, 116, 666, 42]),
    meter('CC_progressHpSlow', 'lost', [48, 122, 648, 30]),
    meter('CC_progressHp', 'hp', [48, 122, 648, 30]),
    meter('CC_progressShield', 'shield', [48, 122, 648, 14], 0, { visible: false }),
    art('troughRim', [36, 160, 666, 34]),
    meter('CC_progressMpSlow', 'lost', [48, 166, 648, 22], 0),
    meter('CC_progressMp', 'mp', [48, 166, 648, 22], 0),
    meter('CC_progressKuangLei', 'thunder', [48, 196, 648, 8], 0),
    art('heart', [12, 109, 56, 56]),
    art('drop', [18, 154, 44, 44]),
    outlined('CC_labelHp', '', [260, 116, 220, 42], 26),
    outlined('CC_labelMp', '', [260, 160, 220, 34], 22),
    { name: 'CC_customProps', src: 'ui://game/CustomProps', box: [0, 212] },

    { name: 'CC_customQiRen', src: 'ui://game/CustomQiRen', box: [18, 64], visible: false, touchable: false },
    { name: 'CC_buttonGameSpeed', src: 'ui://game/ButtonSpeed', box: [350, 22] },
    knob('CC_buttonSetting', 'setting', 440),
    { name: 'CC_buttonAdAuto', src: 'ui://game/ButtonAuto', box: [530, 22] },
    knob('CC_buttonBag', 'bag', 620),
    knob('CC_buttonHurtStatis', 'statis', 620),
    spot('CC_nodeRootLongHun', 640, -62),

    {
      name: 'CC_buffList',
      kind: 'list',
      row: 'ui://game/CustomBuffItem',
      layout: 'row',
      gap: 6,
      scroll: { type: 'horizontal', bars: 'hidden' },
      box: [18, 0, 320, 58],
    },
    { name: 'CC_buffDesc', kind: 'group', box: [0, 0], visible: false },
    image('plateOn', [0, 0, 380, 162], { group: 'CC_buffDesc' }),
    text('CC_labelBuffName', '', [20, 10, 340, 40], { bold: true, color: COLOR.gold, group: 'CC_buffDesc' }),
    richText('CC_labelBuffDesc', '', [20, 54, 340, 94], { fontSize: 23, leading: 6, group: 'CC_buffDesc' }),
  ],
};

/** Bands reach across any window: the field shows beside the screen's own area too. */
const WIDE = 4800;
/**
 * Keeps the band's middle on x 360, the middle of the 720 wide design. With WIDE at 4800 the band
 * runs from -2040 to 2760. The warning band fills that width with 4800 / 960 = 5 hazard pictures,
 * so WIDE should stay a multiple of 960 for the tiles to meet its end exactly.
 */
const across = (y: number, height: number): [number, number, number, number] => [
  360 - WIDE / 2,
  y,
  WIDE,
  height,
];
/**
 * Ties only the horizontal middle, so a part keeps its distance from the top while the window
 * grows wider or longer.
 */
const AT_TOP = { center: 'center' };
/**
 * Adds the bottom edge, so a part such as the dock keeps its distance from the lower end of a long
 * screen.
 */
const AT_BOTTOM = { center: 'center', bottom: 'bottom' };

/**
 * Shared by the two glowing bands of the boss warning. They start at alpha 0.8, and each pulse
 * takes 0.6 seconds: 0.3 down to 0.25, then 0.3 back up. Pulses start at 0.3, 0.9 and 1.5, so one
 * ends just as the next begins and the last is over at 2.1. The closing transition leaves the
 * whole warning at alpha 0, and the opening one brings it back from 0 to 1, so the form can be
 * shown again.
 */
const WARNING_RED = '#b3101c';

/** The band lies above the middle, where the camera shows the boss. */
const bossWarning: ComponentForm = {
  name: 'BossWarning',
  size: [720, 1280],
  pivot: MIDDLE,
  anchor: true,
  transitions: {
    CC_effBossWarning: {
      tracks: [
        { prop: 'alpha', from: 0, to: 1, for: 0.15 },
        { target: 'band', prop: 'scaleY', from: 0, to: 1, for: 0.25, ease: 'backOut' },
        { target: 'words', prop: 'scale', from: 2, to: 1, at: 0.1, for: 0.25 },
        { target: 'words', prop: 'alpha', from: 0, to: 1, at: 0.1, for: 0.2 },
        ...[0.3, 0.9, 1.5].flatMap((at) =>
          ['above', 'below'].flatMap((target) => [
            { target, prop: 'alpha' as const, to: 0.25, at, for: 0.3 },
            { target, prop: 'alpha' as const, to: 0.8, at: at + 0.3, for: 0.3 },
          ]),
        ),
      ],
    },
    CC_effBossWarningOut: { tracks: [{ prop: 'alpha', to: 0, for: 0.3 }] },
  },
  children: [
    art('dusk', across(-120, 380), {
      name: 'above',
      color: WARNING_RED,
      alpha: 0.8,
      flip: 'vertical',
      follow: AT_TOP,
    }),
    art('dusk', across(880, 480), {
      name: 'below',
      color: WARNING_RED,
      alpha: 0.8,
      follow: AT_BOTTOM,
    }),
    {
      name: 'band',
      box: across(220, 140),
      pivot: MIDDLE,
      follow: 'center',
      children: [
        { kind: 'graph', fill: '#4a0a12e6', box: [0, 0, WIDE, 140] },
        ...[0, 124].flatMap((y) =>
          Array.from({ length: WIDE / 960 }, (_, i) => art('hazard', [960 * i, y, 960, 16])),
        ),
      ],
    },
    {
      name: 'words',
      box: [110, 240, 500, 100],
      pivot: MIDDLE,
      follow: 'center',
      children: [
        art('demon', [0, 6, 88, 88]),
        outlined('title', '首领来袭', [90, 0, 320, 100], 68, { color: '#ffe9ae', outline: ['#8c1410', 5] }),
        art('demon', [412, 6, 88, 88]),
      ],
    },
  ],
};

/** Layers whose things stand where the field's do. */
const CENTRE = { follow: 'center', touchable: false } as const;

/**
 * Children are drawn in list order, so moving one changes what covers what. The field comes first
 * and fills the window; blood bars, effects and damage numbers follow the centre to stay in line
 * with it. The dusk bands lie over those layers, but under the warning, Head and Dock, which keeps
 * labels readable. Field, warning and Head refuse touches, leaving them to the Dock and the later
 * nodes. The Dock starts at 870 and is 410 high, so it ends exactly at 1280.
 */
const panelGame: ComponentForm = {
  name: 'PanelGame',
  size: [720, 1280],
  opaque: false,
  children: [
    { name: 'CC_nodeGameRoot', kind: 'component', box: [0, 0, 720, 1280], follow: 'fill', touchable: false },
    spot('CC_nodeBloodBarRoot', 360, 640, CENTRE),
    spot('CC_nodeEffCenter', 360, 640, CENTRE),
    spot('CC_nodeHurtValueRoot', 360, 640, CENTRE),
    // The dark bands at the edges reach under a notch.
    art('dusk', across(-120, 320), {
      color: COLOR.ink,
      alpha: 0.75,
      flip: 'vertical',
      follow: AT_TOP,
    }),
    art('dusk', across(900, 460), { color: COLOR.ink, follow: AT_BOTTOM }),
    { name: 'CC_nodeBossWarning', src: 'ui://game/BossWarning', box: [360, 640], visible: false, ...CENTRE },
    { src: 'ui://game/Head', box: [0, 0], follow: AT_TOP, touchable: false },
    { src: 'ui://game/Dock', box: [0, 870], follow: AT_BOTTOM },
    slotOf('video_recorder', { box: [12, 190, ...ENTRY], scale: ENTRY_SCALE, follow: AT_TOP }),
    spot('CC_nodeFiringRangeRoot', 0, 0, { follow: AT_TOP }),
    spot('CC_nodeCenter', 360, 640, { follow: 'center' }),
  ],
};

/**
 * Each TINT entry becomes a meter component under its own name, which is how the dock's meters
 * find looks such as 'hp', 'lost' and 'shield'. A look that is missing from TINT therefore has no
 * meter here. Two forms that name each other, such as Dock and ButtonSpeed, must keep the same
 * spelling in both places.
 */
const game: PackageForm = {
  name: 'game',
  dependencies: ['channel'],
  items: [
    ...sheet.images,
    ...Object.entries(TINT).map(([name, color]) => meterOf(name, color)),
    buttonSpeed,
    buttonAuto,
    head,
    dock,
    bossWarning,
    panelGame,
  ],
};
export default game;
