/*
 * Sends whole chat messages to the agent, in English and Swedish, and checks the text and cards
 * that come back. Each test talks through `say`, which keeps to one thread, so a message can
 * depend on what was said before it in the same test. Records are read and written directly on the
 * server, to prepare a calendar or to prove that a question stored nothing. The clock is set to
 * `MONDAY`, and the expected weekdays and dates follow from it.
 */
import { beforeEach, expect, test } from 'vitest'
import { DAY_MS } from '../../../../shared/durations.ts'
import { openSalon } from '../../../testSalon.ts'
import { sendToAgent } from '../sendToAgent.ts'

const WORKSPACE = 'workspaces/w1'
const MONDAY = Date.parse('2027-03-15T08:00+01:00')

const { server, saga } = openSalon({ editor: 'saga' }, { channels: { fb: 'facebook' }, now: MONDAY })

beforeEach(() => {
  // Six days before `MONDAY` is Tuesday 9 March, so this post is the answer to what went out last
  // week. Its text has nothing about curls or gift cards, which the questions with `NO_POST` rely
  // on.
  server.records.set(`${WORKSPACE}/posts/old`, {
    status: 'published',
    baseText: 'Balayage!',
    scheduledAt: new Date(MONDAY - 6 * DAY_MS),
  })
})

/**
 * A question that is mistaken for an order could leave a post, a plan, an idea or a memory, so all
 * four collections are compared.
 */
const stored = () =>
  ['posts', 'plans', 'ideas', 'managerMemory'].flatMap((name) => server.records.list(`${WORKSPACE}/${name}`))

const say = (text: string, source?: string) =>
  sendToAgent(server, { workspace: WORKSPACE, uid: saga.uid, mayEdit: true, threadId: 'chat', text, source })
    .answer

const FOUND = /Balayage!/
const NO_POST = /I find no post|Jag hittar inget/

test.each<[answer: RegExp, ...questions: string[]]>([
  [
    FOUND,
    'Did the post about balayage go out?',
    'What did we post last week?',
    'Gick inlägget om balayage ut?',
    'Vad la vi upp förra veckan?',
  ],
  [
    NO_POST,
    'Do we have a post about curls?',
    'Har vi något inlägg om lockar?',
    'När skrev vi om presentkort senast?',
  ],
  [
    /Nothing is scheduled|Inget är schemalagt/,
    "What's the plan for next week?",
    'Should we post something on Saturday?',
    'Är nästa vecka planerad?',
  ],
  [
    /In the calendar|in the calendar|i kalendern/,
    "Replace Wednesday's post",
    'Publicera inlägget om rean nu',
  ],
  [/"Routines"|”Rutiner”/, 'Remind me every Monday to post', 'Påminn mig om att lägga upp något'],
])('the answer is %s, and nothing is created', (answer, ...questions) => {
  // The second round asks the same questions after an order to write a post, when the thread
  // already holds something that a question could be taken to refer to.
  for (const before of ['', 'Skriv ett inlägg om nya stolar']) {
    if (before) say(before)
    // Taken after `before`, so that whatever the order itself stores is not counted against the
    // questions.
    const kept = stored()
    for (const question of questions) {
      const { text, cards } = say(question)
      expect([text, cards], question).toEqual([expect.stringMatching(answer), []])
    }
    expect(stored()).toEqual(kept)
  }
})

test.each<[said: string, ...lines: RegExp[]]>([
  ['Plan next week, we have an autumn offer', /an autumn offer/, /./, /./],
  ['We are closed on Thursday, can u plan next week pls', /./, /^Wednesday.*closed on Thursday/, /./],
  ['Plan next week with 2 posts, all at 9', /^Monday 09:00/, /09:00/],
  ['Plan next week, only Tuesday and Friday', /^Tuesday/, /^Friday/],
  [
    'Plan next week: one about yoga on Monday and one about tea on Saturday',
    /^Monday.*Yoga/,
    /^Saturday.*Tea/,
  ],
  ['Planera nästa vecka och glöm inte att vi har stängt på torsdag', /./, /^Onsdag.*stängt på torsdag/, /./],
  ['Planera veckan med fokus på slingor', /Slingor/, /./, /./],
])('"%s" is understood completely', (said, ...lines) => {
  const { cards = [] } = say(said)
  // Only the first three lines are compared, but the lengths must agree too: two patterns demand a
  // plan with exactly two lines, while three patterns allow more. A second card would also fail,
  // for example one that remembers the closed Thursday.
  expect(cards.map(({ kind, lines }) => [kind, lines.slice(0, 3)])).toEqual([
    ['plan', lines.map((line) => expect.stringMatching(line))],
  ])
})

