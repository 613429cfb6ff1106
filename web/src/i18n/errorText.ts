import type { RefusalReason } from '../../../shared/refusalReason.ts'
import { isOffline } from '../utils/isOffline.ts'
import { refusalReasonOf } from '../utils/refusalReason.ts'
import type { MessageKey } from './messages.ts'
import type { T } from './useT.ts'

interface TranslatedError extends Error {
  i18n: MessageKey
  params?: Record<string, unknown>
}

/** People see the translated text of `key`. `message` is only for developers. */
export function i18nError(key: MessageKey, message: string, params?: Record<string, unknown>): Error {
  return Object.assign(new Error(message), { i18n: key, params }) satisfies TranslatedError
}

export function errorText(t: T, error: unknown): string {
  if (!(error instanceof Error)) return error ? String(error) : ''
  const { i18n, params } = error as Partial<TranslatedError>
  if (i18n) return t(i18n, params)
  const message = error.message || String(error)
  const code = String((error as { code?: unknown }).code)
  if (mayHaveSucceeded(error)) return t('error.unanswered')
  if (isLostConnection(error)) return t('error.unreachable')
  if (code === 'auth/too-many-requests') return t('error.tooManyTries')
  const refusal = REFUSALS[refusalReasonOf(error) ?? '']
  if (refusal) return t(refusal)
  // Refused by the rules of the database or of the file storage, or the record no longer exists.
  if (message === 'Missing or insufficient permissions.' || REFUSED.includes(code)) return t('error.refused')
  if (TOO_LARGE.test(message)) return t('error.tooLarge')
  if (DATABASE_FAULTS.includes(code)) return t('error.ours')
  if (code.startsWith('storage/')) return t(FILE_ERRORS[code] ?? 'error.file')
  // Remove what the Firebase libraries add to the service's message: the HTTP status, or their own name and code.
  if (code.startsWith('functions/')) {
    const text = message.replace(/ \[\d{3}\]$/, '')
    return /^internal$/i.test(text) ? t('error.ours') : text
  }
  if (code === 'auth/password-does-not-meet-requirements') return t('auth.err.simplePassword')
  if (code.startsWith('auth/')) {
    const words = message.replace(/^Firebase: (?:Error )?/, '').replace(/ ?\(auth\/[\w-]+\)\.?$/, '')
    return words || t('error.ours')
  }
  return message
}

/** Texts that replace the backend's message. For a refusal with another reason, that message is shown. */
const REFUSALS: Partial<Record<RefusalReason | '', MessageKey>> = {
  role: 'error.refused',
  workspace_gone: 'error.workspaceGone',
  dead_link: 'error.deadLink',
  too_many_tries: 'error.tooManyTries',
}

const REFUSED = ['not-found', 'storage/unauthorized']

/** Database errors whose messages are only useful to developers, such as a missing index. */
const DATABASE_FAULTS = [
  'failed-precondition',
  'aborted',
  'invalid-argument',
  'internal',
  'unknown',
  'data-loss',
]

const FILE_ERRORS: Record<string, MessageKey> = {
  'storage/quota-exceeded': 'error.fileRoom',
  'storage/unauthenticated': 'error.fileSignedOut',
}

const TOO_LARGE =
  /exceeds the (maximum allowed size of|limit:) [\d,]+ bytes|^(?:Transaction too big|too many index entries)/

const LOST_CONNECTION = [
  'auth/network-request-failed',
  'unavailable',
  'deadline-exceeded',
  'resource-exhausted',
  'functions/unavailable',
  'storage/retry-limit-exceeded',
]

export interface Failure {
  code?: unknown
  message?: string
  i18n?: MessageKey
}

/** Firebase reports "internal [0]" if `fetch` fails. */
const isUnanswered = ({ code, message }: Failure): boolean =>
  code === 'functions/deadline-exceeded' || (code === 'functions/internal' && message === 'internal [0]')

/** A request without an answer has probably reached the server, unless the device is offline. */
export const mayHaveSucceeded = (failure: Failure): boolean => isUnanswered(failure) && !isOffline()

export const isLostConnection = (failure: Failure): boolean =>
  LOST_CONNECTION.includes(String(failure.code)) || isUnanswered(failure)
