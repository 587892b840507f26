/*
 * Builds six dresses and six weapons as rows that say which skeleton to take a part from and which
 * slots of the figure it fills.
 */
import { range } from '../../src/config/enumerations';
import type { TableRows } from '../../src/config/tableDocument';

/** Path of a skeleton of clothes. */
export const clothesOf = (name: string): string => `2d/spine/clothes_d/${name}`;

/** Slots of the hero's figure that a whole dress covers. */
const DRESS = ['tail', 'head', 'tail2', 'armB', 'legB', 'legF', 'body', 'collar', 'armF'];
const FLAMES = ['flame01', 'flame02', 'flame03'];

const covering = (...slots: string[]) => slots.map((slot): [string, string, string] => [slot, slot, slot]);
const dress = (n: number) => ({
  part: 'dress',
  partSpine: clothesOf(`skin_${n}`),
  attachments: covering(...DRESS),
});

/**
 * The later `skin_2` replaces the generated row as a whole, without merging, so it has to spread
 * `dress(2)` again to keep its part, spine and attachments.
 */
export const clothingTables: TableRows = {
  clothing_db: {
    ...Object.fromEntries(range(1, 6).map((n) => [`skin_${n}`, dress(n)])),
    skin_2: {
      ...dress(2),
      effectFrameRate: 8,
      effAttachments: FLAMES.map((flame) => ['tail2', flame, flame]),
    },
    ...Object.fromEntries(
      range(1, 6).map((n) => [
        `weapon_${n}`,
        { part: 'weapon', partSpine: clothesOf(`weapon_${n}`), attachments: covering('weapon') },
      ]),
    ),
  },
};
