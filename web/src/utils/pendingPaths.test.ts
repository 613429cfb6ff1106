/*
 * Checks how deep links and consent pages are stored, expire and are opened once. Most tests pass
 * a fixed time; those that take a path store it at the real time, because the taking functions
 * read the clock themselves.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { pendingConnectPath, rememberConnectPath } from './connectPath.ts'
import { goPath, pendingGoPath, rememberGoTarget, takeFirstPath, takeGoPath } from './goTargets.ts'

const NOW = Date.UTC(2026, 0, 15)
const DAY = 86_400_000

beforeEach(() => {
  // New storages for each test, so that no record is left over from the one before.
  vi.stubGlobal('localStorage', fakeStorage())
  vi.stubGlobal('sessionStorage', fakeStorage())
})

function fakeStorage() {
  const items = new Map<string, string>()
  return {
    // Returns null for a missing key, as a browser's storage does.
    getItem: (key: string) => items.get(key) ?? null,
    setItem: (key: string, value: string) => items.set(key, value),
    removeItem: (key: string) => items.delete(key),
  }
}

// Names are case-sensitive, and "toString" exists only on the prototype, so both give null. An
// empty brief leaves no query behind.
test.each([
  ['compose', '?brief=Plan+a+post&x=1', '/w/w1/compose?brief=Plan+a+post'],
  ['compose', `?brief=${'a'.repeat(1500)}`, `/w/w1/compose?brief=${'a'.repeat(1000)}`],
  ['compose', '?brief=', '/w/w1/compose'],
  ['comment-to-dm', '?x=1', '/w/w1/flows/new?template=comment_to_dm'],
  ['Compose', '', null],
  ['toString', '', null],
])('/go/%s%s leads to its screen', (target, search, path) => {
  expect(goPath('w1', target, search)).toBe(path)
})

test('a deep link is stored for seven days, and opened once', () => {
  rememberGoTarget('ruvo', '', NOW)
  // The limit itself is outside: seven days are too old, and one millisecond less is still valid.
  expect(pendingGoPath('w1', NOW + 7 * DAY)).toBeNull()
  expect(pendingGoPath('w1', NOW + 7 * DAY - 1)).toBe('/w/w1/manager')

  // Not a known target, so it is ignored and doesn't overwrite the stored "ruvo".
  rememberGoTarget('settings')
  expect(pendingGoPath('w1', NOW)).toBe('/w/w1/manager')
  rememberGoTarget('inbox')
  expect([takeGoPath('w1'), takeGoPath('w1')]).toEqual(['/w/w1/inbox', null])
})

// The time 2 keeps the record with `at` 1 fresh, so that one fails because its target is a number.
// "soon" fails as a time, although its target is valid.
test.each(['', 'null', '[]', '{"target":5,"at":1}', '{"target":"inbox","at":"soon"}'])(
  'a stored text of %j counts as no target',
  (text) => {
    localStorage.setItem('bm-go', text)
    expect(pendingGoPath('w1', 2)).toBeNull()
  },
)

test('a consent page is stored for fifteen minutes, and other paths are not', () => {
  rememberConnectPath('/connect/authorize?client_id=a', NOW)
  // Has another prefix, so the consent page stored before it has to survive.
  rememberConnectPath('/connect/other?x', NOW)
  expect(pendingConnectPath(NOW + 14 * 60_000)).toBe('/connect/authorize?client_id=a')
  expect(pendingConnectPath(NOW + 16 * 60_000)).toBeNull()
})

test('a new workspace opens the consent page that brought the person, once', () => {
  rememberConnectPath('/connect/authorize?client_id=a')
  // The first call removes the record, so the second falls through to the dashboard.
  expect([takeFirstPath('w1'), takeFirstPath('w1')]).toEqual([
    '/connect/authorize?client_id=a',
    '/w/w1/dashboard',
  ])
})
