/*
 * Copies four default values from the panel's context into text fields, and on a click passes
 * whatever the fields then hold to the context's callback before closing. The panel validates
 * nothing itself, so judging the values is left to the callback.
 */
import { GButton } from '../../platform/toolkit/GButton';
import { GTextInput } from '../../ui/controls/GTextInput';
import { bound, view } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';

declare module '../../ui/view' {
  interface Contexts {
    PanelDebugLogin: {
      defaultUserId: string;
      defaultServerAddr: string;
      defaultChannelId: string;
      defaultGameId: number;
      callback: (userId: string, serverAddr: string, channelId: string, gameId: number) => void;
    };
  }
}

/** Logs in at a developer's server, past the host. */
@view
export class PanelDebugLogin extends bound(CustomPanelBase, 'ui://base/PanelDebugLogin', {
  CC_inputUserId: GTextInput,
  CC_inputAddr: GTextInput,
  CC_inputChannelId: GTextInput,
  CC_inputGameId: GTextInput,
  CC_buttonLogin: [GButton, 'onClickLogin'],
}) {
  override PANEL_NAME = 'PanelDebugLogin';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { defaultUserId, defaultServerAddr, defaultChannelId, defaultGameId } = this.context;
    this.inputUserId.text = defaultUserId;
    this.inputAddr.text = defaultServerAddr;
    this.inputChannelId.text = defaultChannelId;
    this.inputGameId.text = String(defaultGameId);
  }

  onClickLogin(): void {
    const { inputUserId, inputAddr, inputChannelId, inputGameId } = this;
    // The field holds text, so the game id is turned back into a number here: "517" arrives as
    // 517, an empty field as 0 and other non-numeric text as NaN.
    this.context.callback(inputUserId.text, inputAddr.text, inputChannelId.text, Number(inputGameId.text));
    this.close();
  }
}
