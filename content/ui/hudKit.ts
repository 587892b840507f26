import type { ChildForm, ComponentForm } from '../../src/platform/toolkit/PackageForm';
import { imagesOf } from './pictures';
import { centred } from './placed';
import { COLOR } from './skin';

type Box = [x: number, y: number, width: number, height: number];
type More = Partial<ChildForm>;

export const MIDDLE: [number, number] = [0.5, 0.5];

/** The colours in which the battle's screen says what a bar is. */
export const TINT = {
  hp: '#5fe05a',
  foe: '#ff4a3d',
  mp: '#49a8ff',
  lost: '#fff1cf',
  toughness: '#ffc93f',
  shield: '#c4f0ff',
  thunder: '#c58bff',
} as const;

/** A picture of the battle's screen. */
export const art = imagesOf('game');

/** Readable on any ground. */
export const outlined = (
  name: string,
  words: string,
  box: Box,
  fontSize: number,
  more: More = {},
): ChildForm =>
  centred(name, words, box, { fontSize, bold: true, singleLine: true, outline: [COLOR.ink, 3], ...more });

/** A point that the program puts things on. */
export const spot = (name: string, x: number, y: number, more: More = {}): ChildForm => ({
  name,
  kind: 'component',
  box: [x, y, 0, 0],
  ...more,
});

/** The coloured part of a bar alone, so that several lie in one trough. */
export const meterOf = (name: string, color: string, more: More = {}): ComponentForm => ({
  name: `Meter_${name}`,
  type: 'progress',
  size: [100, 20],
  children: [art('fill', [0, 0, 100, 20], { name: 'bar', color, follow: 'height', ...more })],
});
export const meter = (name: string, look: string, box: Box, value = 100, more: More = {}): ChildForm => ({
  name,
  src: `ui://game/Meter_${look}`,
  box,
  value,
  touchable: false,
  ...more,
});

export const shownOn = (controller: string, ...pages: string[]): More => ({
  gears: { show: [controller, ...pages] },
});
