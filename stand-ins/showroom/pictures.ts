import { preview } from 'vite';
import { launchChromium } from '../../tests/browser/openBrowser';
import { VETERAN } from '../game-server/newRole';
import { prepareSampleGame } from '../game-server/sampleGame';
import { startStandIns } from '../startStandIns';

/** Time for a view to come in, and for its pictures to load. */
const SETTLE_MS = 1200;
const MOST_MS = 60_000;

const names = process.argv.slice(2).filter((word) => !word.startsWith('--'));
const height = process.argv.includes('--tall') ? 1560 : 1280;

prepareSampleGame();
const standIns = await startStandIns();
const server = await preview({
  configFile: false,
  logLevel: 'error',
  build: { outDir: 'dist/showroom' },
  preview: { port: 0, host: '127.0.0.1' },
});
const address = `${server.resolvedUrls!.local[0]}?user=${VETERAN}&servers=${standIns.port}`;

if (names.length) {
  await takePictures();
  process.exit();
}
console.log(`The showroom is at ${address}&view=KitPage   (Ctrl+C ends it)`);

/** What the page logs as an error is printed, and fails the command. */
async function takePictures(): Promise<void> {
  const browser = await launchChromium();
  const page = await browser.newPage({ viewport: { width: 720, height } });
  const complain = (fault: unknown): void => {
    console.error(String(fault));
    process.exitCode = 1;
  };
  page.on('pageerror', complain);
  page.on('console', (message) => message.type() === 'error' && complain(message.text()));
  await page.goto(address);
  await page.waitForFunction('window.show');
  for (const name of names) {
    const late = new Promise((_, reject) => setTimeout(reject, MOST_MS, `${name} has not come`));
    try {
      await Promise.race([page.evaluate(`show(${JSON.stringify(name)})`), late]);
      await page.waitForTimeout(SETTLE_MS);
      const path = `dist/pictures/${name}.png`;
      await page.screenshot({ path });
      console.log(path);
    } catch (fault) {
      complain(fault);
    }
  }
  await browser.close();
}
