/*
 * Tests the manager's suggestions through the server call, as an editor (`saga`) and a viewer
 * (`ove`) see them. `beforeEach` stores a brand voice and three posts for the coming week, a state
 * in which nothing is suggested. Each test then changes records with `set`, moves the clock or
 * receives messages, and compares the kinds and params that `suggested` returns. The order in the
 * expected lists matters, because the most urgent suggestions come first and the list is cut at
 * three.
 */
import { beforeEach, expect, test } from 'vitest'
import { DAY_MS } from '../../../shared/durations.ts'
import type { ManagerSuggestion } from '../../../shared/manager/agent.ts'
import { addPerson } from '../../testPeople.ts'
import { refusal } from '../../testRefusal.ts'
import { openSalon } from '../../testSalon.ts'
import { receiveMessage } from '../inbox/receiveMessage.ts'

const wsId = 'w1'
const { server, saga, ove } = openSalon({ editor: 'saga', viewer: 'ove' }, { channels: { c1: 'facebook' } })

beforeEach(() => {
  set('brand/profile', { voice: 'Varm' })
  // Three posts within seven days are just enough to keep the planning suggestion away.
  for (const id of ['p1', 'p2', 'p3']) set(`posts/${id}`, { status: 'scheduled', scheduledAt: inDays(2) })
})

/**
 * Paths are relative to the workspace, so `posts/p1` is stored under `workspaces/w1`.
 */
const set = (path: string, data: object) => server.records.set(`workspaces/${wsId}/${path}`, { ...data })
const inDays = (days: number) => new Date(server.clock.now() + days * DAY_MS)

/**
 * Asks as the editor by default, and drops the ids so that the tests compare kind and params
 * alone.
 */
async function suggested(caller = saga): Promise<[string, ManagerSuggestion['params']][]> {
  const { result } = (await server.call('managerSuggestions', { wsId }, caller)) as {
    result: { suggestions: ManagerSuggestion[] }
  }
  return result.suggestions.map(({ kind, params }) => [kind, params])
}

test('a workspace that needs nothing gets no suggestions, and a non-member is refused', async () => {
  expect(await suggested()).toEqual([])
  expect(await server.call('managerSuggestions', { wsId }, addPerson(server, 'x@y.se'))).toEqual(
    refusal('PERMISSION_DENIED', /member/),
  )
})

test('a new workspace is asked to connect a channel and describe its voice', async () => {
  server.records.removeTree(`workspaces/${wsId}/posts`)
  // A channel with the status `moved` doesn't count as connected. The posts are gone too, yet no
  // quiet week is expected, since planning is left out while there is no channel.
  set('channels/c1', { platform: 'facebook', status: 'moved' })
  set('brand/profile', { voice: ' ' })
  expect(await suggested()).toEqual([
    ['noChannel', {}],
    ['noVoice', {}],
  ])
})

test('problems come first, and there are at most three suggestions', async () => {
  set('channels/c1', { platform: 'facebook', name: 'Saga', status: 'expired' })
  set('channels/c2', { platform: 'instagram', status: 'revoked' })
  // A failed inbox subscription alone doesn't call for a reconnect, so `c3` is absent from the
  // expected list.
  set('channels/c3', { platform: 'instagram', inboxSubscription: { ok: false } })
  set('posts/p1', { status: 'failed', updatedAt: new Date() })
  set('posts/p2', { status: 'partial', scheduledAt: inDays(-13) })
  // Not counted although it was updated just now: `scheduledAt` takes precedence over `updatedAt`,
  // and 15 days ago is outside the two weeks. `p2`, at 13 days, is inside.
  set('posts/p5', { status: 'failed', scheduledAt: inDays(-15), updatedAt: new Date() })
  // A day beyond the week that planning looks at, so `p3` is the one post that counts and
  // `scheduled` is 1.
  set('posts/p4', { status: 'scheduled', scheduledAt: inDays(8) })
  set('brand/profile', {})
  expect(await suggested()).toEqual([
    ['reconnect', { name: 'Facebook (Saga)' }],
    ['reconnect', { name: 'Instagram' }],
    ['failed', { n: 2 }],
  ])
  // A viewer isn't told to reconnect channels, but does see failed posts.
  expect(await suggested(ove)).toEqual([['failed', { n: 2 }]])
  set('channels/c1', { platform: 'facebook', status: 'disconnected' })
  // A disconnected channel no longer takes up a place, which leaves room for the quiet week. The
  // slice skips the reconnect suggestion that remains.
  expect((await suggested()).slice(1)).toEqual([
    ['failed', { n: 2 }],
    ['quietWeekNoIdeas', { scheduled: 1 }],
  ])
})

