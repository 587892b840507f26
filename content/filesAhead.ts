import type { PackedResource } from './PackedResource';

/** What the game loads on its way to the title. With each comes what it shows, like a figure's pictures. */
const TITLE = `
  scenes/start scenes/main cfg/db fgui/load fgui/base
  ui/skin ui/bench ui/hall ui/qualityFrames _qvsdk_ui/game_logo`;

/** The title's packages name these too, but only one mark of age is shown, and no item. */
const NOT_ON_TITLE = /^ui\/title\/age|^2d\/icon\/item$/;

/** What the game loads from the title to the end of the first fight, beside the rooms. */
const FIRST_FIGHT = `
  cfg/AttackShape cfg/all_server_data cfg/all_server_math_data scenes/SceneGame
  fgui/itemEff fgui/gameLoading fgui/game fgui/channel fgui/gamePlayerFiring
  ui/itemEff ui/gameLoading ui/channel ui/hud 2d/icon/item 2d/spine/ui_shuaxin_d/ui_shuaxin
  game/RoleDefault game/effRoleAtk/role_atk_d game/effMonsterAtk/BulletMonster
  game/effect/DropItem game/effect/DoorBoss game/effect/roomTransition
  2d/animNode/prefab/517_chuguai_01 2d/animNode/prefab/517_room_kqq_purple
  2d/animNode/prefab/517_ui_qianghua 2d/animNode/prefab/517_dj_16
  sound/bgm_battle sound/atk_1 sound/atk_2 sound/atk_3 sound/heroHit sound/wakeUp sound/ui_click`;

/** Paths of what a browser had better have before the game comes to it. */
export function resourcesAhead(resources: readonly PackedResource[]): {
  title: string[];
  firstFight: string[];
} {
  const { stage_db, room_module_db } = resources.find(({ path }) => path === 'cfg/db')!.data;
  const rooms = stage_db.datas[1].roomModules.map((id: string) => room_module_db.datas[id].readPath);
  return {
    title: withWhatTheyShow(resources, pathsIn(TITLE)).filter((path) => !NOT_ON_TITLE.test(path)),
    firstFight: withWhatTheyShow(resources, [...pathsIn(FIRST_FIGHT), ...rooms]),
  };
}

const pathsIn = (text: string): string[] => text.trim().split(/\s+/);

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
    // The tables name nearly every resource, so what they name does not count.
    if (!['json', 'prefab', 'skeleton'].includes(resource.kind) || resource.path === 'cfg/db') return;
    for (const [, text] of JSON.stringify(resource.data).matchAll(/"([^"]*)"/g)) add(text);
  };
  for (const path of paths) add(path);
  return [...found].map(({ path }) => path);
}
