/*
 * Tests auto-replies from the incoming message to what the customer sees. A test stores
 * auto-replies with `addFlow`, lets a `TestCustomer` write or tap, and moves the server's clock
 * instead of waiting. It then compares `automaticLines`, which lists sent texts and the codes of
 * skipped replies in one order. The expected lists therefore also prove that nothing else was
 * sent. Some tests change records directly, to bring about a state such as a suspended workspace.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { beforeEach, describe, expect, test, vi } from 'vitest'
import type { RecordData } from '../../documents/records.ts'
import { setFollowing } from '../../platforms/following.ts'
import { addWorkspace } from '../../testPeople.ts'
import { openSalon } from '../../testSalon.ts'
import { startServices } from '../../testServer.ts'
import { receiveComment } from './comments/receiveComment.ts'
import type { FlowRun } from './flowRun.ts'
import { receivePurchase } from './receivePurchase.ts'
import { statsOf, TestCustomer } from './testCustomer.ts'

const workspace = 'workspaces/salon'
/**
 * In minutes, the unit of `waitsMinutes`.
 */
const DAY = 24 * 60

const { server, saga } = openSalon({ owner: 'saga' }, { wsId: 'salon', channels: { ig: 'instagram' } })
let anna: TestCustomer

beforeEach(() => {
  anna = new TestCustomer(server, 'salon', 'Anna')
})

/**
 * `more` adds what a plain text step lacks, such as buttons or a link.
 */
const says = (text: string, more: object = {}) => ({ type: 'message', text, ...more })

/**
 * Without a `trigger`, the auto-reply reacts to PRIS in a direct message. A given trigger is
 * merged into this default, so `{ channelIds: ['ig'] }` keeps the keyword. Steps are plain
 * objects, so that tests can leave out fields like the unit of a delay. A second call with the
 * same id replaces the record, as if a member had edited the auto-reply.
 */
function addFlow(
  id: string,
  steps: object[],
  { trigger = {}, ...more }: { trigger?: object; enabled?: boolean } = {},
) {
  const createdAt = new Date(server.clock.now())
  // Gives each auto-reply a creation time of its own. With equal times, it would be undecided
  // which one is the newest.
  server.clock.advance(1)
  server.records.set(`${workspace}/flows/${id}`, {
    createdAt,
    trigger: { type: 'dm_keyword', keywords: ['PRIS'], ...trigger },
    steps,
    ...more,
  })
}

test('a keyword starts an auto-reply, which counts in its statistics', async () => {
  addFlow('prices', [says('Klippning 450 kr')])
  // PRIS is found in "priset": neither the case nor the ending of the word matters.
  anna.writes('Vad är priset?')
  await vi.waitFor(() => expect(anna.automaticLines).toEqual(['Klippning 450 kr']))
  expect(statsOf(server, `${workspace}/flows/prices`)).toEqual({ entries: 1, completed: 1 })
  expect(anna.contact).toMatchObject({ lastFlowId: 'prices', lastMessage: { text: 'Klippning 450 kr' } })
})

test('an auto-reply continues after a restart of the server', async () => {
  const dataFolder = mkdtempSync(join(tmpdir(), 'flows-'))
  const before = await startServices({ dataFolder })
  addWorkspace(before, 'salon', {})
  before.records.set(`${workspace}/channels/ig`, { platform: 'instagram' })
  // Has no trigger type and no unit. It still works as a keyword auto-reply with a delay of one
  // minute.
  before.records.set(`${workspace}/flows/prices`, {
    trigger: { keywords: ['pris'] },
    steps: [says('Hej'), { type: 'delay', amount: 1 }, says('450 kr')],
  })
  new TestCustomer(before, 'salon', 'Bo').writes('pris')
  // The run is in its delay now. The second server can only know of it from the data folder.
  await before.stop()

  const after = await startServices({ dataFolder })
  after.clock.advance(60_000)
  // The same name leads to the same contact, so the lines include "Hej", which the first server
  // sent.
  const bo = new TestCustomer(after, 'salon', 'Bo')
  await vi.waitFor(() => expect(bo.automaticLines).toEqual(['Hej', '450 kr']))
  await after.stop()
  rmSync(dataFolder, { recursive: true })
})

