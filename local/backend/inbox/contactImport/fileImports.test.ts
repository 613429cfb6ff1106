/*
 * Tests contact imports from a CSV file through the server's operations, from the upload to the
 * stored contacts. The helpers build on each other: `upload` creates the import and its file,
 * `uploadAndCheck` adds the preview, and `runImport` also submits it and waits for the end. The
 * server writes the contacts in the background, so tests poll the import's record before they look
 * at results. They share one server and workspace, and many compare the complete list of contacts,
 * so each of these counts on starting without contacts from another test.
 */
import { describe, expect, test, vi } from 'vitest'
import { DAY_MS } from '../../../../shared/durations.ts'
import type { ContactImport } from '../../../../shared/inbox/contactImport/contactImport.ts'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { refusal } from '../../../testRefusal.ts'
import { openSalon } from '../../../testSalon.ts'
import { addressConsentPath } from '../addressConsent.ts'
import { rowsPathOf } from './importRecord.ts'

// Longer than the 20 seconds that the helpers wait for an import, so that a stuck import is
// reported with the status it had, not as a bare timeout.
vi.setConfig({ testTimeout: 30_000 })

const wsId = 'w1'
const workspace = `workspaces/${wsId}`
const { server, saga, editor, viewer } = openSalon(
  { owner: 'saga', editor: 'editor', viewer: 'viewer' },
  { keepsData: true },
)

const call = (name: string, data: object = {}, person = saga) => server.call(name, { wsId, ...data }, person)
const pathOf = (importId: string) => `${workspace}/imports/${importId}`
const importOf = (importId: string) => server.records.get<ContactImport>(pathOf(importId))
const contacts = () => server.records.list<Conversation>(`${workspace}/conversations`)

const addContact = (id: string, data: object) =>
  server.records.set(`${workspace}/conversations/${id}`, { platform: 'instagram', ...data })

/**
 * The stated size of 100 is not the real one. It just has to pass `startContactImport`, as the
 * check measures the stored file itself. The header is not counted in `rows`.
 */
async function upload(lines: string[], file: { savedAt?: number } = {}): Promise<string> {
  const opened = await call('startContactImport', {
    ...file,
    fileName: 'kunder.csv',
    size: 100,
    rows: lines.length - 1,
  })
  const { importId, path } = opened.result as { importId: string; path: string }
  server.files.write(path, Buffer.from(lines.join('\n')), 'text/csv')
  return importId
}

/**
 * Leaves the import as a `draft`, ready to be submitted. The preview is done by an editor, who may
 * check a file but not submit it.
 */
async function uploadAndCheck(lines: string[], mapping: string[]): Promise<string> {
  const importId = await upload(lines)
  expect(await call('previewContactImport', { importId, mapping }, editor)).not.toHaveProperty('error')
  return importId
}

/**
 * A complete set of answers that tests spread and override. The override is shallow: a test that
 * changes one part of `basis` must spread `ANSWERS.basis` too. With `leaveOut` set, people without
 * a sign-up date need no explanation in `records`.
 */
const ANSWERS = {
  basis: { how: 'website_form', howText: '', lastEmailed: 'under_3m' },
  attested: true,
  leaveOut: true,
  records: [],
  tags: [],
}

/**
 * Waits for the three ends that a submitted import can reach here. An import that is cancelled or
 * expires matches none of them, and the wait would run into its limit.
 */
const waitForEnd = (importId: string) =>
  vi.waitFor(() => {
    const record = importOf(importId)
    expect(record?.status).toMatch(/done|partial|failed/)
    return record as ContactImport
  }, 20_000)

/**
 * The id is added to the record because `skippedOf` needs it to find the skipped rows below the
 * import.
 */
async function runImport(lines: string[], mapping: string[], answers: object = {}): Promise<ContactImport> {
  const importId = await uploadAndCheck(lines, mapping)
  expect(await call('submitContactImport', { importId, ...ANSWERS, ...answers })).toEqual({ result: null })
  return { ...(await waitForEnd(importId)), id: importId }
}

