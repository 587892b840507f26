/** Types of classes that are on their way; each line goes when its module arrives. */
export type SceneNode = any;
export type LifeEffect = any;
export type EffSpine = any;
