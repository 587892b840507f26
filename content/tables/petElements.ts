import { range } from '../../src/config/enumerations';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';
import { SAMPLE_ENTRIES } from '../SampleEntry';
import { descOf, sampleKeyOf } from './entries';
import { iconOf } from './pets';

/** The kinds 1 to 5. */
const KINDS = [
  { name: '冰', word: 'Bing' },
  { name: '毒', word: 'Du' },
  { name: '火', word: 'Huo' },
  { name: '雷', word: 'Lei' },
  { name: '物', word: 'Wu' },
].map((element, i) => ({ ...element, kind: i + 1 }));

/** What a combo's name ends with, by how many slots of one kind it takes. */
const TIERS = { 2: '', 3: '', 4: '·盛', 5: '·极' };

type Combo = Partial<Row<'pet_element_combo_db'>>;

function combo(skillId: string, priority: number, needs: Combo, suffix = ''): Combo {
  const key = sampleKeyOf(skillId);
  const name = SAMPLE_ENTRIES[key].name + suffix;
  return { ...needs, priority, skillId, name, icon: iconOf(key), skillDesc: descOf(skillId) };
}

/** Every full ring has a combo: the more slots of a kind the better, and three with two beat three alone. */
const COMBOS = [
  combo('SkillGongMingBase1', 0, { ele1: 1, ele2: 1, ele3: 1, ele4: 1, ele5: 1 }),
  ...KINDS.flatMap((first) => [
    ...Object.entries(TIERS).map(([count, suffix]) =>
      combo(
        `SkillGongMing${first.word}${count}`,
        10 * Number(count),
        { [`ele${first.kind}`]: Number(count) },
        suffix,
      ),
    ),
    ...KINDS.filter((second) => second !== first).map((second) =>
      combo(`SkillGongMing${first.word}${second.word}`, 35, {
        [`ele${first.kind}`]: 3,
        [`ele${second.kind}`]: 2,
      }),
    ),
  ]),
];

export const petElementTables: TableRows = {
  pet_element_base_db: Object.fromEntries(
    KINDS.map(({ kind, name, word }) => [
      kind,
      Object.fromEntries(
        range(1, 5).map((count) => {
          const skillId = `SkillGongMingBase${word}${count}`;
          return [count, { name, skillId, skillDesc: descOf(skillId) }];
        }),
      ),
    ]),
  ),
  pet_element_combo_db: Object.fromEntries(COMBOS.map((row, i) => [i + 1, row])),
};
