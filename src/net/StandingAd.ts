import { db } from '../config/db';
import { Timer } from '../core/flow/Timer';
import { links } from '../core/links';
import type { PanelBase } from '../ui/views/PanelBase';

const TICK_S = 1 / 60;

/** What a panel may do with one kind of ad, settled when it opens. */
export interface AdState {
  enabled: boolean;
  /** The ad of the panel below stays. */
  ignored: boolean;
}

interface Options {
  /** Fields of the panel's row. */
  mode: 'deamonAdMode' | 'customAdMode';
  eventId: 'deamonAdEventId' | 'customAdEventId';
  isOn(): boolean;
  checkCanOpen(adEventId: string): boolean;
  open(adEventId: string): void;
  close(adEventId: string): void;
}

/** One ad that stays on the screen while the topmost panel that has a say in it wants it. */
export class StandingAd {
  /** The panel whose ad is shown. */
  owner: string | null = null;
  delayTimer: Timer | null = null;
  private readonly states = new Map<string, AdState>();

  constructor(private readonly options: Options) {}

  onPanelOpen(viewName: string): void {
    const row = db.get_from_panel_db(viewName, true);
    if (!row) return;
    const mode = row[this.options.mode] ?? 0;
    const enabled = mode === 1 && this.options.checkCanOpen(row[this.options.eventId] ?? '');
    this.states.set(viewName, { enabled, ignored: mode < 0 });
  }

  onPanelClose(viewName: string): void {
    this.states.delete(viewName);
  }

  refresh(): void {
    const candidate = links.ViewManager.getPanels()
      .map(({ viewName }: { viewName: string }) => viewName)
      .reverse()
      .find((viewName: string) => this.states.get(viewName)?.ignored === false);
    if (this.owner && this.owner === candidate) return;
    if (this.owner) this.close();
    if (candidate && this.states.get(candidate)!.enabled) this.open(candidate);
  }

  private open(viewName: string): void {
    const row = db.get_from_panel_db(viewName);
    if (!row || !this.options.isOn()) return;
    this.stopWaiting();
    this.owner = viewName;
    const show = (): void => this.options.open(row[this.options.eventId] ?? '');
    const delayS = (): number =>
      links.ViewManager.getPanelByViewName<PanelBase>(viewName)?.getDeamonAdDealy() ?? 0;
    if (this.options.mode === 'customAdMode' || delayS() <= 0) {
      show();
      return;
    }
    let elapsedS = 0;
    this.delayTimer = Timer.callLoop(
      TICK_S,
      (timer) => {
        elapsedS += timer.deltaTime;
        if (elapsedS < delayS()) return;
        this.stopWaiting();
        show();
      },
      true,
    );
  }

  private close(): void {
    const row = db.get_from_panel_db(this.owner!);
    this.owner = null;
    this.stopWaiting();
    if (row) this.options.close(row[this.options.eventId] ?? '');
  }

  private stopWaiting(): void {
    this.delayTimer?.stop();
    this.delayTimer = null;
  }
}
