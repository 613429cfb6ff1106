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
const call = (name: string, data: object = {}, person = saga) =>
  server.call(name, { wsId, conversationId: 'anna', ...data }, person)

function addContact(id: string, data: object = {}) {
  server.records.set(pathOf(id), { platform: 'instagram', updatedAt: new Date(0), ...data })
}

const setEmail = (email: string | null, conversationId = 'anna') =>
  call('setConversationFields', { conversationId, fields: {}, email })

/** The address of the page on which the last mail asks. */
const linkInMail = () => server.outbox.list()[0]?.link?.url ?? ''

const answer = (url: string, choice: string) =>
  fetch(url, { method: 'POST', body: new URLSearchParams({ answer: choice }) })

test('saved fields keep the others, null removes one, and the conversation stays where it is in the list', async () => {
  addContact('anna', { fields: { phone: '070-1', vip: true } })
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
  ['a text without an end', { fields: { vip: 'x'.repeat(2001) } }, /2000 characters/],
  ['a key that is none', { fields: { 'a.b': 1 } }, /no key/],
  ['half an address', { fields: { first_name: 'Anna' }, email: 'anna@salong' }, /not complete/],
])('%s changes nothing', async (_what, data, message) => {
  addContact('anna', { fields: { vip: true }, email: 'anna@mejl.se' })
  expect(await call('setConversationFields', data)).toEqual(refusal('INVALID_ARGUMENT', message))
  expect(contact()).toMatchObject({ fields: { vip: true }, email: 'anna@mejl.se' })
})

test('consent belongs to the address: a new one starts without, the same one written differently keeps it', async () => {
  const consent = { emailSource: 'flow', emailConsent: { status: 'confirmed' } }
  addContact('anna', { email: 'Anna@mejl.se', ...consent })
  await setEmail('anna@mejl.se')
  expect(contact()).toMatchObject({ email: 'anna@mejl.se', ...consent })
  await setEmail('anna@jobbet.se')
  expect(contact()).toMatchObject({ email: 'anna@jobbet.se', emailSource: 'manual' })
  expect(contact()?.emailConsent.status).toBeUndefined()
  await setEmail(null)
  expect(Object.keys(contact() ?? {})).toEqual(['platform', 'updatedAt'])
})

test('the mail asks once, opening its page answers nothing, and the person can change their mind', async () => {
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
  expect(await (await fetch(url)).text()).toContain('Ja, gärna')
  expect(contact()?.emailConsent.status).toBe('pending')
  expect(await (await answer(url, 'confirmed')).text()).toContain('Avregistrera mig')
  expect(contact()?.emailConsent.status).toBe('confirmed')
  await answer(url, 'unsubscribed')
  expect(contact()?.emailConsent.status).toBe('unsubscribed')
})

test('a link answers for its address alone, and also when no contact has it any more', async () => {
  await setEmail('fel@mejl.se')
  await call('requestEmailConsent')
  const url = linkInMail()
  await setEmail('anna@mejl.se')
  await answer(url, 'unsubscribed')
  expect(contact()?.emailConsent.status).toBeUndefined()
  await setEmail('fel@mejl.se')
  expect(contact()?.emailConsent.status).toBe('unsubscribed')
})

test('whoever has unsubscribed stays so: in other contacts, written differently, and after being deleted', async () => {
  addContact('annaOnFacebook', { email: 'ANNA@mejl.se' })
  await setEmail('anna@mejl.se')
  await call('requestEmailConsent')
  const link = linkInMail()
  await call('requestEmailConsent', { conversationId: 'annaOnFacebook' })
  expect(linkInMail()).toBe(link)
  await answer(link, 'unsubscribed')
  expect(contact('annaOnFacebook')?.emailConsent.status).toBe('unsubscribed')

  await call('deleteContact')
  await call('deleteContact', { conversationId: 'annaOnFacebook' })
  expect(contact()).toBeUndefined()
  addContact('anna')
  await setEmail('Anna+salong@Mejl.se')
  expect(contact()?.emailConsent.status).toBe('unsubscribed')
  const asked = await call('requestEmailConsent')
  expect(asked).toEqual(refusal('FAILED_PRECONDITION', /does not want/))
})

