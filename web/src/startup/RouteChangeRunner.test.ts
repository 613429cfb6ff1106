/*
 * Checks which path changes count as a new record getting its address: the workspace must stay the
 * same, and no further segment may follow the id.
 */
import { expect, test } from 'vitest'
import { isAddressOfNewRecord } from './RouteChangeRunner.tsx'

test.each([
  ['/w/a/compose', '/w/a/compose/p1', true],
  ['/w/a/mail/new', '/w/a/mail/c1', true],
  ['/w/a/compose', '/w/a/calendar', false],
  ['/w/a/compose', '/w/b/compose/p1', false],
  ['/w/a/mail/new', '/w/a/mail/c1/report', false],
  ['/w/a/mail', '/w/a/mail/c1', false],
])('from %s to %s', (from, to, isSame) => {
  expect(isAddressOfNewRecord(from, to)).toBe(isSame)
})
