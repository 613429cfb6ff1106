/*
 * Sends chat messages to the agent on a test server and checks the e-mail drafts that they leave
 * in the records. `say` is the way in: it returns the answer together with a reference to its
 * first card, which a later call can pass on to change that same e-mail. The cases cover e-mails
 * made from posts, e-mails about a topic, requests that must create nothing, and changes to an
 * existing draft.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Campaign } from '../../../../shared/mail/campaign.ts'
import { normalizeMail } from '../../../../shared/mail/document/normalizeMail.ts'
import type { ManagerMessage } from '../../../../shared/manager/agent.ts'
import { openSalon } from '../../../testSalon.ts'
import { sendToAgent } from '../sendToAgent.ts'
import { findNewestAnswer } from '../testAnswer.ts'

const WORKSPACE = 'workspaces/w1'
const TOP_POST = {
  en: 'Turn my best post from the last month into an email draft.',
  sv: 'Gör ett mejlutkast av mitt bästa inlägg den senaste månaden.',
}

const { server, saga } = openSalon({ editor: 'saga' }, { channels: { fb: 'facebook' } })
// The callback runs after the module has loaded, so it can use `set`, which is declared further
// down.
beforeEach(() => {
  set('brand/profile', { website: 'salongsaga.se' })
})

const set = (path: string, data: object) => server.records.set(`${WORKSPACE}/${path}`, { ...data })
const emails = () => server.records.list<Campaign>(`${WORKSPACE}/campaigns`)
/**
 * Reads the first e-mail in the list, so it suits tests that create just one.
 */
const mailNow = () => normalizeMail(emails()[0]?.content)

/**
 * With `about`, the message is sent as if the member had pressed "Change it" on the first card of that earlier answer.
 */
function say(text: string, { about, mayEdit = true }: { about?: AgentAnswer; mayEdit?: boolean } = {}) {
  // All calls share one thread, which lets a later message refer to an earlier answer.
  const caller = { workspace: WORKSPACE, uid: saga.uid, mayEdit, threadId: 'chat' }
  const { answer } = sendToAgent(server, { ...caller, text, about: about?.cardRef })
  // An answer without cards gives an empty list, so that tests can compare it with [].
  const { text: said, cards = [] } = answer
  return {
    text: said,
    cards,
    cardRef: { messageId: findNewestAnswer(server, 'chat').id, cardId: cards[0]?.id ?? '' },
  }
}

type AgentAnswer = ReturnType<typeof say>

// The post is Swedish in both runs. The e-mail is expected in Swedish even when the request is in
// English, so its language follows the post.
test.each(['en', 'sv'] as const)('the best post becomes a draft with its picture (%s)', (lang) => {
  set('media/m1', { kind: 'image', status: 'ready' })
  const text = 'Vår nya latte är här. Kom och smaka på den!'
  set('posts/p1', { status: 'published', baseText: `${text} #kaffe`, mediaIds: ['m1'] })
  // The series record names the date, and that date is part of the key of the record with the top
  // posts below.
  set('analytics/fb_series', { latestDate: '2026-01-01' })
  // The text equals the `baseText` of p1 including the hashtag, and p1 is where the picture m1
  // comes from.
  const top = [{ text: `${text} #kaffe`, likes: 9, comments: 2 }]
  set('analytics/fb_2026-01-01', { periods: { d30: { top } } })

  const { cards } = say(TOP_POST[lang])
  const [email] = emails()
  expect(email).toMatchObject({
    kind: 'campaign',
    status: 'draft',
    name: '',
    createdBy: saga.uid,
    mediaIds: ['m1'],
  })
  expect(cards).toMatchObject([{ kind: 'email', status: 'done', link: { screen: 'mail', id: email?.id } }])
  // The subject is the first sentence of the post without its full stop.
  expect(mailNow()).toMatchObject({ subject: 'Vår nya latte är här', lang: 'sv' })
  expect(JSON.stringify(mailNow())).not.toContain('#kaffe')
  expect(mailNow().blocks).toContainEqual(
    expect.objectContaining({ type: 'image', mediaId: 'm1', alt: 'Vår nya latte är här' }),
  )
})

test.each(['Make an email of my latest post', 'Gör ett mejl av mitt senaste inlägg'])(
  '"%s" takes the latest',
  (said) => {
    // No post is published yet at this point, so the request must give no card.
    expect(say(said).cards).toEqual([])
    // Day 3 is stored neither first nor last, so the test fails if the order of saving decides
    // instead of `scheduledAt`.
    for (const day of [1, 3, 2]) {
      const scheduledAt = new Date(Date.UTC(2026, 0, day))
      set(`posts/p${day}`, { status: 'published', baseText: `Nyhet ${day}`, scheduledAt })
    }
    say(said)
    expect(mailNow().subject).toBe('Nyhet 3')
  },
)