/**
 * A skipped record holds two parallel lists, the rows and their codes. They are joined into pairs
 * such as `[6, 'too_old']`.
 */
const skippedOf = ({ id }: ContactImport) =>
  server.records
    .list<{ rows: number[]; codes: string[] }>(`${pathOf(id)}/skipped`)
    .flatMap(({ rows, codes }) => rows.map((row, index) => [row, codes[index]]))

const PEOPLE = [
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
  'jan@mejl.se,spam,2026-01-02',
  'kim@mejl.se,cleaned,2026-01-02',
]
/**
 * One target for each column of `PEOPLE`, in the same order. A check refuses a mapping of another
 * length.
 */
const COLUMNS = ['email', 'status', 'signup_at']

function addKnownPeople() {
  addContact('anna', { email: 'An.Na+salong@gmail.com', emailConsent: { status: 'unsubscribed' } })
  addContact('bo', { email: 'bo@mejl.se', emailConsent: { status: 'confirmed' } })
  addContact('cia', { email: 'cia@mejl.se', emailSource: 'flow' })
  addContact('dan', { email: 'dan@mejl.se', emailConsent: { status: 'pending' } })
  addContact('jan', { email: 'jan@mejl.se', emailConsent: { status: 'confirmed' } })
  // The contact with this address was deleted.
  server.records.set(addressConsentPath(workspace, 'eva@mejl.se'), { blocked: true })
}

// The 15 rows give 13 valid people, because one address is invalid and one is a duplicate.
// `existing` is 5: the blocked address has no contact and is not counted there.
test('a check counts each person once, and changes no contact', async () => {
  addKnownPeople()
  const before = contacts()
  const importId = await upload(PEOPLE)
  const { result } = await call('previewContactImport', { importId, mapping: COLUMNS }, editor)
  const counts = {
    valid: 13,
    existing: 5,
    subscribed: 7,
    noTime: 1,
    keptUnsubscribed: 1,
    notAccepted: 1,
    // `ida+1@mejl.se` and `ida+2@mejl.se` are the same mailbox.
    unsubscribedInFile: 1,
    unsubscribed: 2,
    cleaned: 2,
    pending: 2,
    old: 1,
    invalid: 1,
    duplicate: 1,
  }
  // Of the rows without a date, just this one lacks consent for that reason. Row 1 has a stored
  // consent, row 10 is not accepted, row 11 is invalid and row 12 is a duplicate.
  const spotCheck = [{ row: 7, email: 'hans@mejl.se' }]
  expect(result).toEqual({ counts, spotCheck, wholeFile: 'columns' })
  expect(importOf(importId)).toMatchObject({ status: 'draft', rows: 15, counts })
  expect(contacts()).toEqual(before)
})

