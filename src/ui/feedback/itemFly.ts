/*
 * Lets icons fly over the interface to a goal, either a single one that pops up first or a burst
 * of copies. Both ways get their nodes from one shared pool, filled in by `takeNode`, moved by a
 * tween and handed back when the flight ends. Points of the interface are converted to the tip
 * layer before use.
 */
import { loadSpriteFrame } from '../../core/scene/assets';
import { assets } from '../../platform/engine/assets';
import { Label } from '../../platform/engine/Label';
import type { SceneNode } from '../../platform/engine/SceneNode';
import { Sprite } from '../../platform/engine/Sprite';
import { tween } from '../../platform/engine/Tween';
import type { Point } from '../../platform/math/points';
import { Vec3 } from '../../platform/math/Vec3';
import { SparkNodePool } from './SparkNodePool';
import { putOnTipLayer, toTipNode } from './tipLayer';

const PREFAB = 'game/coinFly';
const GROW_S = 0.3;
const FLY_S = 0.5;
const MOST_COPIES = 10;

let pool: SparkNodePool | undefined;

export interface Flight {
  icon: string;
  from: Point;
  to: Point;
  label: string;
  endScale?: Point;
}

/** The template is loaded at the first flight, and again after a failure. */
function withPool(use: (pool: SparkNodePool) => void): void {
  if (pool) {
    use(pool);
    return;
  }
  assets.load(PREFAB, 'prefab', (error, prefab) => {
    if (error || !prefab) console.error('mgrTip.itemFlyTo', error);
    else {
      // Several flights may ask before the template has arrived. The first answer creates the pool
      // and takes the reference; later answers use that pool.
      pool ??= new SparkNodePool(prefab.addRef());
      use(pool);
    }
  });
}

function takeNode(from: SparkNodePool, { icon, label }: Flight): SceneNode | undefined {
  const node = from.get();
  // Without a tip layer the node goes straight back, so it is not lost to the pool.
  if (!putOnTipLayer(node)) {
    from.put(node);
    return undefined;
  }
  const picture = node.getChildByName('icon')?.getComponent(Sprite);
  if (picture && icon) loadSpriteFrame(picture, icon);
  const text = node.getChildByName('label')?.getComponent(Label);
  if (text) text.text = String(label ?? '');
  return node;
}

/** An icon pops up and flies to a counter. */
export function flyItem(flight: Flight): void {
  withPool((from) => {
    const node = takeNode(from, flight);
    if (!node) return;
    node.setPosition(toTipNode(flight.from));
    node.setScale(0, 0, 0);
    // A missing end scale, or a missing part of it, means 1.
    const { x = 1, y = 1, z = 1 } = flight.endScale ?? {};
    tween(node)
      .to(GROW_S, { scale: new Vec3(1, 1, 1) }, { easing: 'backOut' })
      .to(FLY_S, { position: toGoal(flight.to), scale: new Vec3(x, y, z) }, { easing: 'sineIn' })
      .call(() => from.put(node))
      .start();
  });
}

/** Many copies burst around the start, or hop aside in three falling jumps, before they fly. */
export function burstItems(flight: Flight, amount: number, hop: boolean): void {
  withPool((from) => {
    // An amount of 25 gives 10 copies; 0 gives none.
    for (let i = 0; i < Math.min(amount, MOST_COPIES); i++) {
      const node = takeNode(from, flight);
      if (!node) return;
      const start = toTipNode(flight.from);
      node.setPosition(start);
      // A pooled node may have ended its last flight at another scale.
      node.setScale(1, 1, 1);
      const moving = tween(node);
      if (hop) {
        // Between -100 and 100, covered in three equal parts.
        const aside = (Math.random() * 2 - 1) * 100;
        for (const height of [60, 30, 12]) moving.step(0.2, (one) => hopStep(one, aside / 3, height));
      } else {
        const angle = Math.random() * 2 * Math.PI;
        const distance = 50 + Math.random() * 25;
        const place = new Vec3(start.x + Math.cos(angle) * distance, start.y + Math.sin(angle) * distance);
        moving.to(GROW_S, { position: place }, { easing: 'sineOut' });
      }
      moving
        .to(FLY_S, { position: toGoal(flight.to), scale: new Vec3(0.5, 0.5, 0.5) }, { easing: 'sineIn' })
        .call(() => from.put(node))
        .start();
    }
  });
}

/**
 * Takes the node's position at the time of the call as the start of the jump.
 */
function hopStep(node: SceneNode, aside: number, height: number): (ratio: number) => void {
  const { x, y } = node;
  // The arc is 0 at both ends and full at half time: a height of 60 gives 45 at ratio 0.25 and 60
  // at 0.5.
  return (ratio) => node.setPosition(x + aside * ratio, y + height * 4 * ratio * (1 - ratio));
}

/**
 * Worked out when the tween is built, so a goal that moves later is not followed.
 */
function toGoal(point: Point): Vec3 {
  const { x, y } = toTipNode(point);
  return new Vec3(x, y, 0);
}
