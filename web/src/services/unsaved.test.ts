// @vitest-environment jsdom
import { expect, test } from 'vitest'
import { readUnsaved, storeUnsaved, unsavedNames, wipeUnsaved } from './unsaved.ts'

test('the texts of one person stay when they sign in, and those of others are deleted', () => {
  storeUnsaved('saga', 'post/w1/p1', { baseText: 'Hej' })
  storeUnsaved('saga', 'mail/w1/m1', {})
  storeUnsaved('olle', 'post/w1/p2', {})
  wipeUnsaved('saga')
  // The `mail/w1/m1` text doesn't begin with `post/w1/`, so it is left out, and the given start is
  // cut off: `post/w1/p1` becomes `p1`.
  expect(unsavedNames('saga', 'post/w1/')).toEqual(['p1'])
  expect(readUnsaved('saga', 'post/w1/p1')).toEqual({ baseText: 'Hej' })
  // Without a start, every name of `olle` would be listed.
  expect(unsavedNames('olle')).toEqual([])
})
