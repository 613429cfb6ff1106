import { TZDate } from '@date-fns/tz'
import { addDays } from 'date-fns'
import { expect, test } from 'vitest'
import { readBrief } from './readBrief.ts'
import { WEEK_TEXTS } from './weekTexts.ts'

const monday = new TZDate(2027, 1, 1, 'Europe/Stockholm')
const days = [0, 1, 2, 3, 4, 5, 6].map((day) => addDays(monday, day))

/** The first line of each post, and its day: 0 is Monday. */
const read = (brief: string, lang: 'en' | 'sv') =>
  readBrief(brief, days, WEEK_TEXTS[lang]).map(({ text, day }) => [text.split('\n')[0], day])

const ANNA = 'Vi har fått en ny kollega, Anna. Kom in och säg hej till henne!'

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
  ['sv', 'stängt fre och lör', [['Bra att veta: stängt fre och lör.', 3]]],
  ['en', 'We are closed 4 February.', [['Good to know: We are closed 4 February.', 2]]],
  ['sv', 'Julbord', [['Den här veckan: Julbord!']]],
  [
    'en',
    'Can you write about our new stylist and the colours we love?',
    [['This week: our new stylist and the colours we love!']],
  ],
  ['sv', ANNA, [[ANNA]]],
  ['en', ' \n - , ', []],
])('%s: "%s" becomes posts', (lang, brief, posts) => {
  expect(read(brief, lang)).toEqual(posts.map(([text, day]) => [text, day]))
})

test('a fact that nobody gave is a gap, and one that was given is not', () => {
  const [bare, priced] = readBrief('rabatt på färg\n20 % på klippning', days, WEEK_TEXTS.sv)
  expect(bare?.text).toContain('[Pris eller rabatt]')
  expect(priced?.text).not.toContain('[Pris')
})
