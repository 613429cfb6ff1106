/*
 * Checks how a free-text brief is cut into topics and which day each one gets. Only the opening
 * line of a post is compared, so what follows it in the text is not covered here.
 */
import { TZDate } from '@date-fns/tz'
import { addDays } from 'date-fns'
import { expect, test } from 'vitest'
import { listBriefTopics } from './listBriefTopics.ts'

/**
 * The zero-based month 1 is February, and 1 February 2027 is a Monday. So "stängt 1/2" names index
 * 0 and goes out on day -1.
 */
const monday = new TZDate(2027, 1, 1, 'Europe/Stockholm')
const days = [0, 1, 2, 3, 4, 5, 6].map((day) => addDays(monday, day))

/** The first line of each post, and the day on which it goes out: 0 is Monday, and -1 the Sunday before. */
test.each<[brief: string, posts: [string, number?][]]>([
  ['autumn offer on colour, closed on Thursday', [['Autumn offer on colour.'], ['Closed on Thursday.', 2]]],
  ['hösterbjudande på färg, stängt på torsdag', [['Hösterbjudande på färg.'], ['Stängt på torsdag.', 2]]],
  ['Open day on Saturday, 10-14, with coffee', [['Open day on Saturday, 10-14, with coffee.', 4]]],
  ['Yoga on Tuesday, no experience needed', [['Yoga on Tuesday, no experience needed.', 0]]],
  ['We have coffee, tea and fresh buns', [['We have coffee, tea and fresh buns.']]],
  ['Ny frisör börjar, hon heter Amina', [['Ny frisör börjar, hon heter Amina.']]],
  [
    'Konsert på lördag. Den börjar kl. 19. Vi söker en kock!',
    [['Konsert på lördag. Den börjar kl. 19.', 4], ['Vi söker en kock!']],
  ],
  ['- stängt 1/2\n- Lisa är tillbaka', [['Stängt 1/2.', -1], ['Lisa är tillbaka.']]],
  ['Write a post about our new menu. Keep it short.', [['Our new menu.']]],
  ['Focus on our spring offer', [['Our spring offer.']]],
  ['Nothing special', []],
  ['Inget särskilt.', []],
  [' \n - , ', []],
])('"%s" becomes posts', (brief, posts) => {
  const topics = listBriefTopics(brief, days, 'en').map(({ text, day }) => [text.split('\n')[0], day])
  // A row without a day becomes a pair with undefined, because `toEqual` fails on arrays of
  // different lengths.
  expect(topics).toEqual(posts.map(([text, day]) => [text, day]))
})
