import { beforeEach, expect, test } from 'vitest'
import { DAY_MS } from '../../../../shared/durations.ts'
import { openSalon } from '../../../testSalon.ts'
import { sendToAgent } from '../sendToAgent.ts'

const WORKSPACE = 'workspaces/w1'
const MONDAY = Date.parse('2027-03-15T08:00+01:00')

const { server, saga } = openSalon({ editor: 'saga' }, { channels: { fb: 'facebook' }, now: MONDAY })

beforeEach(() => {
  server.records.set(`${WORKSPACE}/posts/old`, {
    status: 'published',
    baseText: 'Balayage!',
    scheduledAt: new Date(MONDAY - 6 * DAY_MS),
  })
})

const stored = () =>
  ['posts', 'plans', 'ideas', 'managerMemory'].flatMap((name) => server.records.list(`${WORKSPACE}/${name}`))

const say = (text: string, source?: string) =>
  sendToAgent(server, { workspace: WORKSPACE, uid: saga.uid, mayEdit: true, threadId: 'chat', text, source })
    .answer

const FOUND = /Balayage!/
const NO_POST = /I find no post|Jag hittar inget/
const NOT_UNDERSTOOD = /I did not understand|förstod (?:jag )?inte/
const NOTHING_CHANGED = /nothing has changed|inget har ändrats/

test.each<[answer: RegExp, ...said: string[]]>([
  [
    FOUND,
    'Did the post about balayage go out?',
    'hi! has the post about balayage gone out yet',
    'What did we post last week?',
    'Can you check if the post about balayage went out?',
    'Gick inlägget om balayage ut?',
    'Vad la vi upp förra veckan?',
    'Kan du kolla om inlägget om balayage gick ut',
  ],
  [
    NO_POST,
    'Do we have a post about curls?',
    'Why was the post about brunch not posted?',
    'Did you write a post about the sale? Thanks!',
    'Har vi något inlägg om lockar?',
    'Har du skrivit något om nya menyn',
    'När skrev vi om presentkort senast?',
  ],
  [
    /Nothing is planned|Inget är planerat/,
    "What's the plan for next week?",
    'Should we post something on Saturday?',
    'Är nästa vecka planerad?',
    'Hur många inlägg har vi nästa vecka?',
  ],
  [
    NOT_UNDERSTOOD,
    'The post about balayage was great!',
    'Jag såg ett inlägg om lockar hos konkurrenten',
    'Write a reply to Anna that we are open on Friday',
    'Skriv en story om lockar',
    'Write a post about the menu and make it sound like Shakespeare',
    'Skriv ett inlägg om menyn och låt det låta som Strindberg',
    'Plan next week like last year',
    'Plan next week and make it funny',
    'can we write about the fire?',
    'Kan vi lägga ut ett inlägg om branden?',
    'kan vi skriva ett inlägg om bröllopet eller är det för privat?',
    'Write down that Emma is off on friday',
    'skriv upp att vi ska köpa mjölk',
  ],
  [
    NOTHING_CHANGED,
    'Byt ut onsdagens inlägg',
    'Byt ut onsdagens inlägg mot ett om latte',
    "Replace Wednesday's post with one about lattes",
    'Publish the post about the sale now',
    'Schemalägg inlägget om rean till fredag',
  ],
])(
  'the answer is %s for questions, remarks and unsupported requests, and nothing is changed',
  (answer, ...said) => {
    for (const before of ['', 'Skriv ett inlägg om nya stolar']) {
      if (before) say(before)
      const kept = stored()
      for (const text of said) {
        const { text: told, cards } = say(text)
        expect([told, cards], text).toEqual([expect.stringMatching(answer), []])
      }
      expect(stored()).toEqual(kept)
    }
  },
)

const HOURS_REQUEST = 'Write a post about our hours'
const HOURS_REQUEST_SV = 'Skriv ett inlägg om våra tider'

