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

export function readStorage(key: string, area: Area = 'local'): string | null {
  return guarded(() => areaOf(area).getItem(key))
}

/** Whether the value is stored now. */
export function writeStorage(key: string, value: string, area: Area = 'local'): boolean {
  return guarded(() => areaOf(area).setItem(key, value)) !== null
}

export function removeStorage(key: string, area: Area = 'local'): void {
  guarded(() => areaOf(area).removeItem(key))
}

export function storedKeys(area: Area = 'local'): string[] {
  return guarded(() => Object.keys(areaOf(area))) ?? []
}
