/*
 * Fills one world with samples of each kind of drawing, one function to a row, so that a single
 * picture shows them all. Each function gets the root and the height of its row. Most sprites
 * share the look of testPicture, whose colours and rim betray a wrong turn, cut or stretch.
 * Whatever would move by itself, such as particles and the skeleton, is run forward to a chosen
 * moment and then stopped, so that the picture does not depend on when it is taken.
 */
import { toB64, toB64CustomSize } from '../../../src/core/scene/assets';
import { Camera } from '../../../src/platform/engine/Camera';
import { Graphics } from '../../../src/platform/engine/Graphics';
import { Label } from '../../../src/platform/engine/Label';
import { Mask } from '../../../src/platform/engine/Mask';
import { Material } from '../../../src/platform/engine/Material';
import { ParticleSystem } from '../../../src/platform/engine/ParticleSystem';
import { RenderTexture } from '../../../src/platform/engine/RenderTexture';
import type { SceneNode } from '../../../src/platform/engine/SceneNode';
import { ShatterMesh } from '../../../src/platform/engine/ShatterMesh';
import { Skeleton } from '../../../src/platform/engine/Skeleton';
import { SkeletonData } from '../../../src/platform/engine/SkeletonData';
import { Sprite } from '../../../src/platform/engine/Sprite';
import { SpriteFrame } from '../../../src/platform/engine/SpriteFrame';
import { Streak } from '../../../src/platform/engine/Streak';
import { Texture } from '../../../src/platform/engine/Texture';
import { Color } from '../../../src/platform/math/Color';
import { Vec2 } from '../../../src/platform/math/Vec2';
import { addNode, newWorld } from './world';

/**
 * A function rather than finished pictures, because the camera has drawn nothing yet when the
 * scene is built.
 */
declare global {
  /** The test picture made small, and what the camera has drawn of it. */
  var exportPictures: () => string[];
}

/**
 * One bit, used both as the layer of the captured figure and as the mask of the camera that
 * captures it; the two must stay the same.
 */
const SPECIAL_LAYER = 1 << 20;

/** One of everything that can be drawn, in rows from the top. */
export function show(): void {
  const root = newWorld();
  sprites(root, 1180);
  fillings(root, 1050);
  texts(root, 900);
  drawings(root, 720);
  masks(root, 560);
  materials(root, 400);
  effects(root, 240);
  captures(root, 90);
  manyPictures(root, 20);
}

/** Four quarters of their own colours and a dark rim, so that a wrong turn or cut is seen. */
export function testPicture(): SpriteFrame {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = 64;
  const surface = canvas.getContext('2d')!;
  for (const [i, color] of ['#e4572e', '#f3a712', '#76b041', '#17bebb'].entries()) {
    surface.fillStyle = color;
    // The remainder picks the column and i > 1 the row: 0 is top left, 1 top right, 2 bottom left
    // and 3 bottom right.
    surface.fillRect((i % 2) * 32, i > 1 ? 32 : 0, 32, 32);
  }
  surface.strokeStyle = '#fff';
  surface.lineWidth = 8;
  // A line of 8 reaches 4 to each side of its path, so a path 4 from the edge fills exactly the
  // outer 8 pixels.
  surface.strokeRect(4, 4, 56, 56);
  const frame = new SpriteFrame(new Texture(64, 64, canvas));
  // Cuts 16 from each side and leaves a middle of 32 by 32. The rim of 8 lies wholly within the
  // cut borders, so a sliced sprite of 140 by 60 should keep its width.
  frame.insets = [16, 16, 16, 16];
  return frame;
}

function addSprite(parent: SceneNode, x: number, y: number, width = 80, height = 80): Sprite {
  const sprite = addNode(parent, x, y, width, height).addComponent(Sprite);
  // Each call draws a new canvas and makes a new texture, so no two of these sprites share one.
  sprite.spriteFrame = testPicture();
  return sprite;
}

function sprites(root: SceneNode, y: number): void {
  addSprite(root, 70, y);
  addSprite(root, 180, y).color = Color.fromHex('#ffb0ff');
  addSprite(root, 290, y).grayscale = true;
  addSprite(root, 400, y).node.opacity2D!.opacity = 90;
  addSprite(root, 500, y).node.angle = 30;
  addSprite(root, 620, y, 140, 60).type = 'sliced';
}

/** As many pictures as the largest batch holds. */
function manyPictures(root: SceneNode, y: number): void {
  // It is the 32 separate textures that fill the batch; one shared picture would not test this.
  // They stand from x 20 to x 640.
  for (let i = 0; i < 32; i++) addSprite(root, 20 + i * 20, y, 16, 16);
}

