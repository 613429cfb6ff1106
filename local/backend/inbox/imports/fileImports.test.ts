/*
 * Runs contact imports from a file against a real test server, the way a client does: start an
 * import, put the file at the path that comes back, preview it with a column mapping, then submit
 * it. The server and its three people are shared by the tests, while each test gets a workspace of
 * its own. Contacts and notes that must exist beforehand are written straight into the records.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import type { ContactImport } from '../../../../shared/inbox/contactImport/contactImport.ts'
import { addPerson, addWorkspace, type Person } from '../../../testPeople.ts'
import { startServices, type TestServer } from '../../../testServer.ts'
import { notePathOf } from '../addressConsent.ts'

let server: TestServer
let saga: Person
let editor: Person
let viewer: Person
let count = 0
let wsId: string

beforeAll(async () => {
  server = await startServices()
  saga = addPerson(server, 'saga@salong.se', 'Saga')
  editor = addPerson(server, 'editor@salong.se')
  viewer = addPerson(server, 'viewer@salong.se')
})
afterAll(() => server.stop())

// The counter gives salon1, then salon2, so contacts and imports of one test cannot change the
// counts of the next.
beforeEach(() => {
  wsId = `salon${++count}`
  addWorkspace(server, wsId, { owner: saga, editor, viewer })
})

/**
 * Calls as the owner unless told otherwise; wsId is read at the time of the call, after beforeEach
 * has set it.
 */
const call = (name: string, data: object = {}, person = saga) => server.call(name, { wsId, ...data }, person)
const importOf = (importId: string) =>
  server.records.get<ContactImport>(`workspaces/${wsId}/imports/${importId}`)

function addContact(id: string, data: object) {
  server.records.set(`workspaces/${wsId}/conversations/${id}`, { platform: 'instagram', ...data })
}

/**
 * The first line is the header, so the announced number of rows is one less than the lines. The
 * file can be written only after the call, which decides its path.
 */
async function upload(lines: string[], fileName = 'contacts.csv') {
  const { result } = (await call('startContactImport', { fileName, size: 100, rows: lines.length - 1 })) as {
    result: { importId: string; path: string }
  }
  server.files.write(result.path, Buffer.from(lines.join('\n')), 'text/csv')
  return result
}

test('a check says of everybody once whether they can get e-mails', async () => {
  addContact('anna', { email: 'An.Na+salong@gmail.com', emailConsent: { status: 'unsubscribed' } })
  addContact('bo', { email: 'bo@mejl.se', emailConsent: { status: 'confirmed' } })
  addContact('cia', { email: 'cia@mejl.se', emailSource: 'flow' })
  addContact('dan', { email: 'dan@mejl.se', emailConsent: { status: 'pending' } })
  // A note without a conversation: eva counts as cleaned, but not as existing.
  server.records.set(notePathOf(`workspaces/${wsId}`, 'eva@mejl.se'), { blocked: true })
  const { importId } = await upload([
    'Email,Status,Added',
    'anna@gmail.com,subscribed,2026-01-02',
    'bo@mejl.se,pending,',
    'cia@mejl.se,subscribed,2026-01-02',
    'dan@mejl.se,subscribed,2026-01-02',
    'eva@mejl.se,subscribed,2026-01-02',
    'fia@mejl.se,subscribed,2026-01-02',
    'gun@mejl.se,subscribed,2019-01-02',
    'hans@mejl.se,subscribed,',
    'ida+1@mejl.se,subscribed,2026-01-02',
    'ida+2@mejl.se,unsubscribed,2026-01-02',
    'no-reply@mejl.se,subscribed,',
    'nobody,subscribed,',
    'fia@mejl.se,subscribed,',
  ])
  const { result } = await call('previewContactImport', {
    importId,
    mapping: ['email', 'status', 'signup_at'],
  })
  // The 13 rows split into 10 valid, 1 invalid (nobody) and 2 duplicates: the second fia, and
  // ida+2, who shares a mailbox with ida+1. Row numbers start at 0 below the header, which makes
  // hans row 7.
  expect(result).toMatchObject({
    wholeFile: 'columns',
    spotCheck: [{ row: 7, email: 'hans@mejl.se' }],
    counts: {
      valid: 10,
      existing: 4,
      subscribed: 6,
      keptUnsubscribed: 1,
      noTime: 1,
      notAccepted: 1,
      unsubscribed: 1,
      pending: 2,
      cleaned: 1,
      old: 1,
      invalid: 1,
      duplicate: 2,
    },
  })
  // A preview leaves the import a draft.
  expect(importOf(importId)).toMatchObject({ status: 'draft', rows: 13 })
})

const ANSWERS = {
  basis: { how: 'website_form', howText: '', lastEmailed: 'under_3m' },
  attested: true,
  leaveOut: true,
  records: [],
  tags: ['vip', 'Imported'],
}

async function finish(importId: string) {
  // Tries again while the status is missing or an earlier one, for ten seconds at most. A failed
  // import ends the wait too, so the caller has to look at the status.
  await vi.waitFor(() => expect(importOf(importId)?.status).toMatch(/done|partial|failed/), 10_000)
  return importOf(importId)
}

test('an import writes', async () => {
  // Differs only in case from the tag 'vip' in ANSWERS.
  server.records.set(`workspaces/${wsId}/tags/t1`, { name: 'VIP' })
  // Her stored first name, Annika, differs from the Anna of the file, so the import meets a field
  // that is already filled.
  addContact('anna', {
    email: 'anna@mejl.se',
    fields: { first_name: 'Annika' },
    participant: { name: 'annis' },
  })
  const { importId } = await upload([
    'Email,Name,City,Added',
    'anna@mejl.se,Anna Ek,Umeå,2026-01-02',
    'bo@mejl.se,Bo Ek,Umeå,2026-01-02',
    'cia@mejl.se,Cia Ek,Umeå,',
  ])
  // City is mapped to 'new', a field that the workspace does not have yet.
  console.log(
    await call('previewContactImport', { importId, mapping: ['email', 'name', 'new', 'signup_at'] }),
  )
  console.log(await call('submitContactImport', { importId, ...ANSWERS }))
  console.dir(await finish(importId), { depth: 9 })
  console.dir(server.records.list(`workspaces/${wsId}/conversations`), { depth: 9 })
  console.dir(server.records.list(`workspaces/${wsId}/tags`), { depth: 9 })
  console.dir(server.records.list(`workspaces/${wsId}/fieldDefs`), { depth: 9 })
  console.dir(server.records.list(`workspaces/${wsId}/imports/${importId}/skipped`), { depth: 9 })
})
