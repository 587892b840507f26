import type { CustomChannelSlot } from '../../src/channel/slots/CustomChannelSlot';
import type { ChannelKey } from '../../stand-ins/host-sdk/channels';
import { bootGame, type Game, type GameOptions } from './bootGame';

/** The veteran on the main screen of a channel, whose slots have settled. */
export async function enterChannel(channel: ChannelKey, options: GameOptions = {}) {
  const game = await bootGame({ account: 'veteran', channel, ...options });
  return comeIn(game);
}

/** Enters the game, also one that has been restarted. */
export async function comeIn(game: Game) {
  const { ViewManager } = await import('../../src/ui/views/ViewManager');
  const { ChannelManager } = await import('../../src/channel/ChannelManager');
  const { mgrItems } = await import('../../src/items/mgrItems');
  game.enter();
  game.host.advance(1);

  /** The widgets of a class in the open panels, each with the path by which the screen's probe finds it. */
  const find = <View>(viewName: string): [path: string, view: View][] => {
    const within = (object: any, path: string): [string, View][] =>
      object.viewName === viewName
        ? [[path, object]]
        : (object.children ?? []).flatMap((child: unknown, i: number) =>
            within(child, `${path}.children.${i}`),
          );
    return ViewManager.getPanels().flatMap((panel) => within(panel, panel.viewName));
  };
  const slots = () => find<CustomChannelSlot>('CustomChannelSlot');
  const lastOf = (id: string) => slots().findLast(([, slot]) => slot.moduleId === id)!;
  const tap = (path: string): void => {
    game.tap(path);
    game.host.advance(1);
  };
  return {
    game,
    ViewManager,
    ChannelManager,
    find,
    tap,
    slot: (id: string) => lastOf(id)[1],
    shownSlots: () => slots().flatMap(([, slot]) => (slot.visible ? slot.moduleId : [])),
    tapSlot: (id: string, field = 'button') => tap(`${lastOf(id)[0]}.slotUi.${field}`),
    /** The data of each such request to the host so far. */
    asked: (name: string) =>
      game.sdk.requests.filter(({ cmd }) => cmd === `/c/${name}`).map(({ data }) => data),
    tell(name: string, data: object = {}): void {
      game.sdk.tell(`/c/${name}`, data);
      game.host.advance(0.5);
    },
    diamonds: () => mgrItems.getItemAmount('1'),
  };
}

/** The host tells of the launch from its feed as soon as it is asked anything. */
export function launchFromFeed({ sdk }: Game, channelFeedGameChannel: number): void {
  const base = sdk.answers['/c/getBaseChannelInfo'];
  sdk.answers['/c/getBaseChannelInfo'] = (...asked) => {
    sdk.tell('/c/channelInfoResult', {
      copInfo: '{}',
      isLaunchGameFromChannelFeed: true,
      channelFeedGameChannel,
    });
    return base(...asked);
  };
}
