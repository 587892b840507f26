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

/** What the game comes to on its way to the title. With each goes what it shows, like a figure's pictures. */
const TITLE = [
  ...['scenes/start', 'scenes/main', 'fgui/load', 'fgui/base', 'cfg/db', 'fgui/announcement'],
  ...['ui/skin', 'ui/bench', 'ui/hall', 'ui/qualityFrames', '_qvsdk_ui/game_logo'],
];
const FIRST_FIGHT = [
  ...[
    'cfg/AttackShape',
    'cfg/all_server_data',
    'cfg/all_server_math_data',
    'scenes/SceneGame',
    'map/room1',
    'map/room3',
  ],
  ...['fgui/itemEff', 'fgui/gameLoading', 'fgui/game', 'fgui/channel', 'fgui/gamePlayerFiring', 'ui/hud'],
  ...['ui/itemEff', 'ui/gameLoading', 'ui/channel', 'game/RoleDefault', 'game/effRoleAtk/role_atk_d'],
  ...[
    'game/effMonsterAtk/BulletMonster',
    'game/effect/DropItem',
    'game/effect/DoorBoss',
    'game/effect/roomTransition',
    '2d/icon/item',
    'sound/bgm_battle',
  ],
  ...['517_chuguai_01', '517_room_kqq_purple', '517_ui_qianghua', '517_dj_16'].map(
    (name) => `2d/animNode/prefab/${name}`,
  ),
  ...[
    'art/effect_base',
    'art/effect_dark',
    'art/effect_gold',
    'art/effect_thunder',
    '2d/spine/ui_shuaxin_d/ui_shuaxin',
  ],
  ...['atk_1', 'atk_2', 'atk_3', 'heroHit', 'wakeUp', 'ui_click'].map((name) => `sound/${name}`),
];

/** Files that a browser had better have before the game comes to them. */
export interface FilesAhead {
  /** From the first moment on. */
  title: string[];
  /** While the player looks at the title. */
  firstFight: string[];
}

/** Writes all content below `folder`/content, in the files that the browser loads, with their list. */
export async function packContent(folder: string): Promise<FilesAhead> {
  const base = join(folder, 'content');
  rmSync(base, { recursive: true, force: true });
  const manifest: Record<string, ManifestEntry> = {};
  const resources = allResources();
  for (const { path, kind, data, size, parts } of resources) {
    const bytes = typeof data === 'string' || data instanceof Uint8Array ? data : JSON.stringify(data);
    const file = `-${hashOf(bytes)}${ENDINGS[kind]}`;
    const target = join(base, path + file);
    mkdirSync(dirname(target), { recursive: true });
    writeFileSync(target, bytes);
    manifest[path] = { file, size, parts: parts && placesOf(path, parts) };
  }
  writeFileSync(join(base, 'manifest.json'), JSON.stringify(manifest satisfies Manifest));
  const filesOf = (paths: readonly string[]) =>
    withWhatTheyShow(resources, paths).map((path) => path + manifest[path].file);
  return { title: ['manifest.json', ...filesOf(TITLE)], firstFight: filesOf(FIRST_FIGHT) };
}

/** The resources named, and all whose paths they hold. */
function withWhatTheyShow(resources: readonly PackedResource[], paths: readonly string[]): string[] {
  const byPath = new Map(
    resources.flatMap((one) =>
      [one.path, ...Object.keys(one.parts ?? {})].map((path) => [path, one] as const),
    ),
  );
  const found = new Set<PackedResource>();
  const add = (path: string): void => {
    const resource = byPath.get(path.replace(/\/(spriteFrame|texture)$/, ''));
    if (!resource || found.has(resource)) return;
    found.add(resource);
    // The tables name everything.
    if (!['json', 'prefab', 'skeleton'].includes(resource.kind) || resource.path === 'cfg/db') return;
    for (const [, text] of JSON.stringify(resource.data).matchAll(/"([^"]*)"/g)) add(text);
  };
  for (const path of paths) add(path);
  return [...found].map(({ path }) => path);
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
