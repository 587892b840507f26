/*
 * Lets the player keep one of the candidates drawn for an entry, or pay a stone to draw new ones.
 * `fillData` reads the entry through the context and redraws everything, and a tap on a row stores
 * its index and calls it again. Confirming sends that index, announces the success on the message
 * bus and closes the dialog. A fresh draw closes the dialog and opens it again with the piece as
 * it is by then. While a draw is under way, `bRedrawing` blocks both buttons.
 */
import { db } from '../../../config/db';
import { ERROR_CODE } from '../../../config/ERROR_CODE';
import { Panels } from '../../../config/Panels';
import { MESSAGE } from '../../../core/bus/MESSAGE';
import { MsgHandler } from '../../../core/bus/MsgHandler';
import { mgrItems } from '../../../items/mgrItems';
import { GButton } from '../../../platform/toolkit/GButton';
import { GLoader } from '../../../platform/toolkit/GLoader';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { UI_EVENT } from '../../../platform/toolkit/uiEvents';
import { GRichTextField } from '../../../ui/controls/GRichTextField';
import { mgrTip } from '../../../ui/feedback/mgrTip';
import { react } from '../../../ui/feedback/reactions';
import { bound, listOf, view } from '../../../ui/view';
import { CustomPanelBase } from '../../../ui/views/CustomPanelBase';
import { ViewManager } from '../../../ui/views/ViewManager';
import type { EquipmentData } from '../../EquipmentData';
import { reBlasphemiesLeft, reBlasphemyStoneOf } from '../../forgeRules';
import { mgrEquipment } from '../../mgrEquipment';
import { pieceOf, refOf } from '../references';
import { CustomBlasphemyAttr } from './CustomBlasphemyAttr';

declare module '../../../ui/view' {
  interface Contexts {
    PanelBlasphemy: { equipmentData: EquipmentData; entrySoltIndex: number };
  }
}

/** The candidates that a blasphemy has drawn for an entry. Closing it leaves them waiting. */
@view
export class PanelBlasphemy extends bound(CustomPanelBase, 'ui://equipmentAttr/PanelBlasphemy', {
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_buttonReDo: [GButton, 'onClickReDo'],
  CC_buttonSelect: [GButton, 'onClickSelect'],
  CC_labelReDoCost: GRichTextField,
  CC_labelRestReDoCount: GTextField,
  CC_listAttr: listOf(() => CustomBlasphemyAttr),
  CC_loaderReDoCost: GLoader,
}) {
  override PANEL_NAME = '选择渎灵词缀界面';
  /** −1 until the player picks a candidate. */
  curSelectEntryIndex = -1;
  /** The stone that a fresh draw costs. */
  materialId = '';
  /** The candidates are about to be replaced, so a choice among them would keep one that the player has not seen. */
  private bRedrawing = false;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.fillData();
    // The handler gets the tapped row. The refill moves the mark from the old choice to the new
    // one.
    this.listAttr.on(UI_EVENT.CLICK_ITEM, ({ curIndex }: CustomBlasphemyAttr) => {
      this.curSelectEntryIndex = curIndex;
      this.fillData();
    });
    // Only the stone count depends on the amounts held, so the candidates are not redrawn.
    MsgHandler.registerListeners(this, { [MESSAGE.MSG_ITEM_AMOUNT_CHANGED]: () => this.showHeld() });
  }

  fillData(): void {
    const { equipmentData, entrySoltIndex } = this.context;
    const entry = equipmentData.param.entrys[entrySoltIndex];
    // If the slot holds no entry, the dialog keeps what it shows.
    if (!entry) return;
    // Has to be set before the icon and the held count below, which both read it. Without a stone
    // for a fresh draw, no icon is looked up and `showHeld` writes nothing.
    this.materialId = reBlasphemyStoneOf(entry) ?? '';
    this.listAttr.fill(entry.blasphemyEntryIds, (row, entryId, index) =>
      row.fillData(entryId, index, index === this.curSelectEntryIndex, equipmentData),
    );
    this.loaderReDoCost.url = this.materialId && db.get_from_item_db(this.materialId)?.icon;
    this.labelRestReDoCount.text = String(reBlasphemiesLeft(entry));
    this.showHeld();
  }

  onClickSelect(): void {
    if (this.bRedrawing) return;
    const { equipmentData: equipData, entrySoltIndex } = this.context;
    const { itemId, param } = equipData;
    mgrEquipment.confirmBlasphemyEntry(
      itemId,
      param.uuid,
      entrySoltIndex,
      this.curSelectEntryIndex,
      (_ok, code) =>
        react(code, {
          [ERROR_CODE.SUCCESS]: () => {
            // `PanelEquipEntrysMain` listens for this, shows the result and refills its pages.
            MsgHandler.sendMsg(MESSAGE.MSG_EQUIPMENT_BLASPHEMY_SUC, { equipData });
            this.close();
          },
          [ERROR_CODE.NOT_FOUND]: '装备无效',
          [ERROR_CODE.INVALID_IDX]: '索引无效',
          [ERROR_CODE.NOT_BLASPHEMYING]: '词条未渎灵',
        }),
    );
  }

  onClickReDo(): void {
    if (this.bRedrawing) return;
    const { equipmentData, entrySoltIndex } = this.context;
    // Set before the request, so a second tap cannot send another draw while the first is
    // unanswered.
    this.bRedrawing = true;
    mgrEquipment.reBlasphemyEquipment(
      equipmentData.itemId,
      equipmentData.param.uuid,
      entrySoltIndex,
      (_ok, code) => {
        // Cleared first and for any code, so that after a refusal the player can still choose
        // among the old candidates or try again.
        this.bRedrawing = false;
        react(code, {
          [ERROR_CODE.SUCCESS]: () => this.showFreshDraw(),
          [ERROR_CODE.NOT_FOUND]: '请先选择装备',
          [ERROR_CODE.MATERIAL_NOT_ENOUGH]: '材料不足',
          [ERROR_CODE.NOT_SEALED]: '装备未封印',
          [ERROR_CODE.ALREADY_BLASPHEMYED]: '装备已渎灵',
          [ERROR_CODE.MAX_BLASPHEMY_COUNT]: '渎灵次数已用完',
        });
      },
    );
  }

  private showHeld(): void {
    if (!this.materialId) return;
    const held = mgrItems.getItemAmount(this.materialId);
    // One stone is the price: 3 held gives "3/1" in the first colour, 0 held gives "0/1" in the
    // second.
    this.labelReDoCost.text = `[color=${held >= 1 ? '#57dad8' : '#d94343'}]${held}[/color]/1`;
  }

  /** Meanwhile the player may have closed the dialog, or even opened it again on the old candidates. */
  private showFreshDraw(): void {
    // The context still holds the piece that the dialog was opened with. Going through its
    // reference fetches the current one, whose entry carries the new candidates.
    const equipmentData = pieceOf(refOf(this.context.equipmentData));
    mgrTip.showMsgTip('渎灵成功');
    // If the player has closed the dialog meanwhile, it is not forced open again.
    if (!ViewManager.isPanelOpeningAndNotClose(Panels.PanelBlasphemy)) return;
    ViewManager.closePanel(Panels.PanelBlasphemy, true);
    // The slot index is carried over from the old context and only the piece is replaced. A piece
    // that is gone leaves the dialog closed.
    if (equipmentData) ViewManager.openPanel(Panels.PanelBlasphemy, { ...this.context, equipmentData });
  }
}
