/*
 * Plays the host's side of the login, from the list of servers to the token and address for the
 * chosen one. `/c/onlineLogin` builds its list from `host.playedServerIds`, and
 * `/c/loginGameServer` updates that list and `host.session` once a token is there, so the next
 * list shows the choice. Notices are sent from `host.notices`; the samples here reach the game
 * only if someone puts them there.
 */
import { CHANNEL_ID } from '../../src/config/Const';
import type { Notice } from '../../src/login/notices/PanelAnnounceMent';
import { SERVER_STATUS } from '../../src/net/loginStates';
import { isWhiteListed } from '../whiteList';
import type { Answer } from './answers';

/**
 * The maintenance notice below repeats these numbers and names, so change both together.
 */
const SERVERS = [
  { serverId: 1, serverName: '青石古道', status: SERVER_STATUS.ONLINE },
  { serverId: 2, serverName: '雾隐渡口', status: SERVER_STATUS.ONLINE },
  { serverId: 3, serverName: '天狱之门', status: SERVER_STATUS.OFFLINE },
];

/**
 * Spread into the base channel info ahead of the channel's own `base`, which can therefore
 * override it.
 */
export const AGE_RATING = {
  isShowAgeLevelInfo: true,
  ageLevelMin: '12',
  ageLevelInfo: [
    '1. 本游戏是一款动作角色扮演游戏，适合年满12周岁及以上的玩家，建议未成年人在家长监护下游玩。',
    '2. 游戏以架空的江湖为背景，画面为卡通风格，战斗需要一定的观察与反应。',
    '3. 适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。',
  ].join('<br/><br/>'),
};

const gold = (words: string): string => `<color=#ffd58a>${words}</color>`;

export const NOTICES: readonly Notice[] = [
  {
    title: '[color=#ff9f70]开服[/color]公告',
    content: `亲爱的少侠：<br/><br/>青石古道妖气再起，江湖正等你拔剑。<br/><br/>${gold('◆ 闯关')}　击败首领，收获装备与材料<br/>${gold('◆ 成长')}　升级、学天赋、锻造神兵<br/>${gold('◆ 伙伴')}　带上宠物，唤醒武魂<br/><br/>祝各位少侠旗开得胜！`,
  },
  {
    title: '礼包兑换码',
    content: `点击主界面左上角的头像，选择“兑换码”即可领取，每个账号各限一次。<br/><br/>${gold('YONGZHE666')}<br/>开服补给<br/><br/>${gold('QINGZHU888')}<br/>皮肤「青竹剑客」<br/><br/>${gold('JIANGHU777')}<br/>赤焰头像框、7天称号「名动江湖」`,
  },
  { title: '维护通知', content: '3服「天狱之门」正在维护，暂时无法进入。<br/><br/>1服与2服照常开放。' },
];

/** It only looks like a code: no device can scan it. */
export function sampleCode(): string {
  // Draws one corner mark: a square of 7 with a hole of 5 and a core of 3. The even-odd rule makes
  // the hole, as the three squares lie inside each other.
  const eye = (x: number, y: number): string =>
    `<path d="M${x} ${y}h7v7h-7zm1 1v5h5v-5zm1 1h3v3h-3z" fill-rule="evenodd"/>`;
  // The marks fill a field of 25 units (18 + 7), and the view box adds a margin of 2 on each side.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="400" height="400" viewBox="-2 -2 29 29"><path d="M-2-2h29v29H-2z" fill="#fff"/>${eye(0, 0)}${eye(18, 0)}${eye(0, 18)}<text x="12.5" y="13.6" font-size="3" text-anchor="middle">示例二维码</text></svg>`;
  // The encoding is needed because a bare # as in `#fff` would end the data and start a fragment.
  return `data:image/svg+xml,${encodeURIComponent(svg)}`;
}

export const LOGIN_ANSWERS: Readonly<Record<string, Answer>> = {
  '/c/onlineLogin': (_, host) => {
    // Told this early, it only marks the player as a developer. Later it would open the GM menu at once.
    if (isWhiteListed(host.account)) host.tell('/c/checkDebugWhiteUserResult', { isWhiteUser: true });
    const { playedServerIds } = host;
    // With played servers [1, 2], both get `bLogined` 1 but only server 2 gets `bLastLogin` 1. An
    // empty list marks none.
    return {
      code: 1,
      msg: '',
      serverList: SERVERS.map((server) => ({
        ...server,
        bLastLogin: Number(server.serverId === playedServerIds.at(-1)),
        bLogined: Number(playedServerIds.includes(server.serverId)),
      })),
    };
  },
  /** On each server after the first the account is another player. */
  '/c/loginGameServer': ({ serverId }, host) => {
    // The comparison is strict. An id that is not in the list is not refused; it logs in under the
    // plain account.
    const server = SERVERS.find((one) => one.serverId === serverId);
    if (server?.status === SERVER_STATUS.OFFLINE) return { code: 0, msg: '服务器维护中，请稍后再试' };
    // Account 'player' on server 2 becomes 's2.player', and on server 1 stays 'player'.
    const openId = server && serverId > 1 ? `s${serverId}.${host.account}` : host.account;
    // Runs only with a token in hand, so a failed login leaves the session and the played servers
    // as they were.
    const enter = (token: string) => {
      host.session = { openId, token };
      // Moves the server to the end without a duplicate: [1, 2] and a login to 1 give [2, 1].
      host.playedServerIds = [...host.playedServerIds.filter((id) => id !== serverId), serverId];
      return {
        code: 1,
        msg: '',
        loginData: {
          gameId: 517,
          channelId: host.channel.id ?? CHANNEL_ID.UNKNOWN,
          openId,
          token,
          gameServer: host.gameServer(),
        },
      };
    };
    const token = host.login(openId);
    // A token that is there at once keeps the whole answer synchronous. If the promise fails
    // instead, `HostSdk` turns the error into a result with code 0.
    return typeof token === 'string' ? enter(token) : token.then(enter);
  },
  '/c/getOnlineLoginQrcode': () => ({ code: 1, msg: '', data: sampleCode() }),
  '/c/scanQrcode': () => ({ code: 1, msg: '', qrCodeId: 'sample' }),
  '/c/scanQrcodeLogin': () => ({ code: 1, msg: '' }),
  '/c/getGameNotice': (_, { notices }) => ({ code: 1, msg: '', data: notices }),
};
