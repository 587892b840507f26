/*
 * Turns colour tables and hand-drawn headwear into ready figure parts for six looks. The headwear
 * consts are SVG strings built once at load, with y growing downward, and they must stand above
 * the table that refers to them. At the end the hair and the dress of a look go through the two
 * builders of the hero's figure, and the results are merged into one record by slot. The dress is
 * spread last, so it wins if both builders fill the same slot.
 */
import { line, oval, type Part, path, shade, shine } from '../drawing';
import { type Dress, dressParts, type Hair, hairParts } from './hero';

const GOLD = '#ffd45e';

const STRAW_HAT =
  path('M2,-84 L48,-46 Q2,-34 -44,-46Z', '#e2bd72') +
  shade('M2,-82 L-42,-46 Q-26,-42 -12,-41Z') +
  line('M2,-82 L14,-42 M2,-82 L32,-44', '#b88f47', 2);
/**
 * Later shapes cover earlier ones: the band hides the root of the plume, and the gem comes last
 * because it spans y -72 to -45 and so crosses the whole band.
 */
const CREST =
  path('M-2,-64 C-4,-84 -22,-92 -36,-84 C-24,-80 -18,-72 -16,-62Z', '#f2552c') +
  path('M-30,-48 C-16,-58 18,-60 34,-48 L33,-41 C16,-51 -14,-50 -30,-40Z', '#d8a23a') +
  path('M12,-72 L20,-55 L12,-45 L4,-55Z', GOLD);
/**
 * A line has no outline of its own, so the pin is drawn twice: width 3 over width 7 leaves a dark
 * rim of 2 on either side. Both leaves start at its end, (10,-62).
 */
const BAMBOO_PIN =
  line('M-26,-74 L10,-62', '#2c1b2b', 7) +
  line('M-26,-74 L10,-62', '#9fdc7c', 3) +
  path('M10,-62 C16,-80 30,-82 38,-78 C32,-68 22,-62 10,-62Z', '#5fb85a') +
  path('M10,-62 C4,-72 4,-84 8,-90 C15,-82 15,-70 10,-62Z', '#8fd66f');
const ICE_CROWN =
  path('M-18,-60 L-22,-80 L-8,-69 L2,-90 L12,-69 L26,-79 L23,-58 Q2,-67 -18,-60Z', '#bfeeff') +
  shine('M2,-85 L8,-69 L2,-66Z', 0.8) +
  oval(2, -68, 3.5, 3.5, '#4f8fe6');
/**
 * The two colours repeat the hair colour and the ribbon of skin_5, so recolour them together.
 */
const FOX_EARS =
  path('M-26,-54 L-28,-88 L-4,-66Z', '#7a55c9') +
  path('M10,-66 L32,-88 L31,-53Z', '#7a55c9') +
  path('M-22,-62 L-23,-77 L-12,-67Z M18,-66 L28,-77 L27,-61Z', '#ffe27a', 'stroke="none"');
const HORNS =
  path('M-22,-56 C-40,-60 -44,-78 -34,-92 C-32,-78 -24,-72 -10,-66Z', '#3a2b45') +
  path('M16,-65 C28,-70 34,-78 35,-92 C46,-78 44,-60 29,-53Z', '#3a2b45') +
  path('M-12,-62 L-8,-74 L-2,-67 L4,-80 L10,-67 L16,-73 L19,-60 Q4,-66 -12,-62Z', GOLD);

/**
 * The check against Hair and Dress catches a missing colour at compile time, while the literal
 * keys stay known to the type. In the pairs for trousers and boots the second tone is the darker
 * one.
 */
export const SKIN_LOOKS = {
  skin_1: {
    hair: { color: '#4a3426', light: '#6b4d38', ribbon: '#7c8f4e', headwear: STRAW_HAT },
    dress: {
      robe: '#c9b48a',
      cloth: '#7c8f4e',
      clothBack: '#62723c',
      scarf: '#8a5a3a',
      trim: '#e6d7ae',
      trousers: ['#6e5a48', '#594738'],
      boots: ['#4b3b30', '#3c2f27'],
    },
  },
  skin_2: {
    hair: { color: '#5c1f26', light: '#8a3236', ribbon: GOLD, headwear: CREST },
    dress: {
      robe: '#8f1f2e',
      cloth: '#d8a23a',
      clothBack: '#a97a25',
      scarf: '#2f2238',
      trim: '#ffe08a',
      trousers: ['#3b2740', '#2c1d31'],
      boots: ['#c08a2e', '#946820'],
    },
  },
  skin_3: {
    hair: { color: '#23403a', light: '#3c6a5c', ribbon: '#f3f7e4', headwear: BAMBOO_PIN },
    dress: {
      robe: '#f3f7e4',
      cloth: '#5fb85a',
      clothBack: '#468c45',
      scarf: '#2f7d5a',
      trim: '#dff0a8',
      trousers: ['#dfe8cf', '#bcc9ab'],
      boots: ['#2f5a48', '#244638'],
    },
  },
  skin_4: {
    hair: { color: '#dbe8f7', light: '#ffffff', ribbon: '#4f8fe6', headwear: ICE_CROWN },
    dress: {
      robe: '#3f6fc4',
      cloth: '#eaf6ff',
      clothBack: '#b9d3ec',
      scarf: '#9fe3ff',
      trim: '#ffffff',
      trousers: ['#2c4a8c', '#223a70'],
      boots: ['#dbe8f7', '#aebfd6'],
    },
  },
  skin_5: {
    hair: { color: '#7a55c9', light: '#a888ee', ribbon: '#ffe27a', headwear: FOX_EARS },
    dress: {
      robe: '#2d2250',
      cloth: '#9a6cf0',
      clothBack: '#7350bd',
      scarf: '#ffe27a',
      trim: '#f4e9ff',
      trousers: ['#43336f', '#342759'],
      boots: ['#f0c94f', '#c19c35'],
    },
  },
  skin_6: {
    hair: { color: '#e9e2ee', light: '#ffffff', ribbon: '#c2203f', headwear: HORNS },
    dress: {
      robe: '#221a2c',
      cloth: '#4b3560',
      clothBack: '#382748',
      scarf: '#c2203f',
      trim: GOLD,
      trousers: ['#2b2136', '#201829'],
      boots: ['#7d1730', '#5e1124'],
    },
  },
} as const satisfies Record<string, { hair: Hair; dress: Dress }>;

/** By the slots of the hero's figure. */
export const SKIN_PARTS: Readonly<Record<string, Readonly<Record<string, Part>>>> = Object.fromEntries(
  Object.entries(SKIN_LOOKS).map(([id, { hair, dress }]) => [
    id,
    { ...hairParts(hair), ...dressParts(dress) },
  ]),
);