describe('one auto-reply answers a message', () => {
  test('a matching keyword goes before any text, one account before all accounts, and then the newest auto-reply', () => {
    addFlow('any', [says('any')], { trigger: { matchAny: true, keywords: [] } })
    addFlow('own', [says('own')], { trigger: { channelIds: ['ig'] } })
    addFlow('older', [says('older')])
    addFlow('newer', [says('newer')])
    addFlow('off', [says('off')], { enabled: false, trigger: { channelIds: ['ig'] } })
    // Four auto-replies with this keyword exist. `own` wins because it is limited to this account,
    // although `newer` was added later. `off` is limited to it as well and newer still, but
    // switched off. Once `own` is removed, `newer` goes before `older`.
    anna.writes('pris')
    anna.writes('hej')
    server.records.remove(`${workspace}/flows/own`)
    anna.writes('pris')
    expect(anna.automaticLines).toEqual(['own', 'any', 'newer'])
  })

  test('stories, chat links, menus and purchases start their own auto-replies', () => {
    const defaultReply = { type: 'default_reply' }
    addFlow('word', [says('word')])
    addFlow('reply', [says('reply')], {
      trigger: { type: 'story_reply', keywords: ['fin'], delayMinutes: 5 },
    })
    addFlow('mention', [says('mention')], { trigger: { type: 'story_mention' } })
    addFlow('link', [says('link')], { trigger: { type: 'ref_link', refCode: 'Vinter' } })
    addFlow('default', [says('default')], { trigger: defaultReply })
    addFlow('bought', [says('bought')], { trigger: { type: 'after_purchase', events: ['sale'] } })

    const aboutStory = { context: { type: 'story_reply' } }
    // Contains the keyword "fin", but the reply has a delay of five minutes, so nothing is sent
    // yet.
    anna.writes('Så fint!', aboutStory)
    expect(anna.automaticLines).toEqual([])
    anna.waitsMinutes(5)
    // Doesn't contain the keyword of the story auto-reply, so the one for direct messages answers.
    anna.writes('pris', aboutStory)
    // A mere reaction gets no answer, not even the default reply. The next text does.
    anna.writes('❤️', aboutStory)
    anna.writes('Vem klippte?', aboutStory)
    anna.writes('', { context: { type: 'story_mention' } })
    anna.writes('', { context: { type: 'story_mention' } })
    anna.writes('', { kind: 'referral', referral: { ref: 'vinter' } })
    // The payload names the auto-reply to start. The next one has an unknown payload, so its title
    // is read like typed text and matches PRIS.
    anna.writes('Visa priser', { kind: 'postback', payload: 'start:word' })
    anna.writes('Priser', { kind: 'postback', payload: 'ELSEWHERE' })
    // The auto-reply is for sales, so a booking starts nothing.
    receivePurchase(server, workspace, anna.id, 'booking')
    receivePurchase(server, workspace, anna.id, 'sale')
    // A purchase by somebody without a conversation must not create one.
    receivePurchase(server, workspace, 'nobody', 'sale')
    expect(server.records.get(`${workspace}/conversations/nobody`)).toBeUndefined()
    // Lets work that is already due run, without moving the clock forward.
    anna.waitsMinutes(0)
    expect(anna.automaticLines).toEqual([
      'reply',
      'word',
      'default',
      'mention',
      'skipped_story_mention_recent',
      'link',
      'word',
      'word',
      'bought',
    ])
    // The second mention was skipped, so it isn't counted as an entry.
    expect(statsOf(server, `${workspace}/flows/mention`)).toMatchObject({ entries: 1, storyMentions: 1 })
  })

  test('a customer is asked for a review only once a month, unless the message could not be sent', () => {
    addFlow('review', [says('Hur var det?')], { trigger: { type: 'after_purchase', events: ['sale'] } })
    const buys = () => {
      receivePurchase(server, workspace, anna.id, 'sale')
      anna.waitsMinutes(0)
    }
    anna.writes('Hej')
    anna.waitsMinutes(2 * DAY)
    // The customer last wrote two days ago, so the message can't be sent. This attempt doesn't use
    // up the month: the next purchase after a new message leads to the question, and only the
    // third purchase is ignored.
    buys()
    anna.writes('Hej')
    buys()
    buys()
    expect(anna.automaticLines).toEqual(['skipped_window_closed', 'Hur var det?'])
    anna.waitsMinutes(31 * DAY)
    anna.writes('Hej')
    buys()
    expect(anna.automaticLines.slice(2)).toEqual(['Hur var det?'])
  })

  test('other messages get the default reply, once a day and only within its hours', () => {
    const hours = { from: '08:00', to: '18:00' }
    addFlow('default', [says('Vi svarar snart')], { trigger: { type: 'default_reply', hours } })
    // This is 21:00 in Stockholm, outside the hours. Twelve hours later it is 09:00 there. In UTC
    // it would be 07:00, still too early, so the test also proves that the hours are local.
    const lateEvening = Date.parse('2030-07-01T19:00:00Z')
    server.clock.advance(lateEvening - server.clock.now())
    anna.writes('Hej')
    // Adds no second line, because the same reason for silence is shown once.
    anna.writes('Hallå')
    anna.waitsMinutes(12 * 60)
    // Thanks and a thumbs-up get no default reply and don't use up the one for the day, which "Hej
    // igen" gets.
    anna.writes('Tack snälla!')
    anna.writes('👍')
    anna.writes('Hej igen')
    anna.writes('Någon där?')
    expect(anna.automaticLines).toEqual(['skipped_outside_hours', 'Vi svarar snart'])
  })
})

