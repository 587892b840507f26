/** Steps in one round of lazy updates: an actor out of sight runs in one of them, by its uuid. */
export const LAZY_FRAME_AMOUNT = 6;
