import { isObject } from '../../src/core/helpers/values';
import { ROLE_TYPE } from '../../src/login/ROLE_TYPE';
import type { RoomInfo } from '../../src/net/mgrNetworkWebSocket';
import type { ServerResult } from '../../src/net/Protocol';
import { CLIENT_2_SERVER_CMD, SERVER_2_CLIENT_CMD } from '../../src/net/SERVER_CMDS';
import { SERVER_ERROR_CODE, SERVER_SYSTEM_ERROR_CODE } from '../../src/net/SERVER_ERROR_CODE';
import { SERVER_VERSION } from '../../src/net/SERVER_VERSION';
import type { TillRequest } from '../host-sdk/payments';
import type { ServerEntry } from '../host-sdk/Ranks';
import { Troubles } from '../Troubles';
import { isWhiteListed } from '../whiteList';
import { Call } from './Call';
import type { Commands } from './Commands';
import { beginDay } from './days';
import { allCommands, allDailies, allUpkeeps, allVeteranShares, allWatches } from './features';
import { growHero } from './growHero';
import { leaderboardOf } from './leaderboards';
import { addRole, newPlayer, VETERAN } from './newRole';
import { type Player, Players } from './Players';
import { fieldsOf } from './params';
import { noteParties } from './parties';
import { Referee } from './Referee';
import { Refusal } from './Refusal';
import { leaveSandboxRole } from './sandbox';
import { answerTill } from './till';

export interface GameServerOptions {
  /** Keeps the players over a restart. */
  file?: string;
  /** More commands, or others in place of the usual. */
  commands?: Commands;
  /** The seed of its rolls. */
  seed?: number;
  log?: (text: string) => void;
  now?: () => number;
  /** Whose debug commands it takes; else those of the white list. */
  isDeveloper?: (openId: string) => boolean;
}

/** What `handle` answers, unless the answer is to get lost. */
export interface HttpAnswer {
  status: number;
  text: string;
  lateMs: number;
}

/** Copying and storing a value takes a stack frame for each of its levels. */
const MOST_DEPTH = 32;
const DEBUG_COMMAND = /^(debug_|server_time_|item_add_for_client$)/i;
/** What the log says behind the name of a command that the white list has stopped. */
export const FOR_DEVELOPERS = 'is for developers only';

/** So many of a player's commands are remembered: the network can deliver an attempt a minute late. */
const MOST_IDS = 1000;

/** Holds the players' data and answers their commands. It knows nothing of how they arrive. */
export class GameServer {
  /** By wire name of the command. */
  readonly troubles = new Troubles();
  readonly players: Players;
  private readonly commands: Readonly<Record<string, (call: Call, param: object) => unknown>>;
  private readonly dailies = allDailies();
  private readonly watches = allWatches();
  private readonly upkeeps = allUpkeeps();
  private readonly referee: Referee;
  private readonly log: (text: string) => void;
  private readonly now: () => number;
  private readonly isDeveloper: (openId: string) => boolean;

  constructor({
    file,
    commands,
    seed,
    log = console.log,
    now = Date.now,
    isDeveloper = isWhiteListed,
  }: GameServerOptions = {}) {
    this.players = new Players(file, seed);
    this.commands = { ...allCommands(), ...commands };
    this.log = log;
    this.now = now;
    this.isDeveloper = isDeveloper;
    this.referee = new Referee(log);
  }

  close(): void {
    this.referee.close();
  }

  /** Lets a player in, as the host's own server would. The token is good until his next login. */
  login(openId: string): string {
    const player = this.players.find(openId) ?? this.register(openId);
    player.token = crypto.randomUUID();
    if (player.battle) player.battle.bLoginOver = true;
    leaveSandboxRole(player);
    this.players.save();
    return player.token;
  }

  /** Answers what the host's SDK asks about payments, as the host's own server would. */
  till(request: TillRequest): object {
    const player = this.players.find(request.openId);
    if (!player?.token || player.token !== request.token) return { code: -1, msg: '登录已失效' };
    try {
      const result = answerTill(new Call(player, this.players, this.referee, this.nowOf(player)), request);
      this.players.save();
      return result;
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      return { code: 0, msg: '无法购买该商品' };
    }
  }

  /** What it has committed to the host's rank service, which anybody may read. The week is that of the reader's clock. */
  leaderboard(rankId: string, bLast = false, readerOpenId = ''): ServerEntry[] {
    const reader = this.players.find(readerOpenId);
    const now = reader ? this.nowOf(reader) : this.now();
    return leaderboardOf({ players: this.players, referee: this.referee, now }, rankId, bLast);
  }

  /** What the room server tells of a room whose members set out. */
  hearRoomStart(room: RoomInfo): void {
    noteParties(this.players, room, this.now());
    this.players.save();
  }

