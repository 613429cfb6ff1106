/*
 * Tests the sending of contacts from the saved record to the member on the list. The tests save
 * contacts, move the server's clock past the queue's delay, wait for the queue to empty and then
 * read the sample account through its key. Saves made before the clock moves are gathered into one
 * queue entry per contact, which several tests rely on.
 */
import { spawnSync } from 'node:child_process'
import { beforeEach, expect, test, vi } from 'vitest'
import type { MailchimpMember } from '../../../platforms/mailchimp/createSamplePeople.ts'
import { openMailchimpAccount, SAMPLE_ACCOUNTS } from '../../../platforms/mailchimp/mailchimpAccounts.ts'
import { refusal } from '../../../testRefusal.ts'
import { openSalon } from '../../../testSalon.ts'

// A test may wait for the queue several times, up to 8 seconds each, and one also starts a second
// process. That can exceed the default limit of Vitest.
vi.setConfig({ testTimeout: 30_000 })

const [workingAccount, refusingAccount] = SAMPLE_ACCOUNTS
const SETTINGS = { audienceId: 'newsletter', segmentId: null, status: 'pending', syncTags: true }
const IDA = { email: 'ida@example.com', participant: { name: 'Ida Ek' } }

/**
 * The data has to outlive a stop of the server for the restart test, which also passes the data
 * folder to another process.
 */
const { server, owner, editor } = openSalon({ owner: 'owner', editor: 'editor' }, { keepsData: true })

beforeEach(async () => {
  server.records.set('workspaces/w1/tags/vip', { name: 'VIP' })
  // Connecting replaces the integration record, so each test begins with no list chosen and
  // sending off.
  await call('connectMailchimp', { apiKey: workingAccount.key })
})

const call = (operation: string, data: object = {}, caller = owner) =>
  server.call(operation, { wsId: 'w1', ...data }, caller)

/**
 * Merges into the record, so a later save names only what changes and keeps, for example, the
 * address.
 */
const saveContact = (id: string, data: object) =>
  server.records.merge(`workspaces/w1/conversations/${id}`, { platform: 'instagram', ...data })
const changeEmail = (conversationId: string, email: string) =>
  call('setConversationFields', { conversationId, email })

const members = (listId = 'newsletter') =>
  openMailchimpAccount(server, workingAccount.key)?.listMembers(listId) as MailchimpMember[]
/**
 * Compares the exact spelling, so another spelling of the same mailbox isn't found.
 */
const memberWith = (email: string, listId?: string) =>
  members(listId).find((member) => member.email === email)
const integration = () => server.records.get('workspaces/w1/integrations/mailchimp')

/** Waits until `mailchimpNews`, the queue of changes for Mailchimp, is empty. */
async function waitForSync(): Promise<void> {
  // Matches the delay that a change gets in the queue, so everything saved until now becomes due.
  // The sending itself then runs in real time, hence the polling.
  server.clock.advance(1000)
  await vi.waitFor(
    () => expect([...server.documents.collection('workspaces/w1/mailchimpNews')]).toEqual([]),
    { timeout: 8000 },
  )
}

test('new and changed contacts are sent automatically, but not unchanged older ones', async () => {
  // No list is chosen yet, so this save isn't queued.
  saveContact('before', { email: 'before@example.com' })
  await call('saveMailchimpSettings', SETTINGS)
  // Neither field is sent to Mailchimp, so the contact still isn't queued, although a list is
  // chosen now.
  saveContact('before', { unread: 1, updatedAt: new Date() })
  // The tag is stored by id and arrives under its name, and the birthday arrives as month and day.
  saveContact('ida', { ...IDA, tags: ['vip'], fields: { birthday: '1990-08-24' } })
  await waitForSync()
  expect(memberWith('before@example.com')).toBeUndefined()
  expect(memberWith(IDA.email)).toMatchObject({
    status: 'pending',
    fields: { 'First Name': 'Ida', 'Last Name': 'Ek', Birthday: '08/24' },
    tags: ['VIP'],
  })

  await call('saveMailchimpSettings', { ...SETTINGS, status: 'subscribed' })
  // The first change to a field that is sent also brings the older contact to the list.
  saveContact('before', { fields: { first_name: 'Bo' } })
  saveContact('ida', { tags: [] })
  await waitForSync()
  expect(memberWith('before@example.com')).toMatchObject({ status: 'subscribed' })
  // The new status setting applies to the added contact, while an existing member keeps the status
  // it had.
  expect(memberWith(IDA.email)).toMatchObject({ status: 'pending', tags: [] })

  await call('saveMailchimpSettings', { ...SETTINGS, audienceId: null })
  saveContact('late', { email: 'late@example.com' })
  await waitForSync()
  expect(memberWith('late@example.com')).toBeUndefined()
})

