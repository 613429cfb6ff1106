/*
 * Tests what members can do with a contact: edit its fields, change its address, ask for or report
 * consent to e-mail, and delete it. Every test starts with a contact called anna in a salon that
 * has an owner and a viewer. Operations are called by name on a test server, and the stored record
 * is then read back. The consent tests also take the link out of the mail in the outbox and answer
 * it over HTTP, as the person would.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Conversation } from '../../../shared/inbox/conversation.ts'
import { refusal } from '../../testRefusal.ts'
import { openSalon } from '../../testSalon.ts'

const wsId = 'w1'
const { server, saga, viewer } = openSalon({ owner: 'saga', viewer: 'viewer' })

beforeEach(() => {
  addContact('anna')
})

const pathOf = (conversationId: string) => `workspaces/${wsId}/conversations/${conversationId}`
const contact = (id = 'anna') => server.records.get<Conversation>(pathOf(id))
/**
 * The data is spread last, so a test can aim at another contact by passing its own conversationId.
 */
const call = (name: string, data: object = {}, person = saga) =>
  server.call(name, { wsId, conversationId: 'anna', ...data }, person)

function addContact(id: string, data: object = {}) {
  // The oldest possible time makes it visible if an operation moves the contact in the list.
  server.records.set(pathOf(id), { platform: 'instagram', updatedAt: new Date(0), ...data })
}

const setEmail = (email: string | null, conversationId = 'anna') =>
  call('setConversationFields', { conversationId, fields: {}, email })

/**
 * Takes the first mail in the outbox, which lists the newest first. Without a mail or a link the
 * result is an empty string.
 */
const linkInMail = () => server.outbox.list()[0]?.link?.url ?? ''

const answer = (url: string, choice: string) =>
  fetch(url, { method: 'POST', body: new URLSearchParams({ answer: choice }) })

test('saving fields keeps the others, null removes one, and the conversation keeps its place in the list', async () => {
  addContact('anna', { fields: { phone: '070-1', vip: true } })
  // Each value shows one rule: null removes a field, text is trimmed, blank entries drop out of a
  // list, and an empty text leaves no field behind.
  const fields = { vip: null, first_name: ' Anna ', visits: 3, likes: ['färg', ' ', 'klipp'], empty: '' }
  expect(await call('setConversationFields', { fields })).toEqual({ result: null })
  expect(contact()).toMatchObject({ updatedAt: new Date(0) })
  expect(contact()?.fields).toEqual({
    phone: '070-1',
    first_name: 'Anna',
    visits: 3,
    likes: ['färg', 'klipp'],
  })
})

test.each([
  ['a value that no field can hold', { fields: { vip: { a: 1 } } }, /"vip"/],
  ['a text that is too long', { fields: { vip: 'x'.repeat(2001) } }, /2000 characters/],
  ['an invalid key', { fields: { 'a.b': 1 } }, /no key/],
  ['an incomplete address', { fields: { first_name: 'Anna' }, email: 'anna@salong' }, /not complete/],
])('%s changes nothing', async (_what, data, message) => {
  // In the last case the field is valid and only the address is wrong. The field must stay
  // unwritten too, because both belong to one commit.
  addContact('anna', { fields: { vip: true }, email: 'anna@mejl.se' })
  expect(await call('setConversationFields', data)).toEqual(refusal('INVALID_ARGUMENT', message))
  expect(contact()).toMatchObject({ fields: { vip: true }, email: 'anna@mejl.se' })
})

test('consent belongs to the address: a new one has none, another spelling of the same one keeps it', async () => {
  const consent = { emailSource: 'flow', emailConsent: { status: 'confirmed' } }
  addContact('anna', { email: 'Anna@mejl.se', ...consent })
  // Only the capital letter differs, so this is the same address: the new spelling is stored, and
  // source and consent stay.
  await setEmail('anna@mejl.se')
  expect(contact()).toMatchObject({ email: 'anna@mejl.se', ...consent })
  await setEmail('anna@jobbet.se')
  expect(contact()).toMatchObject({ email: 'anna@jobbet.se', emailSource: 'manual' })
  expect(contact()?.emailConsent.status).toBeUndefined()
  await setEmail(null)
  // Removing the address takes its source and consent along, which leaves just what addContact
  // wrote.
  expect(Object.keys(contact() ?? {})).toEqual(['platform', 'updatedAt'])
})

test('a person is asked once, opening the consent page answers nothing, and the answer can be changed', async () => {
  await setEmail('anna@mejl.se')
  await call('requestEmailConsent')
  expect(contact()?.emailConsent.status).toBe('pending')
  expect(server.outbox.list()[0]).toMatchObject({
    to: 'anna@mejl.se',
    subject: 'Vill du få mejl från Salong Saga?',
  })
  const again = await call('requestEmailConsent')
  expect(again).toEqual(refusal('FAILED_PRECONDITION', /already been asked/))

  const url = linkInMail()
  // Fetching the page must not count as an answer, since mail programs and scanners may open links
  // by themselves. Only the POST below answers.
  expect(await (await fetch(url)).text()).toContain('Ja, gärna')
  expect(contact()?.emailConsent.status).toBe('pending')
  // After a yes the same page offers to unsubscribe, so one link serves for both answers.
  expect(await (await answer(url, 'confirmed')).text()).toContain('Avregistrera mig')
  expect(contact()?.emailConsent.status).toBe('confirmed')
  await answer(url, 'unsubscribed')
  expect(contact()?.emailConsent.status).toBe('unsubscribed')
})

