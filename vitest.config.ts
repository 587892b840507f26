import { configDefaults, defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['src/**/*.test.ts', 'stand-ins/**/*.test.ts', 'content/**/*.test.ts', 'tests/**/*.test.ts'],
    // The game logs every command and step: that is of interest only where a test fails.
    silent: 'passed-only',
    // Whole battles are fought, also on a busy machine.
    testTimeout: 60_000,
    pool: 'threads',
    experimental: { fsModuleCache: true },
    exclude: [...configDefaults.exclude, 'tests/browser/**', 'tests/monkey/**'],
  },
});
