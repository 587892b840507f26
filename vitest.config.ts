import type { Plugin } from 'vitest/config';
import { configDefaults, defineConfig } from 'vitest/config';

/** They live in several time zones, and a thread cannot leave that of its process. */
const TRAVELLERS = [
  'src/activities/schedule/schedule.test.ts',
  'src/activities/sprint/sprints.test.ts',
  'src/shop/lottery/lottery.test.ts',
  'tests/game/time.test.ts',
];

/** A kept module would not see files that have come since, and what it gathers changes with them. */
const gatherAnew: Plugin = {
  name: 'gather-anew',
  configureVitest({ experimental_defineCacheKeyGenerator }) {
    experimental_defineCacheKeyGenerator(({ sourceCode }) =>
      sourceCode.includes('import.meta.glob') ? false : undefined,
    );
  },
};

export default defineConfig({
  plugins: [gatherAnew],
  test: {
    // The game logs every command and step: that is of interest only where a test fails.
    silent: 'passed-only',
    // Whole battles are fought, also on a busy machine.
    testTimeout: 60_000,
    experimental: { fsModuleCache: true },
    projects: [
      {
        extends: true,
        test: {
          name: 'threads',
          pool: 'threads',
          include: ['{src,stand-ins,content,tests}/**/*.test.ts'],
          exclude: [...configDefaults.exclude, 'tests/browser/**', 'tests/monkey/**', ...TRAVELLERS],
        },
      },
      { extends: true, test: { name: 'time zones', pool: 'forks', include: TRAVELLERS } },
    ],
  },
});