  handle(address: string, body: string): HttpAnswer | null {
    const query = new URL(address, 'http://localhost').searchParams;
    let request: { cmd: string; param: unknown; version: number };
    try {
      request = JSON.parse(body);
    } catch {
      return reply(SERVER_SYSTEM_ERROR_CODE.BODY_INVALID);
    }
    if (typeof request?.cmd !== 'string' || isDeeperThan(MOST_DEPTH, request))
      return reply(SERVER_SYSTEM_ERROR_CODE.BODY_INVALID);
    const player = this.players.find(query.get('userId') ?? '');
    if (!player?.token || player.token !== query.get('token'))
      return reply(SERVER_SYSTEM_ERROR_CODE.LOGIN_VERIFY_FAILED);
    player.channelId = player.chosenChannelId ?? (Number(query.get('channelId')) || 0);

    const { late = 0, refuse, drop, malformed } = this.troubles.next(request.cmd);
    if (refuse) return { ...reply(SERVER_SYSTEM_ERROR_CODE.SERVER_BUSY), lateMs: late };
    const answer = reply(SERVER_SYSTEM_ERROR_CODE.SUCCESS, this.run(player, request, query.get('commandId')));
    if (drop) return null;
    return { ...answer, lateMs: late, ...(malformed && { text: answer.text.slice(0, -9) }) };
  }

  /** A developer can move his own clock, and with it his days and weeks. */
  private nowOf({ clockOffsetS = 0 }: Player): number {
    return this.now() + clockOffsetS * 1000;
  }

  private register(openId: string): Player {
    const player = newPlayer(openId);
    const call = new Call(player, this.players, this.referee, this.now());
    addRole(call, ROLE_TYPE.NORMAL);
    if (openId.startsWith(VETERAN)) for (const give of [growHero, ...allVeteranShares()]) give(call);
    return this.players.add(player);
  }

  private run(
    player: Player,
    { cmd, param, version }: { cmd: string; param: unknown; version: number },
    id: string | null,
  ): ServerResult[] {
    const time = () => {
      const serverTime = this.nowOf(this.players.find(player.openId)!);
      return { cmd: SERVER_2_CLIENT_CMD.TIME_SYNC, code: 0, data: { serverTime } };
    };
    if (version !== SERVER_VERSION) {
      const data = { serverVersion: SERVER_VERSION };
      return [time(), { cmd: SERVER_2_CLIENT_CMD.SERVER_VERSION_NOT_MATCH, code: 0, data }];
    }
    const { lastAnswer } = player;
    if (id && lastAnswer?.id === id) return [time(), ...lastAnswer.results];
    // The client has given this attempt up, and has had its answer.
    if (id && player.earlierIds?.includes(id))
      return [time(), { cmd, code: SERVER_ERROR_CODE.FAILED, data: null }];
    const results = this.answer(player.openId, { cmd, param }, this.nowOf(player));
    // A save only tells what is there.
    if (id && cmd !== CLIENT_2_SERVER_CMD.REQUEST_GAME_SAVE) {
      // The player is another object when the command has been taken back.
      const present = this.players.find(player.openId)!;
      present.earlierIds = [...(present.earlierIds ?? []).slice(1 - MOST_IDS), id];
      present.lastAnswer = { id, results: structuredClone(results) };
    }
    this.players.save();
    return [time(), ...results];
  }

  /** The pushes, and then the command's own result. */
  private answer(
    openId: string,
    { cmd, param }: { cmd: string; param: unknown },
    now: number,
  ): ServerResult[] {
    if (!Object.hasOwn(this.commands, cmd)) {
      this.log(`Nobody answers ${cmd}`);
      return [{ cmd, code: SERVER_ERROR_CODE.FAILED, data: null }];
    }
    if (isForDevelopers(cmd, param) && !this.isDeveloper(openId)) {
      this.log(`${cmd} ${FOR_DEVELOPERS}`);
      return [{ cmd, code: SERVER_ERROR_CODE.FAILED, data: null }];
    }
    try {
      return this.players.allOrNothing(() => {
        const call = new Call(this.players.find(openId)!, this.players, this.referee, now);
        beginDay(call, this.dailies);
        // One command's whole payload is a list.
        const bList = cmd === CLIENT_2_SERVER_CMD.DEBUG_ADD_EQUIP && Array.isArray(param);
        const data = this.commands[cmd](call, bList ? param : fieldsOf(param ?? {})) ?? null;
        for (const watch of this.watches) watch(call, { cmd, param: param ?? {} });
        for (const upkeep of this.upkeeps) upkeep(call);
        // The save already holds what the pushes would tell, and the client hears none before its first save.
        const pushes = cmd === CLIENT_2_SERVER_CMD.REQUEST_GAME_SAVE ? [] : call.pushes;
        return [...pushes, { cmd, code: call.code, data }];
      });
    } catch (error) {
      if (error instanceof Refusal) return [{ cmd, code: error.code, data: error.data }];
      console.error(`${cmd} has failed:`, error);
      return [{ cmd, code: SERVER_ERROR_CODE.FAILED, data: null }];
    }
  }
}

/** Roles for the sandbox count too: they start fully grown, and a player may have any number of them. */
function isForDevelopers(cmd: string, param: unknown): boolean {
  if (cmd !== CLIENT_2_SERVER_CMD.ACCOUNT_CREATE_ROLE) return DEBUG_COMMAND.test(cmd);
  return isObject(param) && param.type === ROLE_TYPE.FIRING_RANGE;
}

function isDeeperThan(levels: number, value: unknown): boolean {
  if (typeof value !== 'object' || value === null) return false;
  return levels === 0 || Object.values(value).some((inner) => isDeeperThan(levels - 1, inner));
}

function reply(code: SERVER_SYSTEM_ERROR_CODE, data: ServerResult[] = []): HttpAnswer {
  return { status: 200, text: JSON.stringify({ code, msg: '', data }), lateMs: 0 };
}
