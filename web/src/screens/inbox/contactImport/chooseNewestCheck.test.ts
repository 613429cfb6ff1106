import { expect, test } from 'vitest'
import { importCountsOf, normalizeImport } from '../../../../../shared/inbox/contactImport/contactImport.ts'
import { chooseNewestCheck } from './chooseNewestCheck.ts'

const own = { counts: importCountsOf({ valid: 1 }), spotCheck: [], checkedAt: 5 }
const theirs = { counts: importCountsOf({ valid: 2 }), spotCheck: [{ row: 0, email: 'ida@mejl.se' }] }
const recordAt = (checkedAt: number) =>
  normalizeImport(
    { counts: theirs.counts, spotCheck: { rows: theirs.spotCheck }, checkedAt: new Date(checkedAt) },
    'i1',
  )

test('returns the newest check, also before the record arrives', () => {
  expect(chooseNewestCheck(normalizeImport({}, 'i1'), own)).toBe(own)
  expect(chooseNewestCheck(recordAt(4), own)).toBe(own)
  expect(chooseNewestCheck(recordAt(6), own)).toEqual({ ...theirs, checkedAt: 6 })
  expect(chooseNewestCheck(recordAt(6), undefined)).toEqual({ ...theirs, checkedAt: 6 })
  expect(chooseNewestCheck(normalizeImport({}, 'i1'), undefined)).toBeUndefined()
})
