/*
 * Supplies TalentLineBase with its test for a learnt talent: the player's line asks mgrTalent
 * afresh at each refresh, another player's looks in the list it was given.
 */
import { bound, view } from '../ui/view';
import { mgrTalent } from './mgrTalent';
import { TalentLineBase } from './TalentLineBase';

@view
export class CustomTalentLine extends bound(TalentLineBase, 'ui://panelTalent/CustomTalentLine') {
  fillData(start: string, end: string, length: number): void {
    this.join([start, end], length, (id) => mgrTalent.isTalentLearned(id));
  }

  fillDataOther(start: string, end: string, length: number, learned: readonly string[]): void {
    this.join([start, end], length, (id) => learned.includes(id));
  }
}
