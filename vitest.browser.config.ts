import { defineConfig } from 'vitest/config';

/** These tests drive a real browser against the built game: run `npm run build` first. */
export default defineConfig({
  test: {
    include: ['tests/browser/**/*.test.ts'],
    fileParallelism: false,
    testTimeout: 120_000,
    hookTimeout: 60_000,
  },
});
