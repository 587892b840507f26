/*
 * Gives a battle its view of the training ground's settings. The readers are generated from the
 * keys of NEUTRAL, while presets, the snapshot and the four debug directions have forwards written
 * by hand. Nothing is cached: each call looks up links.mgrFiringRange again, so a manager linked
 * later is found. With bOnlyLogic set or no manager linked, readers give the neutral values, a
 * preset lookup gives null and the other calls do nothing.
 */
import { links } from '../../core/links';
import type { FiringPreset, FiringSetup } from './FiringPreset';
import type { KeyBindings } from './KEY_BINDING';
import type { PlayerSnapShot } from './PlayerSnapShot';

/** What a battle reads of the training ground's settings, and what it reads where there are none. */
const NEUTRAL = {
  curUsingKeyBindingSetting: null as KeyBindings | null,
  bOffersPresets: false,
  debugRoleUp: false,
  debugRoleRight: false,
  debugRoleLeft: false,
  debugRoleDown: false,
  bDrawAtkRange: false,
  bDrawRoleRange: false,
  bDrawMonsterRange: false,
  bRoleInvincible: false,
  bMonsterInvincible: false,
  debugRolePlayRatioEverHundred: 0,
  debugMonsterPlayRatioEverHundred: 0,
  debugMonsterRange: null as number | null,
};

type Settings = typeof NEUTRAL;

/** The training ground as battles know it; its manager takes this shape. */
export interface FiringRangeSettings extends Settings {
  getFiringRangePreset(uid: number): FiringPreset | undefined;
  setNewFiringRangePreset(preset: FiringSetup, callback: (uid: number) => void): void;
  setFiringRangePreset(preset: FiringSetup, uid: number): void;
  refreshSnapshot(snapshot: PlayerSnapShot): void;
}

/**
 * Ties each generated reader to the type of its own setting. A new key in NEUTRAL gets its reader
 * and its type here without more code, and the manager must then supply it.
 */
type Reads = { [K in keyof Settings as `mgrFiringRange_${K}`]: () => Settings[K] };

class ReadsBySetting {
  bOnlyLogic = false;
}
// Runs once, when the module loads. The readers sit on the prototype, so the facade inherits them
// and `this` is the instance whose bOnlyLogic counts.
for (const [name, neutral] of Object.entries(NEUTRAL)) {
  Object.defineProperty(ReadsBySetting.prototype, `mgrFiringRange_${name}`, {
    // Only null and undefined fall back to the neutral value; a false or 0 from the manager is
    // passed on.
    value(this: ReadsBySetting) {
      // Training fights are not verified (border: links.mgrFiringRange).
      return this.bOnlyLogic ? neutral : (links.mgrFiringRange?.[name as keyof Settings] ?? neutral);
    },
  });
}

/**
 * The compiler can't see methods added by defineProperty, so the cast declares them. The prefix in
 * Reads and in the loop must stay the same.
 */
const Base = ReadsBySetting as new () => ReadsBySetting & Reads;

/** A logic-only run sees neutral settings and changes none. */
export class FiringRangeFacade extends Base {
  mgrFiringRange_getFiringRangePreset(uid: number): FiringPreset | null {
    return this.training?.getFiringRangePreset(uid) ?? null;
  }

  /**
   * Without a training ground the callback is never called, so nothing may depend on its coming.
   */
  mgrFiringRange_setNewFiringRangePreset(preset: FiringSetup, callback: (uid: number) => void): void {
    this.training?.setNewFiringRangePreset(preset, callback);
  }

  mgrFiringRange_setFiringRangePreset(preset: FiringSetup, uid: number): void {
    this.training?.setFiringRangePreset(preset, uid);
  }

  mgrFiringRange_refreshSnapshot(snapshot: PlayerSnapShot): void {
    this.training?.refreshSnapshot(snapshot);
  }

  mgrFiringRange_setDebugRoleLeft(flag: boolean): void {
    if (this.training) this.training.debugRoleLeft = flag;
  }

  mgrFiringRange_setDebugRoleRight(flag: boolean): void {
    if (this.training) this.training.debugRoleRight = flag;
  }

  mgrFiringRange_setDebugRoleUp(flag: boolean): void {
    if (this.training) this.training.debugRoleUp = flag;
  }

  mgrFiringRange_setDebugRoleDown(flag: boolean): void {
    if (this.training) this.training.debugRoleDown = flag;
  }

  private get training(): FiringRangeSettings | null {
    // Training fights are not verified (border: links.mgrFiringRange).
    return this.bOnlyLogic ? null : (links.mgrFiringRange ?? null);
  }
}
