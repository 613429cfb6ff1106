/*
 * Checks how the agent changes work it has already shown: a draft, a week or an email. `say` calls
 * `sendToAgent` directly and keeps everything in one chat, so a remark can either point at a card
 * through `about` or rely on what was said before it. The results are read from the answer's cards
 * and from the stored posts and plans.
 */
import { expect, test } from 'vitest'
import type { ManagerMessage } from '../../../../../shared/manager/agent.ts'
import { buildDecisions, type WeekPlan } from '../../../../../shared/manager/weekPlan.ts'
import { openSalon } from '../../../../testSalon.ts'
import { sendToAgent } from '../../sendToAgent.ts'
import { findNewestAnswer } from '../../testAnswer.ts'

const WORKSPACE = 'workspaces/w1'
/**
 * A fixed Monday morning in Stockholm, so that weekdays and "next week" mean the same dates at
 * every run.
 */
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

const WEEK = 'Planera nästa vecka med 3 inlägg'

test('posts that are taken out of a week stay in its plan as skipped', () => {
  const { cards } = say('Bara två inlägg, och alla klockan 9', say(WEEK))
  // Cuts each line after its time: in "Måndag 09:00" the colon is at index 9, so the slice ends at
  // 12, just after the minutes.
  expect(cards[0]?.lines.map((line) => line.slice(0, line.indexOf(':') + 3))).toEqual([
    'Måndag 09:00',
    'Onsdag 09:00',
  ])
  const [plan] = server.records.list<WeekPlan>(`${WORKSPACE}/plans`)
  // The first two items are still undecided. The third is kept and marked, not deleted from the
  // plan.
  expect(plan?.items.map(({ decision }) => decision)).toEqual([undefined, undefined, 'skipped'])
})

test.each([
  ['Skriv att vi har nya stolar', 'flytta det till 31/2', /^Det är mer än jag kan.*(\n- .*){3}$/],
  [WEEK, 'på tisdag', /säg precis vad jag ska ändra/],
  [WEEK, 'Lägg till: Välkomna!', /säg precis vad jag ska ändra.*(\n- .*){3}$/],
])('after "%s", "%s" changes nothing, and the answer says what can be changed', (request, remark, text) => {
  const shown = say(request)
  // Compares all posts and plans before and after, since an answer that claims no change could
  // still have saved one.
  const read = () => ['posts', 'plans'].map((name) => server.records.list(`${WORKSPACE}/${name}`))
  const before = read()
  expect(say(remark, shown)).toMatchObject({
    text: expect.stringMatching(text),
    cards: [],
  })
  expect(read()).toEqual(before)
})

test.each([
  ['Eva är sjuk på tisdag', /Eva är sjuk på tisdag\.$/],
  ['Slingor för kort hår kostar 900 kronor, inte 800', /Slingor för kort hår kostar 900 kronor\.$/],
  ['låter som en robot har skrivit det', /Skriv till oss här\.$/],
  ['känns lite för stelt för oss', /Vi är så glada att ha er hos oss\.$/],
])('after a draft, "%s" changes its text, and "Ångra" brings the old one back', (remark, text) => {
  const [before] = say('Skriv att vi har nya stolar').cards
  // Sent without `about`, so the agent has to find the draft from the chat itself.
  expect(say(remark).cards[0]?.lines[0]).toMatch(text)
  expect(say('Ångra').cards[0]?.lines).toEqual(before?.lines)
})

test('a change of a week or an email can be taken back', () => {
  for (const request of [WEEK, 'Skriv ett mejl om våra nya stolar']) {
    const [before] = say(request).cards
    expect(say('Gör det kortare').cards[0]?.lines).not.toEqual(before?.lines)
    expect(say('ta tillbaka det').cards[0]?.lines).toEqual(before?.lines)
  }
})

test('a request to change a decided week explains that it is closed', async () => {
  say(WEEK)
  const [plan] = server.records.list<WeekPlan>(`${WORKSPACE}/plans`)
  const { id: planId = '', items = [] } = plan ?? {}
  // Approves all items outside the chat, so the plan is closed by the time the change is
  // requested.
  await server.call('applyPlan', { wsId: 'w1', planId, decisions: buildDecisions(items, () => true) }, saga)
  expect(say('Gör inläggen kortare').text).toMatch(/^Den veckan är redan bestämd/)
})

test('a replaced card no longer looks pending', () => {
  const old = say('Skriv att vi har nya stolar')
  say('kortare', old)
  const message = `${WORKSPACE}/managerThreads/chat/messages/${old.cardRef.messageId}`
  const [card] = server.records.get<ManagerMessage>(message)?.cards ?? []
  expect(card).toMatchObject({ kind: 'replaced', status: 'done', title: 'Ändrat' })
  // Without its link and confirm button, the old card can no longer lead to the work that the new
  // one has taken over.
  expect([card?.link, card?.confirm]).toEqual([undefined, undefined])
})
