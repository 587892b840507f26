/*
 * Gathers what the feature modules contribute to the server, going by the ending of each export's
 * name. Contributions keyed by name are joined into one record, the others come back as a list. A
 * feature therefore needs no registration, but an export with another ending is silently left out.
 */
import { exportsNamed, joined, type Modules } from '../../src/core/helpers/gather';
import type {
  AdRewards,
  Commands,
  Daily,
  Gates,
  Goods,
  Makers,
  SnapshotShare,
  Start,
  Upkeep,
  Watch,
} from './Commands';

/** Read inside functions only, since some of these modules import this one. */
function modules(): Modules {
  // Vite resolves the glob when it transforms the file, so the patterns must stay literals.
  // `eager` yields the modules themselves instead of functions that load them.
  return import.meta.glob(['./commands/**/*.ts', '!**/*.test.ts'], { eager: true });
}

export function allCommands(): Commands {
  return joined('commands', exportsNamed<Record<string, unknown>>(modules(), /Commands$/));
}

export function allMakers(): Makers {
  return joined('makers', exportsNamed<Record<string, unknown>>(modules(), /Makers$/));
}

export function allAdRewards(): AdRewards {
  return joined('ad rewards', exportsNamed<AdRewards>(modules(), /AdRewards$/));
}

export function allSnapshotShares(): SnapshotShare[] {
  return exportsNamed(modules(), /Snapshot$/);
}

export function allGates(): Gates {
  return joined('gates', exportsNamed<Record<string, unknown>>(modules(), /Gates$/));
}

export function allGoods(): Goods[] {
  return exportsNamed(modules(), /Goods$/);
}

export function allDailies(): Daily[] {
  return exportsNamed(modules(), /Daily$/);
}

export function allWatches(): Watch[] {
  return exportsNamed(modules(), /Watch$/);
}

export function allUpkeeps(): Upkeep[] {
  return exportsNamed(modules(), /Upkeep$/);
}

/** Each `…Veteran` in `veteran/` gives the prepared player one feature's share, on top of a grown hero. */
export function allVeteranShares(): Start[] {
  return exportsNamed(import.meta.glob('./veteran/*.ts', { eager: true }) as Modules, /Veteran$/);
}

/**
 * Run for each new role, once it has become the current one.
 */
export function allStarts(): Start[] {
  return exportsNamed(modules(), /Start$/);
}
