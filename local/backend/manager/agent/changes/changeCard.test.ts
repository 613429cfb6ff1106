import { expect, test } from 'vitest'
import type { ManagerMessage } from '../../../../../shared/manager/agent.ts'
import { buildDecisions, type WeekPlan } from '../../../../../shared/manager/weekPlan.ts'
import { openSalon } from '../../../../testSalon.ts'
import { sendToAgent } from '../../sendToAgent.ts'
import { findNewestAnswer } from '../../testAnswer.ts'

const WORKSPACE = 'workspaces/w1'
const MONDAY = Date.parse('2027-03-15T08:00+01:00')

const { server, saga } = openSalon({ editor: 'saga' }, { channels: { fb: 'facebook' }, now: MONDAY })

interface AgentAnswer {
  text: string
  cards: ManagerMessage['cards']
  cardRef: { messageId: string; cardId: string }
}

/** With `about`, the message is sent as if the member had pressed "Change it" on the first card of that answer. */
function say(text: string, about?: AgentAnswer): AgentAnswer {
  const caller = { workspace: WORKSPACE, uid: saga.uid, mayEdit: true, threadId: 'chat' }
  const { answer } = sendToAgent(server, { ...caller, text, about: about?.cardRef })
  const { text: said, cards = [] } = answer
  return {
    text: said,
    cards,
    cardRef: { messageId: findNewestAnswer(server, 'chat').id, cardId: cards[0]?.id ?? '' },
  }
}

const stored = () => ['posts', 'plans'].flatMap((name) => server.records.list(`${WORKSPACE}/${name}`))
const POST = 'Skriv ett inlägg på tisdag kl 10 om att vi har nya stolar'
const OFFER_WITH_GAPS = 'Skriv ett inlägg om vår rea'
const WEEK = 'Planera nästa vecka med 3 inlägg'

test.each([
  ['på fredag kl 9', 'Nu på fredag 09:00.'],
  ['on Wednesday', 'Now on Wednesday 10:00.'],
  ['klockan 14.30', 'Nu på tisdag 14:30.'],
  ['ta lördag istället klockan 11', 'Nu på lördag 11:00.'],
  ['måndag kl 7', 'Nu på måndag 22 mars 07:00.'],
  ['kortare, och på fredag', 'Kortare nu. Nu på fredag 10:00.'],
  ['make it warmer and move it to Friday at 3pm', 'Warmer now. Now on Friday 15:00.'],
  ['Schedule it for Friday', 'Now on Friday 10:00.'],
  ['Schedule it for tomorrow at 9', 'Now on Tuesday 09:00.'],
  ['Move it to Friday and schedule it', 'Now on Friday 10:00.'],
  ['Skriv "Vi ses igen den 2 januari" sist', 'Nu står det ”Vi ses igen den 2 januari”.'],
  ['Bra, schemalägg den', 'Tryck då på knappen på kortet. Inget går ut innan du har gjort det.'],
])('for a post, the answer to "%s" is "%s"', (request, answer) => {
  expect(say(request, say(POST)).text).toBe(answer)
})

test.each([
  ['Bara tisdag och fredag', ['Tisdag 10:00', 'Fredag 10:00']],
  ['Bara två inlägg, och alla klockan 9', ['Måndag 09:00', 'Onsdag 09:00']],
  ['alla klockan 9', ['Måndag 09:00', 'Onsdag 09:00', 'Fredag 09:00']],
  ['Mindre text i inläggen, tack', ['Måndag 10:00', 'Onsdag 10:00', 'Fredag 10:00']],
])('"%s" changes a week, and keeps removed posts as skipped', (request, times) => {
  const { cards } = say(request, say(WEEK))
  expect(cards[0]?.lines.map((line) => line.slice(0, line.indexOf(':') + 3))).toEqual(times)
  const [plan] = server.records.list<WeekPlan>(`${WORKSPACE}/plans`)
  expect(plan?.items).toHaveLength(3)
  expect(plan?.items.filter(({ decision }) => decision === 'skipped')).toHaveLength(3 - times.length)
})

const REMARKS = [
  'Eva är sjuk på tisdag',
  'Svara Ida Ek att vi har tid på torsdag',
  'Du heter Berit från och med nu',
  'Nämn inte att det är lördag',
  'Slingor för kort hår kostar 900 kronor hos oss.',
  'Gör det kortare, och ring Eva',
]

