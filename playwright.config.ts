import { defineConfig } from '@playwright/test'
// @ts-expect-error: a plain script, which runs before anything is installed.
import { findChromium } from './scripts/browsers.mjs'

export default defineConfig({
  testDir: 'tests',
  testMatch: '**/*.journey.ts',
  fullyParallel: true,
  workers: process.env.CI ? 4 : undefined,
  // Four browsers share a machine there. A journey that needs its second try is listed as flaky, to be mended.
  retries: process.env.CI ? 1 : 0,
  reporter: [['list']],
  timeout: 60_000,
  expect: { timeout: 10_000 },
  use: {
    launchOptions: {
      executablePath: findChromium(),
      args: [
        '--disable-quic',
        '--disable-background-networking',
        '--disable-component-update',
        '--disable-sync',
      ],
    },
    viewport: { width: 1280, height: 800 },
    locale: 'en-GB',
    timezoneId: 'Europe/Stockholm',
    screenshot: 'only-on-failure',
    // A film of every journey would cost a third of the time.
    trace: { mode: 'retain-on-failure', screenshots: false },
    // Each fresh browser would store the whole client. Journeys that are about that allow it.
    serviceWorkers: 'block',
  },
})
