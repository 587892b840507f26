import { defineConfig } from 'vitest/config';

/** A minute of random play; see `tests/monkey/monkey.test.ts`. */
export default defineConfig({
  test: {
    include: ['tests/monkey/**/*.test.ts'],
    silent: 'passed-only',
    experimental: { fsModuleCache: true },
  },
});
