/*
 * Draws one rune cell and turns a tap on it into the message that suits the place where the cell
 * is used. fillData takes the rune and a set of optional looks; fillResonanceData builds on it for
 * the resonance list. Both set the mode that onClickRune reads, so a plain fillData turns a
 * resonance cell back into an extraction cell.
 */
import { db } from '../config/db';
import { ERROR_CODE } from '../config/ERROR_CODE';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { frameEffectOf } from '../items/itemCell';
import { mgrItems } from '../items/mgrItems';
import { GButton } from '../platform/toolkit/GButton';
import { GLoader } from '../platform/toolkit/GLoader';
import { GObject } from '../platform/toolkit/GObject';
import { GTextField } from '../platform/toolkit/GTextField';
import { mgrTip } from '../ui/feedback/mgrTip';
import { bound, FLAG, pages, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';
import { mgrRuneExtraction } from './mgrRuneExtraction';
import { RUNES } from './runeFamily';

/**
 * A flag left out counts as false: fillData(runeId) alone gives a cell without tap, amount,
 * selection or red point.
 */
interface RuneLook {
  bTappable?: boolean;
  bSelected?: boolean;
  bShowAmount?: boolean;
  bResonanceFrame?: boolean;
  /** A red point while the next tier of its category can be extracted. */
  bExtractionPoint?: boolean;
  /** The list takes the taps, not the rune. */
  bReshape?: boolean;
}

@view
export class CustomRuneItem extends bound(CustomComponentBase, 'ui://panelRuneExtraction/CustomRuneItem', {
  CC_loaderCoreIcon: GLoader,
  CC_loaderRuneIcon: GLoader,
  CC_loaderKuang: GLoader,
  CC_loadEffLiZi: GLoader,
  CC_labelNum: GTextField,
  CC_ctrlUnlock: pages(2),
  CC_ctrlSelect: FLAG,
  CC_buttonClick: [GButton, 'onClickRune'],
  CC_buttonSub: GObject,
}) {
  runeId = '';
  private mode: 'extraction' | 'resonance' | 'reshape' = 'extraction';

  @CustomComponentBase.requireResourceLoaded
  fillData(runeId: string, look: RuneLook = {}): void {
    const found = RUNES.rowOf(runeId);
    const core = found && db.get_from_role_core_db(found.withCoreId);
    // A rune counts only if its core has a row too. Otherwise the icons, the amount and the tap
    // button go, though runeId still keeps the id.
    const rune = core ? found : undefined;
    const frames = rune && db.get_from_universal_quality_db(rune.quality);
    this.runeId = runeId;
    this.mode = look.bReshape ? 'reshape' : 'extraction';

    // These are set even when there is no value, so that a refilled cell keeps nothing of the rune
    // before.
    this.loaderCoreIcon.url = core?.iconSmall;
    this.loaderRuneIcon.url = rune?.icon;
    this.loaderKuang.url = look.bResonanceFrame ? frames?.runeResonanceBg : frames?.qualityBgFromItem;
    this.loadEffLiZi.url = frameEffectOf(rune?.quality);
    this.labelNum.text = frames && look.bShowAmount ? `x${mgrItems.getItemAmount(runeId)}` : '';
    this.ctrlUnlock.selectedIndex = 0;
    this.ctrlSelect.selectedPage = `${!!look.bSelected}`;
    this.buttonClick.visible = !!frames && !!look.bTappable;
    this.buttonSub.visible = false;
    const bPoint =
      look.bExtractionPoint &&
      mgrRuneExtraction.canExtract(mgrRuneExtraction.getExtractionTarget(runeId)) === ERROR_CODE.SUCCESS;
    mgrTip.addRedPoint(this, bPoint ? 1 : 0, -18, 18, 0.8);
  }

  @CustomComponentBase.requireResourceLoaded
  fillResonanceData(runeId: string): void {
    this.fillData(runeId, { bTappable: true, bResonanceFrame: true });
    // This has to follow fillData, which sets the mode to extraction.
    this.mode = 'resonance';
    const category = mgrRuneExtraction.getRuneCategory(runeId);
    // Page 1 marks a category of which no tier has been extracted; a rune without a category stays
    // on page 0.
    this.ctrlUnlock.selectedIndex = category && !mgrRuneExtraction.getCurQuality(category) ? 1 : 0;
  }

  onClickRune(): void {
    const { runeId, mode } = this;
    if (mode === 'reshape') return;
    // In extraction mode a rune at maxQuality has no higher tier to go to, so its tap gives a tip.
    // An unknown rune counts as quality 0, and its id is sent on.
    if (mode === 'resonance') MsgHandler.sendMsg(MESSAGE.MSG_OPEN_RESONANCE_RUNE_PANEL, { runeId });
    else if ((RUNES.rowOf(runeId)?.quality ?? 0) >= RUNES.maxQuality) mgrTip.showMsgTip('萃取等级已达最高');
    else MsgHandler.sendMsg(MESSAGE.MSG_CHANGE_EXTRACTION_RUNE, { runeId });
  }
}
