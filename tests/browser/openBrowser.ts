import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';
import { type Browser, type BrowserContextOptions, chromium, type Page } from 'playwright-core';
import { build, type PreviewServer, preview } from 'vite';
import { likeAHost } from '../../tools/hosting.mjs';
import { FORGET_NEW_FUNCTIONS } from './forgetNewFunctions';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'chrome'];
/** WebGL without a graphics card. */
const FLAGS = ['--use-gl=angle', '--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--no-sandbox'];

/** The setting CHROMIUM, or the first browser on the PATH; null where there is none. */
export function findChromium(): string | null {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  for (const folder of (process.env.PATH ?? '').split(delimiter)) {
    for (const name of NAMES) {
      const file = join(folder, name);
      try {
        accessSync(file, constants.X_OK);
        return file;
      } catch {
        // The browser is not in this folder.
      }
    }
  }
  return null;
}

export function launchChromium(): Promise<Browser> {
  const executablePath = findChromium();
  if (!executablePath) throw new Error('No Chromium: put one on the PATH, or name it in CHROMIUM');
  return chromium.launch({ executablePath, args: FLAGS });
}

/** Without a browser there is nothing to test on a developer's machine; for the checks of record it is a fault. */
export const bNoBrowser = !findChromium() && !process.env.CI;
if (bNoBrowser) console.warn('No Chromium found: the browser tests are left out');

/** A browser and a server for all that has been built: the game under /client/, the test pages under /pages/. */
export class TestBrowser {
  private constructor(
    private readonly browser: Browser,
    private readonly server: PreviewServer,
    readonly address: string,
  ) {}

  static async start(): Promise<TestBrowser> {
    const root = process.cwd();
    await build({
      root: join(root, 'tests/browser/pages'),
      configFile: false,
      logLevel: 'error',
      base: './',
      build: {
        outDir: join(root, 'dist/pages'),
        emptyOutDir: true,
        target: 'es2022',
        chunkSizeWarningLimit: 4000,
        rolldownOptions: { output: { keepNames: true } },
      },
    });
    const server = await preview({
      root,
      configFile: false,
      logLevel: 'error',
      build: { outDir: 'dist' },
      plugins: [likeAHost],
      preview: { port: 0, host: '127.0.0.1' },
    });
    const { port } = server.httpServer.address() as { port: number };
    const browser = await launchChromium();
    return new TestBrowser(browser, server, `http://127.0.0.1:${port}`);
  }

  /** Opens an address below dist, as an old phone would; what the page complains of is gathered in `errors`. */
  async open(path: string, device?: BrowserContextOptions): Promise<{ page: Page; errors: string[] }> {
    const page = await this.browser.newPage({ viewport: { width: 720, height: 1280 }, ...device });
    await page.addInitScript(FORGET_NEW_FUNCTIONS);
    const errors: string[] = [];
    page.on('pageerror', (error) => errors.push(String(error.stack)));
    page.on('console', (message) => {
      if (message.type() === 'error') errors.push(message.text());
    });
    await page.goto(this.address + path);
    return { page, errors };
  }
  /** One of the test pages, once it shows its scene. */
  async openPage(query: string, device?: BrowserContextOptions): Promise<{ page: Page; errors: string[] }> {
    const opened = await this.open(`/pages/index.html?content=/client/content/&page=${query}`, device);
    await opened.page.waitForSelector('body[data-ready]', { state: 'attached', timeout: 60_000 });
    // What was loaded last is drawn in the next frame.
    await opened.page.waitForTimeout(200);
    return opened;
  }

  async close(): Promise<void> {
    await this.browser.close();
    await this.server.close();
  }
}
