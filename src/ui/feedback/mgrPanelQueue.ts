import { WillResetRecordManager } from '../../core/WillResetRecordManager';
import type { ViewContext } from '../views/viewTypes';

export type PanelQueueName = 'FUNCTION' | 'GOTITEM';

/** Panels that come by themselves appear one after another. */
export class mgrPanelQueue extends WillResetRecordManager {
  static tryAddPanel(
    _queue: PanelQueueName,
    _panelName: string,
    _context?: ViewContext | null,
    _onClose?: (() => void) | null,
    _uniqueId?: string | number | null,
  ): void {
    throw new Error('unbuilt');
  }
  static processQueue(): void {
    throw new Error('unbuilt');
  }
}
