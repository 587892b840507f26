import type { ChildForm } from '../../src/platform/toolkit/PackageForm';
import { type More, type Piece, piece } from './layout';
import { picture } from './pictures';
import { centred } from './placed';
import { COLOR } from './skin';

// The channel's entries: a round badge with a caption under it. A package that places one depends on "channel".

/** The strip in which entries stand counts on this width. */
export const ENTRY: [number, number] = [56, 74];
/** Entries are drawn small and shown larger, for a thumb. */
export const ENTRY_SCALE = 1.4;

/** An empty place, which the module fills where the channel and `channel_slot_db` allow it. */
export const slotOf = (moduleId: string, more: More = {}): ChildForm => ({
  src: 'ui://channel/CustomChannelSlot',
  text: moduleId,
  ...more,
});

/** A slot for one entry, in a row or column. */
export const entrySlot = (moduleId: string): Piece => ({
  width: Math.round(ENTRY[0] * ENTRY_SCALE),
  height: Math.round(ENTRY[1] * ENTRY_SCALE),
  place: ({ box: [x, y], holds }) =>
    piece(slotOf(moduleId, { scale: ENTRY_SCALE })).place({
      box: [x, y, ...ENTRY],
      holds: [holds[0], holds[0]],
    }),
});

export const badgeOf = (name: string, picture: string, more: More = {}): ChildForm => ({
  name,
  kind: 'image',
  src: `ui://channel/${picture}`,
  box: [0, 0, 56, 56],
  pivot: [0.5, 0.5],
  ...more,
});

export const captionOf = (words: string, more: More = {}): ChildForm =>
  centred('', words, [-2, 52, 60, 22], { fontSize: 13, bold: true, outline: [COLOR.ink, 2], ...more });

const LIGHT = '#fff6e4';
export const drawn = (d: string): string =>
  `<path d="${d}" fill="none" stroke="${LIGHT}" stroke-width="4" stroke-linecap="round" stroke-linejoin="round"/>`;
export const filled = (d: string): string => `<path d="${d}" fill="${LIGHT}" fill-rule="evenodd"/>`;
export const dot = (x: number, y: number, radius: number, fill = LIGHT): string =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}"/>`;

/** The sign is drawn about the middle, within 16 of it. */
export const badge = (color: string, sign: string) =>
  [
    picture(
      112,
      112,
      `<g transform="translate(56 56) scale(2)">${dot(0, 0, 27.5, COLOR.ink)}${dot(0, 0, 25.5, '#d9b072')}${dot(0, 0, 23, color)}
      <path d="M-19,-7 A20,20 0 0 1 19,-7 Q0,-13 -19,-7Z" fill="#fff" fill-opacity="0.2"/>
      <g transform="scale(0.88)">${sign}</g></g>`,
    ),
  ] as const;
