import { exportsNamed, joined, type Modules } from '../../src/core/helpers/gather';
import type { Commands, Gates, Makers, SnapshotShare, Start } from './Commands';

/** Read inside functions only, since some of these modules import this one. */
function modules(): Modules {
  return import.meta.glob(['./commands/**/*.ts', '!**/*.test.ts'], { eager: true });
}

export function allCommands(): Commands {
  return joined('commands', exportsNamed<Record<string, unknown>>(modules(), /Commands$/));
}

export function allMakers(): Makers {
  return joined('makers', exportsNamed<Record<string, unknown>>(modules(), /Makers$/));
}

export function allSnapshotShares(): SnapshotShare[] {
  return exportsNamed(modules(), /Snapshot$/);
}

export function allGates(): Gates {
  return joined('gates', exportsNamed<Record<string, unknown>>(modules(), /Gates$/));
}

export function allStarts(): Start[] {
  return exportsNamed(modules(), /Start$/);
}
