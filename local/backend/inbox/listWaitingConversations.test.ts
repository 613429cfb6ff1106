import { beforeEach, expect, test } from 'vitest'
import { setDelivery } from '../../platforms/deliveries.ts'
import { openSalon } from '../../testSalon.ts'
import { TestCustomer } from '../flows/testCustomer.ts'
import { listWaitingConversations } from './listWaitingConversations.ts'
import { withdrawMessage } from './receiveMessage.ts'

const wsId = 'w1'
const { server, saga } = openSalon({ owner: 'saga' }, { channels: { ig: 'instagram' } })
let anna: TestCustomer

beforeEach(() => {
  anna = new TestCustomer(server, wsId, 'Anna Berg')
})

const call = (name: string, data: object = {}) =>
  server.call(name, { wsId, conversationId: anna.id, ...data }, saga)
const reply = (text: string) => call('sendInboxMessage', { text })
const withdraw = (text: string) =>
  withdrawMessage(server, anna.path, anna.thread.find((message) => message.text === text)?.id ?? '')

const says = (text: string, more: object = {}) => ({ type: 'message', text, ...more })
function addFlow(type: string, steps: object[], more: object = {}): void {
  const trigger = { type, keywords: ['PRIS'] }
  server.records.set(`workspaces/${wsId}/flows/${type}`, { enabled: true, trigger, steps, ...more })
}

const waiting = () =>
  listWaitingConversations(server, `workspaces/${wsId}`).map(({ participant }) => participant.name)

const TABLE_QUESTION = 'Har ni bord för åtta?'

test.each<[what: string, waits: boolean, happens: () => unknown]>([
  ['whose message was only read', true, () => call('markConversationRead')],
  ['who has an answer', false, () => reply('Ja!')],
  [
    'whose answer was not delivered',
    true,
    () => {
      setDelivery(server, anna.path, 'fail')
      return reply('Ja!')
    },
  ],
  ['who withdrew the message', false, () => withdraw(TABLE_QUESTION)],
  [
    'who withdrew only a later message',
    true,
    () => {
      anna.writes('Oj, är det här rätt café?')
      withdraw('Oj, är det här rätt café?')
    },
  ],
  ['whose conversation is closed', false, () => call('setConversationStatus', { status: 'closed' })],
  ['who wrote a day ago', false, () => anna.waitsMinutes(24 * 60)],
  [
    'who asked for a person a day ago',
    true,
    () => {
      server.records.merge(anna.path, { needsHuman: true })
      anna.waitsMinutes(24 * 60)
    },
  ],
  [
    'who thanks for an answer',
    false,
    async () => {
      await reply('Ja, kom!')
      anna.writes('Tack! ❤️')
    },
  ],
  [
    'who says yes to a question',
    true,
    async () => {
      await reply('Klockan sju?')
      anna.writes('Ja tack!')
    },
  ],
  [
    'who agrees to a proposal',
    true,
    async () => {
      await reply('We have 18:00. Tell me if that works and I book it for you.')
      anna.writes('Perfect, thanks!')
    },
  ],
  [
    'who only thanks for a proposal',
    false,
    async () => {
      await reply('Vi har 18:00. Säg till om det passar, så bokar jag.')
      anna.writes('Tack så mycket!')
    },
  ],
  [
    'who says yes to an offer',
    true,
    async () => {
      await reply('Jag kan boka 18:00 åt er.')
      anna.writes('Ja tack')
    },
  ],
  [
    'who only thanks for an answer with "perfect"',
    false,
    async () => {
      await reply('Kom klockan sju!')
      anna.writes('Perfekt, tack! 👍')
    },
  ],
  [
    'whom an auto-reply has answered',
    false,
    async () => {
      await call('setConversationStatus', { status: 'closed' })
      addFlow('dm_keyword', [says('450 kr')])
      anna.writes('pris')
    },
  ],
  [
    'whose later message alone an auto-reply has answered',
    true,
    () => {
      addFlow('dm_keyword', [says('450 kr')])
      anna.writes('pris')
    },
  ],
  [
    'whose auto-reply has failed',
    true,
    () => {
      addFlow('dm_keyword', [says('{link}')])
      anna.writes('pris')
    },
  ],
  [
    'who has answered the question of an auto-reply',
    false,
    async () => {
      await call('setConversationStatus', { status: 'closed' })
      addFlow('dm_keyword', [{ type: 'question', text: 'Vad heter du?', key: 'first_name' }])
      anna.writes('pris')
      anna.writes('Anna Berg')
    },
  ],
  [
    'who only got an auto-reply that promises an answer',
    true,
    () => {
      addFlow('default_reply', [says('Vi svarar snart!')])
      anna.writes(TABLE_QUESTION)
    },
  ],
  [
    'whom an auto-reply has asked a question',
    false,
    () => {
      addFlow('default_reply', [says('Vad gäller det?', { buttons: [{ title: 'Priser' }] })])
      anna.writes(TABLE_QUESTION)
    },
  ],
  [
    'who only got a delayed auto-reply since',
    true,
    () => {
      addFlow('dm_keyword', [says('450 kr'), { type: 'delay', amount: 30 }, says('Vill du boka?')])
      anna.writes('pris')
      anna.writes(TABLE_QUESTION)
      anna.waitsMinutes(30)
      expect(anna.automaticLines).toContain('Vill du boka?')
    },
  ],
])('a person %s waits for an answer: %s', async (_what, waits, happens) => {
  anna.writes(TABLE_QUESTION)
  expect(waiting()).toEqual(['Anna Berg'])
  await happens()
  expect(waiting()).toEqual(waits ? ['Anna Berg'] : [])
})

test('the person with the least time left comes first, and a contact with only an e-mail address never waits', () => {
  for (const name of ['Anna Berg', 'Bo Ek', 'Cia Lind']) {
    new TestCustomer(server, wsId, name).writes(TABLE_QUESTION)
    server.clock.advance(60_000)
  }
  anna.writes('Hallå?')
  server.records.set(`workspaces/${wsId}/conversations/mail`, { platform: 'email', needsHuman: true })
  expect(waiting()).toEqual(['Bo Ek', 'Cia Lind', 'Anna Berg'])
})
