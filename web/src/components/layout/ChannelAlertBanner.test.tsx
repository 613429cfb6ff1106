/*
 * Renders the banner with a fixed clock and checks its wording for one channel and for several, as
 * well as its link to the channels screen. The router is there for the link, and the locale
 * provider for the texts.
 */
import { cleanup, render, screen } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { afterEach, expect, test, vi } from 'vitest'
import type { Channel } from '../../../../shared/channels/channelHealth.ts'
import { LocaleProvider } from '../../i18n/LocaleProvider.tsx'
import { ChannelAlertBanner } from './ChannelAlertBanner.tsx'

afterEach(() => {
  cleanup()
  // The clock is faked inside the test, so it has to be restored here even when an assertion
  // fails.
  vi.useRealTimers()
})

/**
 * Months count from zero, so this is noon UTC on 7 March 2026. The banner is expected to name 6
 * March, the last full day before the expiry.
 */
const runsOut = { tokenExpiresAt: Date.UTC(2026, 2, 7, 12), tokenRenews: false }
const saga: Channel = { id: 'c1', platform: 'linkedin', name: 'Saga', ...runsOut }
const salon: Channel = { id: 'c2', platform: 'instagram', name: 'Salong Saga', ...runsOut }

test.each<[string, Channel[], RegExp]>([
  ['the last day for a personal profile', [saga], /^Reconnect Saga by (March 6|6 March)\. Only Saga can/],
  [
    'the last day for a page',
    [salon],
    /^Reconnect Salong Saga \(Instagram\) by (March 6|6 March)\. If you do not/,
  ],
  ['a channel without a name by its handle', [{ ...salon, name: undefined, handle: '@saga' }], /@saga/],
  ['only how many, when there are more', [saga, salon], /^2 channels need a Reconnect\.$/],
])('tells %s', (_, channels, text) => {
  // 3 March, four days before the expiry. Without a fixed date, the result would depend on the day
  // of the test run.
  vi.useFakeTimers({ now: Date.UTC(2026, 2, 3) })
  render(
    <LocaleProvider>
      <MemoryRouter>
        <ChannelAlertBanner wsId="w1" channels={channels} />
      </MemoryRouter>
    </LocaleProvider>,
  )
  expect(screen.getByText(text)).toBeTruthy()
  expect(screen.getByRole('link').getAttribute('href')).toBe('/w/w1/channels')
})
