/** Types of classes that are on their way; each line goes when its class arrives. */
export type GameController = any;
export type GameContext = any;
export type SFSM = any;
export type LogicNode = any;
export type SceneNode = any;
export type QuadTreeNode = any;
export type LogicCollider = any;
export type UTween = any;
export type EntryRow = any;
export type EntryLogicRow = any;
export type LifeEffect = any;
export type EffSpine = any;
