import type { MessageKey } from './messages.ts'
import type { T } from './useT.ts'

interface TranslatedError extends Error {
  i18n: MessageKey
  params?: Record<string, unknown>
}

/** An error that a screen shows in the user's language; the log shows its English message. */
export function i18nError(key: MessageKey, message: string, params?: Record<string, unknown>): Error {
  return Object.assign(new Error(message), { i18n: key, params }) satisfies TranslatedError
}

/** What a caught error says to the person. */
export function errorText(t: T, error: unknown): string {
  if (!(error instanceof Error)) return error ? String(error) : ''
  const { i18n, params } = error as Partial<TranslatedError>
  if (i18n) return t(i18n, params)
  const { code } = error as { code?: unknown }
  const message = error.message || String(error)
  // The library puts the HTTP status behind the backend's own words.
  return String(code).startsWith('functions/') ? message.replace(/ \[\d{3}\]$/, '') : message
}