test.each<[request: string, ...asides: string[]]>([
  [
    'Plan next week',
    ', Emma quit but that is a secret',
    ", the sauna is broken so don't mention it",
    ', no posts about the fire',
    ", don't write about alcohol",
    '. Only for instagram',
    '. Max 2 posts',
    '. 1 post a day',
    '. Not on monday! Welcome!',
    '. Send it to Anna',
    '. Ask me before you post',
    '. Same as last week',
    '. Budget is 500 kr',
    ": jazz on Friday. Don't mention the fire",
    ' and write a post about lunch, send it to Anna',
  ],
  ['Planera nästa vecka', ' men lägg inte ut något om branden', ' utan inlägg om alkohol'],
  [
    HOURS_REQUEST,
    " but don't publish it yet",
    ", but don't tell anyone yet",
    ', save it as a draft',
    ' and show it to me before posting',
    ' & post it tmrw',
    ' and add a link',
    ' and tag @emma',
    ' with 5 hashtags',
    ' in swedish',
    ' and one about the jazz night',
    ' and send it to Anna for approval',
    '. no wait, about waves',
    ', no wait dont',
    '. Emma quit yesterday',
    ', wait for my ok',
    ' but not the prices',
    ' and delete the old one',
    ' and tell Anna',
  ],
  [HOURS_REQUEST_SV, ' men lägg inte ut det än', ' och spara som utkast', ', det ska ut på fredag kl 10'],
  ['What should I post this week', ', but not about alcohol', "? Don't save it"],
  ['Write a post from my ideas', ' and send it to Anna', ', show it to me first'],
  ['I want to post about our team more', ', what do you think?'],
  ['Skriv ett nyhetsbrev om jultiderna', ' och schemalägg till fredag'],
  ['Skriv ett inlägg', ' på engelska om våra bullar'],
])(
  '"%s" creates nothing if a part beside it is not understood, and quotes that part',
  (request, ...asides) => {
    const before = stored()
    for (const aside of asides) {
      const { text, cards = [] } = say(request + aside)
      const [, named = '-'] = /(?:not understand|förstod inte) ["”](.+?)[.,]?["”]/.exec(text) ?? []
      expect([aside, cards], text).toEqual([expect.stringContaining(named), []])
    }
    expect(stored()).toEqual(before)
  },
)

test('the days of a routine do not become part of its posts', () => {
  const said = 'Write a post about curls every friday'
  expect(say(said)).toMatchObject({ text: expect.stringMatching(/"Routines"/), cards: [] })
  expect(say(said, 'routine').cards?.[0]?.lines[0]).toBe(`Curls\n\n${CLOSING_QUESTION}`)
})

const CLOSING_QUESTION = 'Is there anything you would like to know? Write to us here.'
const CLOSING_QUESTION_SV = 'Undrar du något? Skriv till oss här.'

