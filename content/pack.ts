import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import type { Manifest, ManifestEntry } from '../src/platform/browser/Manifest';
import { packArt } from './art/packArt';
import { packBattle } from './battle/packBattle';
import { packRoomPrefabs } from './battle/roomPrefabs';
import type { PackedResource } from './PackedResource';
import { packSaved } from './savedFiles';
import { packScenes } from './scenes';
import { packSounds } from './sound/packSounds';
import { packTables } from './tables/packTables';
import { packUI } from './ui/packUI';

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
  sound: '.wav',
  drawing: '.svg',
};

export function allResources(): PackedResource[] {
  return [
    ...new Map(PACKERS.flatMap((pack) => pack()).map((resource) => [resource.path, resource])).values(),
  ];
}

/** Writes all content below `folder`/content, in the files that the browser loads, with their list. */
export async function packContent(folder: string): Promise<void> {
  const base = join(folder, 'content');
  rmSync(base, { recursive: true, force: true });
  const assets: Record<string, ManifestEntry> = {};
  for (const { path, kind, data, size, parts } of allResources()) {
    const file = path + ENDINGS[kind];
    const target = join(base, file);
    mkdirSync(dirname(target), { recursive: true });
    writeFileSync(
      target,
      typeof data === 'string' || data instanceof Uint8Array ? data : JSON.stringify(data),
    );
    assets[path] = size ? { file, size: [...size] } : { file };
    for (const [name, { rect, insets }] of Object.entries(parts ?? {})) {
      assets[name] = { ...assets[path], rect: [...rect], ...(insets && { insets: [...insets] }) };
    }
  }
  const manifest: Manifest = { assets };
  writeFileSync(join(base, 'manifest.json'), JSON.stringify(manifest));
}
