/** How the built client is served: packed beforehand, and kept by the browser for as long as it stays the same. */
import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants } from 'node:zlib';

const PACKED = /\.(js|json|svg|txt|bin)$/;
/** Below this a file comes in one packet anyway. */
const LEAST_BYTES = 1024;
/** Quality 11, the highest, takes twice as long and saves only two in a hundred. */
const OPTIONS = { params: { [constants.BROTLI_PARAM_QUALITY]: 10 } };
/** The name holds a hash of what is in the file. */
const LASTING = /-[\w-]{8}\.\w+$/;

/** Lays a packed copy, named `….br`, beside each file that gains from it. */
export async function compress(folder) {
  const files = readdirSync(folder, { recursive: true }).filter((name) => PACKED.test(name));
  await Promise.all(
    files.map(async (name) => {
      const bytes = readFileSync(join(folder, name));
      if (bytes.length < LEAST_BYTES) return;
      writeFileSync(join(folder, `${name}.br`), await promisify(brotliCompress)(bytes, OPTIONS));
    }),
  );
}

/** Has Vite's preview serve the client as a host of files does. It answers "not modified" by itself. */
export const likeAHost = {
  name: 'like-a-host',
  configurePreviewServer({ config, middlewares }) {
    const folder = join(config.root, config.build.outDir);
    middlewares.use((request, response, next) => {
      const [path] = request.url.split('?');
      if (LASTING.test(path)) response.setHeader('Cache-Control', 'public, max-age=31536000, immutable');
      if (/\bbr\b/.test(request.headers['accept-encoding']) && existsSync(join(folder, `${path}.br`)))
        request.url = `${path}.br`;
      next();
    });
  },
};
