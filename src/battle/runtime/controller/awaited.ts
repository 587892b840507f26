export type { BOX } from '../../actors/map/BOX';
export type { DropItem } from '../../actors/map/DropItem';
export type { MonsterBase } from '../../actors/monsters/MonsterBase';
export type { WorldBoss } from '../../actors/monsters/WorldBoss';
export type { EffSpine } from '../../view/effects/EffSpine';
export type { LifeEffect } from '../../view/effects/LifeEffect';