test('a quiet week suggests a plan, from ideas if there are any', async () => {
  server.records.removeTree(`workspaces/${wsId}/posts`)
  // An idea that has been used doesn't count; the open one below changes the kind to `quietWeek`.
  set('ideas/i1', { text: 'Nya saxar', status: 'used' })
  expect(await suggested()).toEqual([['quietWeekNoIdeas', { scheduled: 0 }]])
  set('ideas/i2', { text: 'Höstens färger', status: 'open' })
  expect(await suggested()).toEqual([['quietWeek', { scheduled: 0 }]])
})

test('a question that three people wait to have answered is found, in English and Swedish', async () => {
  const write = (participantId: string, text: string) =>
    receiveMessage(server, { wsId, channelId: 'c1', platform: 'facebook', participantId }, { text })
  write('a', 'Hej! Har ni öppet på julafton?')
  write('b', 'ÖPPET JULAFTON??')
  const answered = write('c', 'Är det öppet hos er på julafton?')
  // The last message is now a reply dated after the question, so `c` no longer waits and two
  // people are left, one too few.
  server.records.merge(`workspaces/${wsId}/conversations/${answered}`, {
    lastMessage: { text: 'Ja!', at: inDays(1) },
  })
  // Three people ask the same, but with nothing but greetings, short words and words about time,
  // which don't tell what a question is about.
  for (const who of ['d', 'e', 'f']) write(who, 'Hej, har ni någon tid imorgon?')
  // Three people share several telling words here, but there is no question mark.
  for (const who of ['g', 'h', 'i']) write(who, 'Tack för den fina klippningen och färgningen')
  expect(await suggested()).toEqual([])

  // With `a` and `b`, this makes three people who share "julafton" and "öppet", whatever the case
  // and order of the words.
  write('j', 'Undrar om ni har öppet på julafton i år?')
  expect(await suggested()).toEqual([['sameQuestion', { n: 3, words: 'julafton, öppet' }]])

  // Four people outnumber the three who ask about "julafton", and one question is suggested at a
  // time.
  for (const who of ['k', 'l', 'm', 'n']) write(who, 'Do you sell gift cards?')
  expect(await suggested()).toEqual([['sameQuestion', { n: 4, words: 'cards, gift' }]])

  server.records.removeTree(`workspaces/${wsId}/posts`)
  // After 15 days the unanswered questions no longer lead to a suggestion.
  server.clock.advance(15 * DAY_MS)
  expect((await suggested()).map(([kind]) => kind)).toEqual(['quietWeekNoIdeas'])
})

test('the best post of the month is suggested as an email, once, and only if there is a recipient', async () => {
  const top = [{ text: 'Ny latte', likes: 9, comments: 2, permalink: 'https://a.se/1' }]
  set('analytics/c1_series', { latestDate: '2026-01-01' })
  set('analytics/c1_2026-01-01', { periods: { d30: { top } } })
  // The one address belongs to somebody who has unsubscribed, so there is nobody to send to.
  set('conversations/no', { platform: 'email', email: 'a@b.se', emailConsent: { status: 'unsubscribed' } })
  expect(await suggested()).toEqual([])
  // A contact without any `emailConsent` counts as a recipient.
  set('conversations/yes', { platform: 'email', email: 'c@b.se' })
  expect(await suggested()).toEqual([['topPost', { likes: 9, comments: 2 }]])
  expect(await suggested(ove)).toEqual([])
  // Asks in Swedish for an email draft of the best post. Once the draft exists, the same post
  // isn't suggested again.
  await server.call('managerChat', { wsId, text: 'Gör ett mejlutkast av mitt bästa inlägg' }, saga)
  expect(await suggested()).toEqual([])
})
