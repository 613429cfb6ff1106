/*
 * Feeds incomplete, outdated and invalid documents to `normalizeFlow` and checks what comes out.
 * Two helpers wrap a trigger or a single step in a document, so that even the small cases run
 * through the whole conversion. The last test passes a normalised flow on to
 * `currentResolvedPost`, which depends on the trigger's `armedAt`.
 */
import { describe, expect, test } from 'vitest'
import { currentResolvedPost, normalizeFlow } from './normalizeFlow.ts'

const trigger = (fields: object) => normalizeFlow({ trigger: fields }).trigger
/**
 * Undefined if the step was invalid, because `normalizeFlow` filters it out and leaves the list
 * empty.
 */
const step = (fields: object) => normalizeFlow({ steps: [fields] }).steps[0]

test.each([null, 7, 'text', [], {}])('%j becomes an empty flow', (document) => {
  // `toEqual` ignores keys whose value is undefined, so the `name` that `normalizeFlow` sets
  // without a stored one needs no entry here.
  expect(normalizeFlow(document)).toEqual({
    version: 3,
    enabled: true,
    template: null,
    trigger: {
      type: 'dm_keyword',
      keywords: [],
      match: 'contains',
      matchAny: false,
      postIds: null,
      channelIds: [],
      armedAt: null,
    },
    publicReply: null,
    publicReplies: [],
    likeComment: false,
    steps: [],
    stats: {},
  })
})

test('a normalised flow does not change, and keeps unknown fields', () => {
  const flow = normalizeFlow({
    id: 'f1',
    lastRunAt: 5,
    enabled: false,
    template: 'comment_to_dm',
    trigger: { type: 'comment_keyword', keywords: [' boka '], postIds: 'bound', matchAny: true },
    publicReplies: ['Kolla din inkorg!'],
    likeComment: true,
    steps: [{ type: 'message', text: 'Hej', link: { url: 'https://a.se' }, linkButton: { title: 'Boka' } }],
  })
  // The document has no `publicReply`: it is derived from the first of `publicReplies`. The id and
  // `lastRunAt` pass through unchanged.
  expect(flow).toMatchObject({ id: 'f1', lastRunAt: 5, enabled: false, publicReply: 'Kolla din inkorg!' })
  // A flow can be saved and read again, so a second pass must find nothing left to change.
  expect(normalizeFlow(flow)).toEqual(flow)
})

describe('the trigger', () => {
  test.each([
    ['story replies without keywords take any', { type: 'story_reply' }, { matchAny: true, delayMinutes: 0 }],
    [
      'story replies with a keyword do not take any',
      { type: 'story_reply', keywords: ['hej'] },
      { matchAny: false },
    ],
    ['an empty list of posts is any post', { type: 'comment_keyword', postIds: [] }, { postIds: 'any' }],
    ['numeric ids of posts become texts', { type: 'comment_keyword', postIds: [7] }, { postIds: ['7'] }],
    ['a code is trimmed', { type: 'ref_link', refCode: ' kod_1 ' }, { refCode: 'kod_1' }],
    ['a code with a space is invalid', { type: 'ref_link', refCode: 'kod 1' }, { refCode: null }],
    ['a code is never cut to fit', { type: 'ref_link', refCode: 'a'.repeat(41) }, { refCode: null }],
    [
      'events have a fixed order',
      { type: 'after_purchase', events: ['sale', 'booking'] },
      { events: ['booking', 'sale'] },
    ],
    [
      'unknown events mean both',
      { type: 'after_purchase', events: ['refund'] },
      { events: ['booking', 'sale'] },
    ],
    [
      'a thank-you for a mention is sent once a day',
      { type: 'story_mention', delayMinutes: 11 },
      { delayMinutes: 0, oncePer24h: true },
    ],
  ])('%s', (_, stored, expected) => {
    // Compares only the listed fields. A delay of 11 minutes exceeds the limit of 10 and falls
    // back to 0 instead of being lowered to 10. A code may have 2 to 40 characters, so one with 41
    // becomes null.
    expect(trigger(stored)).toMatchObject(expected)
  })

  test('the channels of older documents are beside the trigger', () => {
    // Without a list in the trigger, the one beside it counts.
    expect(normalizeFlow({ channelIds: ['c1'] }).trigger.channelIds).toEqual(['c1'])
    // An empty list in the trigger is a choice, namely all accounts. Falling back to the older
    // list here would limit the flow to `c1` again.
    expect(normalizeFlow({ channelIds: ['c1'], trigger: { channelIds: [] } }).trigger.channelIds).toEqual([])
  })
})

test('only flows for comments have public replies, and an empty list overrides the older single reply', () => {
  const comment = { type: 'comment_keyword' }
  // `fields` comes last, so a case can replace the trigger or add to the older single reply.
  const replies = (fields: object) =>
    normalizeFlow({ trigger: comment, publicReply: 'Hej', ...fields }).publicReplies
  expect(replies({})).toEqual(['Hej'])
  expect(replies({ publicReplies: [] })).toEqual([])
  // The blank reply is dropped before three are kept, so it takes no place and only "d" is lost.
  expect(replies({ publicReplies: ['a', ' ', 'b', 'c', 'd'] })).toEqual(['a', 'b', 'c'])
  // The stored `publicReply` is ignored, because a direct message has no public comment to answer.
  expect(replies({ trigger: { type: 'dm_keyword' } })).toEqual([])
})