describe('buttons', () => {
  // A `target` is an index in `menu`, and -1 ends the run.
  const buttons = [
    { title: 'Priser', target: 1 },
    { title: 'Tider', target: 3 },
    { title: 'Inget', target: -1 },
  ]
  // The condition keeps the branches apart. After "450 kr" the contact has just reacted, so the
  // window is open and `yes` ends the run. Without it, the opening hours would follow the price. A
  // `null` stands for the next step.
  const menu = [
    says('Vad vill du veta?', { buttons }),
    says('450 kr'),
    { type: 'condition', rules: [{ kind: 'window', op: 'is' }], yes: -1, no: null },
    says('Vi har öppet till 18'),
  ]

  test('react to a tap or to their title as text, also later and repeatedly', () => {
    addFlow('menu', menu)
    anna.writes('pris')
    expect(anna.automaticLines).toEqual(['Vad vill du veta?'])
    // Also contains the keyword PRIS, but the title of a button goes first. Otherwise the question
    // would be sent again.
    anna.writes('priser!')
    anna.taps('Tider')
    // A double tap gets one answer.
    anna.taps('Tider')
    expect(anna.automaticLines.slice(1)).toEqual(['450 kr', 'Vi har öppet till 18'])
    anna.waitsMinutes(3 * DAY)
    // An old button still works after the run has ended, and the statistics below don't count that
    // run a second time.
    anna.taps('Priser')
    expect(anna.automaticLines.slice(3)).toEqual(['450 kr'])
    expect(statsOf(server, `${workspace}/flows/menu`)).toEqual({ entries: 1, completed: 1 })
  })

  test('lead to the same steps after the steps were reordered', () => {
    const asks = (text: string, target: number) => says(text, { buttons: [{ title: 'Ja', target }] })
    addFlow('menu', [asks('Klippning?', 1), asks('Färg?', 0)])
    anna.writes('pris')
    // Step 1 is now "Klippning?". The first tap has to lead to "Färg?", which was step 1 when the
    // run began.
    addFlow('menu', [asks('Färg?', 1), asks('Klippning?', 0)])
    anna.taps('Ja')
    anna.taps('Ja')
    expect(anna.automaticLines).toEqual(['Klippning?', 'Färg?', 'Klippning?'])
  })

  test('lead to the same steps after the buttons were reordered, also when the auto-reply has started again', () => {
    addFlow('menu', menu)
    anna.writes('pris')
    // The payload of "Priser" in the first message. In the reversed list, the first button is
    // "Inget", which would end the run without an answer.
    const payload = anna.thread.at(-1)?.payloads?.[0]
    addFlow('menu', [says('Vad vill du veta?', { buttons: buttons.toReversed() }), ...menu.slice(1)])
    anna.writes('pris')
    // Comes from the first message, although the auto-reply has started again since. The tap after
    // it belongs to the second message.
    anna.writes('Priser', { kind: 'postback', payload })
    anna.taps('Tider')
    expect(anna.automaticLines.slice(2)).toEqual(['450 kr', 'Vi har öppet till 18'])
  })

  test('still work after their titles were changed', () => {
    const asks = (yes: string, no: string) => [
      says('Vill du se menyn?', {
        buttons: [
          { title: yes, target: 1 },
          { title: no, target: -1 },
        ],
      }),
      says('Här är den', { buttons: [{ title: 'Ja' }] }),
      says('Välkommen!'),
    ]
    addFlow('menu', asks('Ja', 'Nej'))
    anna.writes('pris')
    addFlow('menu', asks('Gärna', 'Helst inte'))
    // The sent message still shows the old title. The second message has a button with the same
    // title, but the tap must count for the first, or "Välkommen!" would be sent.
    anna.taps('Ja')
    expect(anna.automaticLines.slice(1)).toEqual(['Här är den'])
  })

  test('of a paused or deleted auto-reply count as typed text', () => {
    const asks = says('Vill du se priserna?', { buttons: [{ title: 'Priser' }] })
    addFlow('menu', [asks, says('450 kr')], { trigger: { keywords: ['meny'] } })
    addFlow('prices', [says('Från 450 kr')])
    anna.writes('meny')
    server.records.merge(`${workspace}/flows/menu`, { enabled: false })
    anna.waitsMinutes(DAY)
    // Both titles contain PRIS, so `prices` answers them as text. Two taps while the auto-reply is
    // paused and two after its removal make four answers.
    const tapsAll = () => {
      anna.taps('Priser')
      anna.writes('Visa priser', { kind: 'postback', payload: 'start:menu' })
    }
    tapsAll()
    server.records.remove(`${workspace}/flows/menu`)
    tapsAll()
    expect(anna.automaticLines).toEqual([asks.text, ...Array(4).fill('Från 450 kr')])
  })

  test('without a next step leave the contact to the members', () => {
    // The first button has no target, which means the next step, but there is none. The contact
    // wants something that the auto-reply can't give, so a member is needed. The second button
    // ends the run on purpose and calls nobody.
    const buttons = [{ title: 'Boka bord' }, { title: 'Nej tack', target: -1 }]
    addFlow('thanks', [says('Tack!', { buttons })])
    // Leads to the day's e-mail to the members. They get another one when Anna needs a person.
    anna.writes('Hej')
    anna.writes('pris')
    anna.taps('Nej tack')
    expect(anna.contact.needsHuman).toBeFalsy()
    const mails = () => server.outbox.list().filter(({ subject }) => subject.includes('Anna'))
    expect(mails()).toHaveLength(1)
    anna.taps('Boka bord')
    expect(anna.contact.needsHuman).toBe(true)
    expect(mails()).toHaveLength(2)
  })
})

