/*
 * Tests the assistant at two levels: `findHelp` directly, for which help section a question leads
 * to, and the whole `assistantChat` call, for the wording, the links and the refusals. The tables
 * pair a screen and a question with the id of a section, so a changed help text, stop word or
 * weight shows up as a failing row. The calls go through `ask`, which all share one server, one
 * workspace and one signed-in owner.
 */
import { expect, test } from 'vitest'
import { assistant as en } from '../../../web/src/i18n/en/assistant.ts'
import { assistant as sv } from '../../../web/src/i18n/sv/assistant.ts'
import { addPerson } from '../../testPeople.ts'
import { openSalon } from '../../testSalon.ts'
import { findHelp } from './findHelp.ts'

const { server, saga } = openSalon({ owner: 'saga' })

/**
 * An owner with one channel, one auto-reply and no failed posts: none of the workspace's states
 * adds a sentence or a link to the answer. Tests override just what they are about.
 */
const CONTEXT = { screen: 'queue', locale: 'en', role: 'owner', channels: 1, failedPosts: 0, flows: 1 }

/**
 * Sends the questions as one conversation, all from the user. The last is the one to answer, the
 * one before it gives the context. A value of undefined in `context` also replaces the default,
 * which is how a test leaves out a count.
 */
async function ask(questions: string[], context: object = {}) {
  const messages = questions.map((content) => ({ role: 'user', content }))
  const answer = await server.call(
    'assistantChat',
    { wsId: 'w1', messages, context: { ...CONTEXT, ...context } },
    saga,
  )
  return answer.result as { answer: string; links: { screen: string; label: string }[] }
}

/** For each screen, the help sections that answer its suggested questions, in the same order. */
const SUGGESTED_SECTIONS = {
  account: ['password', 'emails', 'delete'],
  analytics: ['numbers', 'best-times', 'report'],
  calendar: ['move', 'plan-a-week', 'send'],
  channels: ['connect', 'reconnect', 'chat-link'],
  compose: ['per-channel', 'write-for-me', 'schedule'],
  contacts: ['import', 'save-a-group', 'who-gets-emails'],
  flows: ['comments', 'no-answer', 'pause'],
  inbox: ['too-late', 'saved-replies', 'assign'],
  manager: ['what-it-does', 'asks-first', 'routines'],
  media: ['upload', 'make', 'carousel'],
  queue: ['not-published', 'not-published', 'evergreen'],
  settings: ['invite', 'roles', 'connect'],
}

test.each([
  ['en', en],
  ['sv', sv],
])('each suggested question finds its help section, in "%s"', (_, texts) => {
  // The keys look like "assistant.q.queue.3": the third part is the screen, the fourth the
  // position of the question, from 1.
  const questions = Object.entries(texts).filter(([key]) => key.startsWith('assistant.q.'))
  const found = questions.map(([key, question]) => {
    // The fallback to an empty object makes a question without any match show up as a difference
    // in the comparison below, next to its text, instead of as a thrown error.
    const { section, isAnswer } = findHelp(question, '', key.split('.')[2] ?? '') ?? {}
    return [question, isAnswer && section?.id]
  })
  // The numbers start at 1 and the lists at 0, so "assistant.q.queue.3" expects the entry at index
  // 2, "evergreen".
  const expected = questions.map(([key, question]) => {
    const [, , screen, number] = key.split('.')
    return [question, SUGGESTED_SECTIONS[screen as keyof typeof SUGGESTED_SECTIONS]?.[Number(number) - 1]]
  })
  expect(found).toEqual(expected)
})

