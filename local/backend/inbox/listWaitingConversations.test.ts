/*
 * Checks who counts as waiting for an answer. Each case starts from a customer who has written and
 * therefore waits, lets one thing happen, and looks at the list again. The cases cover members'
 * answers, automatic replies, withdrawn messages and closed conversations.
 */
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

/**
 * Reads anna when called, not when defined: the table of cases is built before beforeEach has set
 * her, so its steps have to be functions.
 */
const call = (name: string, data: object = {}) =>
  server.call(name, { wsId, conversationId: anna.id, ...data }, saga)

const waiting = () =>
  listWaitingConversations(server, `workspaces/${wsId}`).map(({ participant }) => participant.name)

const DEFAULT_REPLY = { type: 'default_reply' }

const says = (text: string) => ({ type: 'message', text })

/**
 * Stores the flow before the customer writes, since her message is what triggers it. The check for
 * automatic lines keeps a flow that never ran from passing as one that leaves her waiting.
 */
function getsAutoReply(trigger: object, ...steps: object[]) {
  server.records.set(`workspaces/${wsId}/flows/reply`, { trigger, steps })
  anna.writes('Vad är priset?')
  expect(anna.automaticLines).not.toEqual([])
}

test.each<[what: string, waits: boolean, happens: () => unknown]>([
  ['whose message was only read', true, () => call('markConversationRead')],
  ['who wrote two days ago', true, () => anna.waitsMinutes(48 * 60)],
  ['who has an answer', false, () => call('sendInboxMessage', { text: 'Ja!' })],
  [
    'who has written after an answer',
    true,
    async () => {
      await call('sendInboxMessage', { text: 'Ja!' })
      anna.writes('Tack!')
    },
  ],
  [
    'whom the answer did not reach',
    true,
    async () => {
      // Has to be set before the answer is sent, so that this very answer fails.
      setDelivery(server, anna.path, 'fail')
      await call('sendInboxMessage', { text: 'Ja!' })
    },
  ],
  ['who has an automatic answer', false, () => getsAutoReply({ keywords: ['pris'] }, says('450 kr'))],
  [
    'who has only a default reply',
    true,
    () => getsAutoReply(DEFAULT_REPLY, says('Tack!'), says('Vi svarar.')),
  ],
  [
    'who has written again before a follow-up',
    true,
    () => {
      // Her question comes after the automatic answer, and 60 minutes later the follow-up is due.
      // That follow-up must not count as an answer to the question.
      const followUp = { type: 'followUp', delayMinutes: 60, text: 'Fick du det?' }
      getsAutoReply({ keywords: ['pris'] }, says('450 kr'), followUp)
      anna.writes('Fredag klockan tio?')
      anna.waitsMinutes(60)
    },
  ],
  [
    'who has tapped a button of a default reply',
    false,
    () => {
      // The default reply alone would leave her waiting; the price that follows her tap is what
      // answers her.
      getsAutoReply(
        DEFAULT_REPLY,
        { ...says('Vi svarar snart!'), buttons: [{ title: 'Priser' }] },
        says('450 kr'),
      )
      anna.taps('Priser')
    },
  ],
  [
    'whom the AI has answered',
    false,
    () => {
      // Gives the AI a price to answer with. The next case runs the same flow without this
      // profile, and there she goes on waiting.
      server.records.set(`workspaces/${wsId}/brand/profile`, { description: 'Priset är 450 kr.' })
      getsAutoReply(DEFAULT_REPLY, { type: 'aiReply' })
    },
  ],
  ['whom the AI has left to the members', true, () => getsAutoReply(DEFAULT_REPLY, { type: 'aiReply' })],
  ['who withdrew the message', false, () => withdrawMessage(server, anna.path, anna.thread[0]?.id ?? '')],
  ['whose conversation is closed', false, () => call('setConversationStatus', { status: 'closed' })],
  ['who has no chat', false, () => server.records.merge(anna.path, { platform: 'email' })],
])('a person %s waits for an answer: %s', async (_what, waits, happens) => {
  anna.writes('Har ni bord för åtta?')
  // Proves that she waits beforehand, so a case that expects an empty list shows a change.
  expect(waiting()).toEqual(['Anna Berg'])
  await happens()
  expect(waiting()).toEqual(waits ? ['Anna Berg'] : [])
})
