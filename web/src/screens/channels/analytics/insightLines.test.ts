/*
 * Checks which sentences are drawn from the statistics, and above all when none should be. Each
 * case fills in a few groups of otherwise empty insights and compares the complete list of lines,
 * so an unexpected extra sentence fails too. The expected texts are the real English ones.
 */
import { expect, test } from 'vitest'
import type { StatsInsights } from '../../../../../shared/channels/analytics.ts'
import { translate } from '../../../i18n/messages.ts'
import '../../../i18n/analyticsTexts.ts'
import { insightLines } from './insightLines.ts'

/**
 * With all groups empty, no line is produced, so each line in a case comes from the groups it
 * sets.
 */
const NO_INSIGHTS: StatsInsights = {
  bestSlots: [],
  byWeekday: [],
  byHour: [],
  byType: [],
  byLength: [],
  byTheme: [],
  byCta: [],
}

/**
 * The default of 5 posts is above the minimum of 3 for themes and calls to action. Cases about too
 * few posts pass their own count.
 */
const bucket = (label: string, avg: number, count = 5) => ({ label, avg, count })
/**
 * The first average is Monday's. An average of 0 becomes a day without posts, which can't be the
 * best. Labels stay empty because the weekday's name is taken from its position.
 */
const week = (...averages: number[]) => averages.map((avg) => bucket('', avg, avg ? 2 : 0))

// Types and themes are listed best first, as the code reads the first and last entries without
// sorting. The theme with 2 posts is dropped, so 30 is compared with 20, giving 1.5x. For calls to
// action, 8 against 10 is a ratio of 0.8, below 1 / 1.2, and is told the other way round as 10 / 8
// = 1.25, written 1.3x. A ratio of 0.9 lies between the limits and gives no line.
test.each<[string, Partial<StatsInsights>, string[]]>([
  [
    'the best times, before the best weekday',
    { bestSlots: [{ weekday: 1, hour: 9, avg: 9, count: 2 }], byWeekday: week(1, 2) },
    [
      'Best times to post based on your history: Tue 9 AM. They go by the posts at that hour, not by the whole day.',
    ],
  ],
  [
    'no time that is worse than the average',
    { overall: 10, bestSlots: [{ weekday: 1, hour: 9, avg: 9, count: 2 }], byWeekday: week(12, 9) },
    ['Your best weekday is Mon (about 12 engagement per post).'],
  ],
  [
    'the earlier of two best weekdays',
    { byWeekday: week(0, 4.25, 4.25) },
    ['Your best weekday is Tue (about 4.3 engagement per post).'],
  ],
  ['no weekday without posts', { byWeekday: week(0, 0) }, []],
  [
    'a type, even without a translation',
    { overall: 20, byType: [bucket('livestream', 30), bucket('image', 10)] },
    ['livestream posts get 1.5x the average engagement.'],
  ],
  [
    'a type, even without an average of all posts',
    { overall: 0, byType: [bucket('image', 30), bucket('video', 10)] },
    ['Image posts get 1x the average engagement.'],
  ],
  ['nothing about types if there is only one', { overall: 20, byType: [bucket('image', 30)] }, []],
  [
    'the best length',
    { byLength: [bucket('short', 3), bucket('long', 8)] },
    ['Long captions perform best for you.'],
  ],
  [
    'nothing about lengths if there is only one',
    { byLength: [bucket('short', 3), bucket('long', 8, 0)] },
    [],
  ],
  [
    'topics with enough posts',
    { byTheme: [bucket('offer', 30), bucket('event', 24), bucket('other', 20), bucket('community', 1, 2)] },
    ['Offer posts get 1.5x the engagement of Other posts.'],
  ],
  [
    'nothing about themes that do about equally well',
    { byTheme: [bucket('offer', 30), bucket('other', 26)] },
    [],
  ],
  [
    'a call to action that helps',
    { byCta: [bucket('with', 15, 3), bucket('without', 10, 3)] },
    ['Posts with a clear next step get 1.5x the engagement of posts without one.'],
  ],
  [
    'a call to action that harms',
    { byCta: [bucket('without', 10), bucket('with', 8)] },
    ['Posts without a call to action get 1.3x the engagement of posts with one.'],
  ],
  [
    'nothing about a call to action without effect',
    { byCta: [bucket('with', 9), bucket('without', 10)] },
    [],
  ],
  [
    'nothing about a call to action on too few posts',
    { byCta: [bucket('with', 90, 2), bucket('without', 10)] },
    [],
  ],
])('tells %s', (_, insights, lines) => {
  // `translate` fixes the language of the sentences, but numbers and hours follow `intlLocale()`,
  // so "9 AM" also needs English there.
  expect(
    insightLines({ ...NO_INSIGHTS, ...insights }, (key, variables) => translate('en', key, variables)),
  ).toEqual(lines)
})
