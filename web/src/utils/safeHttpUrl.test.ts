/*
 * Checks that accepted URLs come back unchanged, in either case of the scheme, and that a leading
 * space is refused.
 */
import { expect, test } from 'vitest'
import { safeHttpUrl } from './safeHttpUrl.ts'

test.each(['https://a.se/?b=c', 'HTTP://a.se'])('%s may be linked', (url) => {
  expect(safeHttpUrl(url)).toBe(url)
})

test.each(['javascript:alert(1)', ' https://a.se', 'data:text/html,https://a.se', '//a.se', '', null, 5])(
  '%s may not be linked',
  (value) => {
    expect(safeHttpUrl(value)).toBeNull()
  },
)
