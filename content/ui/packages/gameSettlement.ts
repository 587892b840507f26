/*
 * Describes the screen that follows a battle, with its headpieces for victory and defeat. The
 * pictures are drawn as SVG, Victory, Defeat and Glory are put together from them as components
 * with animations that start by themselves, and the panel places all three by url. CC_winCtrl
 * picks between them, and CC_bHaveRewardCtrl between rewards and a note that there are none. Three
 * groups share one strip below the buttons, and each brings its own longer frame. The tracks find
 * their targets by child name, so a name changed in one place must be changed in the other.
 */
import type {
  ChildForm,
  ComponentForm,
  PackageForm,
  TrackForm,
} from '../../../src/platform/toolkit/PackageForm';
import { slotOf } from '../channelEntries';
import { AD, button, itemRoom } from '../kit';
import { at } from '../layout';
import { fade, imagesOf, picture, rect, sheetFor } from '../pictures';
import { centred, image, text } from '../placed';
import { COLOR } from '../skin';

/**
 * Set on a group, so that the shapes in it inherit the outline; a shape that needs another
 * overrides it, as the sword's shading does with stroke="none".
 */
const LINE = `stroke="#2c1b2b" stroke-width="5" stroke-linejoin="round"`;
/**
 * Counts from zero: times(3) gives 0, 1, 2. The rays and the scraps are both made from such a
 * list.
 */
const times = (count: number): number[] => Array.from({ length: count }, (_, i) => i);

/**
 * The grip is drawn first, so that the guard covers its upper end. The blades of both swords end
 * at y 250 while the guard begins at 246, and this overlap of 4 hides the joint; a blade and the
 * hilt must keep these heights to fit.
 */
const hilt = (guard: string, grip: string): string =>
  `${rect([30, 262, 20, 62, 6], grip)}${rect([5, 246, 70, 22, 10], guard)}<circle cx="40" cy="326" r="12" fill="${guard}"/>`;

/**
 * The colours come in the order light, deep, fold, trim, and all four are needed, though the type
 * asks for no number. The folded tails are drawn before the cloth: the left one reaches x 116 and
 * the cloth begins at 76, so it seems to lie in front. The id ties the gradient to its fill, and
 * the two banners have different ones.
 */
const banner = (id: string, [light, deep, fold, trim]: readonly string[]) =>
  picture(
    620,
    150,
    `${fade(id, light!, deep!)}<g ${LINE}>
    <path d="M6 46h110v94H6l32-47zM614 46H504v94h110l-32-47z" fill="${fold}"/>
    <path d="M76 22Q310-10 544 22v104Q310 94 76 126z" fill="url(#${id})"/></g>
    <path d="M80 34Q310 2 540 34M80 113Q310 82 540 113" fill="none" stroke="${trim}" stroke-width="4"/>`,
  );

/**
 * Takes the colours as light, deep, field. The smaller inner shape leaves a rim of the gradient
 * around the field. The mark comes last and inside the group, so it lies on top and inherits the
 * dark outline; the crack of the lost shield relies on that for its colour and sets just its own
 * width of 8.
 */
const shield = (id: string, [light, deep, field]: readonly string[], mark: string) =>
  picture(
    220,
    240,
    `${fade(id, light!, deep!)}<g ${LINE}>
    <path d="M110 6q46 34 102 32v80q0 80-102 116Q8 198 8 118V38Q64 40 110 6z" fill="url(#${id})"/>
    <path d="M110 32q38 24 80 26v60q0 62-80 92-80-30-80-92V58q42-2 80-26z" fill="${field}"/>${mark}</g>`,
  );

/**
 * The rays are one wedge turned twelve times by 30 degrees, from 0 to 330, over a fainter disc.
 * Their gradient is measured in the picture's own units, so that wedges and disc share the centre
 * at 200, 200; measured by each shape's bounds it would start anew in every one. The scrap is
 * white because victory gives each copy its colour.
 */
