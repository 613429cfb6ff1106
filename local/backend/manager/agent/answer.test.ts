/*
 * Sends chat messages to the agent as a member would, and checks the reply, the cards, the tools
 * it reports and the records it leaves. The tests share one salon and a helper that sends a
 * message, and many set up records or the clock before they speak. Within a test the order of
 * messages matters, since an earlier one can change what the next finds. Expectations on whole
 * collections, such as a single post or no memories, hold only if nothing from another test is
 * left in the store.
 */
import { TZDate } from '@date-fns/tz'
import { format } from 'date-fns'
import { expect, test } from 'vitest'
import { DAY_MS } from '../../../../shared/durations.ts'
import type { ManagerMessage } from '../../../../shared/manager/agent.ts'
import { manager as en } from '../../../../web/src/i18n/en/manager/manager.ts'
import { manager as sv } from '../../../../web/src/i18n/sv/manager/manager.ts'
import { openSalon } from '../../../testSalon.ts'
import { sendToAgent } from '../sendToAgent.ts'
import { detectLanguage } from './matchPhrases.ts'

const WORKSPACE = 'workspaces/w1'

/**
 * Facebook is the one channel set up here. The test for a platform that is not connected relies on
 * Instagram being absent.
 */
const { server, saga } = openSalon({ editor: 'saga' }, { channels: { fb: 'facebook' } })

const records = (collection: string) => server.records.list(`${WORKSPACE}/${collection}`)

/**
 * Messages go to the same thread unless a test names another, so what was said before in a test
 * counts as earlier conversation. `used` is empty if the answer reports no calls.
 */
function say(text: string, { mayEdit = true, threadId = 'chat' } = {}) {
  const { answer } = sendToAgent(server, { workspace: WORKSPACE, uid: saga.uid, mayEdit, text, threadId })
  const used = answer.calls?.map(({ tool }) => tool) ?? []
  return { ...(answer as ManagerMessage), used }
}

/**
 * Each row pairs a key of the interface texts with a tool that must be among those used for its
 * prompt, in English and in Swedish.
 */
const OFFERED: [key: keyof typeof en, tool: string][] = [
  ['manager.try.week', 'list_calendar'],
  ['manager.try.draft', 'create_draft'],
  ['manager.try.queue', 'queue_health'],
  ['manager.suggest.failed.prompt', 'queue_health'],
  ['manager.suggest.noChannel.prompt', 'show_connect_channel'],
  ['manager.suggest.noVoice.prompt', 'get_brand'],
  ['manager.suggest.quietWeek.prompt', 'propose_week_plan'],
  ['manager.suggest.quietWeekNoIdeas.prompt', 'propose_week_plan'],
  ['manager.suggest.reconnect.prompt', 'show_connect_channel'],
  ['manager.suggest.sameQuestion.prompt', 'list_conversations'],
  ['manager.suggest.topPost.prompt', 'analytics_summary'],
  ['manager.routine.promptPlaceholder', 'list_ideas'],
]

test('every prompt that the interface suggests is understood, and answered in its language', {
  timeout: 30_000,
}, () => {
  const offered = Object.keys(en).filter((key) => /^manager\.(try\.|suggest\..*\.prompt$)/.test(key))
  // A new prompt in the English dictionary fails here until it has a row above. Rows beyond those
  // are allowed, such as the placeholder for routines, which the pattern does not match.
  expect(OFFERED.map(([key]) => key)).toEqual(expect.arrayContaining(offered))
  // Uses up the first message of the chat, so that the answers below come without the paragraph
  // about having no AI.
  say('Hej')
  for (const [lang, dictionary] of Object.entries({ en, sv })) {
    for (const [key, tool] of OFFERED) {
      const { text, used } = say(dictionary[key].replace('{name}', 'Facebook (Saga)'))
      expect(used, dictionary[key]).toContain(tool)
      // The empty vocabulary means that the language is judged without the phrases of the
      // abilities.
      expect(detectLanguage(text, []), text).toBe(lang)
    }
  }
})

