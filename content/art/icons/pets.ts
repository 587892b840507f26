/*
 * Draws the pet icons: portraits, soul wisps, rank plaques, skill tiles and pet items. Portraits
 * and wisps are made from the same figures, by keeping some parts of a figure and letting
 * resting() draw what is left. The lists are built as pairs of name and Part, then turned into
 * objects in the exported table, so equal names would overwrite one another.
 */
import { range } from '../../../src/config/enumerations';
import { box, INK, line, oval, type Part, part, path, shade, shine, soft } from '../drawing';
import { PET_FORMS, PET_LOOKS, petFigure } from '../figures/pets';
import { skillTile } from '../hud/icons';
import { GOLD, glint, type Icons, icon, PALE_GOLD, placed, RED, SIGNS } from '../iconKit';
import { PET_ICON_FOLDER, petArtName } from '../petArt';
import { resting } from '../thing';

/**
 * The two outer toes sit at y -3 and the two inner ones higher, at -9, which gives the arch of a
 * paw.
 */
const PAW =
  oval(0, 7, 10, 8, '#fff8e6') +
  [-12, -4.5, 4.5, 12].map((x) => oval(x, Math.abs(x) > 5 ? -3 : -9, 3.8, 4.8, '#fff8e6')).join('');

/**
 * Two nested flatMaps give one flat list, with two icons for each form of each look. Names count
 * from 1 in the order of PET_LOOKS, so reordering the looks gives existing names to other pets.
 */
const portraits = PET_LOOKS.flatMap((look, i) =>
  PET_FORMS.flatMap((form): [string, Part][] => {
    const name = petArtName(i + 1, form);
    const figure = petFigure(look, form);
    const { halo, earB, earF, head, eyes, finery } = figure.parts;
    // Not every pet has every slot. Taking a missing one out of the parts gives undefined, which
    // is filtered here so that the rebuilt figure holds just the parts that exist.
    const above = Object.entries({ halo, earB, earF, head, eyes, finery }).filter(([, drawn]) => drawn);
    const face = resting({ ...figure, parts: Object.fromEntries(above) });
    // The small version shows the face alone and larger in its tile: 1.02 / 104 against 1.22 / 144
    // is about 16 percent bigger. Both skip icon() and set their own square box around (0, 0),
    // with the figure moved down to bring the wanted part into view.
    return [
      [name, { box: [-72, -72, 144, 144], svg: placed(1, 75, 1.22, resting(figure)) }],
      [`${name}_small`, { box: [-52, -52, 104, 104], svg: placed(-1, 66, 1.02, face) }],
    ];
  }),
);

/** A wisp with the pet's face in it. */
const souls = PET_LOOKS.map((look, i): [string, Part] => {
  const figure = petFigure(look, 'young');
  const { earB, earF, head, eyes } = figure.parts;
  // Spreading undefined adds nothing, so a pet without earB gets no ear slots at all. The presence
  // of earB decides for earF too.
  const face = resting({ ...figure, parts: { ...(earB && { earB, earF }), head, eyes } });
  const wisp =
    'M4,-45 C10,-28 38,-20 38,8 C38,52 -38,52 -38,8 C-38,-6 -30,-14 -26,-26 L-17,-17 C-16,-30 -8,-39 4,-45Z';
  // The half-clear white oval goes between the wisp and the face, so that the face stands out from
  // a body in the pet's own light colour.
  return [
    `pet_soul_${i + 1}`,
    icon(
      path(wisp, look.light) +
        soft(oval(0, 11, 30, 27, '#fff', 'fill-opacity=".5"')) +
        placed(-1, 57, 0.7, face),
    ),
  ];
});