export const sheet = sheetFor('gameSettlement', {
  rays: [
    picture(
      400,
      400,
      `<radialGradient id="rays" gradientUnits="userSpaceOnUse" cx="200" cy="200" r="200"><stop offset="0" stop-color="#fff3c8"/><stop offset="0.4" stop-color="#ffc85e" stop-opacity="0.5"/><stop offset="1" stop-color="#ff9a34" stop-opacity="0"/></radialGradient>
      <circle cx="200" cy="200" r="200" fill="url(#rays)" fill-opacity="0.45"/>
      ${times(12)
        .map((i) => `<path d="M200 200L176 0h48z" fill="url(#rays)" transform="rotate(${30 * i} 200 200)"/>`)
        .join('')}`,
    ),
  ],
  wing: [
    picture(
      240,
      190,
      `${fade('wing', '#fff6d8', '#f5b93a')}<g ${LINE} fill="url(#wing)">
      <path d="M232 180Q130 196 76 150q80-6 156-10z"/><path d="M232 160Q90 170 34 88q100 28 198 30z"/>
      <path d="M234 140Q50 130 8 8q90 62 226 72z"/></g>`,
    ),
  ],
  sword: [
    picture(
      80,
      344,
      `<g ${LINE}><path d="M22 250V40L40 6l18 34v210z" fill="#eef4fb"/><path d="M40 16l15 26v205H40z" fill="#b4c4da" stroke="none"/>${hilt('#f5c04a', '#8d2f2a')}</g>`,
    ),
  ],
  swordBroken: [
    picture(
      80,
      344,
      `<g ${LINE}><path d="M22 250V60l12 14 10-30 14 22v184z" fill="#9aa2b4"/>${hilt('#7c8296', '#3d3850')}</g>`,
    ),
  ],
  shieldWon: [
    shield(
      'won',
      ['#fff0b8', '#e09a2c', '#b5302c'],
      '<path d="M110 58l16 34 37 5-27 26 7 37-33-18-33 18 7-37-27-26 37-5z" fill="#ffe39a"/>',
    ),
  ],
  shieldLost: [
    shield(
      'lost',
      ['#b4bccc', '#5e647c', '#3a3d58'],
      '<path d="M126 20l-24 52 26 26-32 40 14 60" fill="none" stroke-width="8"/>',
    ),
  ],
  bannerWon: [banner('bannerWon', ['#f0604a', '#a8262a', '#741a22', COLOR.gold])],
  bannerLost: [banner('bannerLost', ['#68708e', '#3c4060', '#282a44', '#9aa2b4'])],
  scrap: [picture(20, 12, rect([0, 0, 20, 12, 3], '#fff'))],
  rule: [
    picture(170, 16, `<path d="M0 8l148-2v4zM160 0l8 8-8 8-8-8z" fill="${COLOR.gold}" fill-opacity="0.7"/>`),
  ],
  record: [
    picture(
      104,
      40,
      `${rect([1, 1, 102, 38, 19], '#e8553f', 'stroke="#fff3e0" stroke-width="2"')}<text x="52" y="28" font-size="24" font-weight="bold" font-family="sans-serif" text-anchor="middle" fill="#fff3e0">新纪录</text>`,
    ),
  ],
});
const own = imagesOf('gameSettlement');

/**
 * Makes a child grow and turn about its centre.
 */
const MIDDLE = { pivot: [0.5, 0.5] } satisfies Partial<ChildForm>;
/**
 * The size of both headpieces, which the panel puts at its top left corner. Their banners reach
 * down to y 400 while the frame begins at 320, so headpiece and frame overlap.
 */
const HEAD: [number, number] = [720, 400];
/** When the banner has landed. */
const LANDED_S = 0.45;

/**
 * Victory and Defeat both animate it under the name 'word'. Its box is centred on x 360, as the
 * banner's is, and its pivot is in the middle so that the scaling in Victory closes in on that
 * spot.
 */
const word = (words: string, color: string, outline: string): ChildForm =>
  centred('word', words, [190, 262, 340, 96], {
    ...MIDDLE,
    fontSize: 72,
    bold: true,
    color,
    outline: [outline, 5],
  });

/**
 * Handed out in turn by index, so scrap 7 takes entry 7 % 5 = 2.
 */
