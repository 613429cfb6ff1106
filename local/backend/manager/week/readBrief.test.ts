/*
 * Checks how a brief is split into topics, worded with templates and given a day to go out.
 * Separate tables cover the placeholders left for missing facts and the days on which the business
 * is closed. All cases use the same fixed week, so weekday names and dates in the briefs lead to
 * known indexes.
 */
import { TZDate } from '@date-fns/tz'
import { addDays } from 'date-fns'
import { expect, test } from 'vitest'
import { readBrief } from './readBrief.ts'

/**
 * This is Monday 1 February 2027, as months count from zero. "4 February" is thus Thursday, index
 * 3, and is announced on day 2.
 */
const monday = new TZDate(2027, 1, 1, 'Europe/Stockholm')
const days = [0, 1, 2, 3, 4, 5, 6].map((day) => addDays(monday, day))

/**
 * The first line of each post, and the day on which it goes out: 0 is Monday, and -1 the Sunday before. Events and
 * closed days are announced the day before.
 */
const read = (brief: string, lang: 'en' | 'sv') =>
  readBrief(brief, days, lang).map(({ text, day }) => [text.split('\n')[0], day])

/**
 * Ends with "!", has at least six words and speaks to the readers, so it counts as ready to post.
 * Otherwise it would be split before "Kom".
 */
const ANNA = 'Vi har fått en ny kollega, Anna. Kom in och säg hej till henne!'

// The language is that of the templates, not of the brief. A Swedish notice with "en" gets only
// its own words, without "Good to know". A short name such as "Julbord" is taken to be in the
// requested language and does get a sentence. Friday in "about yoga for Friday" is the day to
// publish, so it stays 4 instead of moving to the day before.
test.each<['en' | 'sv', string, [string, number?][]]>([
  [
    'en',
    'autumn offer on colour, closed on Thursday',
    [['Autumn offer on colour!'], ['Good to know: closed on Thursday.', 2]],
  ],
  [
    'sv',
    'Öppet hus på lördagen; stängt 1/2',
    [
      ['Öppet hus på lördagen!', 4],
      ['Bra att veta: stängt 1/2.', -1],
    ],
  ],
  [
    'en',
    'closed on Thursday, 20 % off coffee for students',
    [['Good to know: closed on Thursday.', 2], ['20 % off coffee for students!']],
  ],
  [
    'sv',
    'Stängt på torsdag, semmelpremiär på lördag',
    [
      ['Bra att veta: Stängt på torsdag.', 2],
      ['Semmelpremiär på lördag!', 4],
    ],
  ],
  ['sv', 'Stängt torsdag, fredag och lördag', [['Bra att veta: Stängt torsdag, fredag och lördag.', 2]]],
  ['en', 'Closed on Thursday, back on Friday', [['Good to know: Closed on Thursday, back on Friday.', 2]]],
  [
    'sv',
    'Vi har stängt på torsdag, men på lördag är det semmelpremiär',
    [
      ['Bra att veta: Vi har stängt på torsdag.', 2],
      ['På lördag är det semmelpremiär!', 4],
    ],
  ],
  ['en', 'Stängt på torsdag', [['Stängt på torsdag.', 2]]],
  ['sv', 'New oat milk latte', [['New oat milk latte.']]],
  ['sv', 'Oat milk latte art', [['Oat milk latte art.']]],
  ['sv', 'stängt fre och lör', [['Bra att veta: stängt fre och lör.', 3]]],
  ['en', 'We are closed 4 February.', [['Good to know: We are closed 4 February.', 2]]],
  ['en', 'Write a funny post about yoga for Friday', [['This week: yoga!', 4]]],
  ['en', 'Tell our followers that we are closed on Friday', [['Good to know: we are closed on Friday.', 3]]],
  ['sv', 'Ett roligt inlägg om våra bullar\nSkriv ett inlägg', [['Den här veckan: våra bullar!']]],
  ['sv', 'Julbord', [['Den här veckan: Julbord!']]],
  [
    'en',
    'Can you write about our new stylist and the colours we love?',
    [['Our new stylist and the colours we love.']],
  ],
  ['sv', ANNA, [[ANNA]]],
  ['en', 'No spin class this week, Tara is ill', [['Good to know: No spin class this week, Tara is ill.']]],
  ['en', 'New class: yoga, Tuesdays at 19', [['New class: yoga, Tuesdays at 19!', 0]]],
  [
    'en',
    'Open day on Saturday 6 February, 10-14, with coffee, smoothies and a tour. It is free.',
    [['Open day on Saturday 6 February, 10-14, with coffee, smoothies and a tour. It is free!', 4]],
  ],
  ['en', 'Yoga, no experience needed on Tuesdays', [['Yoga, no experience needed on Tuesdays!', 0]]],
  ['en', 'Nothing special', []],
  ['sv', 'Inget särskilt.', []],
  ['en', ' \n - , ', []],
])('%s: "%s" becomes posts', (lang, brief, posts) => {
  expect(read(brief, lang)).toEqual(posts.map(([text, day]) => [text, day]))
})

// A price and an end date are looked for separately. "20 %" is a price, so only the date is
// missing, while "till 10 april" counts as an end even though it lies outside the week.
test.each([
  ['rabatt på färg', ['[Pris eller rabatt]', '[datum]']],
  ['20 % på klippning', ['[datum]']],
  ['20 % på årskort till 10 april', []],
  ['Kampanj på årskort till 10 april', ['[Pris eller rabatt]']],
])('only missing facts become gaps: %s', (brief, gaps) => {
  const [topic] = readBrief(brief, days, 'sv')
  // No match gives null, which stands for a text without gaps.
  expect(topic?.text.match(/\[.+?\]/g) ?? []).toEqual(gaps)
})

// Two named days are filled in between only when the words show a span, so "onsdag och fredag"
// leaves out Thursday. Days after "back" are not closed, and a cancelled class does not close the
// business.
test.each([
  ['We are closed on Wednesday', [2]],
  ['Stängt onsdag och fredag', [2, 4]],
  ['Closed Tuesday to Thursday', [1, 2, 3]],
  ['Closed on Wednesday, back on Friday', [2]],
  ['Yoga is cancelled on Wednesday', []],
])('"%s" closes the right days', (brief, closed) => {
  // The outer list also requires that each brief stays a single topic.
  expect(readBrief(brief, days, 'en').map((topic) => topic.closed)).toEqual([closed])
})
