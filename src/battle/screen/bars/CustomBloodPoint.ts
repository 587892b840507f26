import { GController } from '../../../platform/toolkit/GController';
import { GObject } from '../../../platform/toolkit/GObject';
import { view } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';

/** One pip of a fighter whose HP counts hits. */
@view('ui://game/CustomBloodPoint', { CC_nodeBlood: GObject, CC_ctrlColor: GController })
export class CustomBloodPoint extends CustomComponentBase {
  declare nodeBlood: GObject;
  declare ctrlColor: GController;
  bloodIdx = 0;

  @CustomComponentBase.requireResourceLoaded
  fillData(index: number, hp: number, bMonster: boolean): void {
    this.bloodIdx = index;
    this.nodeBlood.visible = index < Math.floor(hp);
    this.ctrlColor.selectedPage = bMonster ? 'red' : 'green';
  }
}
