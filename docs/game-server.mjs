/**
 * The least game server: a new player logs in, fights his first stage, and is paid for it once. It lies beside the
 * release's `verifier.mjs` and `client/`. What more a whole one does, `game-server.md` tells.
 */
import { randomUUID } from 'node:crypto';
import { existsSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:http';
import { text } from 'node:stream/consumers';
import { dropIdleBattles, onBattleVerify_Test, QuickBattleSimulator, SERVER_VERSION } from './verifier.mjs';

const { PORT = 9000, PAGE = 'https://play.example.com' } = process.env;
const FILE = 'players.json';
const MOST_IDS = 1000;
/** The main screen shows how many the player has. */
const BLOOD_CRYSTAL = '1';
/** Each stage but the first asks for it. Nothing here takes or brings any. */
const ENERGY = '3';

const readJson = (file) => JSON.parse(readFileSync(new URL(file, import.meta.url), 'utf8'));
const manifest = readJson('client/content/manifest.json');
const content = (path) => readJson(`client/content/${path}${manifest[path].file}`);
const rowsOf = (table) => tables[table].datas;
const tables = content('cfg/db');
const players = new Map(existsSync(FILE) ? JSON.parse(readFileSync(FILE, 'utf8')) : []);

/** What is thrown here refuses the command. `pushes` take what else has changed. */
const COMMANDS = {
  request_game_save: ({ progress, itemDatas }) => ({
    accountStorage: {
      mgrAccount: { curRoleId: 1, roleList: [{ id: 1, type: 0, level: 1, awakenLevel: 0 }] },
    },
    roleStorage: { mgrGameStage: progress, mgrItems: { itemDatas } },
  }),
  /** Asked before each stage. */
  divine_blessing_cost_item() {},
  game_stage_start(player, start) {
    if (start.stageId > player.progress.curStageId) throw new Error('This stage is locked');
    player.battle = { snap: snapshotOf(player, start), steps: [] };
    return { snap: player.battle.snap };
  },
  verrify_begin_battle: () => ({ deltaTime: 10 }),
  verrify_battle_process: ({ battle }, { rInfo, verifyList }) =>
    judge(battle, { state: 2, rInfo, verifyList }),
  verrify_end_battle: ({ battle }, { rInfo }) => judge(battle, { state: 3, rInfo }),
  game_stage_end(player, _end, pushes) {
    const { battle } = player;
    if (!battle.kills) throw new Error('This battle has not been verified');
    battle.reply ??= settle(player, pushes);
    return battle.reply;
  },
};

/** A hero of the first level without gear. The verifier takes all of this as given. */
function snapshotOf({ userId }, { stageId, bFirstGame, screenWidth, screenHeight }) {
  const baseData = {
    LEVEL: 1,
    DETECTION_GROUP: 1000,
    TARGET_DETECTION_GROUP: 1001,
    WEAPON_ATTRIBUTE: 'NONE',
  };
  for (const row of Object.values(rowsOf('role_attribute_db')))
    baseData[row.attributeId] ??= row.defaultValue ?? 0;
  const rooms = rowsOf('stage_db')[stageId].roomModules.map((id) =>
    content(rowsOf('room_module_db')[id].readPath),
  );
  const monstersOf = (room) => room.fightPoses.flatMap(({ waves }) => waves.flat());
  const decide = (_monster, idx) => ({ idx, dropItems: [{ itemId: BLOOD_CRYSTAL, amount: 5 }] });
  return {
    battleId: randomUUID(),
    userId,
    stageId,
    mode: 0,
    multiple: 1,
    bFirstGame,
    randomSeed: Math.ceil(Math.random() * 1e6),
    roleBatchData: { baseData, entryIds: [] },
    roleProfession: 'profession',
    roleLevel: 1,
    wearedEquipments: {},
    propBaseConfig: rowsOf('prop_base_config_db')[1],
    gameSpeedType: 1,
    screenWidth,
    screenHeight,
    allRoomMonsterInfos: rooms.map((room) => monstersOf(room).map(decide)),
  };
}

/** After a restart the verifier has forgotten the battle, and hears all of it again. */
function judge(battle, step) {
  const { snap, steps } = battle;
  const tell = (one) => onBattleVerify_Test(snap.battleId, one);
  const simulator = () => QuickBattleSimulator.getSimulator(snap.battleId);
  if (!simulator()) [{ state: 1, snap: structuredClone(snap) }, ...steps].forEach(tell);
  const { curStageData } = simulator().playerSnapShot;
  if (!tell(step)) throw new Error('The battle cannot have gone so');
  steps.push(step);
  if (step.state === 3) battle.kills = curStageData.killRoomMonsterIdxes;
}

/** Pays for the fallen. The answer only shows it: what the player has is told by the push, and later by his save. */
function settle({ battle: { snap, steps, kills }, progress, itemDatas }, pushes) {
  const monsters = snap.allRoomMonsterInfos;
  const bWin = steps.at(-1).rInfo.remainHp > 0 && kills.flat().length === monsters.flat().length;
  const bNext = bWin && snap.stageId === progress.curStageId;
  if (bNext) progress.curStageId++;
  progress.stageRevengeCount++;
  const accumulateDropItems = kills.flatMap((fallen, room) =>
    fallen.flatMap((idx) => monsters[room][idx].dropItems),
  );
  for (const { itemId, amount } of accumulateDropItems) {
    itemDatas[itemId] ??= [{ itemId, amount: 0 }];
    itemDatas[itemId][0].amount += amount;
  }
  pushes.push({ cmd: 'item_add_response', code: 0, data: accumulateDropItems });
  return { ...progress, bWin, bChangeSelectStageId: bNext, accumulateDropItems };
}

function resultsOf(player, id, { cmd, param, version }) {
  if (version !== SERVER_VERSION)
    return [{ cmd: 'server_version_not_match', code: 0, data: { serverVersion: SERVER_VERSION } }];
  if (player.lastAnswer?.id === id) return player.lastAnswer.results;
  const result = { cmd, code: 1, data: null };
  if (!Object.hasOwn(COMMANDS, cmd) || player.earlierIds.includes(id)) return [result];
  const pushes = [];
  try {
    result.data = COMMANDS[cmd](player, param, pushes) ?? null;
    result.code = 0;
  } catch (error) {
    console.warn(cmd, error);
  }
  const results = [...pushes, result];
  if (cmd === 'request_game_save') return results;
  player.earlierIds = [...player.earlierIds.slice(1 - MOST_IDS), id];
  player.lastAnswer = { id, results };
  save();
  return results;
}

function save() {
  writeFileSync(`${FILE}.new`, JSON.stringify([...players]));
  renameSync(`${FILE}.new`, FILE);
}

/** Whoever asks is let in under any name: your own asks who he is, by the session of your site. */
function login(userId) {
  const player = players.get(userId) ?? {
    userId,
    progress: { curStageId: 1, stageRevengeCount: 0 },
    itemDatas: { [ENERGY]: [{ itemId: ENERGY, amount: 60 }] },
    earlierIds: [],
  };
  player.token = randomUUID();
  players.set(userId, player);
  save();
  return player.token;
}

async function answer(request) {
  const { pathname, searchParams } = new URL(request.url, 'http://localhost');
  if (request.method !== 'POST') return '';
  if (pathname === '/login') return login(searchParams.get('account'));
  const command = JSON.parse(await text(request));
  const player = players.get(searchParams.get('userId'));
  if (!player || player.token !== searchParams.get('token')) return JSON.stringify({ code: -107 });
  const results = resultsOf(player, searchParams.get('commandId'), command);
  const time = { cmd: 'time_sync', code: 0, data: { serverTime: Date.now() } };
  return JSON.stringify({ code: 0, data: [time, ...results] });
}

// The verifier tells every step at length.
console.log = () => {};
setInterval(dropIdleBattles, 60_000);
const server = createServer((request, response) => {
  response.setHeader('access-control-allow-origin', PAGE);
  response.setHeader('access-control-allow-headers', 'content-type');
  answer(request).then(
    (body) => response.end(body),
    () => response.writeHead(400).end(),
  );
});
server.listen(PORT, '127.0.0.1', () =>
  console.info(`The game server listens on port ${server.address().port}`),
);
