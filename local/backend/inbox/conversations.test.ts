/*
 * Tests the life of a conversation, from the customer's first message to the answers, assignment,
 * closing and the mails that tell members about it. Every test starts with one message from Anna
 * Berg, so she has one unread message and the members who can answer have already been mailed
 * about her. Incoming messages are fed straight into receiveMessage, while members act through
 * operations called by name. Time passes only as far as a test needs, by advancing the server's
 * clock.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { HOUR_MS, MINUTE_MS } from '../../../shared/durations.ts'
import type { Conversation, InboxMessage } from '../../../shared/inbox/conversation.ts'
import { setDelivery } from '../../platforms/deliveries.ts'
import { refusal } from '../../testRefusal.ts'
import { openSalon } from '../../testSalon.ts'
import { receiveMessage, withdrawMessage } from './receiveMessage.ts'

const wsId = 'w1'
const { server, saga, kim, viewer } = openSalon(
  { owner: 'saga', editor: 'kim', viewer: 'viewer' },
  { channels: { ig: 'instagram' } },
)
/**
 * Id of the conversation that beforeEach creates, and the default target of the helpers below.
 */
let anna: string

beforeEach(() => {
  anna = write('Hej!')
})

/**
 * The name doubles as the participant's id, so the same name continues a conversation and a new
 * name starts another.
 */
const write = (text: string, more: object = {}, name = 'Anna Berg') =>
  receiveMessage(
    server,
    { wsId, channelId: 'ig', platform: 'instagram', participantId: name, name },
    { text, ...more },
  )

/**
 * The default is evaluated at each call, so it follows the value that beforeEach assigns.
 */
const pathOf = (id = anna) => `workspaces/${wsId}/conversations/${id}`
const conversation = (id?: string) => server.records.get<Conversation>(pathOf(id))
const messages = () => server.records.list<InboxMessage>(`${pathOf()}/messages`)
const call = (name: string, data: object = {}, person = saga) =>
  server.call(name, { wsId, conversationId: anna, ...data }, person)

/**
 * Lists mails to members from oldest to newest as "kim: subject". Mails to anybody else are left
 * out, so tests can slice off what came before.
 */
const listMemberMails = () =>
  server.outbox
    .list()
    .reverse()
    .flatMap(({ to, subject }) => {
      const person = [saga, kim, viewer].find(({ email }) => email === to)
      return person ? `${to.replace(/@.*/, '')}: ${subject}` : []
    })

describe('an incoming message', () => {
  test('is counted, and reopens a closed conversation with the same assignee', async () => {
    write('Är ni öppna?')
    expect(conversation()).toMatchObject({
      participant: { name: 'Anna Berg' },
      source: { type: 'dm' },
      unread: 2,
      inboundCount: 2,
      lastMessage: { text: 'Är ni öppna?' },
    })
    await call('assignConversation', { uid: kim.uid })
    await call('setConversationStatus', { status: 'closed' })
    // Closing also marks the conversation as read, which is why the next message brings unread to
    // 1 and not to 3.
    expect(conversation()).toMatchObject({ status: 'closed', unread: 0 })
    // A story mention may come without text. The list then shows a sentence that describes it.
    write('', { context: { type: 'story_mention' } })
    expect(conversation()).toMatchObject({
      status: 'open',
      unread: 1,
      assignedTo: kim.uid,
      lastMessage: { text: 'Nämnde er i sin story' },
    })
  })

  test('can be withdrawn, and the list marks it as deleted if it was the last', () => {
    write('Oj, fel person')
    // Sorted by time, because the test depends on which message is the last.
    const [first, last] = messages().sort((a, b) => Number(a.at) - Number(b.at))
    withdrawMessage(server, pathOf(), first?.id ?? '')
    // Withdrawing an older message must not touch the preview in the list, which shows the newer
    // one.
    expect(conversation()?.lastMessage).not.toHaveProperty('deleted')
    withdrawMessage(server, pathOf(), last?.id ?? '')
    expect(conversation()?.lastMessage).toMatchObject({ deleted: true })
    expect(messages().every(({ deleted }) => deleted)).toBe(true)
  })
})