test.each<[said: string, title: string, text: string]>([
  [
    'write a post about curls pls and post it on friday at 3pm thx',
    'Schedule it for Friday 15:00',
    `Curls\n\n${CLOSING_QUESTION}`,
  ],
  [
    'Can you write a post about our oat milk, and put it out on Tuesday at 9?',
    'Schedule it for Tuesday 09:00',
    `Our oat milk\n\n${CLOSING_QUESTION}`,
  ],
  [
    'We have new chairs. Write a post about it and schedule it for Friday at 10.',
    'Schedule it for Friday 10:00',
    'We have new chairs.\n\nWould you like to know more? Write to us here.',
  ],
  [`${HOURS_REQUEST} and publish immediately`, 'Publish it now', `Our hours\n\n${CLOSING_QUESTION}`],
  [`${HOURS_REQUEST} and post it at 5`, 'Schedule it for Monday 17:00', `Our hours\n\n${CLOSING_QUESTION}`],
  [
    'Write a post: "We never post on Sundays."',
    'Schedule it for Monday 10:00',
    'We never post on Sundays!\n\nWelcome!',
  ],
  [`${HOURS_REQUEST} (post it friday)`, 'Schedule it for Friday 10:00', `Our hours\n\n${CLOSING_QUESTION}`],
  [`${HOURS_REQUEST}. Post on Friday.`, 'Schedule it for Friday 10:00', `Our hours\n\n${CLOSING_QUESTION}`],
  [
    `${HOURS_REQUEST} and put it on facebook only`,
    'Schedule it for Monday 10:00',
    `Our hours\n\n${CLOSING_QUESTION}`,
  ],
  [
    `${HOURS_REQUEST_SV} och lägg upp på fredag`,
    'Schemalägg till fredag 10:00',
    `Våra tider\n\n${CLOSING_QUESTION_SV}`,
  ],
  [
    'Schedule a post about curls for Friday at 10',
    'Schedule it for Friday 10:00',
    `Curls\n\n${CLOSING_QUESTION}`,
  ],
  [
    'Make a post about our email list, and publish it now',
    'Publish it now',
    `Our email list\n\n${CLOSING_QUESTION}`,
  ],
  [
    'Write a post that we bake bread and send it to you the same day',
    'Schedule it for Monday 10:00',
    'We bake bread and send it to you the same day.\n\nWould you like to know more? Write to us here.',
  ],
  ['Write a post: Do you know our sauna?', 'Schedule it for Monday 10:00', 'Do you know our sauna?'],
  [
    'Kan du skriva ett inlägg om att vi har två lediga tider på fredag?',
    'Schemalägg till måndag 10:00',
    'Vi har två lediga tider på fredag!\n\nVälkommen!',
  ],
  [
    'Skriv ett inlägg om att vi har nya stolar och publicera det nu',
    'Publicera det nu',
    'Vi har nya stolar.\n\nVill du veta mer? Skriv till oss här.',
  ],
  [
    'skriv ett inlägg om slingor tack och lägg ut det på fredag kl 15',
    'Schemalägg till fredag 15:00',
    `Slingor\n\n${CLOSING_QUESTION_SV}`,
  ],
  [
    'Behöver ett inlägg om vår mejllista',
    'Schemalägg till måndag 10:00',
    `Vår mejllista\n\n${CLOSING_QUESTION_SV}`,
  ],
])('"%s" creates a card with the title "%s"', (said, title, text) => {
  const { cards = [] } = say(said)
  expect(cards.map((card) => [card.status, card.title, card.lines[0]])).toEqual([['pending', title, text]])
})

test.each<[said: string, ...lines: RegExp[]]>([
  ['Plan next week, we have an autumn offer', /an autumn offer/, /./, /./],
  ['We are closed on Thursday, can u plan next week pls', /./, /^Wednesday.*closed on Thursday/, /./],
  ['Plan next week with 2 posts, all at 9', /^Monday 09:00/, /09:00/],
  ['Plan next week, only Tuesday and Friday', /^Tuesday/, /^Friday/],
  ['Planera nästa vecka och glöm inte att vi har stängt på torsdag', /./, /^Onsdag.*stängt på torsdag/, /./],
  ['Planera veckan med fokus på slingor', /slingor/, /./, /./],
])('"%s" is understood completely', (said, ...lines) => {
  const { cards = [] } = say(said)
  expect(cards.map(({ kind, lines }) => [kind, lines.slice(0, 3)])).toEqual([
    ['plan', lines.map((line) => expect.stringMatching(line))],
  ])
})

test('a question about drafts lists only drafts', () => {
  expect(say('Har vi några utkast?').text).toMatch(/inga utkast/)
  server.records.set(`${WORKSPACE}/posts/d`, { status: 'draft', baseText: 'Latte' })
  const scheduledAt = new Date(MONDAY + DAY_MS)
  server.records.set(`${WORKSPACE}/posts/s`, { status: 'scheduled', baseText: 'Mocka', scheduledAt })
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
  expect(text).not.toContain('Utkastet')
})

test('two orders in one sentence are both carried out', () => {
  const { cards = [] } = say('Plan next week and write a post about lunch')
  expect(cards.map(({ kind }) => kind)).toEqual(['plan', 'post'])
})
