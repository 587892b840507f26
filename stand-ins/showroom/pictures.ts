import type { Page } from 'playwright-core';
import { preview } from 'vite';
import { launchChromium } from '../../tests/browser/openBrowser';
import { VETERAN } from '../game-server/newRole';
import { prepareSampleGame } from '../game-server/sampleGame';
import { startStandIns } from '../startStandIns';
import { POOR, poorCommands } from './poorPlayer';

/** Time for a view to come in, and for its pictures to load. */
const SETTLE_MS = 1200;
const MOST_MS = 180_000;
/** Of the players' screens in design units, the usual one is the smallest: none is wider than 960 or higher than 1680. */
const USUAL = '720x1280';
const LONG = '720x1560';
const SHEET = 'dist/pictures/all.png';
const SHEET_COLUMNS = 4;

type Place = { x: number; y: number } | null;

const words = process.argv.slice(2);
const names = words.filter((word) => !word.startsWith('--'));
const optionOf = (name: string) => words.find((word) => word.startsWith(`--${name}=`))?.split('=')[1];
const [width, height] = (optionOf('size') ?? (words.includes('--tall') ? LONG : USUAL))
  .split('x')
  .map(Number);
const user = words.includes('--poor') ? POOR : VETERAN;

prepareSampleGame();
// The developers' panels are among the views.
const standIns = await startStandIns({ isDeveloper: () => true, commands: poorCommands });
const server = await preview({
  configFile: false,
  logLevel: 'error',
  build: { outDir: 'dist/showroom' },
  preview: { port: 0, host: '127.0.0.1' },
});
const address = `${server.resolvedUrls!.local[0]}?user=${user}&servers=${standIns.port}&channel=${optionOf('channel') ?? 'debug'}`;

if (names.length) {
  await takePictures();
  process.exit();
}
console.log(`The showroom is at ${address}&view=KitPage   (Ctrl+C ends it)`);

/** What the page logs as an error is printed, and fails the command. What a view warns of is printed. */
async function takePictures(): Promise<void> {
  const browser = await launchChromium();
  const pictures: Buffer[] = [];
  const page = await browser.newPage({ viewport: { width, height } });
  let name = '';
  /** Whether the game stands as the start left it, so that the next view can do without a new start. */
  let bSound = false;
  const complain = (fault: unknown): void => {
    console.error(`${name}: ${fault}`);
    process.exitCode = 1;
    bSound = false;
  };
  page.on('pageerror', complain);
  page.on('console', (message) => {
    if (message.type() === 'error') complain(message.text());
    else if (message.type() === 'warning' && bSound) console.warn(`${name}: ${message.text()}`);
  });
  const takePicture = async (): Promise<void> => {
    if (!bSound) await startGame(page);
    bSound = true;
    await bringUp(page, name);
    const path = `dist/pictures/${name}.png`;
    pictures.push(await page.screenshot({ path }));
    console.log(path);
    bSound &&= await page.evaluate<boolean>('isLoggedIn()');
  };
  for (name of names) {
    const late = new Promise((_, reject) => setTimeout(reject, MOST_MS, 'it has not come'));
    await Promise.race([takePicture(), late]).catch(complain);
  }
  if (pictures.length > 1) await saveSheet(await browser.newPage(), pictures);
  await browser.close();
}

async function startGame(page: Page): Promise<void> {
  await page.goto(address);
  await page.waitForFunction('!!window.show');
  await page.evaluate('entered');
}

/** @param name a view, and behind each "+" the fields that lead to something to tap */
async function bringUp(page: Page, name: string): Promise<void> {
  const [view, ...taps] = name.split('+');
  await page.evaluate(`show(${JSON.stringify(view)})`);
  await page.waitForTimeout(SETTLE_MS);
  for (const fields of taps) {
    const path = `${view.startsWith('Custom') ? 'PanelStand.widget' : view}.${fields}`;
    const place = await page.evaluate<Place>(`screenProbe.placeOf(${JSON.stringify(path)})`);
    if (!place) throw new Error(`"${fields}" is not on the screen`);
    await page.mouse.click(place.x, height - place.y);
    await page.waitForTimeout(SETTLE_MS);
  }
}

async function saveSheet(page: Page, pictures: readonly Buffer[]): Promise<void> {
  const images = pictures.map(
    (png) => `<img width="${width / 2}" src="data:image/png;base64,${png.toString('base64')}">`,
  );
  await page.setViewportSize({
    width: (Math.min(pictures.length, SHEET_COLUMNS) * width) / 2,
    height: height / 2,
  });
  await page.setContent(`<body style="margin: 0; font-size: 0">${images.join('')}`, { timeout: MOST_MS });
  await page.screenshot({ path: SHEET, fullPage: true, timeout: MOST_MS });
  console.log(SHEET);
}
