/*
 * Joins two talents of a soul's tree with a line, giving the base a test for which ends are
 * learned.
 */
import { TalentLineBase } from '../talents/TalentLineBase';
import { bound, view } from '../ui/view';
import { mgrWuhun } from './mgrWuhun';

@view
export class CustomWuhunTalentLine extends bound(TalentLineBase, 'ui://wuhun/CustomWuhunTalentLine') {
  fillData(soulId: string, start: string, end: string, length: number): void {
    this.join([start, end], length, (id) => mgrWuhun.isLearnedTalent(soulId, id));
  }
}
