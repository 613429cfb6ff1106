type Area = 'local' | 'session'

const areaOf = (area: Area): Storage => (area === 'local' ? localStorage : sessionStorage)

function returnNullOnError<Result>(action: () => Result): Result | null {
  try {
    return action()
  } catch {
    return null
  }
}

export const isStorageBlocked = (): boolean => returnNullOnError(() => areaOf('local').length) === null

export function readStorage(key: string, area: Area = 'local'): string | null {
  return returnNullOnError(() => areaOf(area).getItem(key))
}

export function writeStorage(key: string, value: string, area: Area = 'local'): boolean {
  return returnNullOnError(() => areaOf(area).setItem(key, value)) !== null
}

/**
 * The room that long texts must leave for the Firebase libraries. If the database library finds the storage full, all
 * its calls fail from then on.
 */
const SPARE_ROOM = ' '.repeat(32_768)

/** How much may be written before the free room is checked again. */
const UNCHECKED_LIMIT = SPARE_ROOM.length / 4
let uncheckedLeft = 0

/** For JSON texts that may be long. Returns false instead of filling the storage. */
export function writeWithSpareRoom(key: string, json: string): boolean {
  const growth = json.length - (readStorage(key)?.length ?? 0)
  if (growth > uncheckedLeft) {
    // Checks the free room by first writing the text with blanks at its end.
    if (!writeStorage(key, json + SPARE_ROOM)) return false
    uncheckedLeft = UNCHECKED_LIMIT
  } else if (growth > 0) uncheckedLeft -= growth
  return writeStorage(key, json)
}

export function hasSpareRoom(): boolean {
  const hasRoom = writeStorage('bm.room', SPARE_ROOM)
  removeStorage('bm.room')
  return hasRoom
}

export function removeStorage(key: string, area: Area = 'local'): void {
  returnNullOnError(() => areaOf(area).removeItem(key))
}

export function storedKeys(area: Area = 'local'): string[] {
  return returnNullOnError(() => Object.keys(areaOf(area))) ?? []
}
