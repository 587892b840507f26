/*
 * Gives TypeScript code that imports hosting.mjs the type of its preview plugin.
 */
import type { Plugin } from 'vite';

export const likeAHost: Plugin;
