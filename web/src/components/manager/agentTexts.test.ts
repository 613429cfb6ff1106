/*
 * Checks how a text is split into bold and plain parts, and which paths the agent's links lead to.
 */
import { expect, test } from 'vitest'
import { managerActionPath } from './managerActionPath.ts'
import { splitBold } from './splitBold.ts'

// Bold text can't start with an asterisk, so the first one in `***a**` stays plain.
test.each([
  ['**A** and **B**', ['<A>', ' and ', '<B>']],
  ['**** four', ['**** four']],
  ['**a\nb**', ['**a\nb**']],
  ['***a**', ['*', '<a>']],
  ['<b>no</b> markup', ['<b>no</b> markup']],
  ['', []],
])('the bold parts of %j are found', (text, parts) => {
  expect(splitBold(text).map(({ bold, text: part }) => (bold ? `<${part}>` : part))).toEqual(parts)
})

// Plain objects inherit `toString`, so that case proves that only the listed screens are accepted.
test.each([
  [{ screen: 'compose', id: 'p1' }, '/w/w1/compose/p1'],
  [{ screen: 'compose' }, '/w/w1/compose'],
  [{ screen: 'calendar', id: 'p1' }, '/w/w1/calendar'],
  [{ screen: 'plans', id: 'a b' }, '/w/w1/plans/a%20b'],
  [{ screen: 'plans' }, null],
  [{ screen: 'memory' }, '/w/w1/manager/memory'],
  [{ screen: 'toString' }, null],
  [{ screen: '' }, null],
  [undefined, null],
])('the link %j leads to %s', (link, path) => {
  expect(managerActionPath('w1', link)).toBe(path)
})
