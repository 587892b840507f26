/*
 * Keeps a test, not a result: join stores how to find out whether both ends are learnt, and
 * refresh asks it again on every TALENT_CHANGED, showing either the lit or the unlit part.
 */
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { GComponent } from '../platform/toolkit/GComponent';
import { withChildren } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';

/** Joins two talents, and is lit once both are learnt. */
export class TalentLineBase extends withChildren(CustomComponentBase, {
  CC_nodeOn: GComponent,
  CC_nodeOff: GComponent,
}) {
  /**
   * Keeps the line unlit if a message comes before join.
   */
  private isLit = (): boolean => false;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    MsgHandler.registerListeners(this, { [MESSAGE.TALENT_CHANGED]: () => this.refresh() });
  }

  @CustomComponentBase.requireResourceLoaded
  protected join(ends: readonly string[], length: number, isLearned: (id: string) => boolean): void {
    // An empty list would count as lit, so both ends must be passed.
    this.isLit = () => ends.every(isLearned);
    this.height = length;
    this.refresh();
  }

  private refresh(): void {
    this.nodeOn.visible = this.isLit();
    this.nodeOff.visible = !this.nodeOn.visible;
  }
}
