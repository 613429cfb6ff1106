/*
 * Checks who gets the automatic e-mails to members, and that each is sent only once: about failed
 * posts, channels that need connecting again, and the weekly results. The tests set records and
 * move the server's clock, then read the outbox until the expected recipients appear. To prove
 * that nothing more is sent, they wait a moment and count again. Restarts in between show that
 * what has been sent isn't forgotten with the process.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { EmailPrefs } from '../../../shared/account/userDoc.ts'
import type { Platform } from '../../../shared/channels/channelSpecs.ts'
import { HOUR_MS } from '../../../shared/durations.ts'
import { newTarget, type Post } from '../../../shared/posts/post.ts'
import { mergeRecord } from '../../documents/records.ts'
import { setBehaviour } from '../../platforms/behaviour.ts'
import { addPerson, type Person } from '../../testPeople.ts'
import { openSalon } from '../../testSalon.ts'

const WS = 'workspaces/w1'
const ALL = ['facebook', 'instagram', 'linkedin', 'threads', 'x'] as const satisfies Platform[]
/**
 * Must exceed the waits of a whole test: the second one may wait twice for 5 seconds and four
 * times for 0.7, which makes 12.8 seconds before its restart.
 */
const TIMEOUT = 20_000

/**
 * Starts on a Sunday at 23:30 in Stockholm, half an hour before a new week. `keepsData` is needed
 * for the restarts.
 */
const { server, saga } = openSalon(
  { owner: 'saga', editor: 'ove', viewer: 'vera' },
  { keepsData: true, now: Date.parse('2027-01-03T22:30Z') },
)

// Adds three people who must not get any of these e-mails, each for a different reason: settings,
// a membership that has ended, and a deleted account.
beforeEach(() => {
  const [mutedMember, formerMember, deletedUser] = ['mute', 'left', 'gone'].map((name) =>
    addPerson(server, `${name}@salong.se`),
  ) as [Person, Person, Person]
  for (const { uid, email } of [mutedMember, formerMember, deletedUser])
    server.records.set(`${WS}/members/${uid}`, { role: 'editor', email })
  const emailPrefs: EmailPrefs = {
    inbox: true,
    productUpdates: true,
    weeklySummary: false,
    publishFailures: false,
  }
  server.records.merge(`users/${mutedMember.uid}`, { emailPrefs })
  server.records.remove(`${WS}/members/${formerMember.uid}`)
  // The membership stays, so the server meets a member for whom it finds no account.
  server.accounts.remove(deletedUser.uid)
  for (const platform of ALL) server.records.set(`${WS}/channels/${platform}`, { platform, name: 'Saga' })
})

const advanceClockTo = (time: string) => server.clock.advance(Date.parse(time) - server.clock.now())
/**
 * Sorted, so that the order of sending doesn't matter. Repeated names are kept, which lets a
 * second mail to the same person show up.
 */
const listRecipients = () =>
  server.outbox
    .list()
    .map(({ to }) => to.split('@')[0])
    .sort()
/**
 * Waits in real time, because the server's clock only moves when a test advances it.
 */
const waitForFurtherEmails = () => new Promise((resolve) => setTimeout(resolve, 700))

/**
 * Brings the clock back to where it was, whatever it reads after the start. Otherwise the tests
 * would go on at another time than the stored records expect.
 */
async function restart() {
  const now = server.clock.now()
  await server.stop()
  await server.start()
  server.clock.advance(now - server.clock.now())
}

function schedule(id: string, time: string, platforms: readonly Platform[] = ALL) {
  const targets = Object.fromEntries(platforms.map((platform) => [platform, newTarget({ platform })]))
  const post = { baseText: `Nya tider ${id}`, status: 'scheduled', scheduledAt: new Date(time), targets }
  server.records.set(`${WS}/posts/${id}`, post)
}

const untilPost = (id: string, status: string) =>
  vi.waitFor(() => expect(server.records.get<Post>(`${WS}/posts/${id}`)?.status).toBe(status), 5000)

