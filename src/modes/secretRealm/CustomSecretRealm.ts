/*
 * Shows a pulsing button with a countdown for as long as mgrSecretRealm has a realm on offer. The
 * offer is read anew ten times a second, so nothing has to announce its start or its end.
 */
import { Panels } from '../../config/Panels';
import { Timer } from '../../core/flow/Timer';
import { tween } from '../../platform/engine/Tween';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { mgrSecretRealm } from './mgrSecretRealm';

const REFRESH_S = 0.1;
const SWELL_S = 0.6;

/**
 * The way into the realm that is on offer. Without an offer it shrinks to nothing, so that its timer runs on.
 */
@view
export class CustomSecretRealm extends bound(
  CustomComponentBase,
  'ui://customSecretRealm/CustomSecretRealm',
  {
    CC_buttonSecretRealm: [GComponent, 'onClickSecretRealm'],
    CC_labelCountdown: GTextField,
  },
) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // The pulse scales the button, while refresh scales the component around it, so the two do not
    // overwrite each other. One beat lasts 1.2 seconds.
    tween(this.buttonSecretRealm)
      .to(SWELL_S, { scaleX: 1.1, scaleY: 1.1 })
      .to(SWELL_S, { scaleX: 1, scaleY: 1 })
      .repeatForever()
      .start();
    Timer.callLoop(REFRESH_S, () => this.refresh(), this.node);
    this.refresh();
  }

  onClickSecretRealm(): void {
    ViewManager.openPanel(Panels.PanelSecretRealm);
  }

  private refresh(): void {
    const realm = mgrSecretRealm.getSecretRealm();
    const scale = realm ? 1 : 0;
    this.setScale(scale, scale);
    this.labelCountdown.text = realm ? mgrSecretRealm.getCountdown(realm) : '';
  }
}
