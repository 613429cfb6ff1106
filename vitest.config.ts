/*
 * Splits the tests by file ending: `.test.ts` runs in Node, `.test.tsx` under `web` in jsdom after
 * a setup file.
 */
import { defineConfig } from 'vitest/config'

export default defineConfig({
  test: {
    projects: [
      {
        test: { name: 'rules', include: ['{shared,web,local}/**/*.test.ts'], environment: 'node', css: true },
      },
      {
        test: {
          name: 'components',
          include: ['web/**/*.test.tsx'],
          environment: 'jsdom',
          setupFiles: 'scripts/jsdomLayout.mjs',
        },
      },
    ],
  },
})