function fillings(root: SceneNode, y: number): void {
  // Each entry is type, start and range. The two radial ones from 0.25 differ only in the sign of
  // the range, which shows whether the direction is kept.
  const kinds = [
    ['horizontal', 0, 0.6],
    ['horizontal', 1, -0.3],
    ['vertical', 0, 0.4],
    ['radial', 0.25, 0.7],
    ['radial', 0.25, -0.7],
    ['radial', 0, 0.2],
  ] as const;
  for (const [i, [fillType, fillStart, fillRange]] of kinds.entries()) {
    // The type is set along with the three values, since they describe a filled sprite only. The
    // six stand 115 apart, from x 70 to x 645.
    Object.assign(addSprite(root, 70 + i * 115, y), { type: 'filled', fillType, fillStart, fillRange });
  }
}

function texts(root: SceneNode, y: number): void {
  // What `more` names wins over the values before it: the shrinking text starts from size 40, not
  // 30. Each label gets a box of 200 by 90, against which the long texts wrap or shrink.
  const add = (x: number, dy: number, text: string, more: Partial<Label>): void => {
    const label = addNode(root, x, y + dy, 200, 90).addComponent(Label);
    Object.assign(label, { text, fontSize: 30, ...more });
  };
  add(110, 30, '勇者出发', {});
  add(320, 30, '描边文字', {
    outlineWidth: 3,
    outlineColor: Color.fromHex('#7a2b00'),
    color: Color.fromHex('#ffd45e'),
  });
  add(560, 30, '阴影 Shadow', { shadow: true, shadowOffset: new Vec2(3, -3), shadowBlur: 2, bold: true });
  add(110, -40, '斜体下划线', { italic: true, underline: true });
  add(330, -40, '很长的一段文字会在方框之内自动换行显示', {
    overflow: 'resizeHeight',
    fontSize: 20,
    horizontalAlign: 'left',
  });
  add(570, -40, '缩小以后才放得下的一大段文字说明', {
    overflow: 'shrink',
    fontSize: 40,
    color: Color.fromHex('#9fe8ff'),
  });
}

function drawings(root: SceneNode, y: number): void {
  // The node stands at x 0, so x in the calls below is that of the world, while y counts from the
  // middle of the row.
  const g = addNode(root, 0, y).addComponent(Graphics);
  g.lineWidth = 4;
  g.strokeColor = Color.fromHex('#ffffff');
  g.fillColor = Color.fromHex('#4a90d9');
  g.roundRect(20, -40, 110, 80, 18);
  g.fill();
  g.stroke();
  g.fillColor = Color.fromHex('#d94a7aa0');
  g.circle(200, 0, 42);
  g.fill();
  g.ellipse(320, 0, 60, 30);
  g.stroke();
  g.fillColor = Color.fromHex('#f2c14e');
  // A star of five points: ten corners 36 degrees apart, by turns 48 and 20 from the centre.
  // Corner 0 lies straight above at 460, 48, and corner 1 at about 472, 16.
  for (let i = 0; i < 10; i++) {
    const radius = i % 2 ? 20 : 48;
    const [px, py] = [460 + Math.sin((i * Math.PI) / 5) * radius, Math.cos((i * Math.PI) / 5) * radius];
    if (i) g.lineTo(px, py);
    else g.moveTo(px, py);
  }
  // The loop ends at the tenth corner; closing draws the last edge back to the first.
  g.close();
  g.fill();
  g.moveTo(560, -30);
  g.lineTo(600, 30);
  g.lineTo(640, -30);
  g.lineTo(690, 30);
  g.stroke();
}

function masks(root: SceneNode, y: number): void {
  // Without `round` the mask gets no shape and is left with its holder's box of 90 by 90; with it,
  // a child draws a circle of the same width. The sprite is larger than either and set off centre,
  // so any edge seen inside its outline comes from the mask.
  const cut = (x: number, inverted: boolean, round: boolean): void => {
    const holder = addNode(root, x, y, 90, 90);
    const mask = holder.addComponent(Mask);
    mask.inverted = inverted;
    if (round) {
      const shape = addNode(holder, 0, 0);
      const g = shape.addComponent(Graphics);
      g.circle(0, 0, 45);
      g.fill();
      mask.shape = shape;
    }
    addSprite(holder, 20, 10, 130, 130);
  };
  cut(90, false, false);
  cut(270, false, true);
  cut(470, true, true);
  // One mask inside another.
  const outer = addNode(root, 640, y, 100, 60);
  outer.addComponent(Mask);
  // The outer box is 100 by 60 and the inner 60 by 100 about the same point, so only the square of
  // 60 by 60 common to both may show. A mask that forgot its parent would show a taller piece.
  const inner = addNode(outer, 0, 0, 60, 100);
  inner.addComponent(Mask);
  addSprite(inner, 0, 0, 140, 140);
}

function materials(root: SceneNode, y: number): void {
  // Each sprite gets a Material of its own, so the three named `figure` can hold different values
  // side by side. The material must be assigned before the property, which is set on what the
  // sprite then gives back.
  const with_ = (x: number, name: string, property: string, value: unknown): void => {
    const sprite = addSprite(root, x, y);
    sprite.sharedMaterial = new Material(name);
    sprite.material!.setProperty(property, value);
  };
  with_(70, 'figure', '_WhiteIntensity', 0.6);
  with_(180, 'figure', '_WhiteIntensity', 1);
  with_(290, 'figure', '_DemonizeIntensity', 4);
  with_(400, 'cover', '_transition', 0.5);
  with_(510, 'cover', '_transition', 1.6);
  const glowing = addSprite(root, 630, y);
  glowing.sharedMaterial = new Material('2d/materials/spine2dOuterGlow');
  glowing.color = Color.fromHex('#303000');
}

