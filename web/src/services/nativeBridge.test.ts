// @vitest-environment jsdom
import { afterEach, describe, expect, test, vi } from 'vitest'
import {
  copyText,
  onAppUrlOpen,
  openAuthPage,
  parseAppLink,
  shareContent,
  watchOAuthWindow,
} from './nativeBridge.ts'
import type { NativeShell } from './nativeShell.ts'

// A shell left in the global would send the later browser tests down the native branch.
afterEach(() => {
  globalThis.brindlemarkShell = undefined
  vi.unstubAllGlobals()
})

// The host is lowercased and loses its trailing slash, while the query is kept as it is. Another
// host, a further path, a fragment or text before the scheme gives null.
test.each([
  ['brindlemark://oauth-done?wsId=a&connected=1', '/oauth-done?wsId=a&connected=1'],
  ['BRINDLEMARK://OAuth-Done/?x=1', '/oauth-done?x=1'],
  ['brindlemark://oauth-done', '/oauth-done'],
  ['brindlemark://settings', null],
  ['brindlemark://oauth-done/extra', null],
  ['brindlemark://oauth-done?x=1#top', null],
  ['see brindlemark://oauth-done', null],
  ['', null],
  [undefined, null],
])('the app link %s opens %s', (link, route) => {
  expect(parseAppLink(link)).toBe(route)
})

describe('in the native shell', () => {
  function shellWith(shell: NativeShell) {
    globalThis.brindlemarkShell = shell
  }

  test('an accepted app link closes the in-app browser, another does nothing', async () => {
    // Rejects on purpose: the callback must still get its route, and an unhandled rejection would
    // fail the test run.
    const close = vi.fn().mockRejectedValue(new Error('no page open'))
    let open = (_event: { url: string }) => {}
    shellWith({
      browser: { open: vi.fn(), close },
      app: {
        info: vi.fn(),
        // Hands the callback to the test, which then plays the shell. It is called synchronously,
        // so `open` is replaced before the first event.
        onUrlOpen: async (callback) => {
          open = callback
          return { remove: vi.fn() }
        },
      },
    })
    const callback = vi.fn()
    onAppUrlOpen(callback)
    open({ url: 'brindlemark://elsewhere' })
    expect(close).not.toHaveBeenCalled()
    open({ url: 'brindlemark://oauth-done?x=1' })
    expect(close).toHaveBeenCalledOnce()
    expect(callback.mock.calls).toEqual([['/oauth-done?x=1']])
  })

  test('a subscription that is stopped before the shell has confirmed it is removed afterwards', async () => {
    const remove = vi.fn()
    let answer = (_: { remove: () => void }) => {}
    // Stays pending until the test calls `answer`, which leaves time to unsubscribe first.
    const onFinished = () => new Promise<{ remove: () => void }>((resolve) => (answer = resolve))
    shellWith({ browser: { open: vi.fn(), onFinished } })
    // The second pair of brackets stops the subscription at once, before there is a handle to
    // remove.
    watchOAuthWindow(vi.fn())()
    answer({ remove })
    await vi.waitFor(() => expect(remove).toHaveBeenCalledOnce())
  })

  test('sign-in pages open over the app', async () => {
    const open = vi.fn()
    shellWith({ browser: { open } })
    expect(await openAuthPage('https://a.se')).toEqual({ redirected: true, native: true })
    expect(open).toHaveBeenCalledWith({ url: 'https://a.se', asSheet: true })
  })
})

test('watchOAuthWindow reacts to the Back button, and not to a normal load', () => {
  const callback = vi.fn()
  const stop = watchOAuthWindow(callback)
  window.dispatchEvent(Object.assign(new Event('pageshow'), { persisted: false }))
  window.dispatchEvent(Object.assign(new Event('pageshow'), { persisted: true }))
  stop()
  // Sent after `stop`, so a listener that was left behind would make the count two.
  window.dispatchEvent(Object.assign(new Event('pageshow'), { persisted: true }))
  expect(callback).toHaveBeenCalledOnce()
})

test('files that the browser cannot share are not shared at all', async () => {
  const share = vi.fn()
  // `share` exists here, so only the answer of `canShare` can lead to false.
  vi.stubGlobal('navigator', { share, canShare: () => false })
  expect(await shareContent({ title: 'QR', files: [] })).toBe(false)
  expect(share).not.toHaveBeenCalled()
})

test('a refused clipboard falls back to copying a selection', async () => {
  vi.stubGlobal('navigator', { clipboard: { writeText: () => Promise.reject(new Error('refused')) } })
  // Assigned directly because jsdom has no `execCommand`. The two answers show that its result is
  // passed on, and the text area must be gone after both.
  document.execCommand = vi.fn().mockReturnValueOnce(true).mockReturnValueOnce(false)
  expect([await copyText('Hej'), await copyText('Hej')]).toEqual([true, false])
  expect(document.querySelector('textarea')).toBeNull()
})