describe('an answer', () => {
  test('is sent only once, however often it is retried, and pauses auto-replies', async () => {
    // The attemptId becomes the id of the message, and this is how the second call recognises the
    // first.
    const answer = { text: ' Hej Anna! ', attemptId: 'try1' }
    expect(await call('sendInboxMessage', answer)).toEqual({ result: null })
    expect(await call('sendInboxMessage', answer)).toEqual({ result: null })
    // One message from Anna and one answer. A repeated send would make it three.
    expect(messages()).toHaveLength(2)
    expect(messages()).toContainEqual(
      expect.objectContaining({ id: 'try1', text: 'Hej Anna!', direction: 'out' }),
    )
    const { unread, lastMessage, automationPausedUntil } = conversation() as Conversation
    expect({ unread, lastMessage }).toMatchObject({
      unread: 0,
      lastMessage: { text: 'Hej Anna!' },
    })
    const pause = Number(automationPausedUntil) - server.clock.now()
    // Thirty minutes is the pause for a workspace that has set none. It is rounded because the
    // clock may move on a little between the call and this line.
    expect(Math.round(pause / MINUTE_MS)).toBe(30)

    await call('setConversationAutomation', { enabled: true })
    expect(conversation()).not.toHaveProperty('automationPausedUntil')
    // Zero minutes turns the pause off, so the next answer leaves no time behind.
    server.records.merge(`workspaces/${wsId}`, { inbox: { pauseMinutes: 0 } })
    await call('sendInboxMessage', { text: 'En sak till' })
    expect(conversation()).not.toHaveProperty('automationPausedUntil')
  })

  test.each<[string, () => void, RegExp]>([
    ['to an e-mail address', () => server.records.merge(pathOf(), { platform: 'email' }), /email only/],
    ['after a day', () => server.clock.advance(24 * HOUR_MS), /24 hours/],
    ['to somebody who never wrote', () => server.records.set(pathOf(), { channelId: 'ig' }), /24 hours/],
    [
      'from a suspended workspace',
      () => server.records.merge(`workspaces/${wsId}`, { suspended: true }),
      /suspended/,
    ],
    [
      'on an account whose access has expired',
      () => server.records.merge(`workspaces/${wsId}/channels/ig`, { status: 'expired' }),
      /connect it again/,
    ],
    [
      'on a removed account',
      () => server.records.remove(`workspaces/${wsId}/channels/ig`),
      /connect it again/,
    ],
    ['refused by the platform', () => setDelivery(server, pathOf(), 'refused'), /Try again/],
  ])('%s is refused, and nothing is written', async (_what, prepare, reason) => {
    prepare()
    // Taken after prepare, because some cases change the conversation themselves. The comparison
    // then shows only what the refused call did.
    const before = conversation()
    const refused = await call('sendInboxMessage', { text: 'Hej' })
    expect(refused).toEqual({ error: expect.objectContaining({ message: expect.stringMatching(reason) }) })
    expect(conversation()).toEqual(before)
    expect(messages()).toHaveLength(1)
  })

  test('too long for the platform is refused with advice', async () => {
    // One character more than the platform takes.
    const refused = await call('sendInboxMessage', { text: 'x'.repeat(1001) })
    expect(refused).toEqual(refusal('FAILED_PRECONDITION', /1000 characters fit/))
    // The refusal is worded in the language of the member who calls, not in that of the workspace.
    server.records.merge(`users/${saga.uid}`, { locale: 'sv' })
    const inSwedish = await call('sendInboxMessage', { text: 'x'.repeat(1001) })
    expect(inSwedish).toEqual(refusal('FAILED_PRECONDITION', /1000 tecken får plats/))
  })

  test('that is not delivered is in the thread with the reason', async () => {
    // Unlike 'refused', which makes the call itself fail, 'late' lets it succeed and stores the
    // answer with a failure.
    setDelivery(server, pathOf(), 'late')
    await call('sendInboxMessage', { text: 'Hej', attemptId: 'try1' })
    expect(messages()).toContainEqual(expect.objectContaining({ id: 'try1', failed: { code: 131047 } }))
  })
})