// The optional fourth value is the previous question. Many rows depend on one step of the search:
// "instgram" lacks one letter and is corrected, "koppla från" becomes "remove" while "kopplats
// bort" becomes "reconnect", and "stop it" needs the previous question to tell posts from
// auto-replies.
test.each([
  ['dashboard', 'my post didnt go out', 'not-published'],
  ['dashboard', 'Mitt inlägg kom aldrig ut på insta, varför?', 'not-published'],
  ['dashboard', 'Hur lägger jag upp ett inlägg?', 'schedule'],
  ['dashboard', 'Hur tar jag bort ett inlägg?', 'delete'],
  ['dashboard', 'what are hot contacts', 'activity'],
  ['dashboard', 'koppla instgram', 'connect'],
  ['dashboard', 'Kan vi ha automatiska svar på natten?', 'messages'],
  ['inbox', 'Hur svarar jag en kund?', 'reply'],
  ['inbox', 'kan inte svara kund', 'too-late'],
  ['inbox', 'var är mina färdiga svar', 'saved-replies'],
  ['channels', 'facebook har kopplats bort, vad gör jag', 'reconnect'],
  ['channels', 'koppla från tiktok', 'disconnect'],
  ['compose', 'Story or reel', 'story-or-reel'],
  ['queue', 'Can I undo a published post?', 'after-publishing'],
  ['settings', 'hur ändrar jag mitt namn', 'email-address'],
  ['settings', 'byta logga', 'look'],
  ['dashboard', 'Hur skickar jag ett nyhetsbrev?', 'send-an-email'],
  ['dashboard', 'How do I send an email to my guests?', 'send-an-email'],
  ['dashboard', 'Kan jag skicka mejl med Brindlemark?', 'send-an-email'],
  ['dashboard', 'Why did only 50 people get my email?', 'not-everybody-yet'],
  ['mail', 'Varför fick bara 50 personer mitt mejl?', 'not-everybody-yet'],
  ['dashboard', 'Does a booking from an email count?', 'what-counts'],
  ['dashboard', 'How do I see what my emails sold?', 'email-reports'],
  ['mail', 'ångra utskick', 'stop-an-email'],
  ['mail', 'how many opened my newsletter', 'email-reports'],
  ['email', 'byta avsändare', 'email-sender'],
  ['email', 'var hittar jag dns', 'where-is-my-dns'],
  ['mail', 'can my emails come from my own address', 'own-domain'],
  ['mail', 'how do I change the text of my newsletter', 'write-an-email'],
  ['mail', 'kan ai skriva mejlet åt mig', 'ai-in-emails'],
  ['dashboard', 'create a newsletter', 'new-email'],
  ['mail', 'why are there no pictures', 'preview'],
  ['mail', 'ta bort utkast', 'delete-an-email'],
  ['pages', 'how do I publish my landing page', 'publish-page'],
  ['dashboard', 'Var hittar jag QR-koden till min landningssida?', 'page-qr-code'],
  ['pages', 'hur många har besökt min sida', 'page-numbers'],
  ['pages', 'put a sign up form on my page', 'page-signup-form'],
  ['dashboard', 'ändra texten på min landningssida', 'edit-page'],
  ['flows', 'and how do I stop it?', 'pause', 'How do I answer a comment with a message?'],
  ['calendar', 'and how do I stop it?', 'stop', 'How do I schedule a post?'],
  ['calendar', 'Hur byter jag lösenord?', 'password', 'Hur schemalägger jag ett inlägg?'],
  ['dashboard', 'Can I remove it?', 'disconnect', 'How do I connect Instagram?'],
])('on the screen "%s", "%s" finds the section "%s"', (screen, question, id, before = '') => {
  expect(findHelp(question, before, screen)).toMatchObject({ isAnswer: true, section: { id } })
})

test.each([
  ['dashboard', 'I am stuck'],
  ['dashboard', 'how do i delete'],
  ['account', 'ta bort profilbild'],
  ['contacts', 'send sms to customers'],
])('on the screen "%s", "%s" has no clear answer', (screen, question) => {
  // Accepts both outcomes that are no answer: no match at all, and a match that is only the
  // nearest.
  expect(findHelp(question, '', screen)?.isAnswer).not.toBe(true)
})

