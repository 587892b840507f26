import { QVSdkMiddleware } from '../../src/net/QVSdkMiddleware';
import { roomServer } from '../../src/net/roomServer';
import { browserStorage } from '../../src/platform/browser/browserStorage';
import { DEFAULT_PORT } from '../ports';
import { CHANNELS, type ChannelKey } from './channels';
import { HostSdk } from './HostSdk';
import { NOTICES } from './login';
import { PageScreen } from './PageScreen';
import type { ServerEntry } from './Ranks';

/**
 * Plays the host in a page of this machine. `?user=` chooses the player, so that two pages can be two players;
 * `?servers=` is the port of the stand-ins, unless the page's own server knows it; `?channel=` is a key of `CHANNELS`.
 */
const query = new URLSearchParams(location.search);

const port = (async (): Promise<number> => {
  const wanted = Number(query.get('servers'));
  if (wanted) return wanted;
  try {
    return (await (await fetch('stand-ins.json')).json()).port ?? DEFAULT_PORT;
  } catch {
    return DEFAULT_PORT;
  }
})();

let address = '';
port.then((found) => {
  address = `${location.hostname}:${found}`;
  roomServer.address = `ws://${address}/roomserver/ws`;
});

const channel = query.get('channel') ?? 'debug';
const bKnown = Object.hasOwn(CHANNELS, channel);
if (!bKnown) console.warn(`There is no channel "${channel}", only: ${Object.keys(CHANNELS).join(', ')}`);

export const hostSdk = new HostSdk({
  channel: bKnown ? (channel as ChannelKey) : undefined,
  screen: new PageScreen(),
  account: query.get('user') ?? 'player',
  gameServer: () => `http://${address}/game`,
  async till(request) {
    const response = await fetch(`http://${address}/till`, { method: 'POST', body: JSON.stringify(request) });
    return response.json();
  },
  async boards(rankId, bLast): Promise<ServerEntry[]> {
    const asked = new URLSearchParams({ rankId, last: `${bLast}`, account: hostSdk.account });
    return (await fetch(`http://${address}/ranks?${asked}`)).json();
  },
  async login(account) {
    await port;
    const response = await fetch(`http://${address}/login?account=${encodeURIComponent(account)}`, {
      method: 'POST',
    });
    if (!response.ok) throw new Error(`Login refused: ${response.status}`);
    return response.text();
  },
});
// Notices wait for their reader, so a browser that a program drives gets them only with `?notices`.
if (query.has('notices') || !navigator.webdriver) hostSdk.notices = NOTICES;

const PLAYED_KEY = `host.playedServers.${hostSdk.account}`;
const FEATURES_KEY = `host.features.${channel}.${hostSdk.account}`;
hostSdk.playedServerIds = JSON.parse(browserStorage.get(PLAYED_KEY) ?? '[1]');
Object.assign(hostSdk.features, JSON.parse(browserStorage.get(FEATURES_KEY) ?? '{}'));
addEventListener('pagehide', () => {
  browserStorage.set(PLAYED_KEY, JSON.stringify(hostSdk.playedServerIds));
  browserStorage.set(FEATURES_KEY, JSON.stringify(hostSdk.features));
});

// Escape stands for the phone's back key, on a channel only.
addEventListener('keydown', ({ key, repeat }) => {
  if (key === 'Escape' && !repeat && channel !== 'debug')
    hostSdk.tell('/c/lifeCycle', { lifeCycle: 'onBackPressed' });
});

hostSdk.connect(QVSdkMiddleware);
Object.assign(globalThis, { hostSdk });
