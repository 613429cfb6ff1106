/*
 * Checks how numbers, dates, hours and changes are written, mainly in English, with Swedish for
 * the cases where signs, spaces or hours differ.
 */
import { expect, test } from 'vitest'
import { translate } from '../../../i18n/messages.ts'
import type { T } from '../../../i18n/useT.ts'
import '../../../i18n/analyticsTexts.ts'
import { changeText } from './changeText.ts'
import {
  formatSigned,
  formatStat,
  formatStatDate,
  hourLabel,
  longStatDate,
  shortStatDate,
} from './statTexts.ts'

// The first column holds finished texts, made while the table is built. Empty results are joined,
// so one comparison with `''` covers several inputs. Swedish groups digits with a non-breaking
// space, which is replaced before comparing.
test.each([
  [formatStat(12_345.25, 'en'), '12,345.3'],
  [formatStat(1.234, 'en', 2), '1.23'],
  [formatStat('7', 'en'), '7'],
  [formatStat(null, 'en') + formatStat('', 'en') + formatStat(Number.NaN, 'en'), ''],
  [formatSigned(0, 'en'), '0'],
  [formatSigned(3, 'en'), '+3'],
  [formatSigned(-2.25, 'en'), '-2.3'],
  [formatSigned(-1234, 'sv').replace(/\s/, ' '), '-1 234'],
  [formatStatDate('2026-09-22T12:00:00Z', 'en'), 'Sep 22, 2026'],
  [formatStatDate('2026-09-22', 'en'), 'Sep 22, 2026'],
  [formatStatDate('soon', 'en') + formatStatDate(null, 'en') + formatStatDate('', 'en'), ''],
  [shortStatDate('2026-09-22', 'en'), 'Sep 22'],
  [shortStatDate('2026-W39', 'en'), '2026-W39'],
  [longStatDate('2026-09-23', 'en'), 'September 23'],
  [hourLabel(9, 'en'), '9 AM'],
  [hourLabel(18, 'sv'), '18:00'],
  [hourLabel(Number.NaN, 'en'), ''],
])('%j', (written, text) => {
  expect(written).toBe(text)
})

// The period starts on 2026-09-01. Measuring from that day gives "in 30 days", unless `mixed` says
// that the channels started on different days.
test.each([
  [{ since: null }, '+12 in 30 days'],
  [{ since: '2026-09-01' }, '+12 in 30 days'],
  [{ since: '2026-09-01', mixed: true }, '+12 since Sep 1, 2026'],
  [{ since: '2026-09-20' }, '+12 since Sep 20, 2026'],
])('a change with %j reads "%s"', (change, text) => {
  const t: T = (key, variables) => translate('en', key, variables)
  expect(changeText({ n: 12, days: 30, from: '2026-09-01', ...change }, t)).toBe(text)
})
