/** Names of the events that nodes get from the engine. */
export const NODE_EVENT = {
  TOUCH_START: 'touch-start',
  TOUCH_MOVE: 'touch-move',
  TOUCH_END: 'touch-end',
  TOUCH_CANCEL: 'touch-cancel',
  MOUSE_DOWN: 'mouse-down',
  MOUSE_MOVE: 'mouse-move',
  MOUSE_UP: 'mouse-up',
  MOUSE_WHEEL: 'mouse-wheel',
  SIZE_CHANGED: 'size-changed',
  CHILD_ADDED: 'child-added',
  /** Not sent for a child that is destroyed. */
  CHILD_REMOVED: 'child-removed',
  DESTROYED: 'node-destroyed',
} as const;