test(
  'a post that fails in five channels sends one e-mail to each member who can edit it, also after a restart',
  async () => {
    for (const platform of ALL) setBehaviour(server, 'w1', platform, 'fails')
    schedule('p1', '2027-01-08T13:00Z')
    advanceClockTo('2027-01-08T13:00Z')
    await vi.waitFor(() => expect(listRecipients()).toEqual(['ove', 'saga']), 5000)
    // In January, Stockholm is an hour ahead of UTC, so 13:00Z reads as 14:00. The `s` flag lets
    // the pattern run across line breaks.
    expect(server.outbox.list()[0]).toMatchObject({
      subject: 'Ett inlägg gick inte ut',
      text: expect.stringMatching(
        /”Nya tider p1”.*fredag 8 januari kl\. 14:00.*Facebook, Instagram.*Threads/s,
      ),
      link: { url: `${server.origin}/login?next=${encodeURIComponent('/w/w1/compose/p1')}` },
    })
    await restart()
    await waitForFurtherEmails()
    expect(listRecipients()).toEqual(['ove', 'saga'])
    // A manual retry sends no e-mail, because the member sees the result on the screen.
    await server.call('retryPost', { wsId: 'w1', postId: 'p1' }, saga)
    await waitForFurtherEmails()
    expect(listRecipients()).toEqual(['ove', 'saga'])
  },
  TIMEOUT,
)

test(
  'accounts that stop working at the same time cause one e-mail, and the next failure causes another',
  async () => {
    const setTwoChannels = (status: string) =>
      server.records.commit(
        ALL.slice(0, 2).map((platform) => mergeRecord(`${WS}/channels/${platform}`, { status })),
      )
    // Both changes go into one commit, and the single subject below names both channels.
    setTwoChannels('expired')
    await vi.waitFor(() => expect(listRecipients()).toEqual(['ove', 'saga']), 5000)
    expect(server.outbox.list()[0]).toMatchObject({
      subject: 'Anslut Facebook (Saga) och Instagram (Saga) igen',
      link: { url: expect.stringContaining(encodeURIComponent('/w/w1/channels')) },
    })
    await restart()
    await waitForFurtherEmails()
    expect(listRecipients()).toHaveLength(2)

    setTwoChannels('active')
    await waitForFurtherEmails()
    // Unlike `expired`, this status sends no mail, as the unchanged count shows.
    setTwoChannels('disconnected')
    await waitForFurtherEmails()
    expect(listRecipients()).toHaveLength(2)
    // A token that isn't renewed causes no mail while it is still valid. Once the clock has moved
    // by the hour, one more mail to each of the two makes four.
    server.records.merge(`${WS}/channels/threads`, {
      tokenRenews: false,
      tokenExpiresAt: new Date(server.clock.now() + HOUR_MS),
    })
    await waitForFurtherEmails()
    expect(listRecipients()).toHaveLength(2)
    server.clock.advance(HOUR_MS)
    await vi.waitFor(() => expect(listRecipients()).toHaveLength(4), 5000)
  },
  TIMEOUT,
)

test(
  "members get the results of last week's posts every Monday at eight",
  async () => {
    // 23:30 on Sunday in Stockholm, so the post belongs to the past week.
    schedule('p1', '2027-01-03T22:30Z', ['facebook'])
    await untilPost('p1', 'published')
    // 07:55 in Stockholm, five minutes too early.
    advanceClockTo('2027-01-04T06:55Z')
    await waitForFurtherEmails()
    expect(listRecipients()).toEqual([])
    advanceClockTo('2027-01-04T07:00Z')
    await vi.waitFor(() => expect(listRecipients()).toEqual(['ove', 'saga', 'vera']), 5000)
    expect(server.outbox.list()[0]).toMatchObject({
      subject: 'Salong Saga: 1 inlägg gick ut förra veckan',
      text: expect.stringMatching(/^”Nya tider p1”\nFacebook: \d+ gilla-markering/),
      link: { url: expect.stringContaining(encodeURIComponent('/w/w1/analytics')) },
    })
    await restart()
    await waitForFurtherEmails()
    expect(listRecipients()).toHaveLength(3)

    // No post was published in the past week, so no summary is sent.
    advanceClockTo('2027-01-11T07:30Z')
    // It is 08:30 on the next Monday, past the time of sending, so an unchanged count means that
    // no summary was due.
    await waitForFurtherEmails()
    expect(listRecipients()).toHaveLength(3)
  },
  TIMEOUT,
)