const SCRAP_COLORS = [COLOR.gold, '#ff8f7a', '#fff3e0', COLOR.blue, COLOR.green];
/**
 * Both the tracks and the children are made from this list, so each scrap that is animated also
 * exists.
 */
const SCRAPS = times(36);

/** Thrown up in a fan from behind the shield; then it tumbles down and is gone. */
function scrapTracks(i: number): TrackForm[] {
  // Must be spelled as in victory, where the child is made.
  const target = `scrap${i}`;
  // Runs from 1.04π for the first scrap to 1.96π for the last, that is from the left over the top
  // to the right. The sine is negative in that range, and y grows downwards, so all of them fly
  // up. Dividing by one less than the count lets the last one reach the end of the fan.
  const angle = Math.PI * (1.04 + (0.92 * i) / (SCRAPS.length - 1));
  // Spreads the distances between 190 and 359 without chance: scraps 0, 1, 2 and 3 get 190, 257,
  // 324 and 221. Neighbours in the fan thus differ, and the picture is the same each time.
  const reach = 190 + ((i * 67) % 170);
  // Offsets from the scrap's place, with the height pressed to 0.8 of a circle. Scrap 0 goes about
  // 188 to the left and 19 up.
  const [x, y] = [reach * Math.cos(angle), 0.8 * reach * Math.sin(angle)];
  // One of five lengths, from 1.3 to 2.1 seconds, so that the scraps do not come down together.
  const fallS = 1.3 + (i % 5) * 0.2;
  // The moment the rise ends, at 0.9 seconds. The 0.45 must equal the length of the rising y track
  // below, for the fall takes over from there.
  const top = LANDED_S + 0.45;
  // The later tracks name no starting value, so the fall goes on from the height reached. Sideways
  // motion lasts until 1.25 seconds, which bends the turn at the top into an arc. Spin, fall and
  // fade end together: for scrap 0 the fall runs from 0.9 to 2.2 and the fade from 1.8 to 2.2. The
  // slowest scraps are gone at 3.0 seconds. Odd ones spin one way and even ones the other.
  return [
    { target, prop: 'alpha', from: 0, to: 1, at: LANDED_S, for: 0.05 },
    { target, prop: 'x', from: 0, to: x, at: LANDED_S, for: 0.8, ease: 'quadOut' },
    { target, prop: 'y', from: 0, to: y, at: LANDED_S, for: 0.45, ease: 'quadOut' },
    { target, prop: 'y', to: y + 520, at: top, for: fallS, ease: 'sineIn' },
    { target, prop: 'rotation', to: (i % 2 ? 1 : -1) * (500 + 20 * i), at: LANDED_S, for: fallS + 0.45 },
    { target, prop: 'alpha', to: 0, at: top + fallS - 0.4, for: 0.4 },
  ];
}

/**
 * The parts come in quick order: shield, banner, swords, word, wings. The word shrinks from three
 * times its size and hits at LANDED_S, which is when the scraps fly off. Both swords have the same
 * box and turn 42 degrees to either side about a point low on the blade, so they cross there. The
 * wings have their pivots on their inner edges and so unfold outwards from behind the shield.
 */