test('answers use the language of the screen and link to other screens', async () => {
  const { answer, links } = await ask(['How do I connect Instagram?'], { locale: 'sv' })
  // The question is in English and the help's own is in Swedish, so the two differ and the answer
  // starts by repeating the Swedish one. The flag "s" lets the dots run across paragraphs.
  expect(answer).toMatch(
    /^Hur ansluter jag Instagram.+\n\nÖppna Kanaler.+\n\nUr hjälpen i den här lokala kopian\.$/s,
  )
  expect(links).toEqual([{ screen: 'channels', label: 'Kanaler' }])
})

test('answers depend on the person’s role and the state of their workspace', async () => {
  // This is the help's own question word for word, so the answer doesn't repeat it and begins with
  // the sentence about the role or the state.
  const question = ['Why was my post not published?']
  const viewer = await ask(question, { role: 'viewer' })
  expect(viewer.answer).toMatch(/^An editor or the owner/)
  expect(viewer.links).toEqual([])

  const unconnected = await ask(question, { channels: 0 })
  expect(unconnected.answer).toMatch(/^No channel is connected here yet/)
  // Links for the workspace's state come before those of the section, so the first one leads to
  // what has to be done first.
  expect(unconnected.links[0]).toEqual({ screen: 'channels', label: 'Channels' })
  expect((await ask(question, { failedPosts: 3 })).answer).toMatch(/^Right now there are posts/)
  // A count that hasn't loaded must not be taken for zero, or people with channels would be told
  // that they have none.
  const unknown = await ask(question, { channels: undefined, failedPosts: undefined })
  expect(unknown.answer).toMatch(/^Open Posts/)
})

test('without a matching section, the answer says so and suggests questions', async () => {
  const { answer, links } = await ask(['What is the weather tomorrow?'], { screen: 'inbox' })
  expect(answer).toMatch(
    /^I found nothing about that in the help\..+- Why can I not answer a message any more\?\n/s,
  )
  expect(links).toEqual([])
  // "Thanks!" has no words to search for, and the previous question can't bring up a section by
  // itself, so the answer goes straight to the examples. No topic lists the screen "constructor",
  // so the examples come from all topics.
  const thanked = await ask(['How do I change my password?', 'Thanks!'], { screen: 'constructor' })
  expect(thanked.answer).toMatch(/^On this screen.+- Where do I begin\?/s)
})

test('a question in a language without help is answered with the help page of its screen', async () => {
  // German has no help, so the texts fall back to English. A question that the search doesn't
  // understand gets the whole page of its screen, but one asked in English is still answered as
  // usual.
  const inGerman = (question: string, screen: string) => ask([question], { locale: 'de', screen })
  const { answer } = await inGerman('Wie lade ich eine Kollegin ein?', 'settings')
  expect(answer).toMatch(/^How do I invite a colleague\?\n.+\n\nWhat may .+ do\?\n/s)
  expect((await inGerman('How do I connect Instagram?', 'queue')).links).toMatchObject([
    { screen: 'channels' },
  ])
})

test('malformed input is rejected or normalised', async () => {
  const call = (data: object) => server.call('assistantChat', { wsId: 'w1', ...data }, saga)
  // None of these contains a question by the user: the list is missing, empty or no list, the only
  // message is the assistant's, or its content isn't text.
  for (const messages of [
    undefined,
    [],
    'Hi',
    [{ role: 'assistant', content: 'Hello' }],
    [{ role: 'user', content: {} }],
  ]) {
    expect(await call({ messages })).toMatchObject({ error: { status: 'INVALID_ARGUMENT' } })
  }
  const question = { role: 'user', content: 'How do I change my password?' }
  // Of these 5002 entries the last 20 are kept: 18 times null, the overlong message and the
  // question. The overlong one is shortened and then serves as the previous question.
  const many = [...Array(5000).fill(null), { ...question, content: 'x '.repeat(100_000) }, question]
  expect(await call({ messages: many })).toMatchObject({ result: { links: [{ screen: 'account' }] } })
  // Somebody with an account but no membership in the workspace is refused, even with a valid
  // question.
  const stranger = addPerson(server, 'bo@gym.se')
  expect(await server.call('assistantChat', { wsId: 'w1', messages: [question] }, stranger)).toMatchObject({
    error: { status: 'PERMISSION_DENIED' },
  })
})
