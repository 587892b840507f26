import { RecurringAffix } from './RecurringAffix';

/** The holy body throws off every debuff from time to time. */
export class skillWBossShengTi extends RecurringAffix {
  protected recur(): void {
    const { buffSystem } = this;
    buffSystem.forEachBuff((buff) => {
      if (buff.buffName.includes('Debuff')) buffSystem.dispel(buff);
    });
  }
}
