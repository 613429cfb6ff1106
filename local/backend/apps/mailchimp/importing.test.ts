/*
 * Tests the Mailchimp import through the server's operations, against the first sample account.
 * Expected values are taken from the account's own member list or from the preview, so they follow
 * the sample data instead of repeating it. The helpers read contacts, runs and tags straight from
 * the records, which shows what was really stored and not just what an operation answered. One
 * test starts servers of its own, because it needs a restart on the same data.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { beforeEach, expect, test, vi } from 'vitest'
import type { MailchimpImportPreview, MailchimpImportResult } from '../../../../shared/apps/mailchimp.ts'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import type { MailchimpMember } from '../../../platforms/mailchimp/createSamplePeople.ts'
import { openMailchimpAccount, SAMPLE_ACCOUNTS } from '../../../platforms/mailchimp/mailchimpAccounts.ts'
import { addPerson, addWorkspace } from '../../../testPeople.ts'
import { refusal } from '../../../testRefusal.ts'
import { openSalon } from '../../../testSalon.ts'
import { startServices } from '../../../testServer.ts'

// Vitest's default limit is five seconds, and these tests run whole imports or start servers.
vi.setConfig({ testTimeout: 30_000 })

const [{ key }] = SAMPLE_ACCOUNTS

const wsId = 'w1'
const { server, owner, editor } = openSalon({ owner: 'owner', editor: 'editor' })

// Without a connected account, both the preview and the import would be refused before they reach
// the list.
beforeEach(async () => {
  await call('connectMailchimp', { apiKey: key })
})

const call = (operation: string, data: object = {}, caller = owner) =>
  server.call(operation, { wsId, ...data }, caller)

const contacts = () => server.records.list<Conversation>(`workspaces/${wsId}/conversations`)
const contactWith = (email: string) => contacts().find((contact) => contact.email === email)
const addContact = (id: string, data: object) =>
  server.records.set(`workspaces/${wsId}/conversations/${id}`, { platform: 'instagram', ...data })
const runs = () => server.records.list(`workspaces/${wsId}/imports`)

/**
 * Reads the list directly from the account, past the import, so it can serve as the expected side
 * of a comparison.
 */
const members = () => openMailchimpAccount(server, key)?.listMembers('newsletter') as MailchimpMember[]
const memberWho = (isMeant: (member: MailchimpMember) => boolean) =>
  members().find(isMeant) as MailchimpMember

const NEWSLETTER = { listId: 'newsletter' }
const previewList = async () =>
  (await call('previewMailchimpImport', NEWSLETTER)).result as MailchimpImportPreview
/**
 * The operation answers with an object that has a `result` of its own, hence the two steps to
 * unwrap it.
 */
const importList = async () => {
  const { result } = await call('runMailchimpImport', {
    ...NEWSLETTER,
    listName: 'Nyhetsbrev',
    confirmed: true,
  })
  return (result as { result: MailchimpImportResult }).result
}

test('the preview counts everybody once and saves nothing, and the import saves the same people', async () => {
  const { counts, fields, tags } = await previewList()
  expect(contacts()).toEqual([])
  expect(runs()).toEqual([])
  // Each contact falls under exactly one of these six counts, so they must add up to `contacts`.
  // `addedByHand` and `ipInPhone` overlap with them and are left out.
  const { subscribed, unsubscribed, cleaned, pending, other, keptUnsubscribed } = counts
  expect(subscribed + unsubscribed + cleaned + pending + other + keptUnsubscribed).toBe(counts.contacts)
  // No contacts exist yet, so nobody can be kept as unsubscribed and that count is replaced by 1.
  // The others must be above zero, which proves that the sample list covers every kind.
  expect({ ...counts, keptUnsubscribed: 1 }).toEqual(
    Object.fromEntries(Object.keys(counts).map((name) => [name, expect.toSatisfy((n: number) => n > 0)])),
  )
  // One invalid and one duplicate row aren't contacts, hence two fewer than the list has members.
  expect(counts).toMatchObject({ invalid: 1, duplicate: 1, contacts: members().length - 2 })
  expect(fields.map(({ label }) => label)).toEqual([
    'Förnamn',
    'Efternamn',

    'Telefon',
    'Födelsedag',
    'Frisör',
  ])

  // Everybody becomes a contact, also those who may not be mailed, but only subscribed people
  // count as consents.
  expect(await importList()).toEqual({ created: counts.contacts, merged: 0, consents: subscribed, failed: 0 })
  expect(contacts()).toHaveLength(counts.contacts)
  for (const { name, n } of tags) {
    // The preview knows tags by name, while contacts store tag ids, so the id is looked up first.
    const [tag] = server.records.list(`workspaces/${wsId}/tags`).filter((stored) => stored.name === name)
    expect(contacts().filter((contact) => contact.tags.includes(tag?.id as string))).toHaveLength(n)
  }
  expect(runs()).toEqual([
    expect.objectContaining({
      from: 'mailchimp',
      status: 'done',
      result: { created: counts.contacts, merged: 0, consents: subscribed, failed: 0 },
      counts: { invalid: counts.invalid, cleaned: counts.cleaned },
      listName: 'Nyhetsbrev',
      startedAt: expect.any(Date),
      finishedAt: expect.any(Date),
    }),
  ])
  expect(runs()[0]).not.toHaveProperty('source')
  // A second run finds every address again and merges it. `consents` stays the same, since it
  // counts people who may be mailed and not consents that are new.
  expect(await importList()).toEqual({ created: 0, merged: counts.contacts, consents: subscribed, failed: 0 })
})

