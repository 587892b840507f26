/** Type tags of the records in a prefab document; scripts stand there under type ids instead. */
export const PREFAB_TYPE = {
  NODE: 'Node',
  TRANSFORM: 'Transform2D',
  SPRITE: 'Sprite',
  SKELETON: 'Skeleton',
} as const;