test('people who said no get no e-mails, and each row without consent is listed with its reason', async () => {
  addKnownPeople()
  // With `never`, the sign-up from 2019 in row 6 counts as too old. The preview assumes the same
  // answer.
  const done = await runImport(PEOPLE, COLUMNS, { basis: { ...ANSWERS.basis, lastEmailed: 'never' } })
  expect(done.status).toBe('done')
  // The numbers add up in two ways. Created 8 and existing 5 make the 13 valid people, and so do 2
  // consents, 4 unsubscribed, 2 blocked and 5 left without consent. The 2 dropped rows are the
  // invalid one and the duplicate.
  expect(done.result).toEqual({
    created: 8,
    // The file has nothing new for the other four existing contacts.
    merged: 1,
    consents: 2,
    // Bo had consented before, so only one consent is new.
    brought: 1,
    unsubscribed: 4,
    blocked: 2,
    left: 5,
    dropped: 2,
    failed: 0,
  })
  // Rows 1 and 5 are absent, as these are the two people with consent.
  expect(skippedOf(done)).toEqual([
    [0, 'unsubscribed_here'],
    [2, 'dm_collected'],
    [3, 'pending_here'],
    [4, 'bounced_here'],
    [6, 'too_old'],
    [7, 'no_signup_date'],
    [8, 'unsubscribed_in_file'],
    [9, 'unsubscribed_in_file'],
    [10, 'not_accepted'],
    [11, 'invalid'],
    [12, 'duplicate'],
    [13, 'complained_in_file'],
    [14, 'bounced_in_file'],
  ])
  // A blocked address without a status shows up as `true`, so that it differs from a contact
  // without any consent, which gives `undefined`.
  const consentStatuses = Object.fromEntries(
    contacts().map(({ email, emailConsent }) => [email, emailConsent?.status ?? emailConsent?.blocked]),
  )
  expect(consentStatuses).toEqual({
    'An.Na+salong@gmail.com': 'unsubscribed',
    'bo@mejl.se': 'confirmed',
    'cia@mejl.se': undefined,
    'dan@mejl.se': 'pending',
    'eva@mejl.se': true,
    'fia@mejl.se': 'confirmed',
    'gun@mejl.se': undefined,
    'hans@mejl.se': undefined,
    'ida+1@mejl.se': 'unsubscribed',
    'ida+2@mejl.se': 'unsubscribed',
    'no-reply@mejl.se': undefined,
    'jan@mejl.se': 'unsubscribed',
    'kim@mejl.se': true,
  })
  // The opt-out is stored for the mailbox without its plus part, so it holds for both spellings in
  // the file.
  expect(server.records.get(addressConsentPath(workspace, 'ida@mejl.se'))).toEqual({ status: 'unsubscribed' })
})

// Two contacts on different channels share an address except for its case, and one row of the file
// has to complete both. The stored tag and field must be reused, not created again.
test('existing contacts keep their data and get what is missing, on every channel', async () => {
  server.records.set(`${workspace}/tags/vip`, { name: 'VIP' })
  server.records.set(`${workspace}/fieldDefs/visits`, { label: 'Besök', type: 'number' })
  const known = { fields: { first_name: 'Annika' }, tags: ['old'], updatedAt: new Date(5) }
  addContact('anna', { email: 'Anna@mejl.se', participant: { name: 'annis' }, ...known })
  addContact('annaToo', { email: 'anna@mejl.se', platform: 'messenger' })
  const lines = [
    'Email,Name,Visits,City,Tags,Added,',
    'anna@mejl.se,Anna Ek,12,Umeå,vip,2026-01-02,',
    'bo@mejl.se,Bo,,,,,',
  ]
  const mapping = ['email', 'name', 'new', 'new', 'tags', 'signup_at', 'new']
  // Row 1 has no sign-up date. As `leaveOut` is false, it needs an explanation, which later shows
  // as `spotChecked` in its evidence.
  const { id, result } = await runImport(lines, mapping, {
    leaveOut: false,
    records: [{ row: 1, text: 'Signed up at the till' }],
    tags: ['Imported', 'VIP'],
  })
  // `merged` counts people, not contacts: both contacts of the first row were changed, but it is
  // 1.
  expect(result).toMatchObject({ created: 1, merged: 1, consents: 2 })

  const tags = server.records.list(`${workspace}/tags`)
  const imported = tags.find(({ name }) => name === 'Imported')?.id
  // "VIP" from the answers and "vip" from the file both lead to the stored tag, so "Imported" is
  // the one new tag.
  expect(tags).toHaveLength(2)
  expect(server.records.get(`${workspace}/fieldDefs/visits`)).toEqual({ label: 'Besök', type: 'number' })
  expect(server.records.get(`${workspace}/fieldDefs/city`)).toMatchObject({ label: 'City', type: 'text' })
  // The label is in the workspace's language, not in the owner's.
  expect(server.records.get(`${workspace}/fieldDefs/first_name`)).toMatchObject({ label: 'Förnamn' })
  // The seventh column has no header, so its field is named after its position.
  expect(server.records.get(`${workspace}/fieldDefs/column_7`)).toMatchObject({ label: 'Kolumn 7' })

  const news = { last_name: 'Ek', visits: 12, city: 'Umeå' }
  const emailConsent = {
    status: 'confirmed',
    at: new Date('2026-01-02'),
    importId: id,
    evidence: { from: 'csv', file: 'kunder.csv', how: 'website_form', row: 1 },
  }
  const [anna, annaToo, bo] = contacts()
  // `known` includes `updatedAt`, so this also proves that a merge leaves the contact's old time
  // as it was.
  expect(anna).toMatchObject({
    ...known,
    participant: { name: 'annis' },
    tags: ['old', imported, 'vip'],
    emailConsent,
  })
  // "Anna Ek" is split into a first and a last name. The stored first name wins here, while the
  // other contact, which had none, gets both.
  expect(anna?.fields).toEqual({ first_name: 'Annika', ...news })
  expect(annaToo).toMatchObject({
    participant: { name: 'Anna Ek' },
    fields: { first_name: 'Anna', ...news },
    emailConsent,
  })
  expect(bo).toMatchObject({
    platform: 'email',
    channelId: 'email',
    source: { type: 'import' },
    participant: { name: 'Bo' },
    updatedAt: expect.any(Date),
    tags: [imported, 'vip'],
    emailConsent: { status: 'confirmed', evidence: { spotChecked: true } },
  })
  expect(bo).not.toHaveProperty('emailSource')
})

