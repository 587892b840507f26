import { Panels } from '../../config/Panels';
import { BaseMsg } from '../../core/bus/BaseMsg';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import { guard } from '../../platform/engine/guard';
import type { WithContext } from '../view';
import { ViewManager } from '../views/ViewManager';
import type { Panel, ViewContext } from '../views/viewTypes';
import { GuideManager } from './GuideManager';

interface Entry {
  readonly panelName: string;
  readonly context: ViewContext | null | undefined;
  readonly onClose: (() => void) | null | undefined;
}
interface Queue {
  waiting: Entry[];
  /** Unique ids that have been accepted. */
  readonly accepted: Set<string | number>;
  showing: Panel | undefined;
}
type Queueing = [onClose?: (() => void) | null, uniqueId?: string | number | null];
export type PanelQueueName = 'FUNCTION' | 'GOTITEM';

/** The panel with the lowest number comes first. Panels that are not listed have 0. */
const PRIORITY: Readonly<Record<string, number>> = {
  PanelUnlockNewPlayMethod: 1,
  PanelPropUnlock: 2,
  PanelSubscribe: 3,
  PanelFirstChargeGift: 4,
};
const priorityOf = ({ panelName }: Entry): number => PRIORITY[panelName] ?? 0;

const newQueue = (): Queue => ({ waiting: [], accepted: new Set(), showing: undefined });
const newQueues = (): Record<PanelQueueName, Queue> => ({ FUNCTION: newQueue(), GOTITEM: newQueue() });

/** Panels that the player has not asked for appear one after another, in each queue. */
export class mgrPanelQueue extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrPanelQueue';
  private static queues = newQueues();
  private static bLoading = false;

  static override onLoad(): void {
    super.onLoad();
    const dropped = Object.values(mgrPanelQueue.queues).flatMap(({ waiting }) => waiting);
    mgrPanelQueue.queues = newQueues();
    MsgHandler.registerListeners(mgrPanelQueue, {
      [BaseMsg.VIEW_MANAGER_VIEW_CLOSE]: ({ view }) => mgrPanelQueue.onViewClose(view),
    });
    // The owners of the dropped panels may queue others at once; these wait until all managers have loaded.
    mgrPanelQueue.bLoading = true;
    for (const { onClose } of dropped) if (onClose) guard(onClose);
    mgrPanelQueue.bLoading = false;
  }

  /** With a unique id the panel comes only once until the next load. */
  static tryAddPanel<Name extends Panels>(
    queueName: PanelQueueName,
    panelName: Name,
    ...rest: WithContext<Name, Queueing>
  ): void {
    const [context, onClose, uniqueId] = rest as [ViewContext?, ...Queueing];
    const queue = mgrPanelQueue.queues[queueName];
    if (uniqueId) {
      if (queue.accepted.has(uniqueId)) return;
      queue.accepted.add(uniqueId);
    }
    queue.waiting.push({ panelName, context, onClose });
    if (!queue.showing && !mgrPanelQueue.bLoading) mgrPanelQueue.processQueue();
  }

  static processQueue(): void {
    const { FUNCTION, GOTITEM } = mgrPanelQueue.queues;
    FUNCTION.waiting.sort((a, b) => priorityOf(a) - priorityOf(b));
    if (FUNCTION.waiting.length && !hasToWait(FUNCTION.waiting[0])) mgrPanelQueue.openHead(FUNCTION);
    GOTITEM.waiting.sort((a, b) => priorityOf(a) - priorityOf(b));
    if (GOTITEM.waiting.length) mgrPanelQueue.openHead(GOTITEM);
  }

  /** The owner of an entry whose panel was refused is told at once: no close would come. */
  private static openHead(queue: Queue): void {
    if (queue.showing) return;
    const { panelName, context, onClose } = queue.waiting.shift()!;
    const panel = ViewManager.openPanelNamed(panelName, context);
    if (panel && !panel.isDisposed) {
      queue.showing = panel;
      panel.bUncalled ||= queue === mgrPanelQueue.queues.FUNCTION;
      if (onClose) panel.onClose(onClose);
    } else onClose?.();
  }

  private static onViewClose(view: object): void {
    for (const queue of Object.values(mgrPanelQueue.queues)) {
      if (queue.showing !== view) continue;
      queue.showing = undefined;
      if (queue.waiting.length) mgrPanelQueue.processQueue();
    }
  }
}

/** Nothing new comes while the player is being guided, or is busy on another screen. */
function hasToWait(head: Entry): boolean {
  if (GuideManager.hasGuideRunning() || ViewManager.getPanelByViewName(Panels.PanelFirstChargeGift))
    return true;
  const main = ViewManager.getPanelByViewName(Panels.PanelMain);
  return !!main && !main.visible && !head.context?.bImmediatelyOpen;
}
