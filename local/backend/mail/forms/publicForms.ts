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
  /** When mailboxes signed up within the last hour. */
  lately?: Date[]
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
export function countSignUp(records: Records, code: string, now: Date, lastAt: number): Write[] | undefined {
  const isRecent = (at: number) => now.getTime() - at < HOUR_MS
  const lately =
    records.get<PublicForm>(publicPath(code))?.lately?.filter((at) => isRecent(at.getTime())) ?? []
  // Also for whoever was counted: the answer would tell who that is.
  if (lately.length >= MOST_AN_HOUR) return undefined
  // Somebody who comes again counts once, from then on.
  const place = lately.findIndex((at) => at.getTime() === lastAt)
  const others = place === -1 ? lately : lately.toSpliced(place, 1)
  return [mergeRecord(publicPath(code), { lately: [...others, now] })]
}
