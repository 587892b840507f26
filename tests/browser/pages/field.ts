/*
 * Lays a ground picture in the middle of the world and sets prefabs upon it, as the query asks.
 * The ground is awaited first because its node takes the picture's original size; the prefabs then
 * load side by side, and show ends when the last has answered.
 */
import { assets } from '../../../src/platform/engine/assets';
import { ccInstantiate } from '../../../src/platform/engine/instantiate';
import { Sprite } from '../../../src/platform/engine/Sprite';
import { addNode, newWorld } from './world';

/** `ground=path` and `prefabs=path@x,y;…`: a piece of a battlefield with what stands on it. */
export async function show(): Promise<void> {
  const query = new URLSearchParams(location.search);
  const root = newWorld();
  const ground = query.get('ground') ?? 'game/bg/map1/ground1';
  const picture = await new Promise<any>((resolve) =>
    assets.load(`${ground}/spriteFrame`, 'spriteFrame', (_error, frame) => resolve(frame)),
  );
  const { width, height } = picture.originalSize;
  addNode(root, 360 + Number(query.get('shift') ?? 0), 640, width, height).addComponent(Sprite).spriteFrame =
    picture;
  const wanted = (query.get('prefabs') ?? '').split(';').filter(Boolean);
  await Promise.all(
    wanted.map(
      (one) =>
        new Promise<void>((resolve) => {
          // Places count from the middle of the screen: `a@10,20` stands at 370, 660, and a bare
          // `a` at 360, 640.
          const [path, place = '0,0'] = one.split('@');
          const [x, y] = place.split(',').map(Number);
          assets.load(path!, 'prefab', (error, prefab) => {
            if (error) console.error(path, error.message);
            else {
              const node = ccInstantiate(prefab!);
              node.setPosition(360 + x!, 640 + y!);
              root.addChild(node);
            }
            // Also reached after a failure, so one missing prefab does not hold up the page.
            resolve();
          });
        }),
    ),
  );
}
