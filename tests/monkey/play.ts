import { vi } from 'vitest';
import { Dice } from '../replay/Dice';
import { bootGame } from '../support/bootGame';
import { Monkey } from './Monkey';

const CHANNELS = [
  'debug',
  'weixin',
  'douyin',
  'all',
  'taptap',
  'kuaishou',
  'oppo',
  'qq',
  'toutiao',
  'bilibili',
  'baidu',
  'game4399',
  'feed',
] as const;
/** What the game may log as an error in the course of things. */
const TOLERATED = new RegExp(
  [
    // A busy server has refused, or the line was dead for a minute: the code is the link's own.
    '-\\d+$',
    // A second tap on an ad's button.
    '^正在播放广告：',
    // A slow line has held up the minute before, or the minutes were yesterday's.
    '^上传在线时间1分钟失败',
    '^领取在线奖励失败.* 8$',
  ].join('|'),
);
/** What the server says of a battle that both sides have seen alike, or that nobody has finished. */
const PLAYED_FAIR = /: (given up|left, |(won|lost), .*Both sides)/;
const SHOWN_ACTIONS = 30;

/** Lets a monkey play. Answers the faults, each with what he did before. */
export async function play(seed: number, actions: number) {
  const chance = new Dice(-seed);
  const game = await bootGame({
    account: seed % 3 ? 'veteran' : 'player',
    channel: CHANNELS[seed % CHANNELS.length],
    seed,
  });
  vi.spyOn(Math, 'random').mockImplementation(() => chance.next());
  const monkey = new Monkey(game, new Dice(seed));
  await monkey.comeIn();
  const faults: string[] = [];
  const tell = (fault: unknown): void => {
    const last = monkey.log.slice(-SHOWN_ACTIONS).join('\n  ');
    faults.push(`${fault}\nAfter seed ${seed}:\n  ${last}\n  on ${game.screen.panels()}`);
  };
  try {
    while (monkey.actions < actions) {
      await monkey.act();
      for (const error of game.errors.splice(0)) if (!TOLERATED.test(error)) tell(error);
      for (const line of game.serverLog.splice(0)) if (!PLAYED_FAIR.test(line)) tell(line);
      for (const fault of monkey.faults.splice(0)) tell(fault);
    }
  } catch (error) {
    tell((error as Error).stack);
  }
  return { faults, panels: [...monkey.seen].sort() };
}