describe('questions', () => {
  // The columns are the kind of answer, the field's key and type, an invalid and a valid text, and
  // the stored value. The kind decides what is valid, and the type how it is stored: a yes becomes
  // `true` in a boolean field, but the label "Gärna" in a text field. A number is found within a
  // sentence, while "Fem" in letters is refused.
  test.each([
    ['number', 'visits', 'number', 'Fem', 'ungefär 5 gånger', 5],
    ['birthday', 'birthday', 'text', 'i vår', '14 mars 1990', '1990-03-14'],
    ['date', 'since', 'date', '14 mars', '1 februari 2024', '2024-02-01'],
    ['yesno', 'sms', 'boolean', 'Kanske', 'ja tack', true],
    ['yesno', 'coffee', 'text', 'Kanske', 'Gärna', 'Gärna'],
    ['text', 'products', 'list', '', 'Schampo, balsam', ['Schampo', 'balsam']],
  ])(
    'a %s is asked for again after an invalid answer, and stored in the type of the field',
    (answer, key, type, bad, good, stored) => {
      server.records.set(`${workspace}/fieldDefs/${key}`, { label: key, type })
      // These replace yes and no as answers to a `yesno` question, so "Gärna" is valid, while
      // "Kanske" is asked about again.
      const labels = { yesLabel: 'Gärna', noLabel: 'Helst inte' }
      addFlow('ask', [
        { type: 'question', text: 'Fråga?', key, answer, invalidText: 'Hur?', ...labels },
        says('Tack'),
      ])
      anna.writes('pris')
      expect(anna.contact.awaitingAnswer).toBe(true)
      anna.writes(bad)
      anna.writes(good)
      expect(anna.automaticLines).toEqual(['Fråga?', 'Hur?', 'Tack'])
      expect(anna.contact).toMatchObject({ awaitingAnswer: false, fields: { [key]: stored } })
    },
  )

  test('another keyword goes before an invalid answer, and another question replaces the open one', () => {
    const email = { type: 'collectEmail', askText: 'Din mejl?', thanksText: 'Tack!' }
    addFlow('mail', [email, says('Rabattkod: SOL')], { trigger: { keywords: ['rabatt'] } })
    addFlow('prices', [says('450 kr')])
    addFlow('ask', [{ type: 'question', text: 'Vad heter du?', key: 'first_name' }], {
      trigger: { keywords: ['klubb'] },
    })
    anna.writes('rabatt')
    // Not an address, but a keyword of another auto-reply, which answers. The question stays open,
    // so the next text is checked as an address again.
    anna.writes('pris?')
    anna.writes('jag når er inte')
    // After a second text without an address, the run goes on to its next step, without the
    // thank-you.
    anna.writes('vet inte')
    expect(anna.automaticLines.slice(1)).toEqual([
      '450 kr',
      'Det där ser inte ut som en mejladress. Kan du skriva den en gång till?',
      'Rabattkod: SOL',
    ])
    anna.writes('rabatt')
    anna.writes('klubb')
    // The open question accepts any text, so this is a valid answer and is stored, although it is
    // also a keyword. Only an invalid answer gives way to a keyword.
    anna.writes('pris')
    expect(anna.contact).toMatchObject({ awaitingEmail: false, fields: { first_name: 'pris' } })
  })

  test('a contact who declines to give an address gets the next message, but no thank-you', () => {
    const email = { type: 'collectEmail', askText: 'Din mejl?', thanksText: 'Tack!' }
    addFlow('menu', [email, says('Här är menyn')])
    anna.writes('pris')
    anna.writes('Nej, helst inte')
    expect(anna.automaticLines).toEqual(['Din mejl?', 'Här är menyn'])
  })

  test('an address is saved for the contact, and gets an e-mail that asks for consent', async () => {
    const ask = { type: 'collectEmail', askText: 'Din mejl?', thanksText: 'Tack!', askConsent: true }
    addFlow('mail', [ask])
    anna.writes('pris')
    expect(anna.contact.awaitingEmail).toBe(true)
    // The address is taken out of the sentence, without the full stop, and stored in lower case.
    anna.writes('Javisst, Anna@Example.com.')
    expect(anna.automaticLines).toEqual(['Din mejl?', 'Tack!'])
    expect(anna.contact).toMatchObject({
      email: 'anna@example.com',
      emailSource: 'flow',
      emailConsent: { status: 'pending' },
      awaitingEmail: false,
    })
    // With `askConsent`, the consent stays `pending` for now, and this e-mail asks for it.
    expect(server.outbox.list()[0]?.to).toBe('anna@example.com')
    expect(statsOf(server, `${workspace}/flows/mail`)).toMatchObject({ emails: 1, completed: 1 })
  })

  test('an open question for an address can still be answered after later buttons, and so can the buttons', () => {
    // Leads to "När?", which the run itself doesn't reach: once the address is known, the
    // condition ends it.
    const buttons = [{ title: 'Boka', target: 3 }]
    addFlow('mail', [
      { type: 'followUp', delayMinutes: 5, text: 'Vill du boka?', buttons },
      { type: 'collectEmail', askText: 'Din mejl?', thanksText: 'Tack!' },
      { type: 'condition', rules: [{ kind: 'email', op: 'set' }], yes: -1, no: null },
      says('När?'),
    ])
    anna.writes('pris')
    anna.waitsMinutes(5)
    // The follow-up has buttons and waits for a tap, but the question before it stays open.
    expect(anna.contact.awaitingEmail).toBe(true)
    // "Ok" alone could count as a tap on the single button. The address makes this text the answer
    // to the question.
    anna.writes('Ok, anna@example.com')
    expect(anna.contact).toMatchObject({ awaitingEmail: false, email: 'anna@example.com' })
    anna.writes('Boka')
    expect(anna.automaticLines).toEqual(['Din mejl?', 'Vill du boka?', 'Tack!', 'När?'])
  })

  test('an answer belongs to the question that was asked, even if the questions were reordered', () => {
    const name = { type: 'question', text: 'Vad heter du?', key: 'first_name' }
    const city = { type: 'question', text: 'Var bor du?', key: 'city' }
    addFlow('ask', [name, city])
    anna.writes('pris')
    addFlow('ask', [city, name])
    // The run began with the name, so this is stored as `first_name`, although the auto-reply now
    // asks for the city first.
    anna.writes('Anna')
    anna.writes('Umeå')
    expect(anna.automaticLines).toEqual(['Vad heter du?', 'Var bor du?'])
    expect(anna.contact.fields).toEqual({ first_name: 'Anna', city: 'Umeå' })
  })

  test('a message by a member ends an open question', async () => {
    addFlow('ask', [{ type: 'question', text: 'Vad heter du?', key: 'first_name' }])
    anna.writes('pris')
    await server.call('sendInboxMessage', { wsId: 'salon', conversationId: anna.id, text: 'Hej!' }, saga)
    expect(anna.contact.awaitingAnswer).toBe(false)
    // Longer than the half hour for which a member's message pauses auto-replies. So it isn't the
    // pause that keeps the next text from being stored: the question itself has ended.
    anna.waitsMinutes(60)
    anna.writes('Tack för hjälpen')
    expect(anna.contact.fields).toBeUndefined()
  })

  // The paths are functions because the table is built before `beforeEach` has created the
  // customer.
  test.each<[code: string, path: () => string, change: RecordData, back: RecordData]>([
    ['skipped_suspended', () => workspace, { suspended: true }, { suspended: false }],
    ['skipped_automation_off', () => anna.path, { automation: { enabled: false } }, {}],
    ['skipped_flow_gone', () => `${workspace}/flows/mail`, { enabled: false }, {}],
  ])('an answer changes nothing once auto-replies are stopped: %s', (code, path, change, back) => {
    addFlow('mail', [{ type: 'collectEmail', askText: 'Din mejl?', askConsent: true }])
    anna.writes('pris')
    server.records.merge(path(), change)
    anna.writes('anna@example.com')
    server.records.merge(path(), back)
    expect(anna.automaticLines).toEqual(['Din mejl?', code])
    // The question is closed as well, so a later text isn't taken for an address.
    expect(anna.contact.awaitingEmail).toBe(false)
    expect(anna.contact).not.toHaveProperty('email')
  })

  test('an open question expires after a day', () => {
    addFlow('ask', [{ type: 'question', text: 'Vad heter du?', key: 'first_name' }])
    anna.writes('pris')
    anna.waitsMinutes(DAY)
    anna.writes('Hej! Har ni öppet?')
    expect(anna.contact.fields).toBeUndefined()
    expect(anna.contact.awaitingAnswer).toBe(false)
  })
})