test("reading, tagging, assigning and switching auto-replies don't move the conversation in the list", async () => {
  const { updatedAt } = conversation() as Conversation
  // Called as the viewer, since reading is open to every member.
  await call('markConversationRead', {}, viewer)
  await call('tagConversation', { add: ['vip', 'new'], remove: [] })
  // The two calls run at the same time, and neither may undo the other's tags. The tag vip is
  // added again and must still appear once.
  await Promise.all([
    call('tagConversation', { add: ['vip', 'colour'], remove: ['new'] }),
    call('tagConversation', { add: ['wedding'] }),
  ])
  // One more than the limit of 100 changes in one call.
  const tooMany = Array.from({ length: 101 }, (_, id) => `t${id}`)
  expect(await call('tagConversation', { add: tooMany })).toEqual(refusal('INVALID_ARGUMENT', /100 tags/))
  await call('assignConversation', { uid: kim.uid })
  await call('setConversationAutomation', { enabled: false })
  expect(conversation()).toMatchObject({ updatedAt, unread: 0, automation: { enabled: false } })
  expect(conversation()?.tags.sort()).toEqual(['colour', 'vip', 'wedding'])
  await call('assignConversation', { uid: null })
  expect(conversation()?.assignedTo).toBeNull()
  const stranger = await call('assignConversation', { uid: 'nobody' })
  expect(stranger).toEqual(refusal('FAILED_PRECONDITION', /no longer a member/))
})

test('a member closes all conversations assigned to them at once, and no others', async () => {
  const others = ['Bo', 'Cia', 'Dan'].map((name) => write('Hej', {}, name))
  const [bo, cia, dan] = others
  // Kim gets Anna and Bo, Saga gets Cia, and Dan stays unassigned. Kim's call must therefore close
  // two.
  await call('assignConversation', { uid: kim.uid })
  await call('assignConversation', { conversationId: bo, uid: kim.uid })
  await call('assignConversation', { conversationId: cia, uid: saga.uid })
  expect(await call('closeAssignedConversations', {}, kim)).toEqual({ result: { closed: 2 } })
  // Closed conversations keep their assignee but no longer count as open, so a second call finds
  // none.
  expect(await call('closeAssignedConversations', {}, kim)).toEqual({ result: { closed: 0 } })
  expect([anna, cia, dan].map((id) => conversation(id)?.status)).toEqual(['closed', 'open', 'open'])
})

test('only members who can answer can be assigned to a conversation', async () => {
  const refused = refusal('FAILED_PRECONDITION', /Choose somebody who can/)
  expect(await call('assignConversation', { uid: viewer.uid })).toEqual(refused)
  await call('assignConversation', { uid: kim.uid })
  // An owner can answer as well, so this change of role leaves the assignment alone.
  await call('setMemberRole', { uid: kim.uid, role: 'owner' })
  expect(conversation()?.assignedTo).toBe(kim.uid)
  await call('setMemberRole', { uid: kim.uid, role: 'viewer' })
  // The assignment is removed some time after the role has changed, so the test waits for it.
  await vi.waitFor(() => expect(conversation()?.assignedTo).toBeNull())
})

test('viewers can only mark conversations as read', async () => {
  const names = [
    'sendInboxMessage',
    'setConversationAutomation',
    'assignConversation',
    'setConversationStatus',
  ]
  for (const name of [...names, 'tagConversation']) {
    // The name is passed along so that a failure tells which operation it was.
    expect(await call(name, { text: 'Hej' }, viewer), name).toEqual(refusal('PERMISSION_DENIED', /role/))
  }
})