test.each([POST, WEEK])('remarks after "%s" change nothing, and the card stays approvable', (request) => {
  const work = say(request)
  const before = stored()
  for (const remark of REMARKS) {
    expect(say(remark), remark).toMatchObject({ text: expect.stringMatching(/förstod/), cards: [] })
    const { text, cards } = say(remark, work)
    expect([text, cards], remark).toEqual([expect.stringMatching(/^Jag förstod inte ”.*(\n- .*){3}$/), []])
  }
  expect(say('Tack!', work).text).toBe('Varsågod.')
  expect(stored()).toEqual(before)
  const { messageId } = work.cardRef
  const message = server.records.get<ManagerMessage>(`${WORKSPACE}/managerThreads/chat/messages/${messageId}`)
  expect(message?.cards[0]?.status).toBe('pending')
})

test.each([
  [POST, '31/2'],
  [POST, 'på onsdag och torsdag'],
  [WEEK, 'på tisdag'],
  [WEEK, 'inget på onsdag'],
  [WEEK, 'Nämn att Eva är sjuk'],
])('the card made by "%s" is not changed by "%s"', (made, request) => {
  expect(say(request, say(made))).toMatchObject({ text: expect.stringMatching(/^Jag förstod/), cards: [] })
})

test('a post is not changed if it would grow too long, or if there are too many requests at once', () => {
  const grow = (times: number) =>
    Array.from({ length: times }, () => 'replace "a" with "a a a a a a a a a a a a"')
  const post = say('Write a post that we have a cat')
  const before = stored()
  expect(say(grow(6).join(', '), post).text).toMatch(/did not understand/)
  expect(say(grow(7).join(', '), post).text).toMatch(/a few things at a time/)
  expect(stored()).toEqual(before)
})

test('without "Change it", only an unambiguous request changes the last card', () => {
  say(POST)
  expect(say('på fredag').text).toContain('Menar du')
  expect(say('Flytta inlägget till torsdag kl 9').text).toBe('Nu på torsdag 09:00.')
  expect(say('Vad händer på fredag?').cards).toEqual([])
})

async function applyWeek(): Promise<void> {
  const [plan] = server.records.list<WeekPlan>(`${WORKSPACE}/plans`)
  const { id: planId = '', items = [] } = plan ?? {}
  const decisions = buildDecisions(items, () => true)
  await server.call('applyPlan', { wsId: 'w1', planId, decisions }, saga)
}

test.each([
  ['open', false],
  ['decided', true],
])('an order for a new post does not change a week that is %s', async (_, isApplied) => {
  say(WEEK)
  if (isApplied) await applyWeek()
  const order = say('Write a post about our soup and schedule it for Wednesday at 10')
  expect(order.cards).toMatchObject([{ kind: 'post', title: 'Schedule it for Wednesday 10:00' }])
  expect(server.records.list(`${WORKSPACE}/posts`)).toHaveLength(isApplied ? 4 : 1)
})

test('a request to change a decided week explains that it is closed', async () => {
  say(WEEK)
  expect(say('Schemalägg veckan').text).toMatch(/knappen på kortet/)
  await applyWeek()
  expect(say('Gör inläggen kortare').text).toMatch(/^Den veckan är redan bestämd/)
})

test('the gaps of an offer are filled only by a price and a date', () => {
  for (const remark of ['Tomorrow morning please', 'Något roligt', 'Skip the picture', 'Svara Ida Ek']) {
    say(OFFER_WITH_GAPS)
    const before = stored()
    expect(say(remark).text, remark).toMatch(/Change it|Ändra/)
    expect(stored()).toEqual(before)
  }
  say(OFFER_WITH_GAPS)
  expect(say('halva priset').cards[0]?.lines).toContain('Fyll i [datum] i texten.')
  expect(say('fredag').cards[0]?.lines[0]).toMatch(/\n\nHalva priset till och med fredag\. /)
})

test('a replaced card no longer looks pending', () => {
  const old = say(POST)
  say('kortare', old)
  const message = `${WORKSPACE}/managerThreads/chat/messages/${old.cardRef.messageId}`
  const [card] = server.records.get<ManagerMessage>(message)?.cards ?? []
  expect(card).toMatchObject({ kind: 'replaced', status: 'done', title: 'Ändrat' })
  expect([card?.link, card?.confirm]).toEqual([undefined, undefined])
})
