/**
 * Managers go by the server's clock, `mgrGameTimer.getRealWorldTime`: a player can turn his device's clock to
 * another day. These few read the device's clock, for things that bring him no gain.
 */
import { walk } from './modules.mjs';

/**
 * Keys are paths below the source folder. An entry both exempts its file and obliges it: once the
 * last reading is gone, the entry is itself reported. A key must match `MANAGER`, or it is skipped
 * before this lookup.
 */
const READERS = {
  'battle/stage/mgrFightingLog.ts': 'dates a log that stays on the device',
  'config/DbManager.ts': 'measures the loading of the tables',
  'core/flow/TaskManager.ts': 'measures tasks and frames',
  'core/managers/SyncedRecordManager.ts': 'counts the commands of the last second',
  'core/managers/mgrSound.ts': 'drops sounds that come too late',
  'net/AdManager.ts': 'spaces ads, whose rewards the server counts',
  'shop/pay/mgrPay.ts': 'dates an order, which the host’s till decides',
  'social/ranks/mgrRank.ts': 'keeps a leaderboard’s answer for a while',
};
/**
 * Tests the file's name, not its folder: `core/managers/mgrSound.ts` matches through `mgrSound`,
 * while `core/managers/other.ts` would not.
 */
const MANAGER = /(^|\/)(mgr\w+|\w+Manager)\.ts$/;

export function* clockFaults(modules) {
  for (const { file, program, lineAt } of modules.values()) {
    if (!MANAGER.test(file)) continue;
    const lines = [];
    walk(program, (node) => {
      if (readsClock(node)) lines.push(lineAt(node.start));
    });
    if (!READERS[file]) {
      for (const line of lines)
        yield `${file}:${line} reads the device's clock: the server's is mgrGameTimer.getRealWorldTime()`;
    } else if (!lines.length) yield `${file} does not read the device's clock: tools/lint/clock.mjs names it`;
  }
}

/**
 * Takes a node apart by its fields. `new Date()` reads the clock, but `new Date(0)` only converts
 * a given moment. `Date.now` counts even uncalled, so handing it on as a function is found too.
 */
function readsClock({ type, callee, arguments: given, object, property }) {
  if (type === 'NewExpression') return /^(QV)?Date$/.test(callee.name) && !given.length;
  if (type === 'CallExpression') return callee.name === 'time' && !given.length;
  return property?.name === 'now' && /^(Date|performance)$/.test(object.name);
}
