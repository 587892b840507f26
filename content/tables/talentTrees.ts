import type { Row } from '../../src/config/tables';
import { iconName, SAMPLE_ENTRIES, SKILL_ICON_FOLDER } from '../SampleEntry';
import { sampleKeyOf } from './entries';

/** One talent, or those of the left and the right branch. */
type Layer<T> = T | readonly [left: T, right: T];

/**
 * The two rows of a tree, and each talent's id: the stem and its layer, with "_1" or "_2" behind it on a branch. The
 * souls' screen reads the side from that. `fixedIds` is for talents of the middle that the game asks for by id.
 */
export function treeOf<T extends string | number>(
  stem: string,
  layers: readonly Layer<T>[],
  fixedIds: Partial<Record<T, string>> = {},
) {
  const sides = layers.map((layer, i): [id: string, talent: T][] =>
    typeof layer === 'object'
      ? layer.map((talent, side) => [`${stem}${i + 1}_${side + 1}`, talent])
      : [[fixedIds[layer] ?? `${stem}${i + 1}`, layer]],
  );
  const rowOf = (side: number): Pick<Row<'talent_tree_db'>, 'talentLevel1' | 'talentLevels'> => {
    const path = sides.map((layer) => (layer[side] ?? layer[0])[0]);
    return { talentLevel1: path[0], talentLevels: path.slice(1).map((id, i) => [path[i], id]) };
  };
  return { rows: { 1: rowOf(0), 2: rowOf(1) }, talents: sides.flat() };
}

/** The name and the icon of an entry, for whatever gives it. */
export function lookOf(entryId: string): { name: string; icon: string } {
  const { name = '', icon } = SAMPLE_ENTRIES[sampleKeyOf(entryId)];
  return { name, icon: icon ? `${SKILL_ICON_FOLDER}/${iconName(icon)}` : '' };
}
