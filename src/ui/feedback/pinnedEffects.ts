import { Timer } from '../../core/flow/Timer';
import { loadPrefab } from '../../core/scene/assets';
import type { SceneNode } from '../../platform/engine/SceneNode';
import { ccIsValid } from '../../platform/engine/validity';
import type { Point } from '../../platform/math/points';
import type { GObject } from '../../platform/toolkit/GObject';
import { putOnTipLayer, toTipNode } from './tipLayer';

export interface EffectPlace {
  parent: GObject;
  offset?: Point;
  /** Seconds until the effect goes. Without them, or when they are not above 0, it stays. */
  lifeS?: number;
  scale?: number;
}

const SWEEP_S = 0.1;
const NOWHERE: Point = { x: 0, y: 0 };

let effects: { parent: GObject; effect: SceneNode }[] = [];
let effectTimer: Timer | undefined;
/** What was last asked for in each view: an effect that loads after a later one was asked for is not shown. */
const latestPlaces = new WeakMap<GObject, EffectPlace>();

/** Effects that float above a view go with it. */
export function startEffectSweep(): void {
  effectTimer?.stop();
  effectTimer = Timer.callLoop(SWEEP_S, sweep, true);
}
function sweep(): void {
  if (!effects.length) return;
  effects = effects.filter(({ parent, effect }) => {
    if (ccIsValid(parent) && effect.isValid) return true;
    effect.destroy();
    return false;
  });
}

/**
 * Shows the effect inside the view, in place of the one before. Without a prefab, it only removes that one.
 */
export function showInView(prefab: string | null | undefined, place: EffectPlace): void {
  const { parent, offset = NOWHERE } = place;
  if (!ccIsValid(parent)) return;
  parent.node.destroyAllChildren();
  latestPlaces.set(parent, place);
  if (!prefab) return;
  loadPrefab(prefab, (effect) => {
    if (!effect) return;
    if (!ccIsValid(parent) || latestPlaces.get(parent) !== place) {
      effect.destroy();
      return;
    }
    parent.node.addChild(effect);
    begin(effect, { x: offset.x, y: -offset.y }, place);
  });
}

/** Shows the effect above all panels, at the view's place. */
export function showAboveView(prefab: string, place: EffectPlace): void {
  const { parent, offset = NOWHERE } = place;
  if (!ccIsValid(parent)) return;
  const at = parent.localToGlobal(offset.x, offset.y);
  loadPrefab(prefab, (effect) => {
    if (!effect) return;
    effects.push({ parent, effect });
    if (putOnTipLayer(effect)) begin(effect, toTipNode(at), place);
  });
}

function begin(effect: SceneNode, at: Point, { lifeS = -1, scale = 1 }: EffectPlace): void {
  effect.setPosition(at);
  effect.setScale(scale, scale, scale);
  if (lifeS > 0) Timer.callLater(lifeS, () => effect.destroy(), effect);
}
