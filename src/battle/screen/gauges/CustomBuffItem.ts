/*
 * Shows one buff as an icon with two progress bars and a value. It runs no clock of its own, so
 * the bars move only when it is filled again with newer data.
 */
import { db } from '../../../config/db';
import { GLoader } from '../../../platform/toolkit/GLoader';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { GProgressBar } from '../../../ui/controls/GProgressBar';
import { bound, view } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';
import type { BuffShowParams } from '../../actors/BuffShowParams';

@view
export class CustomBuffItem extends bound(CustomComponentBase, 'ui://game/CustomBuffItem', {
  CC_loaderIcon: GLoader,
  CC_progressBarCd: GProgressBar,
  CC_progressBarActive: GProgressBar,
  CC_labelValue: GTextField,
}) {
  buffId = '';
  buffParam: BuffShowParams | undefined;

  @CustomComponentBase.requireResourceLoaded
  fillData(buff: BuffShowParams): void {
    // The icon is looked up only when the buff changes, which spares the lookup on repeated fills.
    if (buff.id !== this.buffId) this.loaderIcon.url = db.get_from_role_buff_db(buff.id)?.icon;
    this.buffId = buff.id;
    this.buffParam = buff;
    this.loaderIcon.greyed = !buff.bActive;
    this.progressBarCd.value = 100 * buff.restTimeProgress;
    // Progress comes as a fraction, so 0.25 shows as 25; a missing one leaves the bar empty. A
    // value of 0 is still written out below, since only a missing value gives no text.
    this.progressBarActive.value = 100 * (buff.restActiveProgress ?? 0);
    this.labelValue.text = String(buff.value ?? '');
  }
}
