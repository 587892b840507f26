/**
 * Saves a sheet of pictures of one fight in the real game, and prints what the page logs as errors.
 *
 *   npm run fight -- --entries SkillBDLeiJi,SkillBDHongLei8 --from 2 --out lightning.png
 *
 * --entries A,B       the hero's; his weapon and props follow from them
 * --attributes A=1    the hero's, in place of the sample ones
 * --pet, --auto       a pet follows; props (and the demon blade) are on automatic
 * --monsters a,b      as in "game/monster/<a>_d"; "w_boss_01" makes it a fight against the world boss
 * --skills A,B        of the first kind of monster, in place of its own
 * --landscape marsh   the ground is the arena of that landscape
 * --affixes, --domains   the world boss's entries, for him and for the hero
 * --each 'script'     runs before every step, with `battle` and `hero`: 'hero.anger = 100'
 * --when 'test'       the pictures wait for it: 'hero.skillSystem.getSkillByEntryId("…").bSkilling'
 * --from 0 --every 0.25 --count 12   seconds until the first picture and between two, and how many
 * --whole             the whole screen with its HUD, not the middle of the field
 * --mortal            fighters may fall; otherwise they are healed
 * --seed 1
 *
 * A lone "+" begins the arguments of another sheet, which saves building and starting again.
 */
import { fileURLToPath } from 'node:url';
import { buildNodeProgram } from './build.mjs';

const sheets = [[]];
for (const argument of process.argv.slice(2)) {
  if (argument === '+') sheets.push([]);
  else sheets.at(-1).push(argument);
}
const { packContent } = await import(await buildNodeProgram('pack'));
await packContent(fileURLToPath(new URL('../dist/client', import.meta.url)));
const { fightPictures } = await import(await buildNodeProgram('fight', 'tests/browser/fightPictures.ts'));
process.exit((await fightPictures(sheets)) ? 1 : 0);
