/*
 * Checks the CSV export, its file name and the shared percentage and window texts, with the real
 * English messages. `csvOf` sends partial campaign fields through `normalizeCampaign` first, so
 * the tests also rely on the defaults that it fills in. A change to an English message used here
 * can break the expected text.
 */
import '../../../i18n/mailTexts.ts'
import { expect, test } from 'vitest'
import { normalizeCampaign } from '../../../../../shared/mail/campaign.ts'
import type { MessageKey, Variables } from '../../../i18n/messages.ts'
import { translate } from '../../../i18n/messages.ts'
import { reportCsv, reportFileName } from './reportFile.ts'
import { reportPercent, reportWindowLabel } from './reportTexts.ts'

const t = (key: MessageKey, variables?: Variables) => translate('en', key, variables)

/**
 * The comma in the first address forces quotes in the CSV. The second link has no address, so its
 * key is exported in its place.
 */
const links = { a: { url: 'https://a.se/?x=1,2' }, b: {} }
const csvOf = (fields: object) => reportCsv(t, normalizeCampaign({ links, ...fields }, 'c1'))

test('the CSV has unformatted numbers, no byte order mark and no cell that runs as a formula', () => {
  // Each window has one null, in a different column, to show that "Under 5" replaces just that
  // cell.
  const timeline = [
    { from: 0, to: 1, delivered: 1500, opens: 20, clicks: null, unsubs: 1 },
    { from: 24, to: 48, delivered: 2, opens: null, clicks: 7, unsubs: 0 },
  ]
  const report = { sent: 1502, clicks: 1200, perLink: { a: 1200 }, opens: { total: 20, auto: 3 }, timeline }
  const csv = csvOf({ name: '=1+1', report })
  expect(csv.startsWith('Number,Value\r\n')).toBe(true)
  // The empty strings are blank lines between the sections; the last one comes from the line break
  // at the end of the file. The name `=1+1` must get an apostrophe in front, so that a spreadsheet
  // reads it as text.
  expect(csv.split('\r\n').slice(1)).toEqual([
    "Email,'=1+1",
    'Sent,1502',
    'Delivered,0',
    'Opens,20',
    'Opens from Apple Mail,3',
    'Clicks,1200',
    'Unsubscribed,0',
    'Did not arrive,0',
    'Could not arrive for now,0',
    'Marked as spam,0',
    '',
    'Link,Clicks',
    '"https://a.se/?x=1,2",1200',
    'b,Not counted',
    '',
    'Time after sending started,Delivered,Opens,Clicks,Unsubscribed',
    'First hour,1500,20,Under 5,1',
    'Day 2,2,Under 5,7,0',
    '',
  ])
})

test('the CSV hides the same numbers as the report', () => {
  // `unsubs` is left out here and is expected as 0 in the export.
  const timeline = [{ from: 0, to: 1, delivered: 3, opens: 1, clicks: 2 }]
  const opens = { total: 20, auto: 3 }
  // The clicks of 9 are given, yet the export must show the text for too few, both in the total
  // and for the link. The windows lose their opens and clicks columns.
  const small = csvOf({ report: { small: true, opens, clicks: 9, perLink: { a: 9 }, timeline } })
  expect(small).toContain('\r\nClicks,Too few to show\r\n')
  expect(small).toContain('1,2",Too few to show\r\n')
  expect(small).toContain('started,Delivered,Unsubscribed\r\nFirst hour,3,0\r\n')
  expect(csvOf({ report: { opens: { ...opens, hidden: true }, timeline } })).not.toContain('Opens')

  // Without a report, sent comes from the counts: 8 in total minus 2 failed gives 6. The links are
  // still listed, but with an empty cell for clicks.
  const uncounted = csvOf({ counts: { total: 8, failed: 2 } })
  expect(uncounted).toContain('\r\nSent,6\r\nDelivered,0\r\nUnsubscribed')
  expect(uncounted).toContain('\r\nb,\r\n')
})

// Covers accents and punctuation, a name and day that both fall back, and a name cut from 80 to 50
// characters.
test.each([
  ['Vår nyhet!', '2026-05-04', 'var-nyhet-2026-05-04.csv'],
  ['?!', '', 'email-report.csv'],
  ['x'.repeat(80), '2026-05-04', `${'x'.repeat(50)}-2026-05-04.csv`],
])('the file of "%s"', (name, day, fileName) => {
  expect(reportFileName({ name, content: {} }, day)).toBe(fileName)
})

test.each([
  [1, 3, '33%'],
  [1, 8, '13%'],
  [1, 16, '6.3%'],
  [1, 200, '0.5%'],
  [0, 5, '0%'],
  [7, 5, '100%'],
  [3, 0, null],
])('%i of %i is %s', (part, whole, percent) => {
  expect(reportPercent(part, whole)).toBe(percent)
})

test.each([
  [0, 1, 'First hour'],
  [1, 6, '1 to 6 hours'],
  [24, 48, 'Day 2'],
  [48, 168, 'Day 3 to 7'],
])('from %i to %i hours is "%s"', (from, to, label) => {
  expect(reportWindowLabel(t, from, to)).toBe(label)
})
