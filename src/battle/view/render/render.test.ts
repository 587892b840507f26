/*
 * Tests atlas packing, the frame animation player and a shader controller on a headless engine.
 * Each test starts with a fresh host and a stand-alone canvas door whose `draw` is a mock, so
 * copies into an atlas can be counted without real pixels. `picture` makes a frame with a texture
 * of its own, and `spriteOf` puts a sprite into the current scene.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { doors } from '../../../platform/engine/doors';
import { Material } from '../../../platform/engine/Material';
import { SceneNode } from '../../../platform/engine/SceneNode';
import { Sprite } from '../../../platform/engine/Sprite';
import { SpriteFrame } from '../../../platform/engine/SpriteFrame';
import { scenes } from '../../../platform/engine/scenes';
import { Texture } from '../../../platform/engine/Texture';
import { type HeadlessHost, startHeadless } from '../../../platform/headless/startHeadless';
import { Color } from '../../../platform/math/Color';
import { Rect } from '../../../platform/math/Rect';
import { DemonizeShaderController } from './DemonizeShaderController';
import { DynamicAtlas } from './DynamicAtlas';
import { DynamicAtlasManager } from './DynamicAtlasManager';
import { FrameAnimationPlayer } from './FrameAnimationPlayer';

let host: HeadlessHost;

beforeEach(() => {
  host = startHeadless();
  doors.canvas = { create: () => ({}), draw: vi.fn() };
});
afterEach(() => {
  host.stop();
  doors.canvas = null;
  vi.restoreAllMocks();
});

const picture = (width = 100, height = width) => new SpriteFrame(new Texture(width, height, {}));
function spriteOf(frame: SpriteFrame | null = null): Sprite {
  const node = new SceneNode();
  scenes.current.addChild(node);
  const sprite = node.addComponent(Sprite);
  sprite.spriteFrame = frame;
  return sprite;
}

test('an atlas gives each texture one block of cells, the first that is free', () => {
  const atlas = new DynamicAtlas(512, 512);
  const wide = picture(200, 100);
  const part = new SpriteFrame(wide.texture, new Rect(50, 20, 30, 30));
  const places = [wide, picture(), part, picture(100, 200), picture(300, 100)].map((frame) => {
    const { x, y } = atlas.insertSpriteFrame(frame)!;
    return [x, y];
  });
  // The places follow a grid of 128 pixels: 200 x 100 takes two cells side by side, so the next
  // picture starts at x 256; 100 x 200 takes two downwards at 384; 300 x 100 needs three in a row,
  // first free at y 128. The part lies in its texture's block, at its own offset.
  expect(places).toEqual([
    [0, 0],
    [256, 0],
    [50, 20],
    [384, 0],
    [0, 128],
  ]);
  // Five frames but four textures: the part causes no second copy.
  expect(doors.canvas!.draw).toHaveBeenCalledTimes(4);
  // The blocks so far fill 2 + 1 + 2 + 3 = 8 of the 16 cells.
  for (let free = 16 - 8; free > 0; free--) expect(atlas.insertSpriteFrame(picture())).toBeDefined();
  expect(atlas.insertSpriteFrame(picture())).toBeUndefined();
  atlas.deleteInnerTexture(wide.texture!);
  // The freed block is two cells wide and one high, so a tall picture finds no room where another
  // wide one does.
  expect(atlas.insertSpriteFrame(picture(100, 200))).toBeUndefined();
  expect(atlas.insertSpriteFrame(picture(200, 100))).toMatchObject({ x: 0, y: 0 });
});

test('a frame goes back to its own texture once no shown sprite uses it', () => {
  const manager = new DynamicAtlasManager('test', true);
  const frame = picture();
  const { texture } = frame;
  const sprites = [spriteOf(frame), spriteOf(frame)];
  for (const sprite of sprites) manager.packToDynamicAtlas(sprite, frame);
  expect(frame.texture).not.toBe(texture);
  sprites[0].node.active = false;
  manager.autoReleaseAtlas();
  // The second sprite still shows the frame, so it has to stay packed.
  expect(frame.texture).not.toBe(texture);
  sprites[1].node.destroy();
  const next = picture();
  // No `autoReleaseAtlas` runs in between: packing the next frame is enough to give the old one
  // its texture back, and the new one gets the place at x 0.
  manager.packToDynamicAtlas(spriteOf(next), next);
  expect([frame.texture, next.rect.x]).toEqual([texture, 0]);
  const big = picture(300);
  const own = big.texture;
  manager.packToDynamicAtlas(spriteOf(big), big);
  // A picture of 300 x 300 is not packed at all.
  expect(big.texture).toBe(own);
});

test('one of several animations plays its own frames and tells its end once', () => {
  const sprite = spriteOf();
  const player = new FrameAnimationPlayer();
  const frames = Array.from({ length: 7 }, () => picture());
  Object.assign(player, { frames, animations: ['a', 'b'], frameCounts: [3, 4], playBackSpeeds: [10, 10] });
  sprite.node._attach(player);
  const ended = vi.fn();
  player.setAnimation('b', false);
  player.setPlayEndCallback(ended);
  const seen = [];
  for (let i = 0; i < 7; i++) {
    // A little over a tenth of a second, so at speed 10 each step shows the next frame. The frames
    // of `b` follow the three of `a`, at 3 to 6, and the last one stays.
    host.advance(0.101, 0.101);
    seen.push(frames.indexOf(sprite.spriteFrame!));
  }
  expect(seen).toEqual([3, 4, 5, 6, 6, 6, 6]);
  expect(ended).toHaveBeenCalledTimes(1);
});

test('looks reach the material of one figure alone, and a colour without one is not kept', () => {
  const shared = new Material('figure');
  const sprite = spriteOf();
  const demon = sprite.node.addComponent(DemonizeShaderController);
  demon.DemonizeColor2 = new Color(30, 60, 90, 255);
  expect(demon.DemonizeColor2).toBe(Color.WHITE);
  sprite.sharedMaterial = shared;
  demon.demonizeIntensity = 0.5;
  demon.DemonizeColor2 = new Color(30, 60, 90, 255);
  // The material gets converted values: 0.5 arrives as 2, and the channels 30, 60 and 90 as 1, 2
  // and 3 with alpha unchanged.
  expect(sprite.drawnMaterial!.getProperty('_DemonizeIntensity')).toBe(2);
  expect(sprite.drawnMaterial!.getProperty('_DemonizeColor2')).toEqual({ r: 1, g: 2, b: 3, a: 255 });
  expect(shared.properties.size).toBe(0);
});