test('a question about next week mentions the week that waits for approval', () => {
  say('Plan next week with 2 posts')
  expect(say('What is planned next week?').text).toMatch(/proposed waits for your approval, with 2 posts\.$/)
  expect(say('What is planned tomorrow?').text).not.toMatch(/approval/)
  // The period is a single day, yet the count is that of the whole proposed week.
  expect(say('What is planned next Monday?').text).toMatch(/with 2 posts\.$/)
})

test('a question about drafts lists only drafts', () => {
  expect(say('Har vi några utkast?').text).toMatch(/inga utkast/)
  server.records.set(`${WORKSPACE}/posts/d`, { status: 'draft', baseText: 'Latte' })
  const scheduledAt = new Date(MONDAY + DAY_MS)
  server.records.set(`${WORKSPACE}/posts/s`, { status: 'scheduled', baseText: 'Mocka', scheduledAt })
  // The `$` right after Latte's line proves that the scheduled Mocka is not listed.
  expect(say('do we have any drafts').text).toMatch(/:\nLatte \(a draft\)$/)
})

test.each<[said: string, ...told: (string | RegExp)[]]>([
  [
    'Which emails are scheduled?',
    'Friday 10:00** Vårnytt (goes to about 800 people)',
    '50 of 120 people have it',
  ],
  ['Are any emails on their way?', 'Monday 8 March 09:00** Rean (50 of 120 people have it)'],
  ['What is planned this week?', 'Latte (Facebook)', '2 emails:', 'Vårnytt', 'Rean'],
  [
    'Vilka mejl är schemalagda?',
    'Fredag 10:00** Vårnytt (går till ungefär 800 personer)',
    '50 av 120 personer',
  ],
  ['Vad är planerat i veckan?', 'Latte (Facebook)', '2 mejl:'],
  ['Which emails are scheduled next week?', /no planned emails next week\.$/],
  ['Which posts are scheduled?', /^1 post .*\n.*Latte \(Facebook\)$/],
])('the answer to "%s" includes emails where they are meant', (said, ...told) => {
  const store = (path: string, data: object) => server.records.set(`${WORKSPACE}/${path}`, { ...data })
  const targets = { fb: { platform: 'facebook' } }
  store('posts/s', {
    status: 'scheduled',
    baseText: 'Latte',
    scheduledAt: new Date(MONDAY + DAY_MS),
    targets,
  })
  const friday = new Date('2027-03-19T10:00+01:00')
  store('campaigns/a', { name: 'Vårnytt', status: 'scheduled', scheduledAt: friday, prep: { mailable: 800 } })
  const startedAt = new Date('2027-03-08T09:00+01:00')
  // 52 mails minus 2 failed ones give the "50 of 120 people".
  const sending = { counts: { total: 52, failed: 2 }, prep: { mailable: 120 }, startedAt }
  store('campaigns/b', {
    name: 'Rean',
    status: 'sending',
    ...sending,
    send: { waiting: { reason: 'closed' } },
  })
  store('campaigns/c', { name: 'Utkastet', status: 'draft' })
  say('Hej')
  const { text } = say(said)
  for (const part of told) {
    if (typeof part === 'string') expect(text).toContain(part)
    else expect(text).toMatch(part)
  }
  // The draft campaign must stay out of every answer, even one that lists emails without a named
  // period.
  expect(text).not.toContain('Utkastet')
})
