import { time } from '../../core/helpers/clock';
import { ChannelModuleBase } from './ChannelModuleBase';
import { isToday } from './today';

/** A module that rewards only so many shares a day. The count begins anew only when the game starts. */
export class DailyRewardModule extends ChannelModuleBase {
  dailyReceivedCount = 0;
  lastResetTime = 0;

  getDailyReceivedCount(): number {
    return this.dailyReceivedCount;
  }

  protected override keep(recordKey: string, ...fields: (keyof this & string)[]): void {
    super.keep(recordKey, ...fields, 'dailyReceivedCount', 'lastResetTime');
    if (isToday(this.lastResetTime)) return;
    this.dailyReceivedCount = 0;
    this.lastResetTime = time();
  }

  protected giveDailyRewards(most: number, reason: number): void {
    if (this.dailyReceivedCount >= most) {
      console.log(`${this.moduleId} 今日奖励次数已用完`);
      return;
    }
    this.dailyReceivedCount++;
    this.saveRecord();
    this.giveRewards(reason);
  }
}
