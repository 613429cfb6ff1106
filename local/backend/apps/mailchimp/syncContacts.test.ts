/*
 * Tests the sync from the outside: contacts are saved as records or changed through operations,
 * and the members of the sample Mailchimp account are then compared with what should have arrived.
 * Before each test the tag `vip` is stored and the working account is connected, but no list is
 * chosen there. Each test therefore saves its own settings, and contacts saved before that are not
 * sent by themselves.
 */
import { beforeEach, expect, test } from 'vitest'
import { setRecord } from '../../../documents/records.ts'
import type { MailchimpMember } from '../../../platforms/mailchimp/createSamplePeople.ts'
import { openMailchimpAccount, SAMPLE_ACCOUNTS } from '../../../platforms/mailchimp/mailchimpAccounts.ts'
import { refusal } from '../../../testRefusal.ts'
import { openSalon } from '../../../testSalon.ts'

/**
 * Taken by position: the second account must be one that refuses, because the last test compares
 * its `refusal` with the stored error.
 */
const [workingAccount, refusingAccount] = SAMPLE_ACCOUNTS
/**
 * `status` is what new list members get, and without a `segmentId` all contacts are wanted.
 */
const SETTINGS = { audienceId: 'newsletter', segmentId: null, status: 'pending', syncTags: true }
const IDA = { email: 'ida@example.com', participant: { name: 'Ida Ek' } }

const { server, owner, editor } = openSalon({ owner: 'owner', editor: 'editor' })

beforeEach(async () => {
  server.records.set('workspaces/w1/tags/vip', { name: 'VIP' })
  await call('connectMailchimp', { apiKey: workingAccount.key })
})

const call = (operation: string, data: object = {}, caller = owner) =>
  server.call(operation, { wsId: 'w1', ...data }, caller)

/**
 * Merges, so a second call with the same id changes a contact and keeps its other fields.
 */
const saveContact = (id: string, data: object) =>
  server.records.merge(`workspaces/w1/conversations/${id}`, { platform: 'instagram', ...data })

/**
 * Opens the account again on each call, so the members are always the current ones.
 */
const members = (listId = 'newsletter') =>
  openMailchimpAccount(server, workingAccount.key)?.listMembers(listId) as MailchimpMember[]
const memberWith = (email: string) => members().find((member) => member.email === email)
const integration = () => server.records.get('workspaces/w1/integrations/mailchimp')

test('new and changed contacts are sent, but not unchanged older ones', async () => {
  saveContact('before', { email: 'before@example.com' })
  await call('saveMailchimpSettings', SETTINGS)
  // Neither `unread` nor `updatedAt` is among the synced fields, so this change must not send the
  // older contact.
  saveContact('before', { unread: 1, updatedAt: new Date() })
  saveContact('ida', { ...IDA, tags: ['vip'], fields: { birthday: '1990-08-24' } })
  expect(memberWith('before@example.com')).toBeUndefined()
  // The name is split into two fields, the birthday 1990-08-24 loses its year and becomes 08/24,
  // and the tag id `vip` becomes the tag's name.
  expect(memberWith(IDA.email)).toMatchObject({
    status: 'pending',
    fields: { 'First Name': 'Ida', 'Last Name': 'Ek', Birthday: '08/24' },
    tags: ['VIP'],
  })

  await call('saveMailchimpSettings', { ...SETTINGS, status: 'subscribed' })
  // A first name is a synced field, so now the older contact is sent, with the new status
  // `subscribed`.
  saveContact('before', { fields: { first_name: 'Bo' } })
  // Counted after `before` has joined. The same count after Ida's change of address shows that her
  // member was changed and no second one added.
  const people = members().length
  await call('setConversationFields', { conversationId: 'ida', email: 'ida.ek@example.com' })
  expect(memberWith('before@example.com')).toMatchObject({ status: 'subscribed' })
  // Ida keeps the status that she joined with, although new members now get `subscribed`.
  expect(memberWith('ida.ek@example.com')).toMatchObject({ status: 'pending', tags: ['VIP'] })
  expect(members()).toHaveLength(people)

  await call('saveMailchimpSettings', { ...SETTINGS, audienceId: null })
  saveContact('late', { email: 'late@example.com' })
  expect(memberWith('late@example.com')).toBeUndefined()
})

test('an unconfirmed address is not sent before it is confirmed', async () => {
  await call('saveMailchimpSettings', SETTINGS)
  saveContact('form', { ...IDA, emailConsent: { status: 'pending' } })
  saveContact('chat', { email: 'bo@example.com', isClaim: true })
  const listStatuses = () => [IDA.email, 'bo@example.com'].map((email) => memberWith(email)?.status)
  expect(listStatuses()).toEqual([undefined, undefined])
  saveContact('form', { emailConsent: { status: 'confirmed' } })
  saveContact('chat', { isClaim: false })
  // This `pending` is the list status from `SETTINGS`, not the consent, which is `confirmed` by
  // now.
  expect(listStatuses()).toEqual(['pending', 'pending'])
})

