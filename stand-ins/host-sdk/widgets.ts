/*
 * Translates commands into changes of the widgets that lie over the game. A change pairs a key
 * with a widget to show, or with null to take it away, so the commands that open and close a
 * widget must build the same key.
 */
import type { Data } from './answers';
import type { Widget } from './HostScreen';
import type { SdkRequest } from './HostSdk';

type Change = [key: string, widget: Widget | null];

/**
 * Here y counts from the bottom edge and top from the upper one: y 0.25 gives top 0.75.
 */
const fromBelow = (caption: string, { x, y }: Data): Widget => ({ caption, left: x, top: 1 - y });
/** The list comes with the level-up dialog, and lies below it. */
const MORE_GAMES_LIST: Widget = { caption: '更多游戏', left: 0.42, top: 0.88 };
/**
 * True from 4000 up to but not including 5000: 4012 / 1000 floors to 4. Text that is no number
 * gives NaN, which equals nothing.
 */
const isCustomAd = (advId: unknown): boolean => Math.floor(Number(advId) / 1000) === 4;

/** Banners and the ads between screens are not drawn: they would lie over every picture of the game. */
const CHANGES: Readonly<Record<string, (data: Data) => Change | false>> = {
  '/c/wxShowGameClubButton': ({ buttonKey, style: { left, top } }) => [
    `club ${buttonKey}`,
    { caption: '游戏圈', left, top, bClear: true },
  ],
  '/c/wxHideGameClubButton': ({ buttonKey }) => [`club ${buttonKey}`, null],
  '/c/showChannelMoreGame': ({ type, style }) =>
    type !== 'table' && ['more games', style ? { caption: '热门游戏', ...style } : MORE_GAMES_LIST],
  '/c/hideChannelMoreGame': () => ['more games', null],
  '/c/openGridAd': ({ style }) => ['grid ad', fromBelow('格子广告', style)],
  '/c/closeGridAd': () => ['grid ad', null],
  '/c/openRecommendation': ({ style }) => [
    'recommendation',
    { caption: '游戏推荐', ...style, bPixels: true },
  ],
  '/c/closeRecommendation': () => ['recommendation', null],
  '/c/openAdv': ({ advId, layout }) =>
    isCustomAd(advId) && !!layout && [`ad ${advId}`, fromBelow('原生广告', layout)],
  '/c/closeAdv': ({ advId }) => [`ad ${advId}`, null],
};

export function widgetChangeOf({ cmd, data }: SdkRequest): Change | false {
  // The own-key check keeps a cmd such as toString from finding an inherited function.
  return Object.hasOwn(CHANGES, cmd) && CHANGES[cmd](data ?? {});
}
