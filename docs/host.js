/**
 * The least that a host's page tells the client: which servers there are, and who plays. Its script follows the client's
 * in the page. Each request has a command and is answered under that name with "Result" behind it; what a host does not
 * offer stays unanswered.
 */
const GAME_SERVER = 'https://game.example.com';
const PLAYER = 'guest';

const ANSWERS = {
  '/c/getBaseChannelInfo': () => ({ gameName: '勇者闯关', channelName: 'own' }),
  '/c/onlineLogin': () => ({ code: 1, serverList: [{ serverId: 1, serverName: '青石古道', status: 0 }] }),
  '/c/loginGameServer': async () => {
    const answer = await fetch(`${GAME_SERVER}/login?account=${PLAYER}`, { method: 'POST' });
    const token = await answer.text();
    const loginData = { gameServer: `${GAME_SERVER}/game`, gameId: 517, channelId: 0, openId: PLAYER, token };
    return { code: 1, loginData };
  },
  '/c/getGameNotice': () => ({ code: 1, data: [] }),
};

const { QVSdkMiddleware } = globalThis;
QVSdkMiddleware.request = (text) => {
  const { cmd, data } = JSON.parse(text);
  const answer = async () => {
    const result = { userData: data?.userData, ...(await ANSWERS[cmd](data)) };
    QVSdkMiddleware.onResponse(JSON.stringify({ cmd: `${cmd}Result`, data: result }));
  };
  if (cmd in ANSWERS) setTimeout(answer, 0);
  return true;
};