test('a consent link counts only for its address, even if no contact has that any more', async () => {
  await setEmail('fel@mejl.se')
  await call('requestEmailConsent')
  const url = linkInMail()
  // The address changes between the request and the answer, so the link now belongs to an address
  // that no contact has.
  await setEmail('anna@mejl.se')
  await answer(url, 'unsubscribed')
  expect(contact()?.emailConsent.status).toBeUndefined()
  // The answer was kept for the address itself and shows up as soon as a contact has that address
  // again.
  await setEmail('fel@mejl.se')
  expect(contact()?.emailConsent.status).toBe('unsubscribed')
})

test('an unsubscribed address stays so: in other contacts, in another spelling, and after a deletion', async () => {
  addContact('annaOnFacebook', { email: 'ANNA@mejl.se' })
  await setEmail('anna@mejl.se')
  await call('requestEmailConsent')
  const link = linkInMail()
  await call('requestEmailConsent', { conversationId: 'annaOnFacebook' })
  // Both contacts share one address, so the second request must not send a mail with another link.
  expect(linkInMail()).toBe(link)
  await answer(link, 'unsubscribed')
  expect(contact('annaOnFacebook')?.emailConsent.status).toBe('unsubscribed')

  await call('deleteContact')
  await call('deleteContact', { conversationId: 'annaOnFacebook' })
  expect(contact()).toBeUndefined()
  addContact('anna')
  // Capitals and the part after the plus sign make no difference: this still counts as the address
  // that was unsubscribed before both contacts were deleted.
  await setEmail('Anna+salong@Mejl.se')
  expect(contact()?.emailConsent.status).toBe('unsubscribed')
  const secondRequest = await call('requestEmailConsent')
  expect(secondRequest).toEqual(refusal('FAILED_PRECONDITION', /does not want/))
})

test.each(['confirmed', 'unsubscribed', 'pending'])(
  'a contact whose address is changed to a known one is %s like the other contact',
  async (status) => {
    // The contact that already has the address sets the status, and the other one takes it over
    // when its address changes.
    addContact('anna', { email: 'anna@mejl.se', emailConsent: { status } })
    addContact('annaOnFacebook')
    await setEmail('Anna@mejl.se', 'annaOnFacebook')
    expect(contact('annaOnFacebook')?.emailConsent.status).toBe(status)
    const request = await call('requestEmailConsent', { conversationId: 'annaOnFacebook' })
    // None of the three statuses allows a new request: the person has agreed, has declined or has
    // yet to answer.
    expect(request).toMatchObject({ error: { status: 'FAILED_PRECONDITION' } })
  },
)

// The opposite of an opt-out, which outlives the contact: a confirmed consent is gone after the
// deletion, and the person would have to be asked again.
test('a consent ends when the contact is deleted', async () => {
  await setEmail('anna@mejl.se')
  await call('attestEmailConsent')
  await call('deleteContact')
  addContact('anna')
  await setEmail('anna@mejl.se')
  expect(contact()?.emailConsent.status).toBeUndefined()
})

test('a member can report consent if a member entered the address and the person was not asked', async () => {
  await setEmail('anna@mejl.se')
  await call('attestEmailConsent')
  expect(contact()?.emailConsent).toMatchObject({
    status: 'confirmed',
    attestedBy: saga.uid,
    at: expect.any(Date),
  })
  expect(await call('attestEmailConsent')).toEqual(refusal('FAILED_PRECONDITION', /already/))
  // With the source 'flow' the address came from the person, so a member can't answer for them.
  addContact('anna', { email: 'anna@jobbet.se', emailSource: 'flow' })
  expect(await call('attestEmailConsent')).toEqual(refusal('FAILED_PRECONDITION', /themselves/))
})

test('deleting a contact deletes its messages, and deleting it again does no harm', async () => {
  server.records.set(`${pathOf('anna')}/messages/m1`, { text: 'Hej' })
  // The path of anna2 begins with the path of anna, so a deletion that compared bare prefixes
  // would take this contact too.
  addContact('anna2')
  expect(await call('deleteContact')).toEqual({ result: null })
  // The second call finds no contact and must still succeed, as it would when a client repeats a
  // request whose response was lost.
  expect(await call('deleteContact')).toEqual({ result: null })
  expect(server.records.list(`${pathOf('anna')}/messages`)).toEqual([])
  expect(contact('anna2')).toBeDefined()
})

test.each(['setConversationFields', 'deleteContact', 'requestEmailConsent', 'attestEmailConsent'])(
  '%s is not for viewers',
  async (name) => {
    // The arguments cover what the operations need, so the role is the only ground for refusal.
    const refused = await call(name, { fields: {}, email: 'anna@mejl.se' }, viewer)
    expect(refused).toEqual(refusal('PERMISSION_DENIED', /role/))
  },
)