test('an unconfirmed address is not sent before it is confirmed', async () => {
  await call('saveMailchimpSettings', { ...SETTINGS, status: 'subscribed' })
  // Covers both kinds of unconfirmed address: one with a pending consent and one that was only
  // claimed in a chat.
  saveContact('form', { ...IDA, emailConsent: { status: 'pending' } })
  saveContact('chat', { email: 'bo@example.com', isClaim: true })
  // The queue empties although nobody is added, so the missing members were handled and not merely
  // late.
  await waitForSync()
  expect([IDA.email, 'bo@example.com'].map((email) => memberWith(email))).toEqual([undefined, undefined])
  saveContact('form', { emailConsent: { status: 'confirmed' } })
  saveContact('chat', { isClaim: false })
  await waitForSync()
  expect([IDA.email, 'bo@example.com'].map((email) => memberWith(email)?.status)).toEqual([
    'subscribed',
    'subscribed',
  ])
})

/**
 * Runs in a process of its own that saves a contact and kills itself at once. SIGKILL can't be
 * handled, so no shutdown code gets a chance to write anything. The import needs an absolute URL
 * because inline code has no file to resolve a relative path from.
 */
const SAVE_AND_END = `
  import { startServices } from '${new URL('../../../testServer.ts', import.meta.url)}'
  const { records } = await startServices({ dataFolder: process.argv[1] })
  records.set('workspaces/w1/conversations/ida', ${JSON.stringify(IDA)})
  process.kill(process.pid, 'SIGKILL')`

test('a contact that was saved just before the server was killed is sent after the restart', async () => {
  await call('saveMailchimpSettings', SETTINGS)
  // Stopped first, so that the two processes don't use the data folder at the same time.
  await server.stop()
  // With inline code there is no script path among the arguments, so the data folder arrives as
  // process.argv[1].
  const ended = spawnSync(process.execPath, [
    '--import',
    'tsx',
    '--input-type=module',
    '-e',
    SAVE_AND_END,
    server.dataFolder,
  ])
  // The signal proves that the script reached its last line. Comparing stderr along with it shows
  // the error message if it didn't.
  expect([ended.signal, String(ended.stderr)]).toEqual(['SIGKILL', ''])
  await server.start()
  expect(server.records.get('workspaces/w1/conversations/ida')).toEqual(IDA)
  // The contact has survived but isn't on the list yet, so its later arrival must come from a
  // queue entry that survived as well.
  expect(memberWith(IDA.email)).toBeUndefined()
  await waitForSync()
  expect(memberWith(IDA.email)).toBeDefined()
})

test('only the chosen group is sent, and its tags only if that is switched on', async () => {
  server.records.set('workspaces/w1/segments/vips', { name: 'VIP', filters: { tagId: 'vip' } })
  await call('saveMailchimpSettings', { ...SETTINGS, segmentId: 'vips', syncTags: false })
  saveContact('ida', { ...IDA, tags: ['vip'] })
  saveContact('bo', { email: 'bo@example.com' })
  await waitForSync()
  expect(memberWith(IDA.email)).toMatchObject({ tags: [] })
  expect(memberWith('bo@example.com')).toBeUndefined()
  // Nothing but the tag changes. It brings the contact into the group, which is enough to queue
  // it.
  saveContact('bo', { tags: ['vip'] })
  await waitForSync()
  expect(memberWith('bo@example.com')).toBeDefined()
})

test('people who unsubscribed in Mailchimp stay so, and those who unsubscribe here leave all lists', async () => {
  await call('saveMailchimpSettings', { ...SETTINGS, status: 'subscribed' })
  const leaver = members().find(({ status }) => status === 'unsubscribed') as MailchimpMember
  const regular = members('regulars').find(({ status }) => status === 'subscribed') as MailchimpMember
  // A confirmed consent here must not undo the unsubscription in Mailchimp.
  saveContact('leaver', { email: leaver.email, emailConsent: { status: 'confirmed' } })
  saveContact('regular', { email: regular.email })
  // Somebody who has unsubscribed here and isn't on the list is not added, not even as
  // unsubscribed.
  saveContact('never', { email: 'never@example.com', emailConsent: { status: 'unsubscribed' } })
  await waitForSync()
  expect(memberWith(leaver.email)?.status).toBe('unsubscribed')
  expect(memberWith(regular.email)?.status).toBe('subscribed')
  expect(memberWith('never@example.com')).toBeUndefined()

  saveContact('regular', { emailConsent: { status: 'unsubscribed' } })
  await waitForSync()
  // The unsubscription also reaches the list that isn't chosen for sending.
  for (const list of ['newsletter', 'regulars']) {
    expect(memberWith(regular.email, list)?.status).toBe('unsubscribed')
  }

  await call('saveMailchimpSettings', { ...SETTINGS, audienceId: 'weddings' })
  // The changed name queues the contact for the new list, but an unsubscription from one list
  // keeps the person off another.
  saveContact('leaver', { fields: { first_name: 'Bo' } })
  await waitForSync()
  expect(memberWith(leaver.email, 'weddings')).toBeUndefined()
})