const victory: ComponentForm = {
  name: 'Victory',
  size: HEAD,
  opaque: false,
  transitions: {
    arrive: {
      autoPlay: true,
      tracks: [
        { target: 'shield', prop: 'scale', from: 0, to: 1, for: 0.35, ease: 'backOut' },
        { target: 'swordLeft', prop: 'rotation', from: 0, to: -42, at: 0.15, for: 0.35, ease: 'backOut' },
        { target: 'swordRight', prop: 'rotation', from: 0, to: 42, at: 0.15, for: 0.35, ease: 'backOut' },
        { target: 'wingLeft', prop: 'scale', from: 0, to: 1, at: 0.3, for: 0.4, ease: 'backOut' },
        { target: 'wingRight', prop: 'scale', from: 0, to: 1, at: 0.3, for: 0.4, ease: 'backOut' },
        { target: 'banner', prop: 'scaleX', from: 0, to: 1, at: 0.1, for: 0.3, ease: 'backOut' },
        { target: 'word', prop: 'alpha', from: 0, to: 1, at: 0.25, for: 0.1 },
        { target: 'word', prop: 'scale', from: 3, to: 1, at: 0.25, for: LANDED_S - 0.25, ease: 'quadIn' },
        ...SCRAPS.flatMap(scrapTracks),
      ],
    },
  },
  children: [
    own('wing', [60, 90, 240, 190], { name: 'wingLeft', pivot: [1, 0.8] }),
    own('wing', [420, 90, 240, 190], { name: 'wingRight', pivot: [0, 0.8], flip: 'horizontal' }),
    own('sword', [320, -30, 80, 344], { name: 'swordLeft', pivot: [0.5, 0.68] }),
    own('sword', [320, -30, 80, 344], { name: 'swordRight', pivot: [0.5, 0.68] }),
    own('shieldWon', [250, 56, 220, 240], { name: 'shield', ...MIDDLE }),
    own('bannerWon', [50, 250, 620, 150], { name: 'banner', ...MIDDLE }),
    word('胜 利', '#fff0b8', '#5e1620'),
    ...SCRAPS.map((i) =>
      own('scrap', [350, 200, 20, 12], {
        ...MIDDLE,
        name: `scrap${i}`,
        color: SCRAP_COLORS[i % SCRAP_COLORS.length],
      }),
    ),
  ],
};

/**
 * Turns without end, 12 degrees a second; since 360 looks like 0 and the speed is even, the start
 * of a new round is not seen. It is apart from Victory because the panel's frame has to lie
 * between the two.
 */
const glory: ComponentForm = {
  name: 'Glory',
  size: [900, 900],
  opaque: false,
  transitions: {
    turn: {
      autoPlay: true,
      times: -1,
      tracks: [{ target: 'rays', prop: 'rotation', from: 0, to: 360, for: 30, ease: 'linear' }],
    },
  },
  children: [own('rays', [0, 0, 900, 900], { name: 'rays', ...MIDDLE })],
};

/**
 * The shield drops in from 90 above and begins to tilt at 0.5 seconds, just before the drop ends
 * at 0.6. The broken sword has no track: its fixed 42 degrees is the angle at which Victory's
 * right sword comes to rest.
 */
const defeat: ComponentForm = {
  name: 'Defeat',
  size: HEAD,
  opaque: false,
  transitions: {
    arrive: {
      autoPlay: true,
      tracks: [
        { target: 'CC_nodeLose', prop: 'y', from: -90, to: 0, for: 0.6, ease: 'backOut' },
        { target: 'CC_nodeLose', prop: 'rotation', from: 0, to: -9, at: 0.5, for: 0.4 },
        { target: 'word', prop: 'alpha', from: 0, to: 1, at: 0.2, for: 0.6 },
      ],
    },
  },
  children: [
    own('swordBroken', [320, -30, 80, 344], { pivot: [0.5, 0.68], rotation: 42 }),
    own('shieldLost', [250, 66, 220, 240], { name: 'CC_nodeLose', ...MIDDLE }),
    own('bannerLost', [50, 250, 620, 150]),
    word('失 败', '#dfe4f0', '#1c1c30'),
  ],
};

/**
 * For things that are shown on one page alone. They take no touches, since they lie across other
 * parts of the panel.
 */
const when = (controller: string, page: string): Partial<ChildForm> => ({
  touchable: false,
  gears: { show: [controller, page] },
});

/** Below the buttons, for what a run against the world boss has done, or what helps after a defeat. The frame is longer then. */
const STRIP: ChildForm['box'] = [64, 976, 592, 96];
/**
 * Has the plain frame's corner and width but is 104 higher, ending at 1088 in place of 984, which
 * makes room for the strip from 976 to 1072. Drawn over the plain frame, it looks like the same
 * one grown longer, and it shows and hides with its group.
 */
const longFrame = (group: string): ChildForm => image('frame', [34, 320, 652, 768], { group });

