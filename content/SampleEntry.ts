import type { Row } from '../src/config/tables';
import { joined } from '../src/core/helpers/gather';
import type { Theme } from './art/effectParts';
import type { SIGN } from './art/hud/shapes';

type Params = readonly (string | number)[];

/** An icon is a sign on the colour of its element. */
export type SkillIcon = readonly [sign: keyof typeof SIGN, ground: Theme];

export interface SampleEntry extends Partial<Omit<Row<'entry'>, 'params' | 'icon'>> {
  /**
   * "{m1}" stands for the first parameter, "{p1}" for it as a percentage, and "{d1}" for the text of the entry that
   * it names.
   */
  desc?: string;
  /** As they are, or growing with the entry's level. */
  params?: Params | ((level: number) => Params);
  icon?: SkillIcon;
  /** Prefabs that are loaded before the battle of a hero who has the entry. */
  preload?: readonly string[];
}

/** By id, or by id without its level. */
export type SampleEntries = Readonly<Record<string, SampleEntry>>;

const modules = import.meta.glob<{ entries: SampleEntries }>('./entries/*.ts', { eager: true });

/** By the name of the family's file. */
export const FAMILIES: Readonly<Record<string, SampleEntries>> = Object.fromEntries(
  Object.entries(modules).map(([path, { entries }]) => [path.slice('./entries/'.length, -3), entries]),
);
export const SAMPLE_ENTRIES: SampleEntries = joined('sample entries', Object.values(FAMILIES));

export const SKILL_ICON_FOLDER = '2d/icon/skill';
export const iconName = (icon: SkillIcon): string => icon.join('_');
