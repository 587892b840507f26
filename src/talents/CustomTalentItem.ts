/*
 * Shows one talent with its icon, name, state and selection mark. fillData and fillDataOther store
 * which talent to show and whose progress to judge it by; refresh works out the whole look from
 * that, and runs again on each of the three messages registered in onResourceLoaded. A click does
 * not select the item by itself: it sends CLICK_TALENT, and the mark moves when a refresh message
 * brings the selected id.
 */
import { db } from '../config/db';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { onCellClick } from '../items/itemCell';
import { GImage } from '../platform/toolkit/GImage';
import { GLoader } from '../platform/toolkit/GLoader';
import { GTextField } from '../platform/toolkit/GTextField';
import { mgrTip } from '../ui/feedback/mgrTip';
import { bound, pages, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';
import { triggerViewEvent } from '../ui/views/viewEvents';
import { mgrTalent } from './mgrTalent';
import { RoleTalents, type TalentState, type TalentView } from './RoleTalents';

/**
 * Three states share 'disable', so the tree does not tell them apart; PanelTalent has a page for
 * each.
 */
const PAGES: Readonly<Record<TalentState, 'lock' | 'unlock' | 'cursor' | 'disable'>> = {
  lock: 'lock',
  learned: 'unlock',
  canLearn: 'cursor',
  canStraightLearn: 'disable',
  canResetLearn: 'disable',
  needConfirmPre: 'disable',
};

/** One talent in the player's tree, or in another's. */
@view
export class CustomTalentItem extends bound(CustomComponentBase, 'ui://panelTalent/CustomTalentItem', {
  CC_loaderIcon: GLoader,
  CC_labelName: GTextField,
  CC_imageSelect: GImage,
  CC_stateCtrl: pages('lock', 'unlock', 'cursor', 'disable'),
}) {
  talentId = '';
  /**
   * While undefined, the item shows the player's own talents.
   */
  private other: TalentView | undefined;
  private selectedId: string | undefined;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    onCellClick(this, () => {
      triggerViewEvent(this, null, 'talentClick');
      MsgHandler.sendMsg(MESSAGE.CLICK_TALENT, this.talentId);
    });
    MsgHandler.registerListeners(this, {
      [MESSAGE.TALENT_CHANGED]: () => this.refresh(),
      [MESSAGE.REFRESH_TALENT]: (talentId) => this.refresh(talentId),
      [MESSAGE.REFRESH_TALENT_OTHER]: ({ talentId }) => this.refresh(talentId),
    });
  }

  fillData(talentId: string): void {
    this.talentId = talentId;
    // Cleared so that an item filled for another player before goes back to the player's own
    // progress.
    this.other = undefined;
    this.refresh();
  }

  fillDataOther(talentId: string, awakeningLevel: number, level: number, learned: readonly string[]): void {
    this.talentId = talentId;
    this.other = { awakeningLevel, level, learned };
    this.refresh();
  }

  /**
   * Without an argument, as on TALENT_CHANGED, the last selection stays.
   */
  @CustomComponentBase.requireResourceLoaded
  private refresh(selectedId = this.selectedId): void {
    this.selectedId = selectedId;
    const { talentId, other } = this;
    const talent = db.get_from_talent_db(talentId);
    const talents = other ? new RoleTalents(mgrTalent.tree, other) : mgrTalent.talents;
    // The level is asked first because stateOf puts 'learned' before 'lock': a learnt talent above
    // the hero's level shows as locked here.
    const page = talents.isUnlocked(talentId) ? PAGES[talents.stateOf(talentId)] : 'lock';
    this.loaderIcon.url = talent?.icon;
    this.labelName.text = talent?.name ?? '';
    this.stateCtrl.selectedPage = page;
    this.imageSelect.visible = talentId === selectedId;
    // Another player's tree gets 0, since its next step is not the player's to take.
    mgrTip.addRedPoint(this, Number(page === 'cursor' && !other), -30, 30);
  }
}