/** A plaque between two wings, with one lit jewel for each level. */
const rank = (level: number): Part => {
  // Drawn for the right side; the left wing is the same path mirrored. Its inner edge at x 92 lies
  // under the plaque, which reaches 100 and is painted afterwards.
  const wing = path(
    'M92,-16 C112,-16 130,-20 146,-30 C144,-18 138,-11 130,-7 L138,-6 C132,4 124,8 114,9 L120,12 C110,19 100,18 92,16Z',
    PALE_GOLD,
  );
  // Five places 36 apart, at x -72, -36, 0, 36 and 72. Level 2 lights the first two; the other
  // three are drawn dark and smaller, without a shine.
  const jewels = range(1, 5).map((n) =>
    placed(
      36 * (n - 3),
      0,
      1,
      n > level
        ? path('M0,-11 L9,0 L0,11 L-9,0Z', '#3a2c49')
        : path('M0,-15 L13,0 L0,15 L-13,0Z', '#7ff0ff') + shine('M0,-11 L-9,0 H0Z', 0.8),
    ),
  );
  return part(
    [-150, -34, 300, 68],
    `${wing}<g transform="scale(-1 1)">${wing}</g>${box(-100, -24, 200, 48, 22, GOLD)}${box(-95, -19, 190, 38, 18, '#7c2428')}${jewels.join('')}`,
    2.5,
  );
};

/**
 * Souls go with the items, while portraits, ranks and skills share the pet folder. On
 * pet_element_base the five orbs are one oval, 12 above the centre, turned in steps of 72 degrees.
 */
export const icons: Icons = {
  [PET_ICON_FOLDER]: {
    ...Object.fromEntries(portraits),
    ...Object.fromEntries(range(1, 5).map((level) => [`rank_${level}`, rank(level)])),
    skill_attack: skillTile('sword', 'blood'),
    skill_hp: skillTile('heart', 'poison'),
    skill_defense: skillTile('rock', 'earth'),
    skill_critical: skillTile('eye', 'gold'),
    skill_rend: skillTile('blast', 'fire'),
    skill_rapid: skillTile('wings', 'ice'),
    skill_damage: skillTile('rise', 'thunder'),
    skill_guard: skillTile('shield', 'base'),
  },
  '2d/icon/item': {
    ...Object.fromEntries(souls),
    pet_skill_stone: icon(
      path('M0,-40 L34,-20 V20 L0,40 L-34,20 V-20Z', '#4fc9b0') +
        shade('M32,-18 V19 L0,38 L-32,19 L0,28 L24,14Z', 0.22) +
        shine('M0,-37 L-31,-19 V0 L-24,-14 L0,-28 L18,-27Z') +
        placed(0, 1, 1.25, soft(PAW)),
    ),
    pet_star_piece: icon(
      path('M-8,-38 L24,-26 L36,6 L18,14 L14,36 L-26,28 L-36,-8Z', '#f29a4a') +
        shade('M34,6 L17,13 L13,34 L-25,27 L4,22 L10,6Z', 0.25) +
        placed(-3, -3, 0.95, path(SIGNS.star, '#fff3b0')) +
        glint(30, -30),
    ),
    pet_element_base: icon(
      path('M-22,30 V-24 L0,-41 L22,-24 V30Z', '#8d8fb8') +
        shade('M8,-33 L20,-23 V29 H8Z', 0.22) +
        box(-32, 26, 64, 14, 4, '#5d5f8a') +
        ['#9ff1ff', '#a2e43c', '#ff9b2f', '#c89bff', '#f0d9a8']
          .map(
            (color, i) =>
              `<g transform="translate(0 -2) rotate(${72 * i})">${oval(0, -12, 5.4, 5.4, color, 'stroke-width="1.6"')}</g>`,
          )
          .join(''),
    ),
    pet_watch: icon(
      oval(0, -35, 9, 8, 'none', `stroke="${GOLD}" stroke-width="5"`) +
        box(-7, -32, 14, 10, 3, GOLD) +
        oval(0, 8, 33, 33, GOLD) +
        oval(0, 8, 25, 25, '#fff8e6') +
        line('M0,-9 V8 L-11,16', INK, 4) +
        soft(oval(0, 8, 4, 4, RED)),
    ),
  },
};
