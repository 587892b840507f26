import { db } from '../config/db';
import { formatSigal2Chinese } from '../core/helpers/numbers';
import { tryParseUploadNickName } from '../core/helpers/uploadTexts';
import { mgrGame } from '../login/mgrGame';
import { DEFAULT_FRAME_ICON, showFrame } from '../looks/portrait';
import type { GController } from '../platform/toolkit/GController';
import type { GLoader } from '../platform/toolkit/GLoader';
import type { GObject } from '../platform/toolkit/GObject';
import type { GTextField } from '../platform/toolkit/GTextField';
import { readSnapshot } from './ranks/readSnapshot';

/**
 * The children that show a player. A view needs only some of them, and can pass itself if it has these names.
 */
export interface PlayerHeadParts {
  readonly loaderHead?: GLoader;
  /** Stands on page 1 with a picture, and on page 0 without. */
  readonly ctrlHaveHead?: GController;
  readonly loaderKuang?: GLoader;
  readonly nodeKuangEff?: GObject;
  readonly labelName?: GTextField;
  readonly loaderVip?: GLoader;
  /** Shows the fight power. */
  readonly labelAtt?: GObject;
}

/** Another player's head, frame, name, VIP badge and fight power. */
export class PlayerHead {
  private shownFrameId: string | undefined;

  constructor(private readonly parts: PlayerHeadParts) {}

  /** The card is a rank snapshot or a room's friend information, as it has come from the other side. */
  show(card: unknown, uid: string): void {
    const { loaderHead, ctrlHaveHead, labelName, loaderVip, labelAtt } = this.parts;
    const { headIcon, headSprId, headFrameId, nickName, vipLevel, fightPower } = readSnapshot(card);
    if (loaderHead) {
      const url = mgrGame.getShowUploadHeadUrl(headIcon, headSprId);
      loaderHead.remoteExtension = '.jpg';
      loaderHead.url = url;
      if (ctrlHaveHead) ctrlHaveHead.selectedIndex = url ? 1 : 0;
    }
    this.showFrame(headFrameId);
    if (labelName) showPlainText(labelName, tryParseUploadNickName(nickName, uid));
    if (loaderVip) loaderVip.url = db.get_from_vip_db(vipLevel, true)?.iconSmall;
    if (labelAtt) labelAtt.text = formatSigal2Chinese(fightPower);
  }

  /** The rows of a list are filled again and again while it scrolls; an effect plays on while its frame stays. */
  private showFrame(frameId: string): void {
    const { loaderKuang, nodeKuangEff } = this.parts;
    if (!loaderKuang || frameId === this.shownFrameId) return;
    this.shownFrameId = frameId;
    if (nodeKuangEff) showFrame(loaderKuang, nodeKuangEff, frameId);
    else loaderKuang.url = db.get_from_head_frame_db(frameId, true)?.icon ?? DEFAULT_FRAME_ICON;
  }
}

/** Shows what another player has written: brackets in it are no markup, and it stays on one line. */
export function showPlainText(label: GTextField, words: string): void {
  label.ubbEnabled = false;
  label.text = words.replace(/\s+/g, ' ');
}