// Covers a stored consent on a contact and one that is kept for an address without a contact. A
// bounce in the file adds `blocked` beside the consent and removes nothing from it.
test('a stored consent keeps its evidence, and a row without consent adds none', async () => {
  const yes = { status: 'confirmed', at: new Date('2025-01-02'), attestedBy: saga.uid }
  addContact('anna', { email: 'anna@mejl.se', emailConsent: yes })
  addContact('bo', { email: 'bo@mejl.se', emailConsent: yes })
  server.records.set(addressConsentPath(workspace, 'cia@mejl.se'), { status: 'confirmed' })
  const rows = ['anna@mejl.se,cleaned', 'bo@mejl.se,pending', 'cia@mejl.se,pending', 'dan@mejl.se,pending']
  await runImport(['Email,Status', ...rows], ['email', 'status'])
  const consents = Object.fromEntries(contacts().map(({ email, emailConsent }) => [email, emailConsent]))
  expect(consents).toEqual({
    'anna@mejl.se': { ...yes, blocked: true },
    'bo@mejl.se': yes,
    'cia@mejl.se': { status: 'confirmed' },
    'dan@mejl.se': {},
  })
})

test("a person's own consent overrides an opt-out in a file that was saved earlier", async () => {
  const emailConsent = { status: 'confirmed', at: new Date('2026-06-01') }
  addContact('anna', { email: 'anna@mejl.se', emailConsent })
  addContact('bo', { email: 'bo@mejl.se', emailConsent })
  // The file is saved on 1 May, since months count from 0 in `Date.UTC`, and the consent is from 1
  // June. The later one wins, so both opt-outs in the file are ignored.
  const importId = await upload(['Email,Status', 'anna@mejl.se,unsubscribed', 'bo@mejl.se,no'], {
    savedAt: Date.UTC(2026, 4, 1),
  })
  await call('previewContactImport', { importId, mapping: ['email', 'status'] }, editor)
  await call('submitContactImport', { importId, ...ANSWERS })
  await waitForEnd(importId)
  expect(contacts().map((contact) => contact.emailConsent)).toEqual([emailConsent, emailConsent])
})

