/*
 * Checks the hours left to answer and the texts that a thread shows for system lines, skipped
 * replies and failed deliveries. The texts are compared in English through the real translation
 * table, so changing the wording there can break these tests.
 */
import { expect, test } from 'vitest'
import '../../../i18n/inboxTexts.ts'
import { translate } from '../../../i18n/messages.ts'
import type { T } from '../../../i18n/useT.ts'
import { replyWindowHours } from './replyWindowHours.ts'
import { notDeliveredText, skipReasonText, systemLineText } from './threadTexts.ts'

const t: T = (key, variables) => translate('en', key, variables)
/**
 * Months count from 0 in `Date.UTC`, so this is noon on 1 June 2026.
 */
const [NOW, HOUR, MINUTE] = [Date.UTC(2026, 5, 1, 12), 3_600_000, 60_000]

// Started hours count as whole ones: after 23 hours and a minute, 59 minutes are left, which gives
// 1. A message from a minute after `now` would give 25 and is capped at 24.
test.each([
  ['a minute ago', MINUTE, 24],
  ['23 hours and a minute ago', 23 * HOUR + MINUTE, 1],
  ['a moment less than a day ago', 24 * HOUR - 1, 1],
  ['a day ago', 24 * HOUR, 0],
  ['a minute after `now`', -MINUTE, 24],
])('the hours left to answer a message from %s', (_, ago, hours) => {
  expect(replyWindowHours({ lastInboundAt: new Date(NOW - ago) }, NOW)).toBe(hours)
})

test("a person who has never written can't be answered", () => {
  expect(replyWindowHours({}, NOW)).toBe(0)
})

// An unknown code falls back to the stored text, then to the code itself, and to an empty line if
// both are missing.
test.each([
  [{ code: 'skipped_paused', text: 'Paused' }, 'No auto-reply: one of you was answering.'],
  [{ code: 'skipped_new_reason', text: 'In their words' }, 'In their words'],
  [{ code: 'skipped_new_reason' }, 'skipped_new_reason'],
  [{}, ''],
])('the text of the system line %j', (message, text) => {
  expect(systemLineText(message, t)).toBe(text)
})

// The prefix `skipped_` is cut off before the lookup, and a code without it is looked up as it is.
test.each([
  ['skipped_paused', 'one of you was answering'],
  ['send_failed', 'Meta did not take the message'],
  ['skipped_already_replied', 'already replied'],
])('%s means "%s"', (code, reason) => {
  expect(skipReasonText(code, t)).toBe(reason)
})

// A code without its own entry and a missing code both get the general text.
test.each([
  [131026, /number cannot receive/],
  [5, /^Not delivered\. Try again/],
  [undefined, /^Not delivered\. Try again/],
])('the text for the error code %s of a platform', (code, text) => {
  expect(notDeliveredText(code, t)).toMatch(text)
})