test('a link that does not fit into its message comes right after it', () => {
  // The text has 990 characters. With a space and the 22 characters of the link it would have
  // 1013, more than the 1000 of one message. The space before the placeholder is dropped too.
  const text = `${'å'.repeat(990)} {link}`
  addFlow('long', [says(text, { link: { url: 'https://salong.se/boka' } })])
  anna.writes('pris')
  expect(anna.automaticLines).toEqual(['å'.repeat(990), 'https://salong.se/boka'])
})

test('any yes counts as a tap if there is only one button', () => {
  addFlow('list', [says('Vill du ha prislistan?', { buttons: [{ title: 'Visa mig' }] }), says('Här är den')])
  anna.writes('pris')
  // Neither a yes nor the title, so the button goes on waiting. The next text is a yes and counts
  // as "Visa mig".
  anna.writes('Vad kostar den?')
  anna.writes('Ja tack!')
  expect(anna.automaticLines).toEqual(['Vill du ha prislistan?', 'Här är den'])
})

test('a contact who does not follow the account is asked again until they do', () => {
  const gate = {
    type: 'followGate',
    text: 'Följ oss',
    buttonLabel: 'Jag följer',
    notFollowingText: 'Inte än',
  }
  addFlow('gate', [gate, says('Koden är SOL')])
  anna.writes('pris')
  anna.taps('Jag följer')
  setFollowing(server, anna.path, true)
  // The same label as before, but this tap isn't ignored as a double tap, since it answers the new
  // message.
  anna.taps('Jag följer')
  expect(anna.automaticLines).toEqual(['Följ oss', 'Inte än', 'Koden är SOL'])
})

describe('time', () => {
  test('a follow-up does not delay the next steps, and is not sent after a click on the link', () => {
    const link = { url: 'https://salong.se/boka', code: 'c0de' }
    // Has no link of its own. The placeholder stands for the link of the message before it.
    const followUp = { type: 'followUp', delayMinutes: 60, text: 'Hittade du den? {link}' }
    addFlow('links', [says('Boka: {link}', { link }), followUp, says('Hej då')])
    anna.writes('pris')
    anna.waitsMinutes(60)
    expect(anna.automaticLines).toEqual([
      'Boka: https://salong.se/boka',
      'Hej då',
      'Hittade du den? https://salong.se/boka',
    ])
    anna.writes('pris')
    // One millisecond later, so that the click comes after the message with the link. The second
    // run then adds two lines to the first three, and no follow-up.
    server.records.merge(anna.path, { clicks: { c0de: new Date(server.clock.now() + 1) } })
    anna.waitsMinutes(120)
    expect(anna.automaticLines).toHaveLength(5)
  })

  test('a follow-up is not sent after a member has written', async () => {
    addFlow('links', [says('450 kr'), { type: 'followUp', delayMinutes: 60, text: 'Hittade du den?' }])
    anna.writes('pris')
    await server.call('sendInboxMessage', { wsId: 'salon', conversationId: anna.id, text: 'Hej!' }, saga)
    // Long enough for both the follow-up and the end of the pause. The follow-up is dropped, not
    // postponed, while the next run below gets one of its own.
    anna.waitsMinutes(2 * 60)
    expect(anna.automaticLines).toEqual(['450 kr'])
    anna.writes('pris')
    anna.waitsMinutes(60)
    expect(anna.automaticLines.slice(1)).toEqual(['450 kr', 'Hittade du den?'])
  })

  test('who comments under two posts gets one reminder, after the later answer', () => {
    const reminder = { type: 'followUp', delayMinutes: 60, text: 'Hittade du den?' }
    addFlow('links', [says('450 kr'), reminder], { trigger: { type: 'comment_keyword' } })
    const comments = (postId: string) => {
      receiveComment(server, anna.writer, { postId, text: 'PRIS' })
      anna.waitsMinutes(0)
    }
    anna.writes('Hej')
    comments('one')
    anna.waitsMinutes(30)
    comments('two')
    const reminders = () => anna.automaticLines.filter((text) => text === reminder.text)
    // 89 minutes after the first comment, so its reminder would have been due by now. The second
    // answer has replaced it with one that is due an hour after that answer.
    anna.waitsMinutes(59)
    expect(reminders()).toEqual([])
    anna.waitsMinutes(60)
    expect(reminders()).toHaveLength(1)
  })

  test('a follow-up is sent again after its button has led back to the first step', () => {
    const buttons = [{ title: 'Boka', target: 0 }]
    addFlow('ask', [says('När?'), { type: 'followUp', delayMinutes: 60, text: 'Vill du boka?', buttons }])
    anna.writes('pris')
    anna.waitsMinutes(60)
    // The follow-up step has run before, but the contact's reaction starts a new count, so going
    // through it again isn't taken for an endless loop.
    anna.writes('Boka')
    expect(anna.automaticLines).toEqual(['När?', 'Vill du boka?', 'När?'])
    anna.waitsMinutes(60)
    expect(anna.automaticLines.slice(3)).toEqual(['Vill du boka?'])
  })

  test('after a delay, a message is sent only if the contact has written within 24 hours', () => {
    const wait = { type: 'delay', amount: 2, unit: 'days' }
    addFlow('late', [says('Hej'), wait, says('Hur gick det?')])
    anna.writes('pris')
    anna.waitsMinutes(2 * DAY)
    expect(anna.automaticLines).toEqual(['Hej', 'skipped_window_closed'])
    anna.writes('pris')
    // Now 25 hours have passed since the keyword. "Tack!" opens the window again, and the delay
    // ends 23 hours later, within it.
    anna.waitsMinutes(DAY + 60)
    anna.writes('Tack!')
    anna.waitsMinutes(DAY)
    expect(anna.automaticLines.slice(2)).toEqual(['Hej', 'Hur gick det?'])
  })

  test('a run that a member has paused still keeps to the allowed hours', async () => {
    const between = { from: '08:00', to: '21:00' }
    addFlow('late', [says('Hej'), { type: 'delay', amount: 50, between }, says('Vill du boka?')])
    // 20:00 in Stockholm. The delay would end at 20:50, within the hours. A member writes at
    // 20:45, and the pause lasts until 21:15, which is too late for that day.
    const evening = Date.parse('2031-07-01T18:00:00Z')
    server.clock.advance(evening - server.clock.now())
    anna.writes('pris')
    anna.waitsMinutes(45)
    await server.call('sendInboxMessage', { wsId: 'salon', conversationId: anna.id, text: 'Hej!' }, saga)
    // It is 07:45 now. The message follows 15 minutes later, when the hours begin.
    anna.waitsMinutes(11 * 60)
    expect(anna.automaticLines).toEqual(['Hej'])
    anna.waitsMinutes(15)
    expect(anna.automaticLines).toEqual(['Hej', 'Vill du boka?'])
  })

  test('a delay that skips a day ends at the same time of day, just before the 24 hours are over', () => {
    // Sunday is 0, so it is the one day left out.
    const delay = { type: 'delay', amount: 10, weekdays: [1, 2, 3, 4, 5, 6] }
    addFlow('weekdays', [says('Hej'), delay, says('Vill du boka?')])
    // A Sunday, 14:05 in Stockholm.
    const sunday = Date.parse('2031-07-13T12:05:30Z')
    server.clock.advance(sunday - server.clock.now())
    anna.writes('pris')
    // The delay would end on Sunday at 14:15, so it moves to Monday and takes the time at which it
    // began, 14:05. That is 23 hours, 59 minutes and 30 seconds after the keyword. With 14:15, the
    // window would have closed.
    anna.waitsMinutes(23 * 60 + 55)
    expect(anna.automaticLines).toEqual(['Hej'])
    anna.waitsMinutes(10)
    expect(anna.automaticLines).toEqual(['Hej', 'Vill du boka?'])
  })

  test('a run that is late waits for an allowed day, and keeps its time of day', () => {
    addFlow('fridays', [says('Hej'), { type: 'delay', amount: 60, weekdays: [5] }, says('Vill du boka?')])
    // A Friday, 14:05 in Stockholm.
    const friday = Date.parse('2031-07-18T12:05:30Z')
    server.clock.advance(friday - server.clock.now())
    anna.writes('pris')
    // The message was due on Friday at 15:05, but this jump makes it Saturday, 03:05, before the
    // run continues. It has to wait for the next Friday, at 15:05 and not at 03:05.
    server.clock.advance(13 * 60 * 60_000)
    anna.waitsMinutes(0)
    const [run] = server.records.list<FlowRun>(`${anna.path}/flowRuns`)
    expect(run?.dueAt?.toISOString()).toBe('2031-07-25T13:05:00.000Z')
  })

  test('a run gets corrected texts, keeps its steps if others were added, and ends when the auto-reply is switched off', () => {
    const wait = { type: 'delay', amount: 1, unit: 'hours' }
    addFlow('prices', [wait, says('450 kr')])
    anna.writes('pris')
    addFlow('prices', [wait, says('475 kr')])
    anna.waitsMinutes(60)
    anna.writes('pris')
    // An added step, not just a corrected text. The waiting run keeps what it began with and sends
    // "475 kr". The next one begins with the new steps.
    addFlow('prices', [says('Ny början'), wait, says('500 kr')])
    anna.waitsMinutes(60)
    anna.writes('pris')
    server.records.merge(`${workspace}/flows/prices`, { enabled: false })
    anna.waitsMinutes(60)
    expect(anna.automaticLines).toEqual(['475 kr', '475 kr', 'Ny början', 'skipped_flow_gone'])
  })
})

