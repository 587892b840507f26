import type { GList } from '../../platform/toolkit/GList';
import { mgrTip } from '../../ui/feedback/mgrTip';
import type { RewardTrackManager } from './RewardTrackManager';
import type { TrackRowBase } from './TrackRowBase';
import type { Lane } from './trackRules';

const TAKEN_TIPS = { normal: '已领取普通奖励', extra: '已领取高级奖励' };

/**
 * Fills a list with a track's levels, and shows the next to be reached. A tap on any reward that is due takes all that are.
 * @param onWanted the player has tapped a reward of the advanced version, which he lacks
 */
export function showTrack<Row extends TrackRowBase>(
  list: GList<Row>,
  manager: typeof RewardTrackManager,
  onClaimed: () => void,
  onWanted?: () => void,
): void {
  const onTap = (lane: Lane) => (level: number) => {
    if (lane === 'extra' && !manager.isOpenExtraReward()) {
      mgrTip.showMsgTip('尚未开启高级奖励');
      onWanted?.();
    } else if (manager.getCurUnlockMaxLevel() < level) mgrTip.showMsgTip('尚未达到等级');
    else if (manager.isObtained(lane, level)) mgrTip.showMsgTip(TAKEN_TIPS[lane]);
    else if (manager.canObtain(lane, level))
      manager.obtainAllReward((ok) => ok && !list.isDisposed && onClaimed());
  };
  const levels = manager.track.levels();
  list.setVirtual();
  list.fill(levels, (row, { level }, i) =>
    row.fillData(level, onTap('normal'), onTap('extra'), i === levels.length - 1),
  );
  list.scrollToView(Math.min(manager.getCurUnlockMaxLevel(), levels.length - 1));
}