describe('mail about conversations', () => {
  test('goes to all who can answer, once a day per conversation, unless somebody is assigned', async () => {
    const written = ['kim: Anna Berg har skrivit till er', 'saga: Anna Berg har skrivit till er']
    // Anna's first message, sent by beforeEach, has already caused both mails. This one falls
    // within the same day and adds none.
    write('Hallå?')
    await call('setConversationStatus', { status: 'closed' })
    // Reopening a conversation doesn't start a new day either.
    write('Hej igen')
    expect(listMemberMails().sort()).toEqual(written)
    server.clock.advance(24 * HOUR_MS)
    await call('setConversationStatus', { status: 'closed' })
    write('God morgon')
    // A day later both members are mailed again, which makes two and two.
    expect(listMemberMails()).toHaveLength(4)
    server.clock.advance(24 * HOUR_MS)
    // Another day has passed and mail would be due, but now somebody is assigned and the total
    // stays at four.
    await call('assignConversation', { uid: saga.uid })
    await call('setConversationStatus', { status: 'closed' })
    write('God kväll')
    expect(listMemberMails()).toHaveLength(4)
  })

  test('waits until somebody writes what no auto-reply answers', () => {
    const steps = [{ type: 'message', text: '450 kr' }]
    server.records.set(`workspaces/${wsId}/flows/prices`, { trigger: { keywords: ['pris'] }, steps })
    const before = listMemberMails().length
    write('Pris?', {}, 'Bo Lind')
    // The keyword matches without regard to case, the flow answers, and nobody needs a mail.
    expect(listMemberMails()).toHaveLength(before)
    write('Har ni tid på fredag?', {}, 'Bo Lind')
    write('Eller på lördag?', {}, 'Bo Lind')
    // One mail each to Saga and Kim for the first unanswered question. The second question follows
    // within the day and adds none.
    expect(listMemberMails().slice(before)).toHaveLength(2)
  })

  test('never goes to an operator who only gives support', async () => {
    // Kim keeps the editor role, so only the support mark explains why neither the message nor the
    // assignment brings her a mail.
    server.records.merge(`workspaces/${wsId}/members/${kim.uid}`, { support: true })
    const earlier = listMemberMails()
    write('Hej', {}, 'Bo Lind')
    await call('assignConversation', { uid: kim.uid })
    expect(listMemberMails().filter((mail) => !earlier.includes(mail))).toEqual([
      'saga: Bo Lind har skrivit till er',
    ])
  })

  test('is in the language that the owner has chosen, and so are answers to customers, unless the brand has one', () => {
    // The workspace says English and its owner's own setting says Swedish. The owner's setting
    // wins.
    server.records.merge(`workspaces/${wsId}`, { locale: 'en', ownerUid: saga.uid })
    server.records.merge(`users/${saga.uid}`, { locale: 'sv' })
    write('Hej', {}, 'Bo Lind')
    expect(listMemberMails()).toContain('saga: Bo Lind har skrivit till er')
    write('STOP')
    expect(conversation()?.lastMessage.text).toMatch(/^Du får/)
    // The brand's language goes before the owner's in answers to customers.
    server.records.set(`workspaces/${wsId}/brand/profile`, { language: 'en' })
    write('START')
    write('STOP')
    expect(conversation()?.lastMessage.text).toMatch(/^You/)
  })

  test('quotes the person, not the answer they got', () => {
    // Saga was also mailed about Anna earlier. The first match is the mail about Bo because the
    // outbox lists the newest first.
    const mail = () => server.outbox.list().find(({ to }) => to === saga.email)?.text
    const trigger = { type: 'default_reply' }
    const steps = [{ type: 'message', text: 'Vi svarar snart!' }]
    server.records.set(`workspaces/${wsId}/flows/default`, { enabled: true, trigger, steps })
    write('Har ni öppet?', {}, 'Bo Lind')
    expect(mail()).toMatch(/^”Har ni öppet\?”\n/)
  })

  test('goes to a new assignee, unless they assigned themselves or have turned such mails off', async () => {
    const before = listMemberMails().length
    const newMails = () => listMemberMails().slice(before)
    await call('assignConversation', { uid: saga.uid })
    expect(newMails()).toEqual([])
    await call('assignConversation', { uid: kim.uid })
    // Assigning the same person again changes nothing and must not send a second mail.
    await call('assignConversation', { uid: kim.uid })
    expect(newMails()).toEqual(['kim: Du har fått konversationen med Anna Berg'])
    server.records.merge(`users/${kim.uid}`, { emailPrefs: { inbox: false } })
    // The assignment has to be cleared first. Otherwise the next call would stop early as
    // unchanged, and the test would say nothing about the setting.
    await call('assignConversation', { uid: null })
    await call('assignConversation', { uid: kim.uid })
    expect(newMails()).toHaveLength(1)
  })
})