// The second list has no sign-up date, so it brings no consent of its own. If the first consent
// had survived the deletion, the new contact would show it.
test('an import of an old list does not bring back the consent of a deleted contact', async () => {
  await runImport(['Email,Added', 'anna@mejl.se,2026-01-02'], ['email', 'signup_at'])
  await call('deleteContact', { conversationId: contacts()[0]?.id })
  await runImport(['Email', 'anna@mejl.se'], ['email'])
  expect(contacts()).toMatchObject([{ email: 'anna@mejl.se' }])
  expect(contacts()[0]?.emailConsent?.status).toBeUndefined()
})

// Here the opposite of a consent must outlive the contact. The new list spells the address with a
// plus part, so the opt-out has to be found by mailbox, not by exact text.
test('a person who has unsubscribed stays so, although a new list subscribes them after a deletion', async () => {
  addContact('anna', { email: 'anna@mejl.se', emailConsent: { status: 'unsubscribed' } })
  await call('deleteContact', { conversationId: 'anna' })
  await runImport(['Email,Added', 'anna+ny@mejl.se,2026-11-02'], ['email', 'signup_at'])
  expect(contacts()).toMatchObject([{ email: 'anna+ny@mejl.se', emailConsent: { status: 'unsubscribed' } }])
})

/**
 * The list is long so that a test can step in while it is being written. With a sign-up date on
 * each row, nobody needs an explanation.
 */
function checkLongList(): Promise<string> {
  const people = Array.from({ length: 3000 }, (_, index) => `p${index}@mejl.se,2026-01-02`)
  return uploadAndCheck(['Email,Added', ...people], ['email', 'signup_at'])
}

/** Resolves while the import is still writing its 3000 people. */
async function startLongImport(checkedImportId?: string, answers: object = {}): Promise<string> {
  const importId = checkedImportId ?? (await checkLongList())
  await call('submitContactImport', { importId, ...ANSWERS, ...answers })
  // The cursor leaves 0 once the first people are written. Polling every millisecond keeps the
  // time short in which the import could finish unnoticed.
  const hasBegun = () => expect(importOf(importId)?.cursor).toBeGreaterThan(0)
  await vi.waitFor(hasBegun, { timeout: 20_000, interval: 1 })
  return importId
}

test('two imports at once share a new tag, and create it again if it is deleted meanwhile', async () => {
  const tags = () => server.records.list(`${workspace}/tags`)
  // Both lists are checked before either is submitted, so that the two imports are written at the
  // same time.
  const imports = [await checkLongList(), await checkLongList()]
  await Promise.all(imports.map((importId) => startLongImport(importId, { tags: ['Imported'] })))
  const [deleted, ...others] = tags()
  expect(others).toEqual([])
  server.records.remove(`${workspace}/tags/${deleted?.id}`)
  await Promise.all(imports.map(waitForEnd))
  expect(tags()).toHaveLength(1)
  // The last contact must carry the id of the new tag, not the id of the deleted one that the
  // imports had used until then.
  expect(contacts().at(-1)?.tags).toEqual([tags()[0]?.id])
})

test('an import stops when its workspace is deleted, and writes no more records', async () => {
  await startLongImport()
  server.records.removeTree(workspace)
  // Gives the import, which was still writing, time to put something back before the documents are
  // listed.
  await new Promise((resolve) => setTimeout(resolve, 300))
  const left = Array.from(server.documents.all(), ({ path }) => path)
  // The slash at the end limits this to records below the workspace.
  expect(left.filter((path) => path.startsWith(`${workspace}/`))).toEqual([])
})

test('an import continues after a restart, and writes nobody twice', async () => {
  const importId = await startLongImport()
  await server.stop()
  const { cursor = 0, status } = importOf(importId) ?? {}
  expect(status).toBe('writing')
  // The cursor and the contacts have to agree at the moment of the stop. A cursor that lagged
  // behind would make the restarted import write people again.
  expect(contacts()).toHaveLength(cursor)

  await server.start()
  // A client retries if it got no answer.
  expect(await call('submitContactImport', { importId, ...ANSWERS })).toEqual({ result: null })
  // Submitting again must not set the cursor back to 0. People written twice would spoil these
  // numbers: `created` has to be exactly 3000 and `merged` 0.
  expect(await waitForEnd(importId)).toMatchObject({ status: 'done', result: { created: 3000, merged: 0 } })
  expect(new Set(contacts().map(({ email }) => email))).toHaveProperty('size', 3000)
  expect(contacts()).toHaveLength(3000)
  expect(server.files.get(rowsPathOf(pathOf(importId)))).toBeUndefined()
})