test('an emoji stays with the sentence before it', () => {
  set('posts/p1', { status: 'published', baseText: 'Ny brunch! 🥞 Pannkakor och ägg. ☕️ Kom förbi!' })
  say('Gör ett mejl av mitt senaste inlägg')
  // An emoji after the full stop belongs to the sentence before it. The subject therefore ends
  // with the pancakes, and the preheader starts with a word.
  expect(mailNow()).toMatchObject({ subject: 'Ny brunch! 🥞', preheader: 'Pannkakor och ägg. ☕️' })
  expect(JSON.stringify(mailNow().blocks)).toContain('"Pannkakor och ägg. ☕️ Kom förbi!"')
})

test.each([
  'Write an email and a post about our new sauna',
  'Skriv ett inlägg och ett mejl om vår nya bastu',
])('"%s" creates an email and a post', (said) => {
  // The order counts: the e-mail card comes before the post card, in English and in Swedish,
  // although the Swedish request names the post first.
  expect(say(said).cards.map(({ kind }) => kind)).toEqual(['email', 'post'])
})

// The subject is the topic alone, with a capital letter. The words of the request, a closing
// "tack" and a following sentence are not part of it.
test.each([
  ['Write an email about the new chairs', 'The new chairs'],
  ['Skriv ett nyhetsbrev om att vi har stängt på fredag, tack', 'Vi har stängt på fredag'],
  [
    'Write an email to my customers about the summer party on June 12. There will be food and music.',
    'The summer party on June 12',
  ],
  ['Can you draft a newsletter that we have new chairs?', 'We have new chairs'],
])('"%s" creates an email draft', (said, subject) => {
  const { cards } = say(said)
  expect(cards[0]?.lines).toEqual(expect.arrayContaining([expect.stringContaining(subject)]))
  expect(mailNow()).toMatchObject({ subject })
  expect(mailNow().blocks[1]).toMatchObject({ type: 'heading', runs: [{ t: subject }] })
  // A request for an e-mail must not leave a post behind as well.
  expect(server.records.list(`${WORKSPACE}/posts`)).toEqual([])
})

test('no email is created without a topic, or for viewers', () => {
  // Without a topic, the agent asks for one instead of writing an empty e-mail.
  expect(say('Skriv ett mejl').text).toMatch(/Vad ska det handla om/)
  expect(say('Write an email about the new chairs', { mayEdit: false }).text).toMatch(/only read/)
  expect(emails()).toEqual([])
})

test('"Change it" works on the current content of the email, in one commit', () => {
  const email = say('Skriv ett mejl om att vi har nya stolar')
  const path = `${WORKSPACE}/campaigns/${emails()[0]?.id}`
  // Stands for an edit by hand after the card was made. The subject must survive the change that
  // follows.
  server.records.merge(path, { content: { ...(emails()[0]?.content as object), subject: 'Eget ämne' } })
  // Counts commits during the one message only, since the listener is removed right after it. The
  // new content and the replaced card must arrive together.
  let commits = 0
  const stop = server.documents.onCommit(() => void commits++)
  const changed = say('Större rubrik', { about: email })
  stop()
  expect(commits).toBe(1)
  // The list must have exactly five blocks, because `toMatchObject` compares the length of arrays
  // too. Only the second one is checked for its size.
  expect(mailNow()).toMatchObject({ subject: 'Eget ämne', blocks: [{}, { size: 'xxl' }, {}, {}, {}] })
  expect(changed.cards).toMatchObject([{ kind: 'email', link: { screen: 'mail', id: emails()[0]?.id } }])
  const message = server.records.get<ManagerMessage>(
    `${WORKSPACE}/managerThreads/chat/messages/${email.cardRef.messageId}`,
  )
  // The card in the earlier answer is replaced, so the thread does not keep two active cards for
  // one e-mail.
  expect(message?.cards).toMatchObject([{ kind: 'replaced' }])

  // Without "Change it", the last e-mail is changed.
  expect(say('Runda knappar').cards).toHaveLength(1)
  expect(say('Översätt det till engelska', { about: changed })).toMatchObject({
    text: expect.stringMatching(/^Jag kan inte översätta/),
    cards: [],
  })
})

test.each<[string, (path: string) => void, RegExp]>([
  ['scheduled', (path) => server.records.merge(path, { status: 'scheduled' }), /no draft any more/],
  ['deleted', (path) => server.records.remove(path), /has deleted that email/],
])('an email that is now %s is not changed', (_, changeEmail, answer) => {
  const email = say('Write an email about the new chairs')
  changeEmail(`${WORKSPACE}/campaigns/${emails()[0]?.id}`)
  // Taken after the outside change, so the comparison at the end shows that the agent itself
  // changed nothing.
  const before = emails()
  expect(say('make it warmer', { about: email })).toMatchObject({
    text: expect.stringMatching(answer),
    cards: [],
  })
  expect(emails()).toEqual(before)
})
