/**
 * Modules that neither program loads, by the reason why they are kept. Whoever comes to use one takes it off the list;
 * a module that nobody uses and that has no reason here goes.
 */
import { loadedBy } from './modules.mjs';

/**
 * Paths must be written exactly as `readModules` keys them: below the source folder, with forward
 * slashes and the extension. That function leaves out `.test.ts` files, so a module that only such
 * a test imports still counts as unused and needs its place here. The reasons are for readers
 * alone; the check below looks at `files` only.
 */
const RESERVE = [
  {
    why: 'used by the tests, which run the game without a screen, and by what packs the tables',
    files: [
      'config/tableDocument.ts',
      'platform/headless/Clock.ts',
      'platform/headless/HeadlessAssets.ts',
      'platform/headless/HeadlessHttp.ts',
      'platform/headless/HeadlessSockets.ts',
      'platform/headless/HeadlessSound.ts',
      'platform/headless/HeadlessStorage.ts',
      'platform/headless/HeadlessTyping.ts',
      'platform/headless/startHeadless.ts',
    ],
  },
  {
    why: 'helpers that scripts of a host’s page or of the engine’s editor may call',
    files: [
      'core/Tools.ts',
      'core/_ClassReplaceCC.ts',
      'core/grids/ArrayGrid.ts',
      'core/grids/Grid.ts',
      'core/grids/GridBase.ts',
      'core/grids/gridText.ts',
      'core/helpers/QVEncipher.ts',
      'core/helpers/quadMesh.ts',
      'core/lunar/LunarCalendar.ts',
      'core/lunar/festivals.ts',
      'core/lunar/lunarTexts.ts',
      'core/lunar/lunarYears.ts',
      'core/lunar/worktimes.ts',
      'net/qv.ts',
    ],
  },
  {
    why: 'components that only a scene of the engine’s editor can place, and what they stand on',
    files: [
      'battle/view/ParabolaSimulation.ts',
      'battle/view/colliders/SparkBoxCollider2D.ts',
      'battle/view/colliders/SparkCircleCollider2D.ts',
      'battle/view/effects/ActionShadow.ts',
      'battle/view/render/AnimationBlend.ts',
      'battle/view/render/DynamicAtlas.ts',
      'battle/view/render/DynamicAtlasManager.ts',
      'battle/view/render/DynamicAtlasTexture.ts',
      'battle/view/render/FrameAnimationPlayer.ts',
      'battle/view/render/SkeletalAnimationController.ts',
      'core/renderers/MeshDynamicBatcher.ts',
      'core/renderers/QVSpriteLight.ts',
      'core/renderers/SpineTools.ts',
      'core/renderers/UIMeshRendererExt.ts',
      'developer/editor/EDITOR_COLLIDER_BOX.ts',
      'developer/editor/EDITOR_COLLIDER_CIRCLE.ts',
      'developer/editor/EDITOR_COLLIDER_POLLYGON.ts',
      'developer/editor/EDITOR_SPINE_PREVIEW.ts',
      'developer/editor/EDITOR_SPINE_SOCKET_POS.ts',
      'developer/effects/ComponentCalcGunAngle.ts',
      'developer/effects/ComponentLight.ts',
      'developer/effects/ComponentShadowFollow.ts',
      'developer/effects/DrawEraseSpace.ts',
      'developer/effects/DrawMaskSpace.ts',
      'developer/effects/Snapshot.ts',
      'developer/effects/spriteBeforeCamera.ts',
      'developer/rooms/MapRefreshRuntime.ts',
      'developer/rooms/MonsterRefreshRuntimeBase.ts',
      'developer/samples/NodeTestViewBase.ts',
      'developer/samples/SpriteSlice.ts',
      'developer/samples/TestMove.ts',
      'developer/samples/test_resolution.ts',
      'platform/meshes/Mesh.ts',
      'platform/meshes/MeshRenderer.ts',
      'platform/meshes/UIMeshRenderer.ts',
      'platform/meshes/meshTools.ts',
      'platform/physics/BoxCollider2D.ts',
      'platform/physics/CircleCollider2D.ts',
      'platform/physics/PolygonCollider2D.ts',
      'ui/views/GameSceneBase.ts',
      'ui/views/ManualNodeBase.ts',
    ],
  },
  {
    why: 'pieces for monsters, skills and rooms, of which none has needed them yet',
    files: [
      'battle/actors/map/NPCDoor.ts',
      'battle/actors/map/NPCNormal.ts',
      'battle/actors/map/playStoredMove.ts',
      'battle/actors/tree/BTPreconditionBool.ts',
      'battle/actors/tree/BTPreconditionFloat.ts',
      'battle/actors/tree/BTPreconditionNull.ts',
      'battle/actors/tree/BTPreconditionUseDB.ts',
      'battle/actors/tree/actions/DelayActionWithKey.ts',
      'battle/actors/tree/actions/DestorySelfAction.ts',
      'battle/actors/tree/actions/FadeInAction.ts',
      'battle/actors/tree/actions/FlyToAction.ts',
      'battle/actors/tree/actions/JumpToAction.ts',
      'battle/actors/tree/actions/MoveToAction.ts',
      'battle/actors/tree/actions/MoveWithBezier.ts',
      'battle/actors/tree/actions/MoveWithStraight.ts',
      'battle/actors/tree/actions/PlayAnimAction.ts',
      'battle/actors/tree/actions/PlayIdleAction.ts',
      'battle/actors/tree/actions/RepelAction.ts',
      'battle/actors/tree/actions/TakeAction.ts',
      'battle/actors/tree/actions/TweenAction.ts',
      'battle/collision/CirecleUniformSampler.ts',
      'battle/collision/QuadTreePoint.ts',
      'battle/effects/bullets/BulletPet.ts',
      'battle/effects/fieldobjects/DianLian.ts',
      'battle/view/effects/BubbleActor.ts',
      'battle/view/effects/BuffBarActor.ts',
      'battle/view/effects/FlyShadow.ts',
      'battle/view/effects/FollowerActor.ts',
    ],
  },
  {
    why: 'a place for checks of the device, of which there are none yet',
    files: ['entries/boot/EnvironmentalSupervisor.ts'],
  },
  {
    why: 'wait for a server: none keeps copies of local records, and none pays story tasks',
    files: ['login/CloudStorage.ts', 'activities/tasks/story/Proxy.ts'],
  },
];
/**
 * The roots of the search. `loadedBy` puts the entry itself into its result, so neither of these
 * needs a place in the list above.
 */
