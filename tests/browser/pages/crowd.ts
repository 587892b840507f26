/*
 * Measures what a frame costs in script when much of the scene changes. It builds the nodes and
 * texts, then wraps the engine's tick so that each frame moves the nodes, changes some texts, runs
 * the real tick and notes the time of all three. After the last measured frame the real tick is
 * put back, the costs are published and the promise of show resolves.
 */
import { frame } from '../../../src/platform/engine/frame';
import { Label } from '../../../src/platform/engine/Label';
import type { SceneNode } from '../../../src/platform/engine/SceneNode';
import { Sprite } from '../../../src/platform/engine/Sprite';
import { SpriteFrame } from '../../../src/platform/engine/SpriteFrame';
import { Texture } from '../../../src/platform/engine/Texture';
import { addNode, newWorld } from './world';

const NODES = 1000;
const LABELS = 200;
const WARM_UP = 60;
const FRAMES = 240;

/** Milliseconds of script in each measured frame. */
declare global {
  var frameCosts: number[] | undefined;
}

/** A thousand nodes that all move in every frame, and two hundred texts, ten of which change. */
export function show(): Promise<void> {
  const root = newWorld();
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = 32;
  const surface = canvas.getContext('2d')!;
  surface.fillStyle = '#7fd1ae';
  // An angle of 7 is more than a full turn of about 6.28, so the circle closes.
  surface.arc(16, 16, 14, 0, 7);
  surface.fill();
  const picture = new SpriteFrame(new Texture(32, 32, canvas));
  const movers: SceneNode[] = [];
  for (let i = 0; i < NODES; i++) {
    const node = addNode(root, 0, 0, 24, 24);
    node.addComponent(Sprite).spriteFrame = picture;
    movers.push(node);
  }
  const labels: Label[] = [];
  for (let i = 0; i < LABELS; i++) {
    // Ten to a row: the last label, 199, stands at x 654 and y 1218.
    const label = addNode(root, 60 + (i % 10) * 66, 40 + Math.floor(i / 10) * 62).addComponent(Label);
    label.fontSize = 18;
    label.text = `生命 ${i}`;
    labels.push(label);
  }

  const costs: number[] = [];
  return new Promise((resolve) => {
    const tick = frame.tick;
    frame.tick = function (dt) {
      const begin = performance.now();
      for (let i = 0; i < movers.length; i++) {
        const turn = frame.time + i * 0.37;
        movers[i].setPosition(360 + Math.sin(turn) * 340, 640 + Math.cos(turn * 1.3) * 600);
      }
      // Steps of 20 through 200 labels never meet in one frame: frame 5 changes labels 5, 25 and
      // so on up to 185.
      for (let i = 0; i < 10; i++) labels[(frame.count + i * 20) % LABELS].text = `伤害 ${frame.count + i}`;
      tick.call(this, dt);
      costs.push(performance.now() - begin);
      if (costs.length < WARM_UP + FRAMES) return;
      frame.tick = tick;
      // The first 60 frames are dropped, which leaves 240 costs.
      globalThis.frameCosts = costs.slice(WARM_UP);
      resolve();
    };
  });
}
