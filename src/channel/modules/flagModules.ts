/*
 * Makes slot modules that consist of nothing but their checks. Each call of `flagModule` returns a
 * class of its own, whose instances hand the given checks to `ChannelModuleBase`.
 */
import { ChannelManager, type ChannelModuleClass } from '../ChannelManager';
import { ChannelModuleBase } from './ChannelModuleBase';
import { type SlotCheck, supports, UNSUPPORTED } from './slotChecks';

/** A module that only decides whether its slot shows. What a tap does is up to its slot view. */
const flagModule = (...checks: SlotCheck[]): ChannelModuleClass =>
  class extends ChannelModuleBase {
    protected override readonly slotChecks = checks;
  };

export const ChannelModule4399Logo = flagModule(supports('is4399Watermark'));
/**
 * Needs both the channel's flag and a text to show; an empty text counts as missing.
 */
export const ChannelModuleAgeInfo = flagModule(
  [() => ChannelManager.baseChannelInfo.isShowAgeLevelInfo, UNSUPPORTED],
  [() => ChannelManager.baseChannelInfo.ageLevelInfo, '缺少文本内容'],
);
/**
 * Without checks the module itself has no reason to hide its slot.
 */
export const ChannelModuleJumpGameList = flagModule();
export const ChannelModuleLeisure = flagModule(supports('isJumpLeisureEnabled'));
export const ChannelModuleMoreGameBox = flagModule(supports('isSupportChannelMoreGameBox'));
export const ChannelModulePrivacyPolicy = flagModule();
export const ChannelModuleQvMoreGame = flagModule(supports('isQVMoreGame'));
