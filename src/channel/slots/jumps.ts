import { SdkBridgeQVSDKV7 } from '../../net/SdkBridgeQVSDKV7';
import { mgrTip } from '../../ui/feedback/mgrTip';

export type JumpType = 'list' | 'single' | 'reward';

/** Another game that the host recommends. */
export interface JumpEntry {
  index: number;
  url: string;
  rewards?: [itemId: string | number, amount: number][];
  bReceived?: boolean;
}

export interface JumpResult {
  type: JumpType;
  jumpInfo?: JumpEntry[] | null;
}

const ALL = -1;

/** The answer comes as `SDK_OPEN_JUMP_RESULT`. */
export function askForGames(type: JumpType): void {
  SdkBridgeQVSDKV7.openJump(null, type, type === 'single' ? 1 : ALL);
}

/** Makes a listener that passes over empty answers and those that are meant for another view. */
export function onGames(type: JumpType, show: (games: JumpEntry[]) => void): (result: JumpResult) => void {
  return (result) => {
    if (result.type === type && result.jumpInfo?.length) show(result.jumpInfo);
  };
}

export function jumpTo(gameIndex: number | undefined, type: JumpType): void {
  if (gameIndex === undefined) mgrTip.showMsgTip('加载中，请稍后');
  else SdkBridgeQVSDKV7.jumpOtherGame(gameIndex, type, '');
}
