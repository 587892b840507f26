/*
 * Fights one battle in three forms and tells the first fault as text, or null when they agree. The
 * live fight comes first, because its commands and slices feed the other two and its lines are
 * their measure. A fault ends the comparison, so later forms are not run.
 */
import type { PlayerSnapShot } from '../../src/battle/runtime/PlayerSnapShot';
import { fightLive, fightVerified, type LiveFight } from './fightForms';
import { comparable, firstDifference } from './firstDifference';
import { fightLogicOnly } from './rerun';

/** Runs without logs. A battle may not stumble: the first thing thrown, or logged as thrown, comes back. */
export function quietly<T>(run: () => T): { value?: T; thrown: string | null } {
  const { log, info, warn, error } = console;
  let thrown: string | null = null;
  Object.assign(console, { log() {}, info() {}, warn() {} });
  console.error = (...parts) => {
    // Other errors logged are swallowed. ??= keeps the first fault, since later ones often only
    // follow from it.
    if (
      parts.some((part) => part instanceof Error) ||
      /出错|异常:|has error|not exist/.test(String(parts[0]))
    )
      thrown ??= describe(parts);
  };
  try {
    return { value: run(), thrown };
  } catch (failure) {
    // An error logged before the throw wins over it.
    return { thrown: thrown ?? describe([failure]) };
  } finally {
    Object.assign(console, { log, info, warn, error });
  }
}

/** Fights the battle live, logic-only and through the verifier, and names the first fault. */
export function compareForms(
  snapshot: PlayerSnapShot,
  play: Parameters<typeof fightLive>[1],
  frameS?: () => number,
): { live?: LiveFight; fault: string | null } {
  const { value: live, thrown } = quietly(() => fightLive(snapshot, play, frameS));
  if (!live || thrown) return { fault: `live: ${thrown}` };
  // Two forms could agree on a NaN, so the live record is checked by itself before any comparison.
  const broken = comparable(live.lines).find((line) => /NaN|Infinity/.test(line));
  if (broken) return { live, fault: `not a number: ${broken}` };

  const again = quietly(() => fightLogicOnly(snapshot, live.commands, live.leftAt));
  const otherwise = again.thrown ?? firstDifference(live.lines, again.value!.lines);
  if (otherwise) return { live, fault: `logic-only: ${otherwise}` };

  const { value: verified, thrown: stumbled } = quietly(() => fightVerified(snapshot, live));
  // Differing lines are named before a refusal, as they tell the frame. With neither, refused is
  // null and so is the fault.
  const refusal =
    stumbled ??
    firstDifference(live.lines, verified!.lines) ??
    (verified!.refused && `refused in ${verified!.refused}, of ${JSON.stringify(live.result)}`);
  return { live, fault: refusal && `verifier: ${refusal}` };
}

function describe(parts: readonly unknown[]): string {
  return parts.map((part) => (part instanceof Error ? (part.stack ?? part.message) : String(part))).join(' ');
}
