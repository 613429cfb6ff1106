type Area = 'local' | 'session'

const areaOf = (area: Area): Storage => (area === 'local' ? localStorage : sessionStorage)

function returnNullOnError<Result>(action: () => Result): Result | null {
  try {
    return action()
  } catch {
    return null
  }
}

export function readStorage(key: string, area: Area = 'local'): string | null {
  return returnNullOnError(() => areaOf(area).getItem(key))
}

export function writeStorage(key: string, value: string, area: Area = 'local'): boolean {
  return returnNullOnError(() => areaOf(area).setItem(key, value)) !== null
}

/** If the database library finds the storage full, all its calls fail from then on. So it must find this much room. */
const SPARE_ROOM = ' '.repeat(32_768)

export function hasSpareRoom(): boolean {
  const hasRoom = writeStorage('bm.room', SPARE_ROOM)
  removeStorage('bm.room')
  return hasRoom
}

export function removeStorage(key: string, area: Area = 'local'): void {
  returnNullOnError(() => areaOf(area).removeItem(key))
}

export function storedKeys(): string[] {
  return returnNullOnError(() => Object.keys(localStorage)) ?? []
}
