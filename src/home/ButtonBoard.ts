import { ChannelManager } from '../channel/ChannelManager';
import type { PLAY_METHOD } from '../config/PLAY_METHOD';
import type { GComponent } from '../platform/toolkit/GComponent';
import { mgrPlayMethod } from '../role/mgrPlayMethod';
import type { GEvent } from '../ui/controls/GEvent';
import { mgrTip } from '../ui/feedback/mgrTip';

/** It is asked in every frame, so it answers from what its manager has cached. */
export type PointSource<Screen = unknown> = (screen: Screen) => boolean | number;

export interface ButtonRow<Screen> {
  /** The button is hidden while this feature is closed. */
  readonly shownWith?: PLAY_METHOD;
  /** What else has to hold for it to be shown. */
  readonly shown?: () => boolean;
  /** While this feature is closed, a tap only tells what opens it. */
  readonly lockedBy?: PLAY_METHOD;
  readonly bOpenToDevelopers?: boolean;
  /** The red point shows while one of these holds. */
  readonly points?: readonly PointSource<Screen>[];
  /** The child that carries the point, where that is not the button. */
  readonly pointOn?: (screen: Screen) => GComponent;
  /** The point's place, from the upper right corner. */
  readonly pointAt?: readonly [dx: number, dy: number];
  /** Keeps the rest of the button up to date, in every frame that shows it. */
  readonly refresh?: (screen: Screen) => void;
  readonly tap: (screen: Screen) => void;
}

export type ButtonRows<Screen, Name extends string> = { [N in Name]: ButtonRow<Screen> };

const isOpen = (feature?: PLAY_METHOD): boolean => !feature || mgrPlayMethod.isPlayMethodUnlocked(feature);

/** A source that counts only while its feature is open. */
export const ifUnlocked =
  (feature: PLAY_METHOD, source: PointSource): PointSource =>
  (screen) =>
    isOpen(feature) && source(screen);

/** Shows, locks, marks and works a screen's feature buttons by their rows. */
export class ButtonBoard<Screen extends Record<Name, GComponent>, Name extends string> {
  constructor(
    private readonly screen: Screen,
    private readonly names: readonly Name[],
    private readonly rows: ButtonRows<Screen, Name>,
  ) {}

  isOpen(name: Name): boolean {
    return isOpen(this.rows[name].lockedBy);
  }

  /** What a button that is not open waits for. */
  getLockDesc(name: Name): string {
    const feature = this.rows[name].lockedBy;
    return feature ? mgrPlayMethod.getPlayMethodDesc(feature) : '';
  }

  refresh(): void {
    const { screen } = this;
    for (const name of this.names) {
      const button = screen[name];
      const row = this.rows[name];
      button.visible = isOpen(row.shownWith) && (row.shown?.() ?? true);
      if (!button.visible) continue;
      row.refresh?.(screen);
      const amount = row.points?.some((source) => Number(source(screen)) > 0) ? 1 : 0;
      mgrTip.addRedPoint(row.pointOn?.(screen) ?? button, amount, row.pointAt?.[0], row.pointAt?.[1]);
    }
  }

  onClick({ currentNode }: GEvent): void {
    const name = this.names.find((one) => this.screen[one].node === currentNode);
    const row = name && this.rows[name];
    if (!row) return;
    const bLetIn = row.bOpenToDevelopers && ChannelManager.bDebugWhiteUser;
    if (!row.lockedBy || bLetIn || mgrPlayMethod.checkUnlocked(row.lockedBy)) row.tap(this.screen);
  }
}

/** The bindings of such buttons: the view's `onClickFeature` hands their clicks to its board. */
export function boardBindings<const Name extends string, Kind>(names: readonly Name[], kind: Kind) {
  return Object.fromEntries(names.map((name) => [`CC_${name}`, [kind, 'onClickFeature']])) as unknown as {
    [N in Name as `CC_${N}`]: readonly [Kind, 'onClickFeature'];
  };
}

/** Tells the notices of new features where their icons fly to. */
export function registerTargets<Name extends string>(
  screen: Record<NoInfer<Name>, GComponent>,
  targets: Readonly<Record<string, Name>>,
): void {
  for (const [target, name] of Object.entries(targets)) mgrPlayMethod.registerNode(target, screen[name]);
}
