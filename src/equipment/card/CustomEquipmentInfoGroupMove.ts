/*
 * Shows the button to take a piece out or to put it in. Both buttons run the function given with
 * the last fill.
 */
import { GButton } from '../../platform/toolkit/GButton';
import { bound, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

/** Out of the warehouse, or into it. */
export type MoveState = 'take' | 'put';

@view
export class CustomEquipmentInfoGroupMove extends bound(
  CustomComponentBase,
  'ui://equipment/CustomEquipmentInfoGroupMove',
  {
    CC_buttonPut: [GButton, 'onClickMove'],
    CC_buttonTake: [GButton, 'onClickMove'],
    CC_ctrlState: pages('take', 'put'),
  },
) {
  private moveFunc: (() => void) | null | undefined;

  @CustomComponentBase.requireResourceLoaded
  fillData(moveState: MoveState, moveFunc?: (() => void) | null): void {
    // Overwritten on each fill, also with nothing, so that no earlier piece's move stays behind; a
    // click then does nothing.
    this.moveFunc = moveFunc;
    this.ctrlState.selectedPage = moveState;
  }

  onClickMove(): void {
    this.moveFunc?.();
  }
}
