/*
 * Draws rune tablets and core orbs from the table of cores, and three items by hand. Each core
 * yields one picture for each of its runes, under the rune's own name, and two of itself, the
 * large one and the `_small` one. A rune takes its sign and colours from the entry of its skill, a
 * core from its own plan, and both look them up in `SIGN` and `THEMES`. A new core therefore needs
 * no drawing here, as long as its names are found in those tables.
 */
import { CORES, type CorePlan, coreSkillId } from '../../cores';
import { SAMPLE_ENTRIES } from '../../SampleEntry';
import { box, line, oval, type Part, part, path, shade, shine, soft } from '../drawing';
import { THEMES } from '../effectParts';
import { SIGN } from '../hud/shapes';
import { GOLD, glint, type Icons, icon, PALE_GOLD, placed, SIGNS, stone } from '../iconKit';

/** A tablet with the sign of its skill, on the colour of the skill's own icon. */
function rune(category: string): Part {
  // The `!` takes it for granted that the skill's entry has an icon. A rune without one throws
  // here, and because `icons` is built while the module loads, the whole import fails.
  const [sign, ground] = SAMPLE_ENTRIES[coreSkillId(category)].icon!;
  const [, light, deep] = THEMES[ground];
  return icon(
    path('M0,-45 L39,-23 V23 L0,45 L-39,23 V-23Z', '#5d5470') +
      shine('M0,-42 L-36,-21 V21 L-31,18 V-18 L0,-36Z') +
      soft(
        path('M0,-36 L31,-18 V18 L0,36 L-31,18 V-18Z', deep) + oval(0, 0, 25, 25, light, 'opacity="0.55"'),
      ) +
      placed(0, 0, 0.66, SIGN[sign]()),
  );
}

/**
 * Returns bare markup, not a `Part`, so that the large and the small core can each scale it to
 * their own box.
 */
function orb({ sign, theme }: CorePlan): string {
  const [, light, deep] = THEMES[theme];
  return (
    oval(0, 0, 35, 35, deep) +
    soft(oval(0, -3, 27, 27, light, 'opacity="0.6"')) +
    placed(0, 0, 0.66, SIGN[sign]())
  );
}

/** Drawn large, for the middle of the profession screen. */
const largeCore = (core: CorePlan): Part =>
  part(
    [-110, -110, 220, 220],
    placed(
      0,
      0,
      2.25,
      [0, 45]
        .map((turn) => `<g transform="rotate(${turn})">${box(-33, -33, 66, 66, 4, '#b9812f')}</g>`)
        .join('') +
        oval(0, 0, 41, 41, GOLD) +
        orb(core) +
        glint(26, -27),
    ),
    1.8,
  );

const cores = Object.entries(CORES);

/**
 * The small orb has a radius of 35 * 0.62 = 21.7 and so fits the box, which reaches 24 from the
 * middle. Whoever enlarges the orb has to check this.
 */
export const icons: Icons = {
  '2d/icon/rune': Object.fromEntries(cores.flatMap(([, { runes }]) => runes.map((one) => [one, rune(one)]))),
  '2d/icon/core': Object.fromEntries(
    cores.flatMap(([id, core]) => [
      [id, largeCore(core)],
      [`${id}_small`, part([-24, -24, 48, 48], placed(0, 0, 0.62, orb(core)), 4)],
    ]),
  ),
  '2d/icon/item': {
    rune_essence: icon(
      path('M-9,-28 H9 V-14 C42,2 32,40 0,40 C-32,40 -42,2 -9,-14Z', '#dcebf5') +
        soft(path('M-24,8 Q-10,0 0,7 T24,8 C30,44 -30,44 -24,8Z', '#a874f5')) +
        box(-12, -41, 24, 14, 4, '#b9793f') +
        glint(0, 20, 1.2) +
        glint(30, -22),
    ),
    reshape_stone: stone('#2fb5ad', 'ring'),
    transfer_book: icon(
      box(-28, -34, 60, 74, 5, '#f6ead4') +
        box(-33, -40, 60, 72, 5, '#8f2f4a') +
        shade('M-31,-38 H-22 V30 H-31Z', 0.3) +
        soft(line('M-16,-31 H20 M-16,23 H20', PALE_GOLD, 2)) +
        placed(1, -4, 0.9, path(SIGNS.ring, GOLD)),
    ),
  },
};
