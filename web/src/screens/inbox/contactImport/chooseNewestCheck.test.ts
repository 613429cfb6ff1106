/*
 * Pits the check that this page has run against the one in the import's record, by time. The local
 * check is from time 5, while the record's is older (4), newer (6) or absent.
 */
import { expect, test } from 'vitest'
import {
  normalizeImport,
  parseImportCounts,
} from '../../../../../shared/inbox/contactImport/contactImport.ts'
import { chooseNewestCheck } from './chooseNewestCheck.ts'

const localCheck = { counts: parseImportCounts({ valid: 1 }), spotCheck: [], checkedAt: 5 }
const storedCheck = { counts: parseImportCounts({ valid: 2 }), spotCheck: [{ row: 0, email: 'ida@mejl.se' }] }
const recordAt = (checkedAt: number) =>
  normalizeImport(
    {
      counts: storedCheck.counts,
      spotCheck: { rows: storedCheck.spotCheck },
      checkedAt: new Date(checkedAt),
    },
    'i1',
  )

// A record without `checkedAt` counts as time 0, so the local check with its 5 is newer.
test('returns the newest check, also before the record arrives', () => {
  expect(chooseNewestCheck(normalizeImport({}, 'i1'), localCheck)).toBe(localCheck)
  expect(chooseNewestCheck(recordAt(4), localCheck)).toBe(localCheck)
  expect(chooseNewestCheck(recordAt(6), localCheck)).toEqual({ ...storedCheck, checkedAt: 6 })
  expect(chooseNewestCheck(recordAt(6), undefined)).toEqual({ ...storedCheck, checkedAt: 6 })
  expect(chooseNewestCheck(normalizeImport({}, 'i1'), undefined)).toBeUndefined()
})
