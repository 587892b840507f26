/*
 * Loads the wanted skeletons side by side and sets each in a cell of a grid with its clip's name
 * below. A figure with a fraction is moved to that moment and stopped there, so its picture can be
 * repeated.
 */
import { assets } from '../../../src/platform/engine/assets';
import { Label } from '../../../src/platform/engine/Label';
import { Skeleton } from '../../../src/platform/engine/Skeleton';
import { addNode, newWorld } from './world';

/** `figures=path:clip:fraction,…` shows skeletons at a moment; without a fraction they move. */
export async function show(): Promise<void> {
  const query = new URLSearchParams(location.search);
  const columns = Number(query.get('columns') ?? 4);
  const zoom = Number(query.get('zoom') ?? 1);
  const root = newWorld(query.get('background') ?? '#8fb48a');
  const wanted = (query.get('figures') ?? '').split(',');
  const rows = Math.ceil(wanted.length / columns);
  await Promise.all(
    wanted.map(
      (one, i) =>
        new Promise<void>((resolve) => {
          const [path, clip = 'idle', moment] = one.split(':');
          const x = ((i % columns) + 0.5) * (720 / columns);
          // Feet stand at 85 per cent of the cell's height from its top: with one row y is 192,
          // and the first of four columns has x 90.
          const y = 1280 - (Math.floor(i / columns) + 0.85) * (1280 / rows);
          assets.load(path!, 'skeleton', (error, data) => {
            if (error) console.error(error);
            const skeleton = addNode(root, x, y).addComponent(Skeleton);
            skeleton.node.setScale(zoom, zoom);
            skeleton.skeletonData = data;
            skeleton.play(0, clip, true);
            // The fraction is still text here, so "0" counts as given and freezes the first
            // moment.
            if (moment) {
              // Stays just short of the end, since a looping clip at its full length would be back
              // at its start.
              skeleton.updateAnimation(Number(moment) * data!.durationOf(clip) * 0.9999);
              skeleton.timeScale = 0;
            }
            const label = addNode(root, x, y - 20).addComponent(Label);
            Object.assign(label, { text: `${clip} ${moment ?? ''}`, fontSize: 15 });
            resolve();
          });
        }),
    ),
  );
}
