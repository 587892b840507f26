export type { BOX } from '../../actors/map/BOX';
export type { DropItem } from '../../actors/map/DropItem';
export type { MonsterBase } from '../../actors/monsters/MonsterBase';
export type { WorldBoss } from '../../actors/monsters/WorldBoss';

/** Types of classes that are on their way; each line goes when its class arrives. */
export type Role = any;
export type RoleFriend = any;
export type Pet = any;
export type LifeEffect = any;
export type EffSpine = any;
