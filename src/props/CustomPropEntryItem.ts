import { bound, view } from '../ui/view';
import { PropStarRowBase } from './PropStarRowBase';

const SECRET = '??????';

/** A star in the detail of a prop, which tells nothing of those ahead. */
@view
export class CustomPropEntryItem extends bound(PropStarRowBase, 'ui://mainProp/CustomPropEntryItem') {
  @PropStarRowBase.requireResourceLoaded
  fillData(propId: string, level: number, star: number): void {
    const bReached = star >= level;
    this.showStar(propId, level, bReached, bReached ? undefined : SECRET);
  }
}
