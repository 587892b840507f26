import { ChangeFlag } from '../../core/ChangeFlag';
import { links } from '../../core/links';
import { type AccountRecordOf, kept } from '../../core/managers/managerRecord';
import { WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import type { Attributes } from '../../role/attributeSums';
import { ownRole } from '../../role/ownRole';
import { vipBenefits } from '../privilegeSums';

declare module '../../net/Protocol' {
  interface AccountRecords {
    mgrVip: AccountRecordOf<typeof mgrVip>;
  }
}

/** The account's VIP level and what it gives. */
export class mgrVip extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrVip';

  static vipLevel = 0;
  static bUnlocked = false;
  private static readonly changed = new ChangeFlag();

  static override readonly recordFields = kept(this, {
    vipLevel: 'serverAccount',
    bUnlocked: 'serverAccount',
  });

  static override onLoad(): void {
    super.onLoad();
    this.changed.raise();
  }

  static isVipDataDirty(): boolean {
    return this.changed.take();
  }

  static getVipLevel(): number {
    return this.bUnlocked ? this.vipLevel : 0;
  }

  static getBenefits(level?: number): Attributes {
    return vipBenefits(ownRole, level || undefined);
  }

  static getStageRewardMaxMultiple(): number {
    return this.getBenefits().MAX_MULTIPLE ?? 1;
  }
}

links.mgrVip = mgrVip;