test('the import keeps the evidence of each sign-up', async () => {
  await importList()
  const byHand = memberWho(({ source, status }) => source === 'Admin Add' && status === 'subscribed')
  expect(contactWith(byHand.email)?.emailConsent).toMatchObject({
    status: 'confirmed',
    at: byHand.signedUpAt,
    evidence: { from: 'mailchimp', how: 'Admin Add' },
  })
  // Some sample members have an IP address in the `Phone` field. The import must keep it as
  // evidence of the sign-up, and not as a phone number.
  const withIp = memberWho(({ fields }) => fields.Phone?.startsWith('192.') === true)
  expect(contactWith(withIp.email)).toMatchObject({
    fields: { first_name: withIp.fields['First Name'] },
    emailConsent: { evidence: { signupIp: withIp.fields.Phone } },
  })
  expect(contactWith(withIp.email)?.fields.phone).toBeUndefined()
})

test('people who unsubscribed here or in Mailchimp stay unsubscribed, and existing fields are kept', async () => {
  const [one, two] = members().filter(({ status }) => status === 'subscribed') as [
    MailchimpMember,
    MailchimpMember,
  ]
  const leaver = memberWho(({ status }) => status === 'unsubscribed')
  // `no` has opted out here but is subscribed in the list, and `yes` is the reverse. In both cases
  // the opt-out must win. `known` has a first name of its own, which the import may not overwrite.
  addContact('no', { email: one.email, emailConsent: { status: 'unsubscribed' } })
  addContact('yes', { email: leaver.email, emailConsent: { status: 'confirmed' } })
  addContact('known', { email: two.email, fields: { first_name: 'Lillan' } })
  const before = await previewList()
  // Only `no` counts here. The person behind `yes` is already counted as `unsubscribed` because of
  // the list.
  expect(before.counts.keptUnsubscribed).toBe(1)

  expect(await importList()).toMatchObject({ merged: 3, consents: before.counts.subscribed })
  expect(contactWith(one.email)?.emailConsent.status).toBe('unsubscribed')
  expect(contactWith(leaver.email)?.emailConsent.status).toBe('unsubscribed')
  expect(contactWith(two.email)).toMatchObject({
    fields: { first_name: 'Lillan', last_name: two.fields['Last Name'] },
    emailConsent: { status: 'confirmed' },
  })
})

test('an interrupted import is marked as failed, and another one can start', async () => {
  const dataFolder = mkdtempSync(join(tmpdir(), 'brindlemark-'))
  // Both servers use the same folder, so the second one starts with the run that the first left as
  // `running`.
  const before = await startServices({ dataFolder })
  addWorkspace(before, 'w1', { owner: addPerson(before, 'saga@example.com') })
  before.records.set('workspaces/w1/imports/i1', { from: 'mailchimp', status: 'running' })
  await before.stop()
  const after = await startServices({ dataFolder })
  // The only member added is the owner, whose id is needed to make calls on the new server.
  const [saga] = after.records.list('workspaces/w1/members')
  const ask = (operation: string, data: object) =>
    after.call(operation, { wsId: 'w1', ...data }, { uid: saga?.id as string })
  expect(after.records.get('workspaces/w1/imports/i1')).toMatchObject({ status: 'failed' })
  await ask('connectMailchimp', { apiKey: key })
  // This would be refused if the interrupted run still counted as running.
  const moved = await ask('runMailchimpImport', { ...NEWSLETTER, confirmed: true })
  expect(moved).toMatchObject({ result: { result: { failed: 0 } } })
  await after.stop()
  rmSync(dataFolder, { recursive: true })
})

test('an import needs a confirmation, and fails while another one is running', async () => {
  expect(await call('runMailchimpImport', NEWSLETTER)).toMatchObject(
    refusal('FAILED_PRECONDITION', /asked for/),
  )
  expect(await call('previewMailchimpImport', { listId: 'gone' })).toMatchObject(
    refusal('FAILED_PRECONDITION', /Pick another/),
  )
  const wanted = { ...NEWSLETTER, confirmed: true }
  const running = `workspaces/${wsId}/imports/i1`
  // A stored record with this status is enough to block an import, and removing it is enough to
  // allow one again.
  server.records.set(running, { from: 'mailchimp', status: 'running' })
  expect(await call('runMailchimpImport', wanted)).toMatchObject(refusal('FAILED_PRECONDITION', /already/))
  server.records.remove(running)
  expect((await importList()).created).toBeGreaterThan(0)

  for (const operation of ['previewMailchimpImport', 'runMailchimpImport']) {
    expect(await call(operation, wanted, editor)).toMatchObject(refusal('PERMISSION_DENIED', /role/))
  }
  // Set last, because the steps above need the import to be switched on.
  server.records.merge(`workspaces/${wsId}`, { brindlemail: false })
  expect(await call('runMailchimpImport', wanted)).toMatchObject(
    refusal('FAILED_PRECONDITION', /not switched on/),
  )
})
