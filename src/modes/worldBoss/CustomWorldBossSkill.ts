/*
 * Looks up a boss entry by its id and shows its icon and the frame for its type. An id without a
 * row clears the icon and falls back to frame 0.
 */
import { db } from '../../config/db';
import { GLoader } from '../../platform/toolkit/GLoader';
import { bound, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

/** One of the week's entries, framed by its kind. */
@view
export class CustomWorldBossSkill extends bound(CustomComponentBase, 'ui://worldBoss/CustomWorldBossSkill', {
  CC_loaderIcon: GLoader,
  CC_ctrlType: pages(4),
}) {
  @CustomComponentBase.requireResourceLoaded
  fillData(entryId: string): void {
    const entry = db.get_from_world_boss_entry_db(entryId);
    this.loaderIcon.url = entry?.icon;
    this.ctrlType.selectedIndex = entry?.type ?? 0;
  }
}
