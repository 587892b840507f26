/**
 * The least that a host's page tells the client: which servers there are, and who plays. Its script follows the client's
 * in the page and is a module too. Each request has a command and is answered under that name with "Result" behind it.
 * The client waits for the answer: what a host does not offer, or what has failed, has the code 0.
 */

/** Here everybody is the same guest. Your page puts in whoever has logged in to your site. */
const PLAYER = 'guest';
/**
 * `bLastLogin` is 1 on the server that this player has used last, and 0 on the others: your site remembers it. The game leads
 * him back there. Without one he counts as new, sees neither the title nor an announcement, and is sent to the highest id.
 */
const SERVERS = [
  { serverId: 1, serverName: '青石古道', status: 0, bLastLogin: 1, address: 'https://game.example.com' },
];

const ANSWERS = {
  '/c/getBaseChannelInfo': () => ({ gameName: '勇者闯关', channelName: 'own' }),
  '/c/onlineLogin': () => ({ code: 1, serverList: SERVERS }),
  '/c/loginGameServer': async ({ serverId }) => {
    const { address } = SERVERS.find((server) => server.serverId === serverId);
    const answer = await fetch(`${address}/login?account=${PLAYER}`, { method: 'POST' });
    if (!answer.ok) throw new Error(answer.statusText);
    const token = await answer.text();
    const loginData = { gameServer: `${address}/game`, gameId: 517, channelId: 0, openId: PLAYER, token };
    return { code: 1, loginData };
  },
  '/c/getGameNotice': () => ({ code: 1, data: [] }),
};
const notOffered = () => ({ code: 0, msg: '暂不支持' });

const { QVSdkMiddleware } = globalThis;
QVSdkMiddleware.request = (text) => {
  const { cmd, data } = JSON.parse(text);
  const answer = async () => {
    let result = { code: 0, msg: '网络异常，请稍后再试' };
    try {
      result = await (ANSWERS[cmd] ?? notOffered)(data);
    } catch (error) {
      console.warn(cmd, error);
    }
    const answered = { userData: data?.userData, ...result };
    QVSdkMiddleware.onResponse(JSON.stringify({ cmd: `${cmd}Result`, data: answered }));
  };
  setTimeout(answer, 0);
  return true;
};
// On a slow line the game may have asked before this script was there.
QVSdkMiddleware.request('{"cmd":"/c/getBaseChannelInfo"}');
