import { ChannelManager } from '../ChannelManager';

/** What must hold for a module to show, and the reason that its slot gets otherwise. */
export type SlotCheck = readonly [holds: () => unknown, reason: string];

export const UNSUPPORTED = '渠道不支持';

export function supports(capability: keyof typeof ChannelManager.channelInfo): SlotCheck {
  return [() => ChannelManager.channelInfo[capability], UNSUPPORTED];
}

export function firstReason(checks: readonly SlotCheck[]): string | null {
  return checks.find(([holds]) => !holds())?.[1] ?? null;
}