// A member keeps its status under the new address, except a cleaned one, which gets the status
// that SETTINGS contains.
test.each([
  ['subscribed', 'subscribed'],
  ['unsubscribed', 'unsubscribed'],
  ['cleaned', 'pending'],
])('a changed address moves its list member: %s becomes %s', async (status, expected) => {
  await call('saveMailchimpSettings', SETTINGS)
  const { email, fields } = members().findLast(
    ({ id, ...member }) => /^sample/.test(id) && member.status === status,
  ) as MailchimpMember
  const people = members().length
  saveContact('ida', { email })
  await changeEmail('ida', 'between@example.com')
  // Both changes happen before one sync, so the queue holds two former addresses, and the member
  // has to be found by the first of them.
  await changeEmail('ida', 'new@example.com')
  await waitForSync()
  // The same number of people shows that the member was moved, not added a second time.
  expect(members()).toHaveLength(people)
  expect(memberWith('new@example.com')).toMatchObject({ status: expected, fields })
})

test('a list member gets an address that was typed in a chat only after it is confirmed', async () => {
  await call('saveMailchimpSettings', { ...SETTINGS, status: 'subscribed' })
  saveContact('ida', IDA)
  await waitForSync()
  saveContact('ida', { email: 'typed@example.com', isClaim: true })
  saveContact('later', { email: 'later@example.com' })
  server.clock.advance(1000)
  // The arrival of another contact shows that a sending run took place while the typed address was
  // unconfirmed. An empty queue isn't expected here.
  await vi.waitFor(() => expect(memberWith('later@example.com')).toBeDefined(), { timeout: 8000 })
  // Until the confirmation, the member stays subscribed under the old address.
  expect([memberWith(IDA.email)?.status, memberWith('typed@example.com')]).toEqual(['subscribed', undefined])

  saveContact('ida', { isClaim: false })
  await waitForSync()
  expect([memberWith(IDA.email), memberWith('typed@example.com')?.status]).toEqual([undefined, 'subscribed'])

  const emailConsent = { status: 'unsubscribed' }
  // The contact unsubscribes while its newest address is unconfirmed. The member under the former
  // address must not stay on the list.
  saveContact('ida', { email: 'other@example.com', isClaim: true, emailConsent })
  await waitForSync()
  expect(memberWith('typed@example.com')).toBeUndefined()
})

test('a deleted contact is removed from every list, even while sending is off', async () => {
  const { email } = members('regulars')[0] as MailchimpMember
  saveContact('one', { email })
  // Two contacts share the address, so deleting the first must leave the member alone; only
  // deleting the last one removes it. No list is chosen in this test, so sending is off
  // throughout.
  saveContact('other', { email })
  await call('deleteContact', { conversationId: 'one' })
  await waitForSync()
  expect(memberWith(email)).toBeDefined()
  await call('deleteContact', { conversationId: 'other' })
  await waitForSync()
  for (const list of ['newsletter', 'regulars']) expect(memberWith(email, list)).toBeUndefined()
})

test('imported contacts are not sent back to Mailchimp', async () => {
  // The chosen list differs from the imported one, so people who were sent back would show up as
  // new members.
  await call('saveMailchimpSettings', { ...SETTINGS, audienceId: 'weddings' })
  const before = members('weddings')
  await call('runMailchimpImport', { listId: 'newsletter', confirmed: true })
  await waitForSync()
  expect(members('weddings')).toEqual(before)
})

test('an editor can send all contacts, each address once', async () => {
  expect(await call('syncMailchimpNow', {}, editor)).toMatchObject(refusal('FAILED_PRECONDITION', /list/))
  saveContact('ida', IDA)
  // Belongs to the same mailbox as the contact before it. With the contact that has no address,
  // four contacts therefore give two synced ones.
  saveContact('ida2', { email: 'Ida+salong@example.com' })
  saveContact('bo', { email: 'bo@example.com' })
  saveContact('without', {})
  // Chosen only after the contacts were saved, so none of them is queued and the members come from
  // the manual sync alone.
  await call('saveMailchimpSettings', SETTINGS)
  const people = members().length
  expect(await call('syncMailchimpNow', {}, editor)).toEqual({ result: { synced: 2 } })
  expect(members()).toHaveLength(people + 2)
  expect(integration()).toMatchObject({ lastSyncAt: expect.any(Date), lastSync: { synced: 2 } })
})

test('an error from Mailchimp is stored, and the contact stays in the queue', async () => {
  await call('connectMailchimp', { apiKey: refusingAccount.key })
  await call('saveMailchimpSettings', SETTINGS)
  saveContact('ida', IDA)
  server.clock.advance(1000)
  // The queued contact alone causes this error; nobody has started a sync yet.
  await vi.waitFor(() => expect(integration()?.lastError).toBe(refusingAccount.refusal), { timeout: 8000 })
  expect(await call('syncMailchimpNow')).toMatchObject(refusal('FAILED_PRECONDITION', /paused/))
  // Neither the automatic attempt nor the manual one removes the entry, so the change isn't lost.
  expect([...server.documents.collection('workspaces/w1/mailchimpNews')]).toHaveLength(1)
})
