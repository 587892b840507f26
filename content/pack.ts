/*
 * Gathers the resources of all packers and writes them to disk for the browser, together with a
 * manifest that leads from each path to its file. Each file name carries a hash of its content, so
 * the manifest is needed to find it. `packContent` first empties the folder, then writes the
 * files, and only then the manifest and the lists of what to load early.
 */
import { createHash } from 'node:crypto';
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import type { Manifest, ManifestEntry } from '../src/platform/browser/Manifest';
import { packArt } from './art/packArt';
import { packBattle } from './battle/packBattle';
import { packRoomPrefabs } from './battle/roomPrefabs';
import { resourcesAhead } from './filesAhead';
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
  // A Map keeps the last value set for a path, but at the place where that path first appeared.
  return [
    ...new Map(PACKERS.flatMap((pack) => pack()).map((resource) => [resource.path, resource])).values(),
  ];
}

/**
 * Writes all content below `folder`/content, in the files that the browser loads, with their list. Answers which of them
 * the page asks for at once, and which while the player looks at the title.
 */
export async function packContent(folder: string): Promise<{ title: string[]; firstFight: string[] }> {
  const base = join(folder, 'content');
  // Changed content gets a new file name, so files from earlier runs would otherwise pile up.
  rmSync(base, { recursive: true, force: true });
  const manifest: Record<string, ManifestEntry> = {};
  const resources = allResources();
  for (const { path, kind, data, size, parts } of resources) {
    const bytes = typeof data === 'string' || data instanceof Uint8Array ? data : JSON.stringify(data);
    // Only the ending goes into the manifest, and the path is put before it again on loading. A
    // sound at `sound/a` is written as `sound/a-`, eight characters of hash and `.flac`.
    const file = `-${hashOf(bytes)}${ENDINGS[kind]}`;
    const target = join(base, path + file);
    mkdirSync(dirname(target), { recursive: true });
    writeFileSync(target, bytes);
    manifest[path] = { file, size, parts: parts && placesOf(path, parts) };
  }
  writeFileSync(join(base, 'manifest.json'), JSON.stringify(manifest satisfies Manifest));
  const { title, firstFight } = resourcesAhead(resources);
  const fileOf = (path: string) => path + manifest[path].file;
  return { title: ['manifest.json', ...title.map(fileOf)], firstFight: firstFight.map(fileOf) };
}

/** Hashes as long as those in the names of the bundler's files. */
const hashOf = (bytes: string | Uint8Array): string =>
  createHash('sha256').update(bytes).digest('base64url').slice(0, 8);

function placesOf(path: string, parts: Readonly<Record<string, PicturePart>>): ManifestEntry['parts'] {
  return Object.fromEntries(
    Object.entries(parts).map(([name, { rect, insets = [] }]) => {
      if (!name.startsWith(`${path}/`))
        throw new Error(`${name} lies on ${path}, whose name it has to begin with`);
      // The part's name is stored without the picture's path: on `a/b`, the part `a/b/c` becomes
      // `c`. Its numbers are those of the rect, followed by the insets if it has them.
      return [name.slice(path.length + 1), [...rect, ...insets]];
    }),
  );
}
