import { ChangeFlag } from '../core/ChangeFlag';
import { links } from '../core/links';
import { kept, type RoleRecordOf } from '../core/managers/managerRecord';
import { WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import { talentEntryIds } from './talentSums';

declare module '../net/Protocol' {
  interface RoleRecords {
    mgrTalent: RoleRecordOf<typeof mgrTalent>;
  }
}

/** The talents that the hero has learnt. */
export class mgrTalent extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrTalent';

  static learnedTalentIds: string[] = [];
  private static readonly changed = new ChangeFlag();

  static override readonly recordFields = kept(this, { learnedTalentIds: 'serverRole' });

  static override onLoad(): void {
    super.onLoad();
    this.changed.raise();
  }

  static isTalentDataDirty(): boolean {
    return this.changed.take();
  }

  static getLearnedTalents(): readonly string[] {
    return this.learnedTalentIds;
  }

  static isTalentLearned(talentId: string): boolean {
    return this.learnedTalentIds.includes(talentId);
  }

  static getTalentEntryIds(talentIds: readonly string[]): string[] {
    return talentEntryIds(talentIds);
  }

  static _refreshLearnedTalentIds(talentIds: string[]): void {
    this.learnedTalentIds = talentIds;
    this.changed.raise();
  }
}

links.mgrTalent = mgrTalent;