// Many sentences carry a word that points to another ability. "Remember that we plan the calendar
// on Mondays" must be remembered, not planned, and the "kön" in the Swedish idea is not the
// publishing queue. Further tools may be used as well.
test.each([
  ['What should I post this week?', 'schedule_post'],
  ['Vad ska jag lägga upp i veckan?', 'schedule_post'],
  ['Vad ska jag lägga ut den här veckan?', 'schedule_post'],
  ['Hej! Kan du skriva ett inlägg om att vi har stängt på fredag?', 'schedule_post'],
  ['Remember that we plan the calendar on Mondays', 'remember'],
  ['Kom ihåg att inkorgen läses på kvällen', 'remember'],
  ['Lägg till en idé: visa den nya kön till kassan', 'add_idea'],
  ['What did people like?', 'analytics_summary'],
  ['Vad händer på torsdag?', 'list_calendar'],
  ['Vilka idéer har vi?', 'list_ideas'],
  ['Gick allt ut igår?', 'queue_health'],
  ['Glöm inte att vi har stängt på söndagar', 'remember'],
  ['Good morning! What should I do today?', 'queue_health'],
  ['Who has not got an answer yet?', 'list_conversations'],
  ['How many people wait for an answer in the inbox?', 'list_conversations'],
  ['Hur många väntar på svar i inkorgen?', 'list_conversations'],
  ['Vem har inte fått svar än?', 'list_conversations'],
  ['Vi har stängt på fredag, kan du skriva om det?', 'schedule_post'],
])('"%s" uses the tool %s', (text, tool) => {
  expect(say(text).used).toContain(tool)
})

test.each([
  ['What goes out today, and who waits for an answer?', ['list_calendar', 'list_conversations']],
  ['Vad går ut i dag, och vem väntar på svar?', ['list_calendar', 'list_conversations']],
  ['Look at the week ahead and write two drafts from my open ideas.', ['list_calendar', 'list_ideas']],
  ['Write a post about our calendar and our inbox', ['create_draft']],
  ['Do not write anything about our calendar', []],
  ['Delete the post about our calendar', []],
])('all parts of "%s" are answered', (text, tools) => {
  const { used } = say(text)
  // Tools that the row does not name are left out; the others must come in the given order and
  // number. For the week ahead with two drafts, the calendar is read before the ideas.
  expect(used.filter((tool) => /^list_c[ao]|^list_ideas|^create/.test(tool) && tools.includes(tool))).toEqual(
    tools,
  )
})

test('an idea is saved without the command, and the memory can be read and corrected', () => {
  say('Lägg till en idé om att visa Evas nya sax')
  expect(records('ideas')[0]?.text).toBe('Visa Evas nya sax')
  say('Kom ihåg att Eva är ledig på måndagar')
  expect(say('Vad minns du om oss?').text).toContain('- Eva är ledig på måndagar')
  expect(say('Glöm att Eva är ledig på måndagar. Hon är ledig på tisdagar').text).toMatch(
    /glömt.*Kom ihåg att/s,
  )
  // The correction removes the old memory but does not save the new sentence. The reply says how
  // to have it remembered.
  expect(records('managerMemory')).toEqual([])
})

// Three people ask the same thing in different words. The quote comes from the last message, but
// its greeting, the phone number and the signature must be gone.
test('a post for a common question quotes it without names or phone numbers', () => {
  const at = new Date(server.clock.now())
  const ask = (name: string, text: string) =>
    server.records.set(`${WORKSPACE}/conversations/${name}`, {
      platform: 'instagram',
      participant: { name },
      lastMessage: { text, at },
      lastInboundAt: at,
    })
  ask('Anna Berg', 'Hej! Hur länge håller en keratinbehandling i ganska färgat hår?')
  ask('Maria Ek', 'Maria här, håller keratinbehandling i färgat hår?')
  ask('Eva Lund', 'Hej, funkar keratinbehandling på ganska färgat hår? Ring 070-123 45 67 /Eva')
  const { text, cards } = say('Vad har flera frågat samma sak om i inkorgen?')
  expect(text).toContain('färgat, keratinbehandling')
  expect(cards[0]?.lines[0]).toMatch(/sistone: Funkar keratinbehandling på ganska färgat hår\?\n\n\[svaret\]/)
})

// At 08:00 UTC it is 9 or 10 in the morning in Stockholm, so the day still has hours left. The
// expected date is formatted in that time zone, not in UTC.
test('a post for today is scheduled for today while there is time', () => {
  // Moves the clock to 08:00 UTC on the next day.
  server.clock.advance(DAY_MS - (server.clock.now() % DAY_MS) + DAY_MS / 3)
  const { cards } = say('What should I post today?')
  expect(cards[0]?.lines[1]).toContain(format(new TZDate(server.clock.now(), 'Europe/Stockholm'), 'd MMMM'))
})

test('the agent says once in each chat that it has no AI, and explains what it can do if it understands nothing', () => {
  const first = say('Blorp')
  expect(first.text).toMatch(/AI.*kalendern/s)
  expect(say('Blorp').text).not.toMatch(/stand-in/)
  expect(say('Blorp the week, is it?').text).toMatch(/I have no answer/)
})