// Each change happens after a successful check, so the import itself has to notice it before it
// writes the first contact.
describe('a queued import fails', () => {
  const bytes = Buffer.from('Email\nbo@mejl.se')
  test.each<[string, (path: string) => void]>([
    ['suspended', () => server.records.merge(workspace, { suspended: true })],
    ['brindlemail_off', () => server.records.merge(workspace, { brindlemail: false })],
    ['file_missing', (path) => server.files.remove(path)],
    ['file_changed', (path) => server.files.write(path, bytes, 'text/csv')],
    ['fields_changed', () => server.records.remove(`${workspace}/fieldDefs/city`)],
  ])('with %s', async (error, change) => {
    server.records.set(`${workspace}/fieldDefs/city`, { label: 'Ort' })
    const importId = await uploadAndCheck(['Email,Ort', 'anna@mejl.se,Umeå'], ['email', 'field:city'])
    change(rowsPathOf(pathOf(importId)))
    // The record is queued directly, because `submitContactImport` would already refuse an import
    // whose file is missing.
    server.records.merge(pathOf(importId), { ...ANSWERS, status: 'queued', cursor: 0, attestedBy: saga.uid })
    expect(await waitForEnd(importId)).toMatchObject({ status: 'failed', error })
    expect(contacts()).toEqual([])
  })
})

test('rows that can no longer be written are listed as failed, and written contacts stay', async () => {
  const importId = await uploadAndCheck(['Email', 'anna@mejl.se', 'bo@mejl.se', 'cia@mejl.se'], ['email'])
  server.files.remove(rowsPathOf(pathOf(importId)))
  // Puts the import in the state after its first row: the cursor is 1 and one contact counts as
  // created. Without the file, the other two rows can't be written, so it ends as `partial`, not
  // `failed`.
  server.records.merge(pathOf(importId), { ...ANSWERS, status: 'writing', cursor: 1, result: { created: 1 } })
  const record = await waitForEnd(importId)
  expect(record).toMatchObject({ status: 'partial', result: { created: 1, failed: 2 } })
  expect(skippedOf({ ...record, id: importId })).toEqual([
    [1, 'failed'],
    [2, 'failed'],
  ])
})

/** 16 rows with 20 different tags each. An import may create at most 300 new tags. */
const WORDY_ROWS = Array.from({ length: 16 }, (_, row) => {
  // 15 rows make 300 new tags, which is still allowed. The last row brings them to 320, and the
  // check refuses.
  const words = Array.from({ length: 20 }, (_, word) => `word ${row}.${word}`)
  return `p${row}@mejl.se,${words.join('|')}`
})

// Each case gives the file's lines, the mapping and a part of the expected sentence. A deleted
// field and a mapping that is too short both end in the refusal `chooseAgain`.
test.each<[string, string[], string[], RegExp]>([
  ['a file without rows', ['Email'], ['email'], /no rows/],
  ['a spreadsheet itself', ['PK\x03\x04'], ['email'], /save it as CSV/],
  ['a quotation mark without an end', ['Email', '"anna@mejl.se'], ['email'], /quotation mark/],
  ['no column of addresses', ['Email', 'anna@mejl.se'], ['name'], /email addresses/],
  ['a column of passwords', ['Email,Password', 'anna@mejl.se,x'], ['email', 'new'], /passwords/],
  ['a field that is gone', ['Email,City', 'anna@mejl.se,x'], ['email', 'field:city'], /fields have changed/],
  ['a column of notes for tags', ['Email,Notes', ...WORDY_ROWS], ['email', 'tags'], /more than 300/],
  ['columns of another file', ['Email,City', 'anna@mejl.se,x'], ['email'], /Choose again/],
])('a check refuses %s, and can be tried again', async (_what, lines, mapping, sentence) => {
  const importId = await upload(lines)
  expect(await call('previewContactImport', { importId, mapping })).toEqual(
    refusal('FAILED_PRECONDITION', sentence),
  )
  // The refusal comes before the check is stored, so the import stays as it was and can take
  // another mapping.
  expect(importOf(importId)?.status).toBe('upload')
})

