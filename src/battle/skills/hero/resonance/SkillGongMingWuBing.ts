/*
 * Gives normal attacks ice, and rewards weapon-skill hits with ice.
 */
import { PhysicalPair } from './PhysicalPair';

export class SkillGongMingWuBing extends PhysicalPair {
  protected readonly element = 'ICE';
}
