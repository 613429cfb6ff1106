import { HOUR_MS } from '../../../../shared/durations.ts'

/**
 * The API keys for the tool that an import reads from, such as Brevo, by the import's path. Kept only in memory, so
 * that they never reach the disk.
 */
const keys = new Map<string, string>()

const LIFETIME_MS = HOUR_MS

export function setImportKey(importPath: string, apiKey: string): void {
  keys.set(importPath, apiKey)
  setTimeout(deleteKey, LIFETIME_MS, importPath).unref()
}

export const getImportKey = (importPath: string): string | undefined => keys.get(importPath)

export const deleteKey = (importPath: string): boolean => keys.delete(importPath)
