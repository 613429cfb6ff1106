/*
 * Checks the rules behind the navigation: which groups and items a workspace gets, which
 * favourites the phone's bar shows, which link is active and where the New button leads. Plain
 * objects stand for workspaces, so no component has to be rendered.
 */
import { describe, expect, test } from 'vitest'
import { availableItems, isActiveItem, navGroups, newButtonTarget, phoneBarItems } from './navItems.ts'

/**
 * Both optional parts switched on. Tests of a closed part leave the field out.
 */
const OPEN = { brindlemail: true, pages: true }

describe('the groups', () => {
  const email = (workspace: object) => navGroups(workspace).find(({ id }) => id === 'brindlemail')

  test('a closed e-mail part has a title and no items', () => {
    expect(email({})).toMatchObject({ isClosed: true, items: [] })
    // The string does not open the part; it takes the boolean.
    expect(email({ brindlemail: 'true' })).toMatchObject({ isClosed: true })
  })

  test('landing pages are a placeholder until the workspace has them', () => {
    expect(email({ brindlemail: true })).toMatchObject({
      items: ['mail', 'mail/automations'],
      soon: 'nav.landingPages',
    })
    expect(email(OPEN)?.items).toContain('pages')
  })

  test('hidden parts have no items', () => {
    const items = availableItems({ ...OPEN, hiddenParts: ['brindlechat'] })
    expect(items).not.toContain('inbox')
    expect(items).not.toContain('flows')
    // `hiddenParts` must be a list: a bare string hides nothing, even if it equals the part's
    // name.
    expect(availableItems({ hiddenParts: 'brindlechat' })).toContain('inbox')
  })
})

test('the phone bar shows up to four stored favourites that exist, each once', () => {
  const available = availableItems({ brindlemail: true })
  // The second `flows` is dropped as a duplicate and `pages` because this workspace lacks it. The
  // remaining three keep their order and are not filled up to four.
  expect(phoneBarItems(['flows', 'flows', 'pages', 'settings', 'calendar'], available)).toEqual([
    'flows',
    'settings',
    'calendar',
  ])
  // Without a usable favourite, be it nothing stored, an empty list or only missing items, the bar
  // falls back to four defaults.
  expect(phoneBarItems(null, available)).toEqual(['dashboard', 'calendar', 'manager', 'flows'])
  expect(phoneBarItems([], available)).toHaveLength(4)
  expect(phoneBarItems(['pages'], available)).toHaveLength(4)
})

// The workspace is `a` in every row. The more specific key wins, so `mail` is not active below
// `mail/automations`, and `pagesx` shows that a key must match a whole path segment.
test.each([
  ['mail', '/w/a/mail/xyz', true],
  ['mail', '/w/a/mail/automations/abc', false],
  ['mail/automations', '/w/a/mail/automations/abc', true],
  ['pages', '/w/a/pagesx', false],
  ['inbox', '/w/b/inbox', false],
] as const)('%s is active on %s: %s', (key, pathname, active) => {
  expect(isActiveItem(key, 'a', pathname)).toBe(active)
})

// The screen picks the kind of thing to make, but the workspace must have that part: `/w/a/mail`
// leads to `compose` while e-mail is closed. A path without a screen leads there too.
test.each([
  ['/w/a/inbox', OPEN, '/w/a/flows/new'],
  ['/w/a/chat/settings', OPEN, '/w/a/flows/new'],
  ['/w/a/pages/p1', OPEN, '/w/a/mail?new=1'],
  ['/w/a/mail', {}, '/w/a/compose'],
  ['/w/a', OPEN, '/w/a/compose'],
])('on %s the New button leads to %s%s', (pathname, workspace, to) => {
  expect(newButtonTarget(pathname, 'a', workspace).to).toBe(to)
})
