import { createHash } from 'node:crypto';
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import type { Manifest, ManifestEntry } from '../src/platform/browser/Manifest';
import { packArt } from './art/packArt';
import { packBattle } from './battle/packBattle';
import { packRoomPrefabs } from './battle/roomPrefabs';
import type { PackedResource, PicturePart } from './PackedResource';
import { packSaved } from './savedFiles';
import { packScenes } from './scenes';
import { packSounds } from './sound/packSounds';
import { packTables } from './tables/packTables';
import { packUI } from './ui/packUI';

export { battleDocument } from './battle/battleDocument';

/** Later ones take the place of earlier ones with the same path. */
const PACKERS: readonly (() => readonly PackedResource[])[] = [
  packTables,
  packBattle,
  packRoomPrefabs,
  packScenes,
  packArt,
  packUI,
  packSounds,
  packSaved,
];

const ENDINGS: Readonly<Record<PackedResource['kind'], string>> = {
  binary: '.bin',
  text: '.txt',
  json: '.json',
  prefab: '.json',
  skeleton: '.json',
  sound: '.flac',
  drawing: '.svg',
};

export function allResources(): PackedResource[] {
  return [
    ...new Map(PACKERS.flatMap((pack) => pack()).map((resource) => [resource.path, resource])).values(),
  ];
}

/** What the game asks for one after another until the title is there. */
const TITLE = [
  'scenes/start',
  'scenes/main',
  'fgui/load',
  'ui/title/dusk',
  'ui/title/notice',
  'ui/title/qrCode',
  'ui/title/scan',
  'fgui/base',
  'ui/bench',
  'ui/skin',
  'ui/hall',
  'ui/qualityFrames',
  'ui/title/age12',
  'cfg/db',
  '_qvsdk_ui/game_logo',
  'fgui/announcement',
];

/**
 * Writes all content below `folder`/content, in the files that the browser loads, with their list. Answers the files
 * that the page had better ask for at once.
 */
export async function packContent(folder: string): Promise<string[]> {
  const base = join(folder, 'content');
  rmSync(base, { recursive: true, force: true });
  const manifest: Record<string, ManifestEntry> = {};
  for (const { path, kind, data, size, parts } of allResources()) {
    const bytes = typeof data === 'string' || data instanceof Uint8Array ? data : JSON.stringify(data);
    const file = `-${hashOf(bytes)}${ENDINGS[kind]}`;
    const target = join(base, path + file);
    mkdirSync(dirname(target), { recursive: true });
    writeFileSync(target, bytes);
    manifest[path] = { file, size, parts: parts && placesOf(path, parts) };
  }
  writeFileSync(join(base, 'manifest.json'), JSON.stringify(manifest satisfies Manifest));
  return ['manifest.json', ...TITLE.map((path) => path + manifest[path].file)];
}

/** As long as those that the bundler gives to the code. */
const hashOf = (bytes: string | Uint8Array): string =>
  createHash('sha256').update(bytes).digest('base64url').slice(0, 8);

function placesOf(path: string, parts: Readonly<Record<string, PicturePart>>): ManifestEntry['parts'] {
  return Object.fromEntries(
    Object.entries(parts).map(([name, { rect, insets = [] }]) => {
      if (!name.startsWith(`${path}/`))
        throw new Error(`${name} lies on ${path}, whose name it has to begin with`);
      return [name.slice(path.length + 1), [...rect, ...insets]];
    }),
  );
}
