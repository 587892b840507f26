/*
 * Gives normal attacks poison, and rewards weapon-skill hits with poison.
 */
import { PhysicalPair } from './PhysicalPair';

export class SkillGongMingWuDu extends PhysicalPair {
  protected readonly element = 'POISON';
}
