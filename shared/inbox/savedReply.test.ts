/*
 * Covers filling in the first name and the fallback for a missing title.
 */
import { expect, test } from 'vitest'
import { fillSavedReply, savedReplyTitle } from './savedReply.ts'

// Line breaks survive because only runs of spaces are collapsed. `{link}` isn't filled here and
// must stay.
test.each([
  ['Hi {name}, welcome {name}!', '  Elin  Maria Berg ', 'Hi Elin, welcome Elin!'],
  ['Hi {name}, {link}', undefined, 'Hi , {link}'],
  ['{name}', '', ''],
  ['Hi {name}!\n\nSee   you', "$&$'", "Hi $&$'!\n\nSee you"],
])('the saved reply "%s" for %s', (text, name, filled) => {
  expect(fillSavedReply(text, name)).toBe(filled)
})

test('a reply without a title shows the beginning of its text', () => {
  const text = 'We are open from ten to six, and on Saturdays until three.'
  // The expected title is the first 40 characters.
  expect(savedReplyTitle({ id: 'r1', title: '', text })).toBe('We are open from ten to six, and on Satu')
})
