/*
 * Logs when the view's resources are loaded, on updates and on destruction, after the base class
 * has done its part, and prints what arrives with one bus message.
 */
import { MsgHandler } from '../../core/bus/MsgHandler';
import { bound, view } from '../../ui/view';
import { PrefabBase } from '../../ui/views/PrefabBase';

/** Logs the steps of a view's life, and one message of the bus. */
@view
export class NodeTestViewBase extends bound(PrefabBase, '') {
  declare readonly context: { name?: string };

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    console.log(`NodeTestViewBase.onResourceLoaded name=[${this.context.name}]`);
    // Registered with the view as owner; the sample test expects silence once the view is
    // destroyed.
    MsgHandler.registerListeners(this, { MSG_TEST_MSG_SYSTEM: (data) => this.onMsgTestMsgSystem(data) });
  }

  override update(dt: number): void {
    super.update(dt);
    console.log('NodeTestViewBase.update', dt);
  }

  override onDestroy(): void {
    super.onDestroy();
    console.log('NodeTestViewBase.onDestroy');
  }

  onMsgTestMsgSystem(data: unknown): void {
    console.log('NodeTestViewBase.onMsgTestMsgSystem', data);
  }
}
