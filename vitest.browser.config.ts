import { defineConfig } from 'vitest/config';

/** These tests drive a real browser against the built game. */
export default defineConfig({
  test: {
    globalSetup: 'tools/build-for-tests.mjs',
    include: ['tests/browser/**/*.test.ts'],
    fileParallelism: false,
    testTimeout: 120_000,
    hookTimeout: 60_000,
  },
});
