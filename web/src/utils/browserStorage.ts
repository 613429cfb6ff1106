type Area = 'local' | 'session'

const areaOf = (area: Area): Storage => (area === 'local' ? localStorage : sessionStorage)

/** A storage that is refused or full reads as nothing and ignores writes. */
function guarded<Result>(action: () => Result): Result | null {
  try {
    return action()
  } catch {
    return null
  }
}

export const isStorageRefused = (): boolean => guarded(() => areaOf('local').length) === null

export function readStorage(key: string, area: Area = 'local'): string | null {
  return guarded(() => areaOf(area).getItem(key))
}

/** Whether the value is stored now. */
export function writeStorage(key: string, value: string, area: Area = 'local'): boolean {
  return guarded(() => areaOf(area).setItem(key, value)) !== null
}

/**
 * Long texts leave that much to the libraries of the services. The database's fails in all that it does from the
 * moment that it finds no room, so that no screen opens any more.
 */
const SPARE_ROOM = ' '.repeat(32_768)

/** How much may be written until it is looked again whether that room is there. Other tabs write, too. */
const UNCHECKED = SPARE_ROOM.length / 4
let unchecked = 0

/** Writes what may be long, as JSON. Where little room is left, only what is no longer than before gets in. */
export function writeSparingly(key: string, json: string): boolean {
  const growth = json.length - (readStorage(key)?.length ?? 0)
  if (growth > unchecked) {
    // With the blanks behind it, it is the same JSON.
    if (!writeStorage(key, json + SPARE_ROOM)) return false
    unchecked = UNCHECKED
  } else if (growth > 0) unchecked -= growth
  return writeStorage(key, json)
}

/** Whether the libraries find room. */
export function hasSpareRoom(): boolean {
  const isThere = writeStorage('bm.room', SPARE_ROOM)
  removeStorage('bm.room')
  return isThere
}

export function removeStorage(key: string, area: Area = 'local'): void {
  guarded(() => areaOf(area).removeItem(key))
}

export function storedKeys(area: Area = 'local'): string[] {
  return guarded(() => Object.keys(areaOf(area))) ?? []
}