test('tags, fields and conditions decide which step is next, and an endless loop is stopped', () => {
  server.records.set(`${workspace}/segments/vips`, { name: 'VIP', filters: { tagId: 'vip' } })
  // All three must hold. The limit is stored as text, but compared as a number: 10 is greater than
  // 9, while the text "10" would sort before "9".
  const rules = [
    { kind: 'segment', op: 'is', segmentId: 'vips' },
    { kind: 'field', op: 'gt', key: 'visits', value: '9' },
    { kind: 'email', op: 'notSet' },
  ]
  // In the first run, the condition fails, the tags and the field are set, and step 3 leads back
  // to step 0. That step has run already, so the run ends without a message. In the second run,
  // the condition holds at once and leads to step 4. After the message, step 6 leads back to step
  // 0, and the run ends again.
  addFlow('club', [
    { type: 'condition', rules, yes: 4, no: null },
    { type: 'addTag', tagIds: ['vip', 'new'] },
    { type: 'setField', key: 'visits', value: 10 },
    { type: 'condition', rules, yes: 0, no: -1 },
    { type: 'removeTag', tagIds: ['new'] },
    says('Välkommen tillbaka'),
    { type: 'condition', rules, yes: 0, no: -1 },
  ])
  anna.writes('pris')
  anna.writes('pris')
  expect(anna.contact).toMatchObject({ tags: ['vip'], fields: { visits: 10 } })
  expect(anna.automaticLines).toEqual(['Välkommen tillbaka'])
})

test.each([
  ['datetime', '2026-03-14T10:30', '2026-03-14T09:30:00.000Z'],
  ['list', 'Olja, balsam', ['Olja', 'balsam']],
])('a field of type %s is stored in the same form as by the contact card', (type, value, stored) => {
  // A date and time without a zone is local to Stockholm, which is one hour ahead of UTC in March:
  // 10:30 becomes 09:30. A list is split at its commas.
  server.records.set(`${workspace}/fieldDefs/noted`, { label: 'Noted', type })
  addFlow('note', [{ type: 'setField', key: 'noted', value }])
  anna.writes('pris')
  expect(anna.contact.fields).toEqual({ noted: stored })
})

