/*
 * Runs contact imports from sample accounts against a test server, from the API key to the fetched
 * rows, the preview and the finished import. A fetch goes on after the call that started it has
 * returned, so the tests poll the import record until it reaches a status. At `upload`, the rows
 * can be read.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test, vi } from 'vitest'
import type { ApiSource } from '../../../../shared/inbox/contactImport/contactImport.ts'
import type { ImportRowsAnswer } from '../../../../shared/inbox/operations.ts'
import { addPerson } from '../../../testPeople.ts'
import { refusal } from '../../../testRefusal.ts'
import { openSalon } from '../../../testSalon.ts'

// `untilStatus` may wait 8 seconds each time and some tests need it twice, which is more than the
// 5 seconds that Vitest allows a test by default.
vi.setConfig({ testTimeout: 30_000 })

/**
 * The first key opens a sample account, the second is refused. Both have to stay out of files and
 * logs.
 */
const BREVO_KEY = 'xkeysib-sample'
const OTHER_KEY = 'xkeysib-4f0c-not-a-sample'

const { server, owner } = openSalon({ owner: 'owner' }, { keepsData: true })

/**
 * A refusal comes back as an answer and is not thrown, so tests can match it with `refusal`.
 */
const call = async (name: string, data: object, caller = owner) =>
  server.call(name, { wsId: 'w1', ...data }, caller)

async function startImport(data: { source: ApiSource; apiKey: string; list: string }): Promise<string> {
  const { result } = await call('startApiContactImport', data)
  return (result as { importId: string }).importId
}

const importOf = (importId: string) => server.records.get(`workspaces/w1/imports/${importId}`)

/** Advances the clock while it waits, so that the next part of the list is fetched at once. */
const untilStatus = (importId: string, status: string) =>
  vi.waitFor(
    () => {
      server.clock.advance(1000)
      expect(importOf(importId)?.status).toBe(status)
    },
    { timeout: 8000, interval: 100 },
  )

async function fetchRows(source: ApiSource, apiKey: string, list: string) {
  const importId = await startImport({ source, apiKey, list })
  await untilStatus(importId, 'upload')
  const { result } = await call('getContactImportRows', { importId })
  const { headers, rows, ...rest } = result as ImportRowsAnswer
  // Headers `Email`, `Lists` and cells `a`, `b` become an object with `Email: 'a'` and `Lists:
  // 'b'`, so the tests do not depend on the order of the columns.
  const people = rows.map((cells) => Object.fromEntries(headers.map((name, i) => [name, cells[i] as string])))
  return { importId, headers, people, ...rest }
}

