/*
 * Shows the offered realm's name and countdown and starts it on a tap. It takes no realm from its
 * opener but asks mgrSecretRealm ten times a second, so it follows a changed offer and closes
 * itself once there is none.
 */
import { db } from '../../config/db';
import { Timer } from '../../core/flow/Timer';
import { Color } from '../../platform/math/Color';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { mgrSecretRealm } from './mgrSecretRealm';

const REFRESH_S = 0.1;

/** Names the realm that is on offer, and closes when the offer ends. */
@view
export class PanelSecretRealm extends bound(PopupBase, 'ui://secretRealm/PanelSecretRealm', {
  CC_buttonEnter: [GButton, 'onClickEnter'],
  CC_labelCountdown: GTextField,
  CC_labelStageName: GTextField,
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    Timer.callLoop(REFRESH_S, () => this.refresh(), this.node);
    this.refresh();
  }

  onClickEnter(): void {
    mgrSecretRealm.startStage();
  }

  private refresh(): void {
    const realm = mgrSecretRealm.getSecretRealm();
    // No offer and an offer whose stage has no row both end as a falsy row, and either one closes
    // the popup.
    const row = realm && db.get_from_stage_db(realm.stageId);
    if (!row) {
      this.close();
      return;
    }
    this.labelStageName.text = row.name;
    this.labelStageName.color = Color.fromHex(row.nameColor);
    this.labelCountdown.text = mgrSecretRealm.getCountdown(realm);
  }
}