test('steps after the twentieth are cut off before invalid ones are dropped', () => {
  // Index 2 has an unknown type and lies within the first twenty.
  const steps = Array.from({ length: 25 }, (_, index) => ({ type: index === 2 ? 'dance' : 'aiReply' }))
  // 25 steps are cut to 20, and dropping the invalid one leaves 19. Filtering first would leave 24
  // and then keep 20.
  expect(normalizeFlow({ steps }).steps).toHaveLength(19)
})

// Undefined stands for a step that is dropped; other bad values are replaced by defaults. Numbers
// stored as text are not converted: a `delayMinutes` of '30' gives 60, and a target of '3' gives
// null. One bad end, such as '9', discards the whole time range. `toString` is a name that plain
// objects inherit, so it must not pass for a step type.
describe('steps', () => {
  test.each([
    [{ type: 'message', text: ' ' }, undefined],
    [{ type: 'toString' }, undefined],
    [
      { type: 'message', text: 'Hej', link: { url: ' ' }, linkButton: { title: 'Boka' } },
      { type: 'message', text: 'Hej', link: null, buttons: [] },
    ],
    [
      { type: 'followUp', text: 'Hej', delayMinutes: 4 },
      { type: 'followUp', text: 'Hej', delayMinutes: 60, onlyIfNoClick: true, buttons: [] },
    ],
    [
      { type: 'delay', amount: 1.5, weekdays: [1, 1, 7, 0], between: { from: '9', to: '17:00' } },
      { type: 'delay', amount: 60, unit: 'minutes', weekdays: [1, 0], between: null },
    ],
    [{ type: 'message', text: 5 }, undefined],
    [
      { type: 'followUp', text: 'Hej', delayMinutes: '30' },
      { type: 'followUp', text: 'Hej', delayMinutes: 60, onlyIfNoClick: true, buttons: [] },
    ],
    [
      { type: 'delay', amount: '5', weekdays: ['1'] },
      { type: 'delay', amount: 60, unit: 'minutes', weekdays: null, between: null },
    ],
    [{ type: 'condition', rules: [{ kind: 'tag', op: 'contains', tagId: 't' }] }, undefined],
    [
      { type: 'condition', rules: [{ kind: 'field', op: 'is', key: 'city', value: '' }], yes: -1, no: '3' },
      {
        type: 'condition',
        all: true,
        rules: [{ kind: 'field', op: 'is', key: 'city', value: '' }],
        yes: -1,
        no: null,
      },
    ],
    [
      { type: 'addTag', tagIds: ['a', 'a', ''] },
      { type: 'addTag', tagIds: ['a'] },
    ],
    [{ type: 'question', text: 'Kommer du?', key: 'Comes' }, undefined],
    [
      { type: 'question', text: 'Kommer du?', key: 'comes', answer: 'yesno', yesLabel: ' ' },
      {
        type: 'question',
        text: 'Kommer du?',
        key: 'comes',
        answer: 'yesno',
        invalidText: '',
        yesLabel: 'Yes',
        noLabel: 'No',
      },
    ],
    [
      { type: 'setField', key: 'city', value: {} },
      { type: 'setField', key: 'city', value: null },
    ],
  ])('%j', (stored, expected) => {
    expect(step(stored)).toEqual(expected)
  })

  test('buttons without a title are dropped before three are kept', () => {
    // The targets run from -2 to 2, so each button can be told by its number.
    const buttons = ['', 'a', 'b', 'c', 'd'].map((title, index) => ({ title, target: index - 2 }))
    // The untitled button goes first, then "d" as the fourth of those left. Cutting first would
    // have lost "c" as well. The targets stay with their own buttons.
    expect(step({ type: 'message', text: 'Hej', buttons })).toMatchObject({
      buttons: [
        { title: 'a', target: -1 },
        { title: 'b', target: 0 },
        { title: 'c', target: 1 },
      ],
    })
  })
})

test('a flow for "the next post" keeps the post that it has found until it is set to wait for another one', () => {
  const at = (time: number) => ({ toMillis: () => time })
  // The client library returns timestamps, the backend returns dates.
  for (const time of [at, (ms: number) => new Date(ms)]) {
    // Each call of `time` creates a new object, so the post on `a` is found only if times are
    // compared by their milliseconds and not by identity.
    const flow = normalizeFlow({
      trigger: { armedAt: time(5) },
      resolvedPosts: { a: { postId: 'p', armedAt: time(5) }, b: { postId: 'q', armedAt: time(4) } },
    })
    expect(currentResolvedPost(flow, 'a')?.postId).toBe('p')
    // This post was found at 4, before the trigger was armed at 5, so the flow is still waiting on
    // `b`.
    expect(currentResolvedPost(flow, 'b')).toBeNull()
  }
})
