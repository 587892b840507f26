/*
 * Draws one stage cell with its number, name, lock state and first-win chest, and passes taps on
 * the cell to its owner. fillData stores what it is given and draws from it, so a cell can be
 * filled again, and claiming the chest ends in such a refill. The range of the id decides which
 * manager says whether the stage is open.
 */
import { mgrGameStage } from '../../battle/stage/mgrGameStage';
import { db } from '../../config/db';
import { onCellClick } from '../../items/itemCell';
import { ccIsValid } from '../../platform/engine/validity';
import { Color } from '../../platform/math/Color';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GImage } from '../../platform/toolkit/GImage';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, FLAG, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { mgrChaosDungeons } from '../dungeons/mgrChaosDungeons';
import { mgrElementDungeons } from '../dungeons/mgrElementDungeons';

/**
 * Ids up to this one belong to the road, those up to LAST_ELEMENT_STAGE to the element dungeon,
 * and higher ones to the chaos dungeon. As the divisor it also turns an id into the number shown:
 * 20003 becomes 3.
 */
const LAST_MAIN_STAGE = 10000;
const LAST_ELEMENT_STAGE = 20000;

/** One stage of the road or of a dungeon, with the chest for its first win. */
@view
export class CustomStageItem extends bound(CustomComponentBase, 'ui://stage/CustomStageItem', {
  CC_bHaveFuncCtrl: FLAG,
  CC_boxGou: GImage,
  CC_boxMask: GImage,
  CC_bSelectCtrl: FLAG,
  CC_buttonBox: [GButton, 'onClickBox'],
  CC_ctrlShowUnlockLevel: FLAG,
  CC_imageKuang: GImage,
  CC_labelName: GTextField,
  CC_labelNumber: GTextField,
  CC_labelUnlockNeedLevel: GTextField,
  CC_loaderFuncIcon: GLoader,
  CC_nodeBox: GComponent,
  CC_nodeClick: GComponent,
  CC_stateCtrl: pages('canObtain', 'obtained', 'cursor', 'lock'),
}) {
  stageId = 0;
  clickCallback: ((cell: CustomStageItem) => void) | undefined;
  bSelected = false;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // Bound once, but clickCallback is looked up at the tap, so a refilled cell calls its latest
    // owner.
    onCellClick(this.nodeClick, () => this.clickCallback?.(this));
  }

  @CustomComponentBase.requireResourceLoaded
  fillData(stageId: number, clickCallback: CustomStageItem['clickCallback'], bSelected: boolean): void {
    Object.assign(this, { stageId, clickCallback, bSelected });
    const stage = db.get_from_stage_db(stageId);
    if (!stage) return;
    this.labelNumber.text = String(stageId % LAST_MAIN_STAGE);
    this.labelName.text = stage.name;
    this.labelName.color = Color.fromHex(stage.nameColor);
    this.labelName.strokeColor = Color.fromHex(stage.nameStrokeColor);

    const state = this.getState();
    this.stateCtrl.selectedPage = state;
    this.boxGou.visible = state === 'obtained';
    this.boxMask.visible = state !== 'canObtain';
    mgrTip.addRedPoint(this.buttonBox, Number(state === 'canObtain'));
    // The element dungeon has no rewards for first wins, so its chests would never open.
    this.nodeBox.visible = !mgrElementDungeons.isElementDungeonStage(stageId);

    const [awakening = 0, level = 0] = stage.unlockLevels ?? [];
    // The required level shows on a locked stage just when it is the player's current one. The
    // page is picked by name, 'true' or 'false'.
    this.ctrlShowUnlockLevel.selectedPage = `${state === 'lock' && stageId === mgrGameStage.curStageId}`;
    this.labelUnlockNeedLevel.text = `${awakening}觉${level}级`;
    this.bSelectCtrl.selectedPage = `${bSelected}`;
    this.loaderFuncIcon.url = stage.unlockFuncIcon;
    this.bHaveFuncCtrl.selectedPage = `${!!stage.unlockFuncIcon}`;
  }

  isStageUnlock(stageId: number): boolean {
    if (stageId <= LAST_MAIN_STAGE) return mgrGameStage.isStageUnlock(stageId);
    return (stageId <= LAST_ELEMENT_STAGE ? mgrElementDungeons : mgrChaosDungeons).isStageUnlock(stageId);
  }

  onClickBox(): void {
    mgrGameStage.obtainFirstStageReward(this.stageId, () => {
      // The cell may be gone when the reward arrives. If it was refilled meanwhile, the fields
      // hold its new stage, and that is what gets redrawn.
      if (ccIsValid(this)) this.fillData(this.stageId, this.clickCallback, this.bSelected);
    });
  }

  private getState() {
    // The order matters: a locked stage is 'lock' whatever its reward says, and 'cursor' is what
    // remains, an open stage whose first reward is neither claimable nor claimed.
    if (!this.isStageUnlock(this.stageId)) return 'lock';
    if (mgrGameStage.isFirstRewardCanObtain(this.stageId)) return 'canObtain';
    return mgrGameStage.isFirstRewardObtained(this.stageId) ? 'obtained' : 'cursor';
  }
}