// The order matters: the first submission meets an unchecked file, and the later ones meet a
// draft, so that the role and the answers are what they fail on.
test('only an owner who has answered all questions can submit an import', async () => {
  const importId = await upload(['Email', 'anna@mejl.se'])
  const submit = (answers: object, person = saga) =>
    call('submitContactImport', { importId, ...ANSWERS, ...answers }, person)
  expect(await submit({})).toEqual(refusal('FAILED_PRECONDITION', /Check the file/))
  expect(await call('previewContactImport', { importId, mapping: ['email'] }, viewer)).toHaveProperty('error')
  await call('previewContactImport', { importId, mapping: ['email'] }, editor)
  expect(await submit({}, editor)).toEqual(refusal('PERMISSION_DENIED', /role/))
  expect(await submit({ basis: { how: 'bought' } })).toEqual(refusal('FAILED_PRECONDITION', /agreed/))
  expect(await submit({ leaveOut: false })).toEqual(refusal('FAILED_PRECONDITION', /sign-up date/))
  expect(importOf(importId)?.status).toBe('draft')
})

test('an import deletes its spot check when it ends, and an explanation together with its contact', async () => {
  const done = await runImport(['Email', 'anna@mejl.se', 'bo@mejl.se'], ['email'], {
    leaveOut: false,
    records: [
      { row: 0, text: 'Anna signed up at the till' },
      { row: 1, text: 'Bo signed up at the till' },
    ],
  })
  // The spot check holds email addresses, so its rows don't stay in the record after the import.
  expect(done.spotCheck).toEqual({ rows: [] })
  const anna = contacts().find(({ email }) => email === 'anna@mejl.se')
  await call('deleteContact', { conversationId: anna?.id })
  expect(importOf(done.id)).toMatchObject({ records: [{ row: 0 }, { text: 'Bo signed up at the till' }] })
  // `toMatchObject` ignores extra properties, so the whole record is searched for what was said
  // about the deleted person.
  expect(JSON.stringify(importOf(done.id))).not.toMatch(/anna/i)
})

test('an import and its file end when a member cancels it or after a day, but not once it is written', async () => {
  const [cancelled, left] = [
    await upload(['Email', 'anna@mejl.se']),
    await uploadAndCheck(['Email', 'anna@mejl.se'], ['email']),
  ]
  const cancel = (importId: string) => call('cancelContactImport', { importId }, editor)
  // Cancelling twice succeeds both times, as a client may repeat a request.
  expect([await cancel(cancelled), await cancel(cancelled)]).toEqual([{ result: null }, { result: null }])
  expect(importOf(cancelled)?.status).toBe('cancelled')
  const done = await runImport(['Email', 'anna@mejl.se'], ['email'])
  expect(await cancel(done.id)).toEqual(refusal('FAILED_PRECONDITION', /already/))
  server.clock.advance(DAY_MS)
  // The server ends the import by itself when its time is up, so the test has to poll for it.
  await vi.waitFor(() => expect(importOf(left)?.status).toBe('expired'), 2000)
  expect(importOf(done.id)?.status).toBe('done')
  // No file remains from the cancelled, the expired or the finished import.
  expect(server.files.list(`${workspace}/imports`)).toEqual([])
})