test('somebody whose record says unsubscribed stays so when the address moves on', async () => {
  addContact('anna', { email: 'anna@mejl.se', emailConsent: { status: 'unsubscribed' } })
  addContact('annaOnFacebook')
  await setEmail('anna@mejl.se', 'annaOnFacebook')
  expect(contact('annaOnFacebook')?.emailConsent.status).toBe('unsubscribed')
  addContact('annaOnFacebook')
  await setEmail(null)
  await setEmail('anna@mejl.se')
  expect(contact()?.emailConsent.status).toBe('unsubscribed')
})

test('a member can say that somebody agreed, if they typed the address themselves and nobody was asked', async () => {
  await setEmail('anna@mejl.se')
  await call('attestEmailConsent')
  expect(contact()?.emailConsent).toMatchObject({ status: 'confirmed', attestedBy: saga.uid })
  expect(await call('attestEmailConsent')).toEqual(refusal('FAILED_PRECONDITION', /already/))
  addContact('anna', { email: 'anna@mejl.se', emailSource: 'flow' })
  expect(await call('attestEmailConsent')).toEqual(refusal('FAILED_PRECONDITION', /themselves/))
})

test('a member can say that somebody wants no e-mails, and from then on only its person can say yes', async () => {
  addContact('anna', { email: 'anna@mejl.se', emailSource: 'flow', emailConsent: { status: 'confirmed' } })
  addContact('annaOnFacebook', { email: 'Anna@mejl.se' })
  expect(await call('attestEmailRefusal')).toEqual({ result: null })
  for (const id of ['anna', 'annaOnFacebook']) {
    expect(contact(id)?.emailConsent).toMatchObject({ status: 'unsubscribed', attestedBy: saga.uid })
  }
  expect(await call('attestEmailConsent')).toEqual(refusal('FAILED_PRECONDITION', /does not want/))

  // Whoever gives them another address sees that no until they say yes there.
  await setEmail(null)
  await setEmail('anna@jobbet.se')
  expect(contact()?.emailConsent).toEqual({ refusedBefore: true })
  await call('attestEmailConsent')
  expect(contact()?.emailConsent).toMatchObject({ status: 'confirmed' })
  expect(contact()?.emailConsent.refusedBefore).toBeUndefined()
})

test('nobody but its person can say yes for an address from a chat, whoever has it by now', async () => {
  const given = { email: 'anna@mejl.se', emailSource: 'flow' }
  const refused = refusal('FAILED_PRECONDITION', /themselves/)
  addContact('anna', given)
  await setEmail('other@mejl.se')
  await call('attestEmailConsent')
  expect(contact()?.emailConsent.status).toBe('confirmed')
  await setEmail('Anna@mejl.se')
  expect([contact()?.emailSource, await call('attestEmailConsent')]).toEqual(['flow', refused])

  await call('deleteContact')
  addContact('anna', { ...given, emailSource: 'manual' })
  expect(await call('attestEmailConsent')).toEqual(refused)
})

test('a deleted contact leaves nothing behind, and deleting it again does no harm', async () => {
  server.records.set(`${pathOf('anna')}/messages/m1`, { text: 'Hej' })
  addContact('anna2')
  expect(await call('deleteContact')).toEqual({ result: null })
  expect(await call('deleteContact')).toEqual({ result: null })
  expect(server.records.list(`${pathOf('anna')}/messages`)).toEqual([])
  expect(contact('anna2')).toBeDefined()
})

test.each([
  'setConversationFields',
  'deleteContact',
  'requestEmailConsent',
  'attestEmailConsent',
  'attestEmailRefusal',
])('%s is not for viewers', async (name) => {
  const refused = await call(name, { fields: {}, email: 'anna@mejl.se' }, viewer)
  expect(refused).toEqual(refusal('PERMISSION_DENIED', /role/))
})
