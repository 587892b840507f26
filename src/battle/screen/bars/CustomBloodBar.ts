/*
 * Shows HP and toughness over a common monster, redrawn each time the base class calls refresh and
 * before it is placed.
 */
import { GObject } from '../../../platform/toolkit/GObject';
import { GProgressBar } from '../../../ui/controls/GProgressBar';
import { bound, pages, view } from '../../../ui/view';
import type { MonsterBase } from '../../actors/monsters/MonsterBase';
import { percent } from '../trailing';
import { HpBarBase } from './HpBarBase';

/** Over a monster or an elite, once it has been hurt. */
@view
export class CustomBloodBar extends bound(HpBarBase<MonsterBase>, 'ui://game/CustomBloodBar', {
  CC_ctrlBShowToughness: pages(2),
  CC_nodeBreak: GObject,
  cc_progressBarToughness: GProgressBar,
}) {
  protected refresh(monster: MonsterBase): void {
    this.showHp(monster);
    // HP is updated first even while the bar is hidden, so the trailing value stays current. At
    // full HP the bar hides, and the base class then skips placing it.
    this.visible = monster.active && monster.hp < monster.HP;
    this.nodeBreak.visible = monster.isInBreakToughness();
    const bTough = monster.isCanDown();
    this.ctrlBShowToughness.selectedIndex = bTough ? 0 : 1;
    if (bTough) this.progressBarToughness.value = percent(monster.toughness, monster.TOUGHNESS);
  }
}
