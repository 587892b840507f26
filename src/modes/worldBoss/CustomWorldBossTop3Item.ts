/*
 * Shows one of the leading players as a shortened name and a medal. The name comes from the
 * snapshot inside the rank entry, parsed together with the uid.
 */
import { tryParseUploadNickName } from '../../core/helpers/uploadTexts';
import { GTextField } from '../../platform/toolkit/GTextField';
import { showPlainText } from '../../social/PlayerHead';
import type { RankEntry } from '../../social/ranks/RankEntry';
import { medalPageOf } from '../../social/ranks/rankLooks';
import { readSnapshot } from '../../social/ranks/readSnapshot';
import { bound, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

const MOST_LETTERS = 5;

@view
export class CustomWorldBossTop3Item extends bound(
  CustomComponentBase,
  'ui://worldBoss/CustomWorldBossTop3Item',
  {
    CC_labelName: GTextField,
    CC_ctrlRank: pages(4),
  },
) {
  @CustomComponentBase.requireResourceLoaded
  fillData({ uid, rank, batchUserData }: RankEntry): void {
    const name = tryParseUploadNickName(readSnapshot(batchUserData).nickName, uid);
    // Spreading splits the name by code points, so the cut cannot halve a surrogate pair as
    // slicing the string could. A name of seven such letters keeps its first five.
    showPlainText(this.labelName, [...name].slice(0, MOST_LETTERS).join(''));
    this.ctrlRank.selectedIndex = medalPageOf(Number(rank));
  }
}
