/*
 * Gives normal attacks fire, and rewards weapon-skill hits with fire.
 */
import { PhysicalPair } from './PhysicalPair';

export class SkillGongMingWuHuo extends PhysicalPair {
  protected readonly element = 'FIRE';
}
