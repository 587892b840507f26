/** Types of classes that are on their way; each line goes when its class arrives. */
export type MonsterBase = any;
export type Role = any;
export type RoleFriend = any;
export type Pet = any;
export type BOX = any;
export type DropItem = any;
export type LifeEffect = any;
export type EffSpine = any;
