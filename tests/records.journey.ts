/*
 * Stores values of the wrong type in one workspace and in the record of its owner, then signs in
 * and opens seven screens. Each screen must show an element that proves it was drawn, and its text
 * must hold no trace of a badly converted value.
 */
import type { RecordData } from '../local/documents/records.ts'
import { addPerson, addWorkspace, expect, signIn, test } from './brindlemark.ts'

test('invalid records from other programs break no screen', async ({ page, server }) => {
  test.slow()
  const person = addPerson(server, 'saga@salong.se')
  addWorkspace(
    server,
    'w1',
    { owner: person },
    { name: null, timezone: 'Umeå', hiddenParts: 'all', storageBytes: '2048', inbox: [], brindlemail: 'yes' },
  )
  const createdAt = new Date()
  // The keys are paths below the workspace; the loop further down adds the prefix.
  const invalidRecords: Record<string, RecordData> = {
    'members/u2': { role: 'admin', email: {} },
    'members/u3': { role: null, id: 5 },
    'invites/i1': { status: 'pending', role: ['editor'], email: 7 },
    'channels/c1': { platform: 'instagram', name: {}, status: null, tokenExpiresAt: 'soon' },
    'channels/c2': { platform: 'hologram', name: null, status: 'paused', inboxSubscription: null },
    'channels/c3': { platform: 'pinterest', name: 12, meta: { boards: [null, { id: 5 }, { name: 'x' }] } },
    'channels/c4': { platform: 7, meta: 'none' },
    'media/m1': { createdAt, kind: 'image', status: 'ready', urls: null, variants: null, altText: null },
    'media/m2': { createdAt, kind: 'film', status: 5, name: {}, bytes: '1024', width: 'wide', tags: null },
    'media/m3': { createdAt, kind: null, status: 'failed', error: { code: 5 }, contentType: 7 },
    'media/m4': { createdAt, kind: 'video', status: 'ready', urls: [], storagePath: {} },
    'brand/profile': { managerName: 5, managerAvatar: {}, kit: 'dark' },
    'evergreen/settings': { enabled: true, days: 'all', hour: '9', lastRun: { at: 5, result: 'x' } },
    'posts/p1': { baseText: 'Nytt år', evergreen: { on: true, count: 'two', lastAt: [] }, status: null },
    'conversations/k1': { unread: 1, participant: null },
  }
  for (const [path, data] of Object.entries(invalidRecords)) server.records.set(`workspaces/w1/${path}`, data)
  // The valid id w1 appears twice here, between null, an empty id and one with a slash, so the app
  // has to find its workspace among them.
  server.records.merge(`users/${person.uid}`, {
    workspaceIds: ['w1', null, '', 'a/b', 'w1'],
    defaultWorkspaceId: {},
    phoneBar: { first: 'queue' },
    emailPrefs: 'all',
    displayName: 7,
    photoURL: null,
  })

  await signIn(page, person)
  // Locators are looked up only when used, so they can be made before their screens open. Some
  // rest on the invalid records: hologram is the platform of c2, and u2 is the id of a member
  // whose e-mail is an object.
  const screens = [
    ['calendar', page.getByText('access to hologram')],
    ['queue', page.getByRole('button', { name: 'Evergreen' })],
    ['media', page.getByRole('button', { name: 'm3' })],
    ['compose', page.getByRole('button', { name: 'Instagram' })],
    ['settings', page.getByLabel('Time zone')],
    ['settings/members', page.getByText('u2', { exact: true })],
    ['account', page.getByLabel('Weekly summary')],
  ] as const
  for (const [path, evidence] of screens) {
    await page.goto(`/w/w1/${path}`)
    await expect(evidence).toBeVisible()
    if (path === 'queue') {
      await evidence.click()
      await expect(page.getByText('Nytt år')).toBeVisible()
    }
    if (path === 'media') await evidence.click()
    // An object put into text reads "[object Object]", a date made from 'soon' reads "Invalid
    // Date", and 'wide' as a number gives NaN.
    await expect(page.locator('body')).not.toContainText(/undefined|NaN|\[object|Invalid|went wrong/)
  }
})
