/** Installs the packages when they are missing, so that every command works straight after a clone. */
import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('..', import.meta.url));
if (!existsSync(`${root}/node_modules/.package-lock.json`)) {
  for (let attempt = 1; attempt <= 4; attempt++) {
    const { status } = spawnSync('npm', ['ci', '--no-audit', '--no-fund'], { cwd: root, stdio: 'inherit' });
    if (status === 0) break;
    if (attempt === 4) process.exit(status ?? 1);
    console.warn(`packages did not install, attempt ${attempt + 1} follows`);
  }
}