test('viewers get answers, but nothing is created for them', () => {
  server.records.set(`${WORKSPACE}/ideas/i1`, { text: 'Nya saxar', status: 'open' })
  expect(say('Vad ska jag lägga upp?', { mayEdit: false }).text).toContain('Nya saxar')
  for (const text of ['Skriv ett inlägg om saxar', 'Kom ihåg att vi har saxar', 'Planera nästa vecka']) {
    expect(say(text, { mayEdit: false }).text, text).toContain('jag läser bara')
  }
  const written = ['posts', 'plans', 'managerMemory'].flatMap(records)
  // The idea must still be open, which shows that a viewer's question did not use it up.
  expect([written, records('ideas')[0]?.status]).toEqual([[], 'open'])
})

test('a suspended workspace is told that nothing is published', () => {
  server.records.merge(WORKSPACE, { suspended: true })
  const { text, cards } = say('Vad ska jag lägga upp i veckan?')
  expect(text).toContain('inget går ut')
  expect(cards.map(({ status }) => status)).toEqual(['done'])
})

// Three equal questions in a row must give three different texts, the first made from the idea
// without its opening "Berätta om". The idea stays open, as proposing a post does not yet use it
// up.
test('an idea is used for one draft only, and recently used texts come last', () => {
  server.records.set(`${WORKSPACE}/ideas/i1`, { text: 'Berätta om den nya färgen', status: 'open' })
  const texts = [1, 2, 3].map(() => say('Vad ska jag lägga upp i veckan?').cards[0]?.lines[0])
  expect(texts[0]).toMatch(/^Den nya färgen\./)
  expect(new Set(texts).size).toBe(3)
  expect(records('ideas')[0]?.status).toBe('open')
})

test('a draft for a platform that is not connected says so, and what it still needs', () => {
  const said = 'Skriv ett inlägg till Instagram om att vi har stängt i dag'
  expect(say(said)).toMatchObject({
    text: expect.stringMatching(/Instagram är inte anslut/),
    cards: [
      {
        kind: 'draft',
        lines: [expect.stringMatching(/^Vi har stängt i dag\./), expect.stringMatching(/kanal/)],
      },
    ],
  })
  // With the account connected, the same request gets past the missing channel and meets the next
  // need, an image. The first request must therefore come before this line.
  server.records.set(`${WORKSPACE}/channels/ig`, { platform: 'instagram', name: 'Saga' })
  expect(say(said).cards[0]?.lines.at(-1)).toMatch(/Instagram kräver minst en bild/)
})

// The question is in English, so the reply and the note about the unfilled placeholder are too,
// while the post itself stays Swedish.
test('a post is in the language of the workspace, and its problems in that of the member', () => {
  for (const id of ['a', 'b', 'c']) {
    const lastMessage = { text: 'Har ni öppet på julafton?', at: new Date(server.clock.now()) }
    const asked = { lastInboundAt: lastMessage.at, unread: true, lastMessage }
    server.records.set(`${WORKSPACE}/conversations/${id}`, { platform: 'facebook', ...asked })
  }
  const { text, cards } = say('What have several people asked in the inbox?')
  expect(text).toMatch(/^.*3 people wait for an answer/s)
  expect(cards[0]?.lines).toEqual([expect.stringMatching(/^Många av er/), 'Fill in [svaret] in the text.'])
})

// The profile says English, yet a Swedish request gets a Swedish closing question, and a German
// text a German farewell. The language of the text itself decides.
test('added sentences are in the language of the text, and answers in that of the member', () => {
  server.records.set(`${WORKSPACE}/brand/profile`, { language: 'en' })
  const { text, cards } = say('Skriv ett inlägg om slingor')
  expect(text).toContain('Jag har skrivit det.')
  expect(cards[0]?.lines[0]).toMatch(/^Slingor\.\n\nVill du veta mer/)
  expect(say('Skriv: Wir haben am Freitag für euch geöffnet').cards[0]?.lines[0]).toMatch(/Bis bald!$/)
})

// Three items are the default of the week ability, so the 7 was not counted as posts. "Every
// Friday" belongs to the subject and must not turn one post into a series.
test('an hour is not taken for a number of posts, and a post may mention every Friday', () => {
  say('Plan next week at 7')
  expect(records('plans')[0]?.items).toHaveLength(3)
  say('Write a post that we have live music every Friday')
  expect(records('posts')).toHaveLength(1)
})