test('fetches contacts with an API key, which is never stored or logged', async () => {
  const logged = vi.spyOn(console, 'error')
  // The answer does not matter here. The call is made so that the search for leaked keys below
  // covers an unknown key too.
  await call('listContactImportLists', { source: 'brevo', apiKey: OTHER_KEY })
  // Blanks and a line break around the key, as pasted text often has, must not matter.
  const { result } = await call('listContactImportLists', { source: 'brevo', apiKey: ` ${BREVO_KEY}\n` })
  const { total, lists } = result as { total: number; lists: { id: string; name: string; count: number }[] }
  const [newsletter] = lists as [(typeof lists)[0]]

  const fetched = await fetchRows('brevo', BREVO_KEY, newsletter.id)
  expect(importOf(fetched.importId)).toMatchObject({
    source: 'brevo',
    listName: newsletter.name,
    rows: newsletter.count,
    fetch: { rows: newsletter.count },
  })
  expect(fetched.total).toBe(newsletter.count)
  // Fewer than the whole account, so the list really limited what was fetched.
  expect(fetched.total).toBeLessThan(total)
  expect(fetched.locked.map((column) => fetched.mapping[column])).toEqual(
    expect.arrayContaining(['email', 'status', 'blocklist', 'optin_at']),
  )

  const written = readdirSync(server.dataFolder, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map((entry) => readFileSync(join(entry.parentPath, entry.name), 'utf8'))
    .join('\n')
  // Shows that the import did reach the disk. Without this, the search for keys would also pass on
  // an empty folder.
  expect(written).toContain(newsletter.name)
  for (const key of [BREVO_KEY, OTHER_KEY]) {
    expect(written).not.toContain(key)
    expect(JSON.stringify(logged.mock.calls)).not.toContain(key)
  }
})

test('a contact who left one list is unsubscribed when everyone is fetched, but not when another list is', async () => {
  const all = await fetchRows('klaviyo', 'pk_sample', 'all')
  // Somebody who has left one list but is still on another, so the two fetches have to judge the
  // same person differently.
  const leaver = all.people.find((person) => person['Left lists'] && person.Lists) as Record<string, string>
  expect(leaver['Email consent']).toBe('unsubscribed')

  const { result } = await call('listContactImportLists', { source: 'klaviyo', apiKey: 'pk_sample' })
  const { lists } = result as { lists: { id: string; name: string }[] }
  // Compares whole names after splitting, so a list called `News` is not found in `Newsletter`.
  const stayed = lists.find(({ name }) => leaver.Lists?.split(', ').includes(name)) as { id: string }
  const one = await fetchRows('klaviyo', 'pk_sample', stayed.id)
  expect(one.people.find(({ Email }) => Email === leaver.Email)).toMatchObject({
    'Email consent': 'subscribed',
  })
})

test('the client cannot change who gets e-mails by another mapping', async () => {
  const { importId, mapping, headers } = await fetchRows('brevo', BREVO_KEY, 'all')
  const check = (wanted: string[]) =>
    call('previewContactImport', { importId, mapping: wanted, wholeFile: 'columns' })
  // Tries to pass the creation date off as the time of consent, and to ignore the columns for
  // status and blocking.
  const forged = mapping.map((target, column) => {
    if (headers[column] === 'Created') return 'optin_at'
    return ['status', 'blocklist'].includes(target) ? 'ignore' : target
  })
  const honest = await check(mapping)
  // Checks fixed counts, because two equal refusals would also satisfy the comparison below.
  expect(honest).toMatchObject({ result: { counts: { unsubscribed: 6, cleaned: 2, noTime: 3 } } })
  expect(await check(forged)).toEqual(honest)
})

test('a new contact field gets the label of its column, in the language of the owner', async () => {
  // The workspace and its owner differ in language, so a Swedish label shows that the owner's
  // language was used.
  server.records.merge('workspaces/w1', { locale: 'en', ownerUid: owner.uid })
  server.records.merge(`users/${owner.uid}`, { locale: 'sv' })
  const { importId, mapping, headers } = await fetchRows('klaviyo', 'pk_sample', 'all')
  const wanted = mapping.map((target, column) => (headers[column] === 'Consent method' ? 'new' : target))
  // `submitContactImport` is given no mapping, so the preview has to come first and carry it.
  await call('previewContactImport', { importId, mapping: wanted })
  const basis = { how: 'previous_tool', lastEmailed: 'under_3m' }
  await call('submitContactImport', { importId, basis, leaveOut: true, attested: true })
  await untilStatus(importId, 'done')
  expect(server.records.get('workspaces/w1/fieldDefs/consent_method')?.label).toBe('Så anmälde de sig')
})

test('a cancelled import fetches nothing more, and its API key is deleted', async () => {
  const importId = await startImport({ source: 'brevo', apiKey: BREVO_KEY, list: 'all' })
  await call('cancelContactImport', { importId })
  const cancelled = importOf(importId)
  expect(cancelled).toMatchObject({ status: 'cancelled', cancelledBy: owner.uid })
  // Makes a planned fetch due, then waits in real time so that one still running could show
  // itself.
  server.clock.advance(60_000)
  await new Promise((resolve) => setTimeout(resolve, 600))
  expect(importOf(importId)).toEqual(cancelled)
  expect(server.files.list('workspaces/w1/imports/')).toEqual([])

  // Even if the import is set back to `fetching`, it fails, because its API key is gone.
  server.records.merge(`workspaces/w1/imports/${importId}`, { status: 'fetching' })
  await untilStatus(importId, 'failed')
  expect(importOf(importId)).toMatchObject({ error: 'key_gone' })
})

// The start itself succeeds with these keys. The reason for the failure appears later, in the
// import record.
test.each([
  ['brevo', 'xkeysib-sample-refused', 'key_refused'],
  ['brevo', 'xkeysib-sample-blocked', 'ip_blocked'],
  ['klaviyo', 'pk_sample_large', 'too_big'],
] as const)('an import from %s with the key %s fails with %s', async (source, apiKey, error) => {
  const importId = await startImport({ source, apiKey, list: 'all' })
  await untilStatus(importId, 'failed')
  expect(importOf(importId)).toMatchObject({ error })
})

test('refuses a viewer, an unknown key and a list that does not exist', async () => {
  const viewer = addPerson(server, 'vera@example.com')
  server.records.set(`workspaces/w1/members/${viewer.uid}`, { role: 'viewer', email: viewer.email })
  // Has no `importId`, so `getContactImportRows` must check the role before it looks for the
  // import.
  const known = { source: 'brevo', apiKey: BREVO_KEY, list: 'all' }
  for (const name of ['listContactImportLists', 'startApiContactImport', 'getContactImportRows']) {
    expect(await call(name, known, viewer)).toMatchObject(refusal('PERMISSION_DENIED', /role/))
  }
  expect(await call('startApiContactImport', { ...known, apiKey: OTHER_KEY })).toMatchObject(
    refusal('FAILED_PRECONDITION', /exempelnycklar.*\/local\/keys$/),
  )
  expect(await call('startApiContactImport', { ...known, list: 'gone' })).toMatchObject(
    refusal('NOT_FOUND', /pick one/),
  )
  // None of the refused calls may leave an import behind.
  expect(server.records.list('workspaces/w1/imports')).toEqual([])
})
