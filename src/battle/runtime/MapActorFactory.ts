import { type ACTOR_CATEGORY, ACTOR_CATEGORY_LAYER, GAME_LAYER } from '../../config/Const';
import { db } from '../../config/db';
import type { Actor } from '../actors/Actor';
import { type ClassOf, ClassRegistry } from './ClassRegistry';
import type { GameController } from './GameController';
import type { MapActorRecord } from './RoomJson';

interface MapActor extends Actor {
  /** Whether the tables hold every row that the actor needs. */
  hasRows?(): boolean;
  /** Reads from the record what only this kind of actor uses. */
  takeRecord?(record: MapActorRecord): void;
}

/** Turns the records of rooms, and those that stand in for them, into actors. */
export class MapActorFactory {
  static readonly registedActorClass = new ClassRegistry<MapActor>();
  static registerActorClass(key: string, type: ClassOf<Actor>): void {
    MapActorFactory.registedActorClass.register(key, type);
  }

  /** Nothing for a record that names no known class: the caller goes on without it. */
  static createActor<T extends Actor = Actor>(
    record: MapActorRecord,
    parent: Actor['parent'],
    controller: GameController,
  ): T | undefined {
    const { actorResData, id, x, y, stageId, monsterResultInfo } = record;
    const kind = kindOf(record);
    if (!kind) return undefined;
    const actor = MapActorFactory.registedActorClass.create(
      kind.key,
      actorResData.name,
      kind.category,
      id,
      parent,
      0,
      monsterResultInfo,
    );
    if (!actor) return undefined;
    actor.controller = controller;
    actor.layer = GAME_LAYER.MAIN_GAME;
    actor.actorResData = actorResData as typeof actor.actorResData;
    actor.setPosition(x, y);
    if (stageId !== undefined) actor.stageId = stageId;
    if (record.scaleX) actor.scaleX = record.scaleX;
    if (!actorResData.prefabUrl) takePictureFrame(actor, record);
    actor.zIndex = ((ACTOR_CATEGORY_LAYER[kind.category] ?? 0) + (record.zIndex ?? 0)) * actor.zIndexScale;
    // A monster without its rows could neither fight nor die, and its wave would never end.
    if (actor.hasRows?.() === false) return undefined;
    actor.takeRecord?.(record);
    actor.init();
    const { debuger } = controller.gameContext;
    if (debuger.debugMonster) debuger.insertFrameEvent(`创建怪物: ${actor.name}(${id})`);
    return actor as T;
  }
}

/** A monster's record has no category: its prefab's row says what it is. */
function kindOf({
  category,
  actorResData,
}: MapActorRecord): { key: string; category: ACTOR_CATEGORY } | null {
  if (category) return { key: category, category };
  const row = db.get_from_monster_prefab_db(actorResData.prefabUrl ?? '');
  return row && { key: row.script, category: row.category as ACTOR_CATEGORY };
}

function takePictureFrame(actor: Actor, { scaleY, anchorX, anchorY, width, height }: MapActorRecord): void {
  if (scaleY !== undefined) actor.scaleY = scaleY;
  if (anchorX !== undefined) actor.anchorX = anchorX;
  if (anchorY !== undefined) actor.anchorY = anchorY;
  if (width !== undefined) actor.width = width;
  if (height !== undefined) actor.height = height;
}