const PROGRAMS = ['entries/client.ts', 'entries/verifierModule.ts'];

/**
 * Compares the list with what the programs reach, in both directions, so that it can neither lack
 * a module nor keep a stale one. Faults come out one by one as text, and nothing is yielded when
 * the two agree.
 */
export function* reserveFaults(modules) {
  // `loadedBy` follows the field `imports`, so the wider `named` is handed to it under that name.
  // A module from which another takes only types therefore counts as used: if the client has
  // `import type` from `a.ts`, then `a.ts` is in `named` but not in `imports`, and would otherwise
  // be reported.
  const known = new Map([...modules].map(([file, { named }]) => [file, { imports: named }]));
  // One program is enough to make a module used. An entry that is not among the modules adds only
  // its own path, so after a renaming all that it alone reached would be reported.
  const used = new Set(PROGRAMS.flatMap((entry) => [...loadedBy(known, entry).keys()]));
  // Being imported is not enough: if an unreached `a.ts` imports `b.ts` and nothing else does,
  // both are unused, and both must be listed.
  const unused = [...modules.keys()].filter((file) => !used.has(file));
  const listed = RESERVE.flatMap(({ files }) => files);
  for (const file of unused) {
    if (!listed.includes(file))
      yield `${file} is loaded by no program, and tools/lint/reserve.mjs gives no reason`;
  }
  // A deleted file is not among the keys of `modules`, so it is missing from `unused` just like
  // one that a program has come to load. One test thus finds both cases, and the message leaves
  // open which it is.
  for (const file of listed) {
    if (!unused.includes(file)) yield `${file} stands in tools/lint/reserve.mjs, but is in use or gone`;
  }
}