/** A caption and its figure, in the strip. */
const figure = (name: string, caption: string, y: number, group: string): ChildForm[] => [
  text('', caption, [170, y, 170, 44], { group, color: COLOR.soft, align: 'right' }),
  text(name, '', [360, y, 170, 44], { group, fontSize: 32, bold: true, color: COLOR.gold }),
];

/**
 * Children that name a group follow its visibility. CC_worldBossDamage and advice are switched by
 * controllers, while CC_worldBossProgress starts hidden and has no gear, so code must show it.
 * CC_bHaveRewardCtrl lists 'true' first and the other two controllers 'false', so a page's index
 * does not mean the same in all three. The buttons are 288 wide with 16 between them and span 64
 * to 656, just as the well above does.
 */
const gameSettlement: PackageForm = {
  name: 'gameSettlement',
  dependencies: ['channel'],
  items: [
    ...sheet.images,
    glory,
    victory,
    defeat,
    {
      name: 'PanelGameSettlement',
      size: [720, 1090],
      opaque: false,
      controllers: {
        CC_winCtrl: ['false', 'true'],
        CC_bHaveRewardCtrl: ['true', 'false'],
        CC_ctrlWorldBoss: ['false', 'true'],
      },
      children: [
        { src: 'ui://gameSettlement/Glory', box: [-90, -260], ...when('CC_winCtrl', 'true') },
        image('frame', [34, 320, 652, 664]),
        { name: 'CC_worldBossDamage', kind: 'group', gears: { show: ['CC_ctrlWorldBoss', 'true'] } },
        longFrame('CC_worldBossDamage'),
        { name: 'CC_worldBossProgress', kind: 'group', visible: false },
        longFrame('CC_worldBossProgress'),
        { name: 'advice', kind: 'group', gears: { show: ['CC_winCtrl', 'false'] } },
        longFrame('advice'),
        own('rule', [92, 408, 170, 16]),
        own('rule', [458, 408, 170, 16], { flip: 'horizontal' }),
        centred('', '获得奖励', [270, 392, 180, 48], { fontSize: 32, bold: true, color: COLOR.gold }),
        image('well', [64, 446, 592, 420]),
        ...at([92, 454, 536, 404], itemRoom('CC_listItems', 3)),
        image('emptyBag', [300, 536, 120, 120], {
          name: 'CC_nodeNoneReward',
          ...when('CC_bHaveRewardCtrl', 'false'),
        }),
        centred('', '这次没有收获', [160, 676, 400, 48], {
          color: COLOR.soft,
          ...when('CC_bHaveRewardCtrl', 'false'),
        }),
        { src: 'ui://gameSettlement/Victory', box: [0, 0], ...when('CC_winCtrl', 'true') },
        { src: 'ui://gameSettlement/Defeat', box: [0, 0], ...when('CC_winCtrl', 'false') },

        image('plate', STRIP, { group: 'CC_worldBossDamage' }),
        ...figure('CC_labelCurDamage', '本次伤害', 980, 'CC_worldBossDamage'),
        ...figure('CC_labelHistoryDamage', '最高伤害', 1024, 'CC_worldBossDamage'),
        own('record', [540, 982, 104, 40], {
          name: 'CC_nodeNewHistory',
          group: 'CC_worldBossDamage',
          visible: false,
        }),
        image('plate', STRIP, { group: 'CC_worldBossProgress' }),
        ...figure('CC_labelCurProgress', '讨伐进度', 1002, 'CC_worldBossProgress'),
        image('plate', STRIP, { group: 'advice' }),
        centred('', '道具亮了就点，升级、换装后再来挑战！', STRIP, { group: 'advice' }),

        { name: 'CC_btns', kind: 'group', layout: 'row', gap: 16 },
        ...at([64, 880, 288, 84], button('CC_buttonDouble', '双倍奖励', { ...AD, group: 'CC_btns' })),
        ...at([368, 880, 288, 84], button('CC_buttonOk', '确定', { group: 'CC_btns' })),
        slotOf('jump_game_list', { box: [130, 1088, 460, 84] }),
      ],
    },
  ],
};
export default gameSettlement;
