/**
 * `npm run pictures -- PanelA CustomB` saves a picture of each view named, as the veteran sees it, in dist/pictures.
 * `PanelA+buttonB+nodeC.buttonD` taps these fields first. Several pictures also come side by side, in all.png.
 * `--tall` takes a long phone, `--size=960x1680` any other screen, and `--poor` a player who has nothing yet.
 * Without names it serves the showroom, a page that shows any view by its name.
 */
import { buildGame, buildNodeProgram } from './build.mjs';

await buildGame({ folder: 'dist/showroom', script: '/stand-ins/showroom/page.ts' });
await import(await buildNodeProgram('pictures', 'stand-ins/showroom/pictures.ts'));
