/*
 * Runs the store for unsaved texts against a storage that refuses to hold more than `CAPACITY`
 * characters, so that a full browser can be tried with small texts. The tests follow each text
 * between storage and memory, and check that updates are blocked just while a text is not in
 * storage.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { hasSpareRoom } from '../utils/browserStorage.ts'
import { isUpdateBlocked } from './runningWork.ts'
import { dropUnsaved, readUnsaved, storeUnsaved, wipeUnsaved } from './unsaved.ts'

const CAPACITY = 100_000

beforeEach(() => {
  // Taken before the spy replaces it, so that the mock can still write for real.
  const { setItem } = Storage.prototype
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(function (this: Storage, key, value) {
    // A write replaces the old value of its key, so only the other entries count towards the
    // limit.
    const others = Object.entries(this).filter(([name]) => name !== key)
    if ([...others, [key, value]].join('').length > CAPACITY) throw new DOMException('', 'QuotaExceededError')
    setItem.call(this, key, value)
  })
})

afterEach(() => {
  wipeUnsaved()
  vi.restoreAllMocks()
  localStorage.clear()
})

const text = (length: number) => 'a'.repeat(length)

test('unsaved text leaves room for the libraries, and blocks unloading while it is only in memory', () => {
  const isStored = (name: string, length: number) => storeUnsaved('saga', name, text(length))
  expect([isStored('first', 50_000), isUpdateBlocked()]).toEqual([true, false])
  // Both texts together have about 90,000 characters, which the mocked storage would accept. The
  // second is refused all the same, because the rest is kept free for others.
  expect([isStored('second', 40_000), isUpdateBlocked(), hasSpareRoom()]).toEqual([false, true, true])
  expect(readUnsaved('saga', 'second')).toBe(text(40_000))
  // Nobody stores `second` again. Dropping `first` makes room, and the one entry that is then in
  // storage is the text that was waiting in memory.
  dropUnsaved('saga', 'first')
  expect([localStorage.length, isUpdateBlocked(), readUnsaved('saga', 'second')]).toEqual([
    1,
    false,
    text(40_000),
  ])
})

test('a shortened text is stored even if the storage is full', () => {
  const key = 'bm.unsaved.saga.form'
  // The key has 20 characters, and the quoted text 99,902. With the comma from joining them that
  // makes 99,923, so only 77 are left.
  localStorage.setItem(key, JSON.stringify(text(CAPACITY - 100)))
  expect(hasSpareRoom()).toBe(false)
  expect(storeUnsaved('saga', 'form', text(CAPACITY - 101))).toBe(true)
  expect(localStorage.getItem(key)).toBe(JSON.stringify(text(CAPACITY - 101)))
  // This text alone reaches the limit, so even replacing the old value can't make it fit.
  expect([storeUnsaved('saga', 'form', text(CAPACITY)), isUpdateBlocked()]).toEqual([false, true])
})
