import { links } from '../../core/links';
import { WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import { mgrAccount } from '../../login/mgrAccount';
import { Server } from '../../net/Server';

/** The leaderboards, which the host keeps. */
export class mgrRank extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrRank';

  /** By leaderboard: all that has been read of it and goes stale together. */
  private static readonly caches = new Map<string, unknown>();

  /** The player's name on the leaderboards and in the rooms for two. */
  static getMyRankUid(): string {
    return `${Server.loginInfo?.opentId}_${mgrAccount.getCurrentRole()?.id}`;
  }

  static clearCacheByRankId(rankId: string): void {
    this.caches.delete(rankId);
  }

  static clearAllCache(): void {
    this.caches.clear();
  }
}

links.mgrRank = mgrRank;
