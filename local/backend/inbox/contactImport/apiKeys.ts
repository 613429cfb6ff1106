import { HOUR_MS } from '../../../../shared/durations.ts'

/** Other people's keys, by the import's path. They stand in no record and no file, so a restart forgets them. */
const keys = new Map<string, string>()

const LIFETIME_MS = HOUR_MS

export function keepKey(importPath: string, apiKey: string): void {
  keys.set(importPath, apiKey)
  setTimeout(forgetKey, LIFETIME_MS, importPath).unref()
}

export const keyOf = (importPath: string): string | undefined => keys.get(importPath)

export const forgetKey = (importPath: string): boolean => keys.delete(importPath)