test('only the chosen group is sent, and its tags only if that is switched on', async () => {
  server.records.set('workspaces/w1/segments/vips', { name: 'VIP', filters: { tagId: 'vip' } })
  await call('saveMailchimpSettings', { ...SETTINGS, segmentId: 'vips', syncTags: false })
  saveContact('ida', { ...IDA, tags: ['vip'] })
  saveContact('bo', { email: 'bo@example.com' })
  // Ida has the tag `vip`, which brings her into the group, but `syncTags` is off, so the tag
  // itself stays here.
  expect(memberWith(IDA.email)).toMatchObject({ tags: [] })
  expect(memberWith('bo@example.com')).toBeUndefined()
  // The new tag brings Bo into the group, and that alone must send him.
  saveContact('bo', { tags: ['vip'] })
  expect(memberWith('bo@example.com')).toBeDefined()
})

test('people who unsubscribe, in Mailchimp or here, are unsubscribed there', async () => {
  await call('saveMailchimpSettings', { ...SETTINGS, status: 'subscribed' })
  // Both people come from the sample list, which must have someone with each status.
  const leaver = members().find(({ status }) => status === 'unsubscribed') as MailchimpMember
  const regular = members().find(({ status }) => status === 'subscribed') as MailchimpMember
  // A confirmed address here must not subscribe someone again who has left in Mailchimp.
  saveContact('leaver', { email: leaver.email, emailConsent: { status: 'confirmed' } })
  saveContact('regular', { email: regular.email, emailConsent: { status: 'unsubscribed' } })
  // Someone who has unsubscribed and is not on the list must not be added just to be marked as
  // unsubscribed.
  saveContact('never', { email: 'never@example.com', emailConsent: { status: 'unsubscribed' } })
  expect(memberWith(leaver.email)?.status).toBe('unsubscribed')
  expect(memberWith(regular.email)?.status).toBe('unsubscribed')
  expect(memberWith('never@example.com')).toBeUndefined()
})

test('a deleted contact is removed from the list', async () => {
  await call('saveMailchimpSettings', SETTINGS)
  saveContact('ida', IDA)
  expect(memberWith(IDA.email)).toBeDefined()
  await call('deleteContact', { conversationId: 'ida' })
  expect(memberWith(IDA.email)).toBeUndefined()
})

test('imported contacts are sent with their new tags, but those from Mailchimp are not sent back', async () => {
  await call('saveMailchimpSettings', { ...SETTINGS, audienceId: 'weddings' })
  // The import reads another list than the one that is sent to, so anything sent by mistake would
  // show up as a difference here.
  const before = members('weddings')
  await call('runMailchimpImport', { listId: 'newsletter', confirmed: true })
  expect(members('weddings')).toEqual(before)

  // The tag and the contact are in one commit, so the sync has to find the tag's name among the
  // changes of that commit.
  server.records.commit([
    setRecord('workspaces/w1/tags/new', { name: 'Ny' }),
    setRecord('workspaces/w1/conversations/ida', { ...IDA, tags: ['new'] }),
  ])
  expect(members('weddings').find(({ email }) => email === IDA.email)?.tags).toEqual(['Ny'])
})

test('an editor can send all contacts', async () => {
  // No list is chosen yet, so the operation refuses before it sends anything.
  expect(await call('syncMailchimpNow', {}, editor)).toMatchObject(refusal('FAILED_PRECONDITION', /list/))
  saveContact('ida', IDA)
  saveContact('bo', { email: 'bo@example.com' })
  // Has no address, so it is skipped and `synced` is 2, not 3.
  saveContact('without', {})
  await call('saveMailchimpSettings', SETTINGS)
  const people = members().length
  expect(await call('syncMailchimpNow', {}, editor)).toEqual({ result: { synced: 2 } })
  expect(members()).toHaveLength(people + 2)
  expect(integration()).toMatchObject({ lastSyncAt: expect.any(Date), lastSync: { synced: 2 } })
})

test('an error from Mailchimp is stored', async () => {
  await call('connectMailchimp', { apiKey: refusingAccount.key })
  await call('saveMailchimpSettings', SETTINGS)
  saveContact('ida', IDA)
  // Saving the contact has succeeded all the same. The refusal shows only on the integration's
  // record.
  expect(integration()?.lastError).toBe(refusingAccount.refusal)
  // Here someone waits for the answer, so the same refusal also reaches the caller.
  expect(await call('syncMailchimpNow')).toMatchObject(refusal('FAILED_PRECONDITION', /paused/))
})
