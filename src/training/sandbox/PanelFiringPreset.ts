/*
 * Lists the firing-range presets and lets the user apply, rename, delete, overwrite or add one.
 * Saving, renaming and deleting end in `fill`, which reads the uids from `mgrFiringRange` and the
 * one in use from the battle's system. Applying a preset instead pauses the old battle and closes
 * the panel.
 */
import type { GameController } from '../../battle/runtime/GameController';
import { Panels } from '../../config/Panels';
import { GButton } from '../../platform/toolkit/GButton';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, listOf, view } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { enterPreset } from '../entrances';
import { mgrFiringRange } from '../mgrFiringRange';
import { CustomFiringPreset } from './CustomFiringPreset';

declare module '../../ui/view' {
  interface Contexts {
    PanelFiringPreset: { gamecontroller: GameController };
  }
}

@view
export class PanelFiringPreset extends bound(CustomPanelBase, 'ui://firingRange/PanelFiringPreset', {
  CC_list: listOf(() => CustomFiringPreset),
  cc_buttonClose: [GButton, 'onClickClose'],
  cc_buttonSave: [GButton, 'onClickSave'],
  cc_buttonSaveNew: [GButton, 'onClickSaveNew'],
}) {
  /**
   * The battle must have a firing-range system; the `!` checks nothing at run time.
   */
  private get system() {
    return this.context.gamecontroller.firingRangeSystem!;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.list.setVirtual();
    this.fill();
  }

  onClickSave(): void {
    this.system.savePreset();
    this.fill();
  }

  onClickSaveNew(): void {
    this.system.saveNewPreset(() => this.fill());
  }

  private fill(): void {
    // `fill` also serves as a callback, which may come after the panel has closed.
    if (this.isDisposed) return;
    const { usingFiringPresetUid } = this.system;
    // With uid 0 in use, saving over the current preset is not offered; saving as a new one still
    // is.
    this.buttonSave.visible = usingFiringPresetUid !== 0;
    this.list.fill(mgrFiringRange.getAllFiringRangePresetUids(), (row, uid) =>
      row.fillData(uid, uid === usingFiringPresetUid, {
        changeName: () => this.askForName(uid),
        delete: () =>
          mgrTip.alertPrompt2('提示', '是否确定删除预设?', '确定', '算了', () => this.delete(uid)),
        use: () => this.use(uid),
      }),
    );
  }

  private use(uid: number): void {
    const { gamecontroller } = this.context;
    enterPreset(uid, () => {
      // The old battle's scene stays behind the loading screen until the next battle starts.
      gamecontroller.bGameLogicPause = true;
      if (!this.isDisposed) this.close();
    });
  }

  private askForName(uid: number): void {
    const oldName = mgrFiringRange.getFiringRangePreset(uid)?.name ?? '';
    const fOnChangeName = (name: string): boolean => {
      // The list holds the preset's own name too, so an unchanged name is refused as well, with a
      // message of its own.
      if (mgrFiringRange.getAllFiringRangePresetNames().includes(name)) {
        mgrTip.showMsgTip(name === oldName ? '新名称不能与旧名称相同' : '新名称已存在');
        return false;
      }
      mgrFiringRange.changeFiringRangePresetName(uid, name);
      this.fill();
      return true;
    };
    ViewManager.openPanel(Panels.PanelFiringChangeName, { oldName, fOnChangeName });
  }

  private delete(uid: number): void {
    // Taken before the request, so the answer need not go through the panel's context, which may
    // be closed by then.
    const { system } = this;
    mgrFiringRange.deleteFiringRangePreset(uid, (bGone) => {
      // When the deleted preset was the one in use, the default takes its place before the refill,
      // so the mark moves along. A failed deletion only redraws.
      if (bGone && system.usingFiringPresetUid === uid)
        system.usingFiringPresetUid = mgrFiringRange.getDefaultFiringPresetUid();
      this.fill();
    });
  }
}
