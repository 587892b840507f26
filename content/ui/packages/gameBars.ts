/*
 * Describes the bars that show health over figures and bosses, and the name plates of bosses.
 * Small bars are anchored at their bottom middle, so they stand on the point they are put at; boss
 * bars are wide forms placed by their corner. Controllers pick colours and marks, while the meters
 * carry the values. All of it goes into the package named game, and the meters for 'foe', 'hp',
 * 'mp', 'lost' and 'toughness' are used here by name without being defined here.
 */
import type { ChildForm, ComponentForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { BOSS_NAMES } from '../../monsters/allMonsters';
import { art, meter, meterOf, outlined, shownOn, spot, TINT } from '../hudKit';
import { COLOR } from '../skin';

/** Stands on the point that it is put at. */
const overHead = (name: string, size: [number, number], more: Partial<ComponentForm>): ComponentForm => ({
  name,
  size,
  pivot: [0.5, 1],
  anchor: true,
  ...more,
});
/**
 * Pages for the toughness strip, with 'shown' first. In CustomBloodBar both the trough and the
 * meter of the strip follow this controller, so they appear and vanish together.
 */
const TOUGHNESS = { CC_ctrlBShowToughness: ['shown', 'hidden'] };

/**
 * Both meters fill the same box, and the slow one must come first: it lies under the coloured one
 * and is seen only where that one has already shrunk. The inset of 3 leaves the trough visible as
 * a frame. For a friend's bar y is 26, so the meters stand at 29.
 */
const hpRow = (look: string, y: number): ChildForm[] => [
  art('trough', [0, y, 96, 17]),
  meter('cc_progressBarBloodSlow', 'lost', [3, y + 3, 90, 11]),
  meter('cc_progressBarRed', look, [3, y + 3, 90, 11]),
];

/** From a boss's last bar to its ninth: neighbours differ clearly, and the last one is red. */
const STACK = [
  '#ff4033',
  '#ff9a2e',
  '#b565ff',
  '#3fc8e8',
  '#ffd83f',
  '#ff62b0',
  '#62d84f',
  '#5583ff',
  '#e8dcc8',
];
/**
 * Page names are the positions in STACK as strings, '0' to '8'. Page '0' is the red of the last
 * bar, and a colour added to STACK gets its page by itself.
 */
const STACK_PAGES = STACK.map((_, i) => String(i));

/**
 * The numeric positions from entries() become string keys in the pages object, so they match
 * STACK_PAGES: page '2' gives '#b565ff'. The controller name is a parameter because the upper and
 * the lower meter show different colours at the same time, and each is switched on its own.
 */
const stackMeter = (name: string, controller: string): ComponentForm => ({
  ...meterOf(name, STACK[0], {
    gears: { color: { by: controller, pages: Object.fromEntries(STACK.entries()) } },
  }),
  controllers: { [controller]: STACK_PAGES },
});

/**
 * Both boss bars share these parts, and the order makes the stack work. The lower meter starts
 * full at alpha 0.55 and has the same box as the upper one, so its colour shows through as the
 * upper one empties. The host for the rage effect comes first and stays behind everything, and the
 * demon is drawn late so that it covers the left end. Only the host's name differs: CC_nodeFireEff
 * or CC_loaderBloodEff.
 */
const bossBar = (rageHost: string): ChildForm[] => [
  spot(rageHost, 340, 26),
  art('trough', [70, 40, 560, 22]),
  meter('CC_progressBarToughness', 'toughness', [74, 49, 552, 9]),
  art('troughRim', [30, 0, 650, 48]),
  meter('CC_progressBarHpBottom', 'stackBelow', [36, 6, 638, 36], 100, { alpha: 0.55 }),
  meter('CC_progressBarHp', 'stackTop', [36, 6, 638, 36]),
  art('demon', [-8, -18, 84, 84]),
  outlined('CC_bloodNum', '', [530, 0, 134, 48], 32, { align: 'right' }),
];

/**
 * Each word is at once a controller page and a picture name, so both must be spelt alike. The four
 * icons share one box, which works because one page is active at a time. 'NONE' is put before them
 * and has no picture, so a boss without an element shows none.
 */
const ELEMENTS = ['FIRE', 'POISON', 'ICE', 'ELECTRIC'];

/** Boss names by the picture that the tables name. */

const gameBars: PackageForm = {
  name: 'game',
  items: [
    overHead('CustomBloodBar', [96, 34], {
      controllers: TOUGHNESS,
      children: [
        art('trough', [8, 12, 80, 13], shownOn('CC_ctrlBShowToughness', 'shown')),
        meter(
          'cc_progressBarToughness',
          'toughness',
          [11, 17, 74, 5],
          100,
          shownOn('CC_ctrlBShowToughness', 'shown'),
        ),
        ...hpRow('foe', 0),
        art('broken', [-32, -8, 36, 36], { name: 'CC_nodeBreak', visible: false }),
      ],
    }),
    overHead('CustomBloodBarFriend', [96, 60], {
      children: [
        outlined('CC_labelName', '队友', [0, 0, 96, 26], 18, { color: COLOR.blue }),
        art('trough', [8, 38, 80, 13]),
        meter('cc_progressBarMp', 'mp', [11, 43, 74, 5]),
        ...hpRow('hp', 26),
      ],
    }),
    overHead('CustomBloodPointMy', [40, 40], {
      controllers: TOUGHNESS,
      children: [art('pointer', [0, 0, 40, 40])],
    }),
    overHead('CustomBloodBarPoint', [220, 22], {
      controllers: TOUGHNESS,
      children: [
        {
          name: 'CC_list',
          kind: 'list',
          row: 'ui://game/CustomBloodPoint',
          layout: 'grid',
          columns: 10,
          scroll: 'none',
          box: [0, 0, 220, 22],
        },
        art('broken', [92, -36, 36, 36], {
          name: 'CC_nodeBreak',
          visible: false,
          follow: { top: 'CC_list.top' },
        }),
      ],
    }),
    {
      name: 'CustomBloodPoint',
      size: [22, 22],
      controllers: { CC_ctrlColor: ['red', 'green'] },
      children: [
        art('gem', [-2, -2, 26, 26], { color: '#4c4056' }),
        art('gem', [-2, -2, 26, 26], {
          name: 'CC_nodeBlood',
          gears: { color: { by: 'CC_ctrlColor', pages: { red: TINT.foe, green: TINT.hp } } },
        }),
      ],
    },

    stackMeter('stackTop', 'CC_ctrlBloodColor'),
    stackMeter('stackBelow', 'CC_ctrlBloodColor2'),
    {
      name: 'CustomBloodBarBoss',
      size: [680, 64],
      controllers: {
        CC_ctrlShining: ['off', 'on'],
        CC_ctrlChaos: ['off', 'on'],
        CC_ctrlElemental: ['NONE', ...ELEMENTS],
      },
      children: [
        ...bossBar('CC_nodeFireEff'),
        ...ELEMENTS.map((element) => art(element, [632, -44, 42, 42], shownOn('CC_ctrlElemental', element))),
        art('star', [586, -44, 42, 42], shownOn('CC_ctrlShining', 'on')),
        art('chaos', [540, -44, 42, 42], shownOn('CC_ctrlChaos', 'on')),
      ],
    },
    {
      name: 'CustomBloodBarWorldBoss',
      size: [680, 100],
      controllers: { CC_ctrlBKuangBao: ['false', 'true'] },
      children: [
        ...bossBar('CC_loaderBloodEff'),
        // The screen shows the same name above the bar.
        { name: 'CC_loaderName', kind: 'loader', box: [80, -46, 300, 44], visible: false },
        outlined('CC_labelPhase', '', [500, -44, 174, 40], 26, { align: 'right', color: COLOR.gold }),
        art('FIRE', [70, 64, 36, 36], shownOn('CC_ctrlBKuangBao', 'true')),
        outlined('rage', '狂暴', [104, 64, 64, 36], 24, {
          color: COLOR.red,
          ...shownOn('CC_ctrlBKuangBao', 'true'),
        }),
        outlined('CC_labelKuangBaoPhase', '', [168, 64, 60, 36], 24, {
          align: 'left',
          ...shownOn('CC_ctrlBKuangBao', 'true'),
        }),
      ],
    },
    ...Object.entries(BOSS_NAMES).map(
      ([name, words]): ComponentForm => ({
        name,
        size: [300, 44],
        children: [outlined('name', words, [0, 0, 300, 44], 30, { align: 'left', color: '#ffc9a8' })],
      }),
    ),
  ],
};
export default gameBars;
