import { SERVER_2_CLIENT_CMD } from '../../src/net/SERVER_CMDS';
import { SERVER_ERROR_CODE, SERVER_SYSTEM_ERROR_CODE } from '../../src/net/SERVER_ERROR_CODE';
import { SERVER_VERSION } from '../../src/net/SERVER_VERSION';
import { Troubles } from '../Troubles';
import { Call, type Commands, type Element, Refusal } from './Call';
import { COMMANDS } from './commands/all';
import { newPlayer } from './newThings';
import { type Player, Players } from './Players';
import { Referee } from './Referee';

export interface GameServerOptions {
  /** Keeps the players over a restart. */
  file?: string;
  /** More commands, or others in place of the usual. */
  commands?: Commands;
  log?: (text: string) => void;
  now?: () => number;
}

/** None for an answer that gets lost. */
export interface HttpAnswer {
  status: number;
  text: string;
  lateMs: number;
}

/** Holds the players' data and answers their commands. It knows nothing of how they arrive. */
export class GameServer {
  /** By wire name of the command. */
  readonly troubles = new Troubles();
  private readonly players: Players;
  private readonly commands: Commands;
  private readonly referee: Referee;
  private readonly log: (text: string) => void;
  private readonly now: () => number;

  constructor({ file, commands, log = console.log, now = Date.now }: GameServerOptions = {}) {
    this.players = new Players(file);
    this.commands = { ...COMMANDS, ...commands };
    this.log = log;
    this.now = now;
    this.referee = new Referee(log);
  }

  close(): void {
    this.referee.close();
  }

  /** What the host's own server would do: the token is good until the next login of the account. */
  login(openId: string): string {
    const nowS = Math.floor(this.now() / 1000);
    const player = this.players.find(openId) ?? this.players.add(newPlayer(this.players, openId, nowS));
    player.token = crypto.randomUUID();
    this.players.save();
    return player.token;
  }

  handle(address: string, body: string): HttpAnswer | null {
    const query = new URL(address, 'http://localhost').searchParams;
    let request: { cmd: string; param: unknown; version: number };
    try {
      request = JSON.parse(body);
    } catch {
      return reply(SERVER_SYSTEM_ERROR_CODE.BODY_INVALID);
    }
    if (typeof request?.cmd !== 'string') return reply(SERVER_SYSTEM_ERROR_CODE.BODY_INVALID);
    const player = this.players.find(query.get('userId') ?? '');
    if (!player?.token || player.token !== query.get('token'))
      return reply(SERVER_SYSTEM_ERROR_CODE.LOGIN_VERIFY_FAILED);

    const { late = 0, refuse, drop, malformed } = this.troubles.next(request.cmd);
    if (refuse) return { ...reply(SERVER_SYSTEM_ERROR_CODE.SERVER_BUSY), lateMs: late };
    const answer = reply(SERVER_SYSTEM_ERROR_CODE.SUCCESS, this.run(player, request));
    if (drop) return null;
    return { ...answer, lateMs: late, ...(malformed && { text: answer.text.slice(0, -9) }) };
  }

  private run(
    player: Player,
    { cmd, param, version }: { cmd: string; param: unknown; version: number },
  ): Element[] {
    const now = this.now();
    const time = { cmd: SERVER_2_CLIENT_CMD.TIME_SYNC, code: 0, data: { serverTime: now } };
    if (version !== SERVER_VERSION) {
      const data = { serverVersion: SERVER_VERSION };
      return [time, { cmd: SERVER_2_CLIENT_CMD.SERVER_VERSION_NOT_MATCH, code: 0, data }];
    }
    const call = new Call(player, this.players, this.referee, now);
    const result = this.answer(call, cmd, param);
    this.players.save();
    return [time, ...call.pushes, result];
  }

  private answer(call: Call, cmd: string, param: unknown): Element {
    const handler = Object.hasOwn(this.commands, cmd) ? this.commands[cmd] : null;
    if (!handler) {
      this.log(`Nobody answers ${cmd}`);
      return { cmd, code: SERVER_ERROR_CODE.FAILED, data: null };
    }
    try {
      return { cmd, code: SERVER_ERROR_CODE.SUCCESS, data: handler(call, param ?? {}) ?? null };
    } catch (error) {
      if (error instanceof Refusal) return { cmd, code: error.code, data: error.data };
      console.error(`${cmd} has failed:`, error);
      return { cmd, code: SERVER_ERROR_CODE.FAILED, data: null };
    }
  }
}

function reply(code: SERVER_SYSTEM_ERROR_CODE, data: Element[] = []): HttpAnswer {
  return { status: 200, text: JSON.stringify({ code, msg: '', data }), lateMs: 0 };
}
