import { HOUR_MS } from '../../../../shared/durations.ts'

/**
 * The API key of each import, by the import's path. With it, contacts are fetched from a tool such as Brevo. Kept only
 * in memory, and never written to the disk.
 */
const keys = new Map<string, string>()

const LIFETIME_MS = HOUR_MS

export function setImportKey(importPath: string, apiKey: string): void {
  keys.set(importPath, apiKey)
  setTimeout(deleteKey, LIFETIME_MS, importPath).unref()
}

export const getImportKey = (importPath: string): string | undefined => keys.get(importPath)

export const deleteKey = (importPath: string): boolean => keys.delete(importPath)
