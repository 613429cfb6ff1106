/*
 * Checks the sentence and the counter that describe each kind of trigger, using the real English
 * texts. Every trigger passes through normalizeFlow first, so the cases also cover how incomplete
 * stored data is read.
 */
import { expect, test } from 'vitest'
import { normalizeFlow } from '../../../../../shared/flows/normalizeFlow.ts'
import '../../../i18n/flowTexts.ts'
import { translate } from '../../../i18n/messages.ts'
import type { T } from '../../../i18n/useT.ts'
import { flowTriggerStat, flowTriggerText } from './flowTrigger.ts'

const t: T = (key, variables) => translate('en', key, variables)
/**
 * The shared base of the comment cases. Those that differ only in postIds show how each form of it
 * is worded.
 */
const comment = { type: 'comment_keyword', keywords: ['price', 'cost'] }

// The third column is left out for triggers without a counter of their own. Empty keywords in a
// story reply mean every reply, and an after_purchase trigger without events covers both bookings
// and purchases.
test.each<[object, string, string?]>([
  [{ type: 'dm_keyword', keywords: ['book'] }, 'Message with book'],
  [{ type: 'dm_keyword', matchAny: true }, 'Message with any word'],
  [{ ...comment, postIds: ['a', 'b'] }, 'Comment with price, cost, on 2 posts'],
  [{ ...comment, postIds: ['a'] }, 'Comment with price, cost, on one post'],
  [{ ...comment, postIds: 'next' }, 'Comment with price, cost, on your next post'],
  [{ ...comment, postIds: 'bound' }, 'Comment with price, cost, on the posts you link it to'],
  [{ ...comment, postIds: [], matchAny: true }, 'Comment with any word, on every post'],
  [{ type: 'story_reply', keywords: ['me'] }, 'Story reply with me', 'Story replies 1'],
  [{ type: 'story_reply', keywords: [] }, 'Every story reply', 'Story replies 1'],
  [{ type: 'story_mention' }, 'Mention in a story', 'Mentions 2'],
  [{ type: 'ref_link', refCode: 'window' }, 'Chat opened by the link window', 'Came by the link 3'],
  [{ type: 'default_reply' }, 'When nothing else answers', 'Replies sent 4'],
  [
    { type: 'default_reply', hours: { from: '17:00', to: '09:00' } },
    'When nothing else answers, 17:00 to 09:00',
    'Replies sent 4',
  ],
  [{ type: 'after_purchase', events: ['sale'] }, 'After a purchase', 'Customers asked 0'],
  [{ type: 'after_purchase' }, 'After a booking or a purchase', 'Customers asked 0'],
])('%o', (trigger, text, stat) => {
  // The four counters have different values, so reading the wrong one would fail the test.
  // eventStarts is missing on purpose in this data, so after_purchase must show 0.
  const flow = normalizeFlow({
    trigger,
    stats: { storyReplies: 1, storyMentions: 2, refClicks: 3, defaultReplies: 4 },
  })
  expect(flowTriggerText(flow, t)).toBe(text)
  const triggerStat = flowTriggerStat(flow, t)
  // A null result becomes undefined, to match the column that is absent from the table.
  expect(triggerStat ? `${triggerStat.label} ${triggerStat.value}` : undefined).toBe(stat)
})
