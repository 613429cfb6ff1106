/*
 * Checks which strings count as typed words. The table runs stored edits of several shapes through
 * `extractTypedText`, and the last test compares two versions with `findOverwrittenText`. Both go
 * by field names, spaces and the look of a URL or e-mail address, so the samples mix words with
 * ids and option values.
 */
import { expect, test } from 'vitest'
import { newMailBlock } from '../../../../shared/mail/document/blockChanges.ts'
import { normalizeMail } from '../../../../shared/mail/document/normalizeMail.ts'
import { extractTypedText, findOverwrittenText } from './typedText.ts'

const postId = 'Qx81HfYw02LmZ6tRb5Nc'
const post = { baseText: 'Öppet i kväll', link: '', mediaIds: [], targets: {}, automation: null }
/**
 * The runs of the paragraph join into one line, with `fb` standing in where a run has no `t`: "Hej
 * " + "du" + ", välkommen!". The single word in `alt` counts because of its field name, while
 * `src` is skipped by its name.
 */
const mail = (t: string) => ({
  name: 'Jul',
  content: normalizeMail({
    subject: 'God jul',
    blocks: [
      { ...newMailBlock('text'), paras: [[{ t: 'Hej ' }, { tag: 'first_name', fb: 'du' }, { t, b: true }]] },
      { ...newMailBlock('image'), src: 'https://example.com/tree.jpg', alt: 'Gran' },
    ],
  }),
})

// Single words such as "feed" and "green" drop out because their field names don't mark typed
// text. "Blond" counts because `texts` passes its mark down to `hair`.
test.each<[string, unknown, string]>([
  [
    'a post that has gone on',
    {
      wsId: 'w1',
      before: post,
      edit: {
        ...post,
        baseText: 'Öppet i kväll till nio',
        mediaIds: [postId],
        targets: { c1: { platform: 'x', format: 'feed', text: null, hashtags: ['klippning'] } },
      },
      time: { when: '2026-12-24T10:00', stored: '' },
    },
    'Öppet i kväll till nio\nklippning',
  ],
  [
    'one line of an e-mail, in pieces',
    { before: { name: '', content: normalizeMail({}) }, edit: mail(', välkommen!') },
    'Jul\nGod jul\nHej du, välkommen!\nGran',
  ],
  ['its colours alone', { before: mail(''), edit: { ...mail(''), theme: { page: '#ffffff' } } }, ''],
  [
    'a record of which two fields were changed',
    { before: { name: 'Vip', color: 'blue' }, changes: { name: 'Stamkund', color: 'green' } },
    'Stamkund',
  ],
  [
    'a form for something new',
    { title: ' Tack ', text: '', email: 'saga@salong.se', weekdays: [1], timezone: 'Europe/Stockholm' },
    'Tack\nsaga@salong.se',
  ],
  ['what is typed for a contact', { texts: { hair: 'Blond' }, before: { hair: 'Brun' } }, 'Blond'],
  ['a text alone', 'Sommar', 'Sommar'],
  ['nothing', null, ''],
])('%s', (_name, kept, words) => {
  expect(extractTypedText(kept)).toBe(words)
})

test('what would be replaced is shown paragraph by paragraph, without what stays', () => {
  const stored = { baseText: 'Hej!\n\nEn månad kostar 450 kr.\nVälkommen', link: '' }
  const next = { baseText: 'Hej!\n\nEn månad kostar 420 kr.\nVälkommen', link: '' }
  expect(findOverwrittenText(stored, next)).toBe('En månad kostar 450 kr.')
  // `link` is not among the typed field names, so it is the form of the URL that makes it count.
  expect(findOverwrittenText({ ...next, link: 'https://example.com' }, next)).toBe('https://example.com')
  expect(findOverwrittenText({ ...next, mediaIds: ['tree'] }, next)).toBe('')
})
