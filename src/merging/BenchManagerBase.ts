import { WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import type { MergeBench } from './MergeBench';

/** What the managers of gems and of runes both tell of their bench. */
export class BenchManagerBase extends WillResetRecordManager {
  /** Made at each call, since a bench holds nothing of its own and its module may still be loading. */
  static get bench(): MergeBench {
    throw new Error(`${this.name} names no bench`);
  }

  static getCurMaterialId(): string | null {
    return this.bench.materialId;
  }

  static getMaterialAmount(): number {
    return this.bench.filled;
  }

  static getCanUseMaterialIdx(): number {
    return this.bench.freeSlot;
  }

  static getCurSuccessRate(): number {
    return this.bench.successRate;
  }

  static getCurBlessPrecent(): number {
    return this.bench.blessShare;
  }
}
