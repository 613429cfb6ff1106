/*
 * Checks the rules that steer a flow: whether a keyword matches a text, when a delay ends, and
 * whether a stored field meets a condition. The functions get all their input from the tables,
 * including the current time, so the results don't depend on when the tests run.
 */
import { expect, test } from 'vitest'
import type { FlowTrigger, RuleOp, RuleValue, StepOf } from '../../../shared/flows/flow.ts'
import type { FieldValue } from '../../../shared/inbox/conversation.ts'
import { findDelayEnd } from './findDelayEnd.ts'
import { matchesKeyword } from './matchFlow.ts'
import { fieldHolds } from './steps/condition.ts'

// A keyword has to begin where a word begins but may be continued: "pris" is found in "priset",
// not in "spris". For an exact match, extra emojis in the text are ignored, but one in the keyword
// is required, so "guide 🔥" does not match "guide".
test.each<[keyword: string, match: FlowTrigger['match'], text: string, isMatch: boolean]>([
  ['PRIS', 'contains', 'Vad är priset?', true],
  ['pris', 'contains', 'spris', false],
  ['hår vård', 'contains', 'Har ni HÅR-VÅRD?', true],
  ['💇', 'contains', 'Boka 💇🏽!', true],
  ['pris', 'exact', ' Pris!! ', true],
  ['pris', 'exact', 'pris tack', false],
  ['❤️', 'contains', 'Så fint❤️', true],
  ['pris', 'contains', '🙏pris', true],
  ['guide', 'exact', 'guide🔥', true],
  ['guide', 'exact', '🔥 Guide', true],
  ['guide 🔥', 'exact', 'guide', false],
  ['pris', 'exact', '🙏', false],
  ['+', 'contains', 'Jag vill ha +', true],
  ['🇸🇪', 'contains', 'Heja🇸🇪!', true],
  ['?', 'exact', ' ? ', true],
  ['?', 'exact', 'Va?', false],
  ['för', 'exact', 'för', true],
])('"%s" (%s) in "%s": %s', (keyword, match, text, isMatch) => {
  expect(matchesKeyword({ keywords: [keyword], match } as FlowTrigger, text)).toBe(isMatch)
})

/**
 * This range passes midnight, so 03:00 lies inside it. With only Saturday allowed, a wait from
 * Monday noon therefore ends at 00:00 on Saturday, not at 22:00.
 */
const NIGHT = { from: '22:00', to: '07:00' }
const DAYTIME = { from: '08:00', to: '21:00' }

// In Stockholm, summer time begins on 29 March 2026, a Sunday, and ends on 25 October.
test.each<[now: string, wait: Partial<StepOf<'delay'>>, end: string | undefined]>([
  ['2026-03-28T12:00+01:00', { amount: 1, unit: 'days' }, '2026-03-29T12:00+02:00'],
  ['2026-03-28T12:00+01:00', { amount: 24, unit: 'hours' }, '2026-03-29T13:00+02:00'],
  ['2026-06-01T12:00+02:00', { between: DAYTIME }, '2026-06-01T12:01+02:00'],
  ['2026-06-01T21:30+02:00', { between: DAYTIME }, '2026-06-02T08:00+02:00'],
  ['2026-10-24T21:30+02:00', { between: DAYTIME }, '2026-10-25T08:00+01:00'],
  ['2026-06-01T03:00+02:00', { between: NIGHT }, '2026-06-01T03:01+02:00'],
  ['2026-06-01T12:00+02:00', { between: NIGHT }, '2026-06-01T22:00+02:00'],
  ['2026-06-01T12:00+02:00', { between: NIGHT, weekdays: [6] }, '2026-06-06T00:00+02:00'],
  ['2026-06-01T22:00+02:00', { between: DAYTIME, weekdays: [1] }, '2026-06-08T08:00+02:00'],
  ['2026-06-01T12:00+02:00', { weekdays: [0, 6] }, '2026-06-06T12:00+02:00'],
  ['2026-06-05T14:00+02:00', { amount: 12, unit: 'hours', weekdays: [1] }, '2026-06-08T14:00+02:00'],
  ['2026-06-05T14:00+02:00', { amount: 2, unit: 'hours', weekdays: [5] }, '2026-06-05T16:00+02:00'],
  ['2026-10-23T14:00+02:00', { amount: 1, unit: 'days', weekdays: [1] }, '2026-10-26T14:00+01:00'],
  [
    '2026-06-01T12:00+02:00',
    { weekdays: [6], between: { from: '09:00', to: '09:00' } },
    '2026-06-06T12:00+02:00',
  ],
  ['2026-06-01T12:00+02:00', { between: { from: '09:00', to: '09:00' } }, '2026-06-01T12:01+02:00'],
  ['2026-06-01T12:00+02:00', { between: { from: '25:00', to: '26:00' } }, undefined],
])('a wait from %s with %o ends at %s', (now, wait, end) => {
  // A row overrides only what it tests. The default of one minute is why a wait that is already
  // inside its hours ends at 12:01.
  const step = { amount: 1, unit: 'minutes', between: null, weekdays: null, ...wait } as const
  // The time zone matters when the clocks change: from noon on 28 March, one day ends at noon, but
  // 24 hours end at 13:00.
  const ended = findDelayEnd(step, Date.parse(now), 'Europe/Stockholm')
  // Instants are compared, so the offsets in the table need not match the output. A row without an
  // end expects undefined, as for hours such as 25:00.
  expect(ended?.getTime()).toBe(end && Date.parse(end))
})

// Zero and false count as set, but empty text does not. A missing field equals empty text, yet is
// not less than 5, although 0 is. For a list, one matching item is enough. 10 is greater than "9"
// because they are compared as numbers; as text, "10" would come first.
test.each<[stored: FieldValue | undefined, op: RuleOp, value: RuleValue, holds: boolean]>([
  [0, 'set', null, true],
  [false, 'set', null, true],
  ['', 'notSet', null, true],
  [undefined, 'isNot', 'x', true],
  [undefined, 'is', '', true],
  ['Umeå ', 'is', 'umeå', true],
  [true, 'is', 'true', true],
  [true, 'is', 'Ja', true],
  [false, 'isNot', 'Nej', false],
  ['Ja', 'is', 'Absolut', false],
  [['Olja', 'Balsam'], 'is', 'olja', true],
  [['Olja', 'Balsam'], 'contains', 'als', true],
  [10, 'gt', '9', true],
  [undefined, 'lt', 5, false],
  [0, 'lt', 5, true],
  ['2026-03-14', 'gt', '2025-12-31', true],
  ['abc', 'gt', 1, false],
])('%o %s %o: %s', (stored, op, value, holds) => {
  expect(fieldHolds(stored, op, value)).toBe(holds)
})
