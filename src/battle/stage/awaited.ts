import { links } from '../../core/links';

/** The managers, views and avatars that stages ask. Each fills its own link when its module loads. */
export const game = links as unknown as Record<string, any>;
