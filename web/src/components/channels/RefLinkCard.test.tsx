/*
 * Tests the ref link card through what it renders: copying, the QR code, an account without a
 * link, and the hint about a missing chat setting. The native bridge is mocked, so the tests
 * decide whether copying works and can see which file would be saved. All of them render through
 * one helper, with an Instagram account as the default.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import type { Channel } from '../../../../shared/channels/channelHealth.ts'
import '../../i18n/channelTexts.ts'
import '../../i18n/flowTexts.ts'
import { LocaleProvider } from '../../i18n/LocaleProvider.tsx'
import { RefLinkCard } from './RefLinkCard.tsx'

/**
 * Vitest moves vi.mock above the imports, so the object that its factory returns must be hoisted
 * too, or it would not exist yet.
 */
const bridge = vi.hoisted(() => ({ copyText: vi.fn(), saveTextFile: vi.fn() }))
vi.mock('../../services/nativeBridge.ts', () => bridge)

afterEach(cleanup)

const saga: Channel = { id: 'c1', platform: 'instagram', handle: 'saga' }
const flow = { name: 'Summer sale!', trigger: { refCode: 'bio' } }

/**
 * The given props are spread last and so replace the defaults.
 */
function show(props: Partial<Parameters<typeof RefLinkCard>[0]> = {}) {
  return render(
    <LocaleProvider>
      <RefLinkCard flow={flow} channel={saga} {...props} />
    </LocaleProvider>,
  )
}

test('the link is shown if copying fails', async () => {
  // The link starts hidden, so its later appearance can only come from the failed copy.
  show({ showLink: false })
  expect(screen.queryByLabelText('Link to your chat')).toBeNull()
  bridge.copyText.mockResolvedValue(false)
  fireEvent.click(screen.getByRole('button', { name: 'Copy' }))
  expect(await screen.findByRole('alert')).toBeTruthy()
  expect(screen.getByLabelText<HTMLInputElement>('Link to your chat').value).toBe(
    'https://ig.me/m/saga?ref=bio',
  )
  // A second attempt that works must clear the alert as well as show the confirmation.
  bridge.copyText.mockResolvedValue(true)
  fireEvent.click(screen.getByRole('button', { name: 'Copy' }))
  expect(await screen.findByText('Copied')).toBeTruthy()
  expect(screen.queryByRole('alert')).toBeNull()
})

test('the QR code can be downloaded, and a link that is too long for one can be copied', () => {
  show()
  fireEvent.click(screen.getByRole('button', { name: 'Download QR code' }))
  // The name shows how the file name is made from the flow: the space becomes a hyphen and the
  // exclamation mark is dropped.
  expect(bridge.saveTextFile).toHaveBeenCalledWith(
    expect.objectContaining({ name: 'Summer-sale-qr.svg', text: expect.stringMatching(/^<svg/) }),
  )
  cleanup()
  // The prefix up to "ref=" has 25 characters, so this link has 225. That is more than the QR code
  // takes, which leaves no image and no download, just the copy button.
  show({ code: 'a'.repeat(200) })
  expect([screen.queryByRole('img'), screen.queryAllByRole('button').length]).toEqual([null, 1])
})

test('an account without a user name has no link', () => {
  show({ channel: { ...saga, handle: undefined } })
  expect(screen.getByText(/does not know the user name/)).toBeTruthy()
})

test('a hint names the chat setting that new people need, until it is there', () => {
  const profile = { iceBreakers: [], menu: [], getStarted: false, greeting: null }
  const questions = [{ question: 'Prices?', flowId: 'f1' }]
  const facebookPage: Channel = { id: 'c2', platform: 'facebook', meta: { pageId: '7' } }
  // Each case pairs a channel with the hint it should give, or null for none. The third has
  // questions but no Get Started button: on Facebook, questions alone do not satisfy the check.
  const cases: [Channel, RegExp | null][] = [
    [saga, /First questions/],
    [{ ...saga, messengerProfile: { ...profile, iceBreakers: questions } }, null],
    [{ ...facebookPage, messengerProfile: { ...profile, iceBreakers: questions } }, /Get Started/],
    [{ ...facebookPage, messengerProfile: { ...profile, getStarted: true } }, null],
  ]
  for (const [channel, note] of cases) {
    show({ channel })
    const notes = screen.queryAllByText(/under Channels/).map(({ textContent }) => textContent)
    // Comparing whole arrays also fails if a second hint appears.
    expect(notes).toEqual(note ? [expect.stringMatching(note)] : [])
    // The afterEach cleanup runs once per test, not per case, so without this the hints of earlier
    // cases would still be found.
    cleanup()
  }
})