describe('an auto-reply is silent', () => {
  // Each `back` undoes its change, so that the last message of the test is answered. An empty
  // `automation` counts as switched on.
  const cases: [code: string, path: () => string, change: RecordData, back: RecordData][] = [
    ['skipped_suspended', () => workspace, { suspended: true }, { suspended: false }],
    ['skipped_opted_out', () => anna.path, { optOut: true }, { optOut: false }],
    ['skipped_automation_off', () => anna.path, { automation: { enabled: false } }, { automation: {} }],
    ['send_failed', () => `${workspace}/channels/ig`, { status: 'expired' }, { status: 'active' }],
  ]
  test.each(cases)('%s: shown once, until the next message', (code, path, change, back) => {
    addFlow('prices', [says('450 kr')])
    // Matches no keyword, but creates the conversation before its record is changed.
    anna.writes('hej')
    server.records.merge(path(), change)
    anna.writes('pris')
    anna.writes('pris')
    server.records.merge(path(), back)
    expect(anna.contact.lastSkip.code).toBe(code)
    anna.writes('pris')
    expect(anna.automaticLines).toEqual([code, '450 kr'])
  })

  test('while a member writes with the contact: a new run is skipped, a started one waits', async () => {
    addFlow('prices', [says('450 kr'), { type: 'delay', amount: 5 }, says('Vill du boka?')])
    anna.writes('pris')
    const reply = { wsId: 'salon', conversationId: anna.id, text: 'Hej, det är Saga!' }
    await server.call('sendInboxMessage', reply, saga)
    // The delay is over, but the pause isn't. The run is held and goes on when the pause ends,
    // while the new keyword is skipped for good.
    anna.waitsMinutes(5)
    anna.writes('pris')
    expect(anna.automaticLines).toEqual(['450 kr', 'skipped_paused'])
    anna.waitsMinutes(30)
    expect(anna.automaticLines.at(-1)).toBe('Vill du boka?')

    anna.writes('pris')
    await server.call('sendInboxMessage', reply, saga)
    anna.waitsMinutes(5)
    // Ends the pause early and makes the held run due now, so no more time has to pass.
    await server.call('setConversationAutomation', { ...reply, enabled: true }, saga)
    anna.waitsMinutes(0)
    expect(anna.automaticLines.slice(3)).toEqual(['450 kr', 'Vill du boka?'])
  })

  test('for good after it was switched off, even if a member resumes auto-replies', async () => {
    addFlow('prices', [says('450 kr'), { type: 'delay', amount: 5 }, says('Vill du boka?')])
    anna.writes('pris')
    const reply = { wsId: 'salon', conversationId: anna.id, text: 'Hej, det är Saga!' }
    await server.call('sendInboxMessage', reply, saga)
    anna.waitsMinutes(5)
    server.records.merge(`${workspace}/flows/prices`, { enabled: false })
    // The pause ends while the auto-reply is switched off, which ends the held run. Switching it
    // on again doesn't revive that run, and the run doesn't count as completed.
    anna.waitsMinutes(30)
    server.records.merge(`${workspace}/flows/prices`, { enabled: true })
    await server.call('setConversationAutomation', { ...reply, enabled: true }, saga)
    anna.waitsMinutes(0)
    expect(anna.automaticLines).toEqual(['450 kr', 'skipped_flow_gone'])
    expect(statsOf(server, `${workspace}/flows/prices`)).toEqual({ entries: 1 })
  })

  test('after a tap while a member writes with the contact, but reacts later', async () => {
    const gate = { type: 'followGate', text: 'Följ oss', buttonLabel: 'Klart', notFollowingText: 'Inte än' }
    addFlow('gate', [gate, says('Koden är SOL')])
    anna.writes('pris')
    await server.call('sendInboxMessage', { wsId: 'salon', conversationId: anna.id, text: 'Hej!' }, saga)
    setFollowing(server, anna.path, true)
    // The tap isn't lost: the run goes on from it once the pause is over.
    anna.taps('Klart')
    expect(anna.automaticLines).toEqual(['Följ oss'])
    anna.waitsMinutes(30)
    expect(anna.automaticLines).toEqual(['Följ oss', 'Koden är SOL'])
  })

  test('if its message is empty', () => {
    // The step has no link, so nothing is left after the placeholder is filled in.
    addFlow('empty', [says('{link}')])
    anna.writes('pris')
    expect(anna.automaticLines).toEqual(['skipped_empty_step'])
  })

  test('after STOP, until the contact writes START', () => {
    addFlow('ask', [{ type: 'question', text: 'Vad heter du?', key: 'first_name' }])
    anna.writes('pris')
    // Counts as an opt-out even as a reply to a story. The STOP after it isn't confirmed a second
    // time.
    anna.writes('Stopp!', { context: { type: 'story_reply' } })
    anna.writes('STOP')
    anna.writes('pris')
    anna.writes('start')
    anna.writes('pris')
    expect(anna.automaticLines).toEqual([
      'Vad heter du?',
      expect.stringContaining('START'),
      'skipped_opted_out',
      expect.stringContaining('STOPP'),
      'Vad heter du?',
    ])
  })

  test('after STOP, even if the contact was deleted meanwhile', async () => {
    addFlow('price', [says('450 kr')])
    anna.writes('STOP')
    // The opt-out has to outlast the second deletion as well as the first.
    for (const _try of ['first', 'second']) {
      await server.call('deleteContact', { wsId: 'salon', conversationId: anna.id }, saga)
    }
    anna.writes('pris')
    // The confirmation of STOP was deleted with the conversation, so the code is the only line.
    expect(anna.automaticLines).toEqual(['skipped_opted_out'])
    // Lifts the opt-out for good: the next deletion doesn't bring it back.
    anna.writes('START')
    await server.call('deleteContact', { wsId: 'salon', conversationId: anna.id }, saga)
    anna.writes('pris')
    expect(anna.automaticLines).toEqual(['450 kr'])
  })
})

test('only a text that says nothing but STOP is an opt-out', () => {
  const optsOut = (text: string) => {
    // A new customer for each text, since an opt-out would last into the next one.
    const customer = new TestCustomer(server, 'salon', `Says ${text}`)
    customer.writes(text)
    return customer.contact.optOut
  }
  const stops = ['STOP', 'stopp!', ' Stop. ', 'Unsubscribe', 'AVREGISTRERA', 'avsluta', 'Abmelden', 'Sair']
  // Lists the texts that were misjudged, so a failing test names them.
  expect(stops.filter((text) => !optsOut(text))).toEqual([])
  const others = [
    'STOP this is gorgeous',
    'Kan du avanmäla mig från kursen?',
    'Stop! I take the table',
    'START',
  ]
  expect(others.filter(optsOut)).toEqual([])
})

