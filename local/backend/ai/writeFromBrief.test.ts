/*
 * Runs whole briefs through `writeFromBrief` and checks the post that comes out: command words
 * gone, the topic turned into a sentence, and a closing line or emoji where the row expects one.
 * English is passed as the fallback throughout, so the Swedish endings show that the language
 * detected in the brief wins over the argument.
 */
import { expect, test } from 'vitest'
import { writeFromBrief } from './writeFromBrief.ts'

test.each([
  [
    'two free times for highlights on Thursday',
    'Two free times for highlights on Thursday.\n\nSee you soon!',
  ],
  ['Write a fun post about Mondays', /^Mondays\.\n\n.*😄$/s],
  ['remind people to book before christmas', /^Book before christmas\./],
  ['Thank all customers for a great year', /^Thank you to all customers for a great year\./],
  ['Ask followers what colour they want', /^Tell us what colour you want!/],
  ['Promote our new sauna', /^Our new sauna\.\n\nWould you like to know more\?/],
  ['Wish everyone a happy Easter', /^Happy Easter\./],
  ["Write a post for Mother's Day", /^Mother's Day\./],
  ['Announce that Tara has won. Use no emojis.', /^Tara has won\.\n\n[^.]*\?/],
  ['Skriv ett roligt inlägg om måndagar', /^Måndagar\.\n\nVill du veta mer\?.*😄$/s],
  ['Kan du skriva nåt om att vi stänger tidigare på fredag?', /^Vi stänger tidigare på fredag\./],
  ['inlägg om vår bastu, den öppnar kl. 18', /^Vår bastu, den öppnar kl\. 18\./],
  ['Tipsa om hur man sköter håret', /^Hur man sköter håret\./],
  ['Grattis Lisa, skriv varmt och utan emojis', /^Hej på er!\n\nGrattis Lisa\./],
  ['Skriv till oss\n\noch boka.', /^Skriv till oss\n\noch boka\./],
  ['Tävling! Kommentera med din favoritfrisyr', /^Tävling! Kommentera med din favoritfrisyr\./],
])('"%s" becomes a text for the readers', (brief, text) => {
  // A string must equal the whole text, a pattern just the parts it spells out. An undefined
  // result fails both.
  expect(writeFromBrief(brief, 'en')?.text).toEqual(
    typeof text === 'string' ? text : expect.stringMatching(text),
  )
})

test.each([
  'Write a funny post',
  'Write something nice for Instagram',
  'Skriv något kul',
  'Ge mig ett förslag på ett inlägg',
])('"%s" names no topic', (brief) => {
  // Without this result, a brief with no topic would become a post made of nothing but the added
  // closing sentence.
  expect(writeFromBrief(brief, 'en')).toBeUndefined()
})
