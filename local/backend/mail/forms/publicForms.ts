import { randomInt } from 'node:crypto'
import { type MailForm, normalizeMailForm } from '../../../../shared/mail/mailForm.ts'
import { isSenderReady, normalizeMailSender } from '../../../../shared/mail/mailSender.ts'
import type { KeyOf } from '../../../documents/fieldIndex.ts'
import { mergeRecord, type Records, workspaceOf } from '../../../documents/records.ts'
import { idOf } from '../../../documents/store.ts'
import type { Write } from '../../../documents/writes.ts'
import { standingOf } from '../../../standing.ts'
import { senderPath } from '../sending/sendingStanding.ts'

/** A form as strangers reach it, by its code. */
interface PublicForm {
  /** The path of its record. */
  form: string
  /** When the hour began in which sign-ups are counted, and how many mailboxes signed up in it. */
  since?: Date
  people?: number
}

const PUBLIC_FORMS = 'localMailForms'

const CODE_ALPHABET = 'abcdefghijklmnopqrstuvwxyz0123456789'
const CODE_LENGTH = 12

export const newFormCode = (): string =>
  Array.from({ length: CODE_LENGTH }, () => CODE_ALPHABET[randomInt(CODE_ALPHABET.length)]).join('')

export const publicPath = (code: string): string => `${PUBLIC_FORMS}/${code}`

const byWorkspace: KeyOf = ({ form }) => form?.stringValue && workspaceOf(form.stringValue)

/** Nothing leads to a deleted workspace's forms any more. */
export const releaseForms = (records: Records, workspace: string): Write[] =>
  records.find(PUBLIC_FORMS, byWorkspace, workspace).map(({ id }) => ({ path: publicPath(id), delete: true }))

export interface FoundForm {
  path: string
  workspace: string
  form: MailForm
  isOpen: boolean
}

/** With the tags that are still there; undefined once it is deleted. */
export function formAt(records: Records, path: string): MailForm | undefined {
  const stored = records.get(path)
  if (!stored) return undefined
  const form = normalizeMailForm(stored, idOf(path))
  return { ...form, tagIds: form.tagIds.filter((id) => records.get(`${workspaceOf(path)}/tags/${id}`)) }
}

/** Undefined for a code that no form has, or none any more. */
export function findForm(records: Records, code: string): FoundForm | undefined {
  const { form: path = '' } = records.get<PublicForm>(publicPath(code)) ?? {}
  const form = path && formAt(records, path)
  if (!form) return undefined
  const workspace = workspaceOf(path)
  const { isSuspended, hasEmail } = standingOf(records, workspace)
  const sender = normalizeMailSender(records.get(senderPath(workspace)))
  const isOpen = form.enabled && hasEmail && !isSuspended && isSenderReady(sender)
  return { path, workspace, form, isOpen }
}

const HOUR_MS = 3_600_000

/** So many people may sign up within an hour. More are a program. */
const MOST_AN_HOUR = 100

/**
 * Counts a sign-up, with the last one of the same mailbox: one that comes again and again is no flood. Undefined when
 * there are too many.
 */
export function countSignUp(
  records: Records,
  code: string,
  now: Date,
  lastAt: Date | undefined,
): Write[] | undefined {
  const { since, people = 0 } = records.get<PublicForm>(publicPath(code)) ?? {}
  const isSameHour = since !== undefined && now.getTime() - since.getTime() < HOUR_MS
  if (!isSameHour) return [mergeRecord(publicPath(code), { since: now, people: 1 })]
  if (lastAt && lastAt >= since) return []
  return people < MOST_AN_HOUR ? [mergeRecord(publicPath(code), { people: people + 1 })] : undefined
}