function effects(root: SceneNode, y: number): void {
  const fire = addNode(root, 90, y - 30).addComponent(ParticleSystem);
  fire.form = {
    rate: 60,
    speed: [40, 100],
    angle: [70, 110],
    size: [34, 4],
    color: ['#ffcf40ff', '#ff300000'],
  };
  // Sixty steps of a thirtieth make two seconds of fire before the first frame, so the picture
  // shows a full flame and not its beginning.
  for (let i = 0; i < 60; i++) fire.step(1 / 30);
  // From here on the engine's own frames add no time to the fire.
  fire.simulationSpeed = 0;

  const band = addNode(root, 390, y).addComponent(Streak);
  band.color = Color.fromHex('#8fe3ff');
  // So long a fade that the few frames before the picture hardly age the band.
  band.fadeTime = 1e6;
  for (let i = 0; i < 20; i++) {
    // Ages run from 800,000 at the first point to 40,000 at the last, that is from 0.8 to 0.04 of
    // the fade time, so the whole course of the fading is seen at once. The points carry the
    // world's coordinates, not the node's.
    band.points.push({ x: 200 + i * 9, y: y + Math.sin(i / 3) * 35, age: (20 - i) * 4e4 });
  }

  const figure = addNode(root, 470, y).addComponent(Skeleton);
  figure.skeletonData = armData();
  figure.play(0, 'wave', true);
  // Half a second is the middle key of the wave, where the arm is raised by its full 45 degrees.
  figure.updateAnimation(0.5);
  figure.timeScale = 0;

  const mesh = addNode(root, 630, y).addComponent(ShatterMesh);
  Object.assign(mesh, { width: 90, height: 90, columns: 4, rows: 4, time: 0.08 });
  mesh.sharedMaterial = new Material('mesh');
  mesh.material!.setProperty('mainTexture', testPicture().texture);
}

/**
 * A figure of three bones in a chain. Only the arm has keys, pairs of time and angle, and the hand
 * follows because its bone hangs at x 40 of the arm. The clip ends at the angle it began with, so
 * its loop has no jump. Each slot's attachment must be found under the same slot name in the skin.
 */
function armData(): SkeletonData {
  return new SkeletonData({
    id: 'arm',
    bones: [
      { name: 'root' },
      { name: 'arm', parent: 'root', x: 0, y: 20 },
      { name: 'hand', parent: 'arm', x: 40 },
    ],
    slots: [
      { name: 'body', bone: 'root', attachment: 'body' },
      { name: 'arm', bone: 'arm', attachment: 'arm' },
      { name: 'hand', bone: 'hand', attachment: 'hand', alpha: 0.8 },
    ],
    skins: [
      {
        name: 'normal',
        attachments: {
          body: {
            body: {
              shape: 'ellipse',
              width: 50,
              height: 80,
              fill: '#c98b5e',
              stroke: '#5a3520',
              strokeWidth: 3,
            },
          },
          arm: { arm: { shape: 'rect', width: 44, height: 14, x: 20, fill: '#e8b58a' } },
          hand: { hand: { shape: [0, -8, 18, 0, 0, 8], fill: '#ffe0c0' } },
        },
      },
    ],
    animations: [
      {
        name: 'wave',
        duration: 1,
        bones: {
          arm: {
            rotate: [
              [0, 0],
              [0.5, 45],
              [1, 0],
            ],
          },
        },
      },
    ],
  });
}

/** A camera of one layer draws into a texture, which a sprite shows with its y turned over. */
function captures(root: SceneNode, y: number): void {
  const figure = addSprite(root, 90, y);
  figure.node.layer = SPECIAL_LAYER;
  const eye = addNode(root, 90, y);
  const camera = eye.addComponent(Camera);
  camera.visibility = SPECIAL_LAYER;
  camera.orthoHeight = 50;
  // Clears to full transparency, so that the sprite showing the texture has only the figure and no
  // box around it.
  camera.clearColor = new Color(0, 0, 0, 0);
  const target = (camera.targetTexture = new RenderTexture(100, 100));
  // Both pictures are made anew at each call: the first is testPicture brought down from 64 to 32
  // pixels a side, the second whatever the camera's texture holds at that moment.
  globalThis.exportPictures = () => [toB64CustomSize(testPicture().texture!, 32, 32), toB64(target)];
  const shown = addNode(root, 250, y, 100, 100).addComponent(Sprite);
  shown.spriteFrame = new SpriteFrame(camera.targetTexture);
  shown.node.setScale(1, -1);
  shown.node.opacity2D!.opacity = 150;
}
