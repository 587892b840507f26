import { INK, line, oval, path, shine, soft } from '../drawing';

// Signs that buttons, props and buffs share. Each fills about 80 × 80 around its middle.

/** Light that ends softly. */
export const halo = (id: string, color: string, radius: number, strength = 1): string =>
  `<radialGradient id="${id}"><stop offset="0" stop-color="${color}" stop-opacity="${strength}"/><stop offset=".55" stop-color="${color}" stop-opacity="${strength * 0.45}"/><stop offset="1" stop-color="${color}" stop-opacity="0"/></radialGradient>${soft(oval(0, 0, radius, radius, `url(#${id})`))}`;

export const placed = (svg: string, x: number, y: number, scale = 1, turnDeg = 0): string =>
  `<g transform="translate(${x} ${y}) rotate(${turnDeg}) scale(${scale})">${svg}</g>`;

const sword = (blade = '#e6eef7'): string =>
  path('M0-42 8-31 7 14H-7L-8-31Z', blade) +
  soft(path('M0-38 6-30 5 12H0Z', '#3a1040', 'fill-opacity=".18"')) +
  path('M-4 20H4V36H-4Z', '#8a4a2c') +
  path('M-16 13H16V21H-16Z', '#f5b93a') +
  oval(0, 38, 5, 5, '#f5b93a');

const BOLT = 'M12-40-26 6H-4L-12 40 26-10H4Z';
const SPARK = 'M0-40 10-10 40 0 10 10 0 40-10 10-40 0-10-10Z';

export const SIGN = {
  heart: (color = '#f0524a') =>
    path('M0 34C-52 0-36-40-14-32-7-30-2-25 0-20 2-25 7-30 14-32 36-40 52 0 0 34Z', color) +
    shine('M-27-12C-27-24-16-27-10-21-18-21-23-17-27-12Z', 0.7),
  drop: (color = '#4aa8f5') =>
    path('M0-38C10-20 28-6 28 11A28 27 0 0 1-28 11C-28-6-10-20 0-38Z', color) +
    shine('M-19 8C-19 20-12 27-4 28-11 22-14 16-14 6Z', 0.7),
  flame: (color = '#ff7a2f', core = '#ffe27a') =>
    path('M2-40C6-22 30-12 30 11A30 27 0 0 1-30 11C-30 0-24-8-19-15-17-8-14-5-11-4-13-19-7-32 2-40Z', color) +
    soft(path('M1-4C4 6 15 10 15 21A15 14 0 0 1-15 21C-15 11-3 8 1-4Z', core)),
  bolt: (color = '#ffe45c') => path(BOLT, color),
  bolts: (color = '#ffe45c') =>
    placed(path(BOLT, color), -14, 0, 0.85) + placed(path(BOLT, '#fff'), 14, 0, 0.85),
  storm: (color = '#ffe45c') =>
    placed(path(BOLT, color), 0, 14, 0.7) +
    path('M-24-2C-42-2-42-24-26-26-24-42 2-46 10-32 24-40 34-30 32-22 44-16 38-2 26-2Z', '#e6eef7'),
  spark: (color = '#ffe45c') => path(SPARK, color) + soft(oval(0, 0, 8, 8, '#fff')),
  sparks: (color = '#ffe45c') =>
    placed(path(SPARK, color), -13, 12, 0.66) +
    placed(path(SPARK, '#fff'), 20, -16, 0.5) +
    placed(path(SPARK, color), -20, -26, 0.32),
  flake: (color = '#d5f6ff') =>
    [
      [INK, 12],
      [color, 6],
    ]
      .flatMap(([stroke, width]) =>
        [0, 60, 120].map((turn) =>
          placed(line('M0-34V34M-10-30 0-20 10-30M-10 30 0 20 10 30', `${stroke}`, +width!), 0, 0, 1, turn),
        ),
      )
      .join(''),
  shield: (color = '#6fb7f2', rim = '#ffd58a') =>
    path('M0-38C10-31 22-29 33-29 35 6 24 28 0 39-24 28-35 6-33-29-22-29-10-31 0-38Z', rim) +
    path('M0-28C8-23 16-22 24-21 24 4 17 20 0 29-17 20-24 4-24-21-16-22-8-23 0-28Z', color) +
    shine('M0-26C-8-21-15-20-22-19-22 4-15 18 0 27Z', 0.3),
  skull: (color = '#f4ead8') =>
    path('M0-34C22-34 33-19 33-3 33 9 27 15 20 18V32H-20V18C-27 15-33 9-33-3-33-19-22-34 0-34Z', color) +
    soft(oval(-13, -2, 9, 10, INK) + oval(13, -2, 9, 10, INK) + path('M0 8 5 17H-5Z', INK)) +
    line('M-7 24V32M7 24V32', INK),
  snake: (color = '#7fd64a') =>
    [
      [INK, 19],
      [color, 13],
    ]
      .map(([stroke, width]) =>
        line('M-30 30C-10 38 28 36 24 18 20 2-20 12-20-10-20-22-10-26 0-26', `${stroke}`, +width),
      )
      .join('') +
    line('M24-22H34M34-22 39-27M34-22 39-17', '#f0524a') +
    path('M-6-34C6-42 26-34 28-24 26-14 6-12-6-18Z', color) +
    soft(oval(10, -29, 3.5, 3.5, INK)),
  ghost: (color = '#e9dcff') =>
    path('M-28 36V-6A28 30 0 0 1 28-6V36L18 26 9 36 0 26-9 36-18 26Z', color) +
    soft(oval(-11, -6, 6, 8, INK) + oval(11, -6, 6, 8, INK) + oval(0, 11, 5, 6, INK)),
  demon: (color = '#e2463c') =>
    path(
      'M-24-14C-36-20-38-32-33-42-29-32-21-28-11-26ZM24-14C36-20 38-32 33-42 29-32 21-28 11-26Z',
      '#ffe9ae',
    ) +
    path('M0-28C20-28 30-15 30 2 30 22 14 38 0 38S-30 22-30 2C-30-15-20-28 0-28Z', color) +
    path('M-22-7-5 1C-10 8-20 6-22-7ZM22-7 5 1C10 8 20 6 22-7Z', '#ffe45c') +
    path('M-15 17H15L10 28 6 21H-6L-10 28Z', '#fff'),
  eye: (color = '#4aa8f5') =>
    path('M-38 0C-20-30 20-30 38 0 20 30-20 30-38 0Z', '#fff6e6') +
    oval(0, 0, 16, 16, color) +
    soft(oval(0, 0, 7, 7, INK) + oval(-5, -6, 3.5, 3.5, '#fff')),
  rune: (color = '#7fe3d0') =>
    path('M0-38 30 0 0 38-30 0Z', color) + line('M-4-18V18M-4-14 10-6-4 2 10 12', INK, 4),
  mark: (color = '#c8f56a') =>
    oval(0, 0, 27, 27, color) +
    oval(0, 0, 13, 13, '#fff6e6') +
    line('M0-37V-17M0 17V37M-37 0H-17M17 0H37', INK, 5),
  sword: (blade?: string) => placed(sword(blade), 0, 0, 1, 45),
  swords: (blade?: string) => placed(sword(blade), 0, 0, 0.95, -40) + placed(sword(blade), 0, 0, 0.95, 40),
  lock: (color = '#c3b09a') =>
    line('M-15-4V-16A15 16 0 0 1 15-16V-4', INK, 13) +
    line('M-15-4V-16A15 16 0 0 1 15-16V-4', color, 7) +
    path('M-26-6H26V26Q26 32 20 32H-20Q-26 32-26 26Z', color) +
    soft(oval(0, 9, 6, 6, INK) + path('M-3 10H3V22H-3Z', INK)),
};