test('a text about e-mails changes nothing that somebody gets', () => {
  anna.writes('Hej!')
  server.records.merge(anna.path, { email: 'anna@mejl.se', emailConsent: { status: 'confirmed' } })
  // Contains "Stop" and speaks of an e-mail, but says more than an opt-out. Neither the consent
  // nor the chat may change because of it.
  anna.writes('Stop emailing me! Can you remove my email from the booking?')
  expect(anna.contact.emailConsent).toEqual({ status: 'confirmed' })
  for (const field of ['optOut', 'needsHuman', 'automationPausedUntil'])
    expect(anna.contact).not.toHaveProperty(field)
})

describe('an AI reply', () => {
  beforeEach(() => {
    // The first sentence has the words of the question about the price, but also a placeholder in
    // brackets that was not filled in. The tests expect the second sentence as the answer.
    const description =
      'Vad en klippning kostar i [ort] vet vi. Klippning kostar 450 kr. Parkering finns på gården.'
    server.records.set(`${workspace}/brand/profile`, { description })
    addFlow('ai', [{ type: 'aiReply', maxTurns: 2 }, says('Hej då')], { trigger: { type: 'default_reply' } })
  })

  test('answers from the description of the brand, up to the maximum number of turns', () => {
    anna.writes('Hej!')
    anna.writes('Vad kostar en klippning?')
    expect(anna.contact.aiMode).toBe(true)
    // Thanks get no answer and don't use up a turn. The greeting before didn't either.
    anna.writes('Tack!')
    addFlow('prices', [says('450 kr')])
    anna.writes('pris')
    // The second and last turn, so the run goes on to its next step right after the answer. The
    // keyword in between was answered by another auto-reply, and the AI went on waiting.
    anna.writes('Finns det parkering?')
    expect(anna.automaticLines).toEqual([
      expect.stringMatching(/^Hej! Vad undrar du\?/),
      expect.stringMatching(/^Klippning kostar 450 kr\.\n.*automatiskt/s),
      '450 kr',
      expect.stringMatching(/^Parkering finns på gården\./),
      'Hej då',
    ])
    // The greeting is a fixed text, so only the two questions count as calls.
    expect(server.records.list(`${workspace}/aiUsage`)).toMatchObject([{ calls: 2 }])
  })

  test('speaks the language of the brand', () => {
    server.records.merge(`${workspace}/brand/profile`, { language: 'en' })
    anna.writes('Hello!')
    anna.writes('STOP')
    expect(anna.automaticLines).toEqual([
      expect.stringMatching(/^Hello! What would you like to know\?/),
      expect.stringContaining('no more automatic messages'),
    ])
  })

  test('follows the rules of the brand for texts', () => {
    server.records.merge(`${workspace}/brand/profile`, {
      description: 'Klippning kostar 450 kr 🎉 och tar en timme!',
      standingInstructions: 'Inga emojis.',
      dontList: 'Utropstecken',
    })
    // The emoji is left out, and the exclamation mark becomes a full stop, as the two rules of the
    // brand demand.
    anna.writes('Vad kostar en klippning?')
    expect(anna.automaticLines).toEqual([
      expect.stringMatching(/^Klippning kostar 450 kr och tar en timme\.\n/),
    ])
  })

  test('says no more than fits into one message', () => {
    // A single sentence of more than 1400 characters, so the answer can't be shortened by leaving
    // out sentences.
    const description = `Klippning ${'kostar olika mycket och '.repeat(60)}.`
    server.records.set(`${workspace}/brand/profile`, { description })
    anna.writes('Klippning?')
    const [answer = ''] = anna.automaticLines
    // It is cut after a whole word. The notice below it is kept and is part of the length that is
    // checked next, so the answer has to make room for it.
    expect(answer).toMatch(/(kostar|olika|mycket|och)…\n.*automatiskt/s)
    expect(answer.length).toBeGreaterThan(980)
    expect(answer.length).toBeLessThanOrEqual(1000)
  })

  test('leaves unknown questions to the members, and all questions once a member has answered', async () => {
    const mails = () => server.outbox.list().filter(({ subject }) => subject.includes('Anna'))
    anna.writes('Finns det parkering?')
    expect(mails()).toEqual([])
    // Far enough from the first question for the default reply, which comes once a day, to start
    // again.
    anna.waitsMinutes(2 * DAY)
    anna.writes('Jobbar Kim på lördag?')
    expect(anna.automaticLines.slice(1)).toEqual([expect.stringContaining('kollega')])
    expect(anna.contact).toMatchObject({ needsHuman: true })
    // A member has been asked already, so this gets no further reply and leads to no second
    // e-mail.
    anna.writes('Hallå?')
    expect(mails()).toMatchObject([{ text: expect.stringContaining('Jobbar Kim på lördag?') }])

    const bo = new TestCustomer(server, 'salon', 'Bo')
    bo.writes('Finns parkering?')
    await server.call('sendInboxMessage', { wsId: 'salon', conversationId: bo.id, text: 'Ja!' }, saga)
    // The pause is over, so the AI is silent because the member's message has ended its run.
    bo.waitsMinutes(60)
    bo.writes('Och vad kostar en klippning?')
    expect(bo.automaticLines).toHaveLength(1)
  })
})

test('invalid auto-replies are ignored', () => {
  // Stored data may have missing fields or wrong types. Such records must neither match the
  // message nor keep the valid auto-reply from answering.
  for (const [index, stored] of [
    {},
    { trigger: 5, steps: 'x' },
    { trigger: { type: 'dm_keyword', keywords: [{}, 7] } },
  ].entries()) {
    server.records.set(`${workspace}/flows/junk${index}`, stored)
  }
  // The step of an unknown type is passed over, and the text after it is still sent.
  addFlow('prices', [{ type: 'rocket' }, says('450 kr')])
  anna.writes('pris')
  expect(anna.automaticLines).toEqual(['450 kr'])
})
