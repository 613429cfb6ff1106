import { defineConfig } from '@playwright/test'
// @ts-expect-error: this import is plain JavaScript without types.
import { findChromium } from './scripts/browsers.mjs'

export default defineConfig({
  testDir: 'tests',
  testMatch: '**/*.journey.ts',
  fullyParallel: true,
  workers: process.env.CI ? 4 : undefined,
  // In CI, four browsers share a machine, so a journey gets one retry. Fix those that Playwright lists as flaky.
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
    // Taking screenshots for the trace slows the journeys down.
    trace: { mode: 'retain-on-failure', screenshots: false },
    // A service worker would store the whole client in each fresh browser. Journeys that test it allow it themselves.
    serviceWorkers: 'block',
  },
})
