/*
 * Gives normal attacks electricity, and rewards weapon-skill hits with electricity.
 */
import { PhysicalPair } from './PhysicalPair';

export class SkillGongMingWuLei extends PhysicalPair {
  protected readonly element = 'ELECTRIC';
}
