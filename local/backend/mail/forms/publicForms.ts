import { randomInt } from 'node:crypto'
import { HOUR_MS } from '../../../../shared/durations.ts'
import type { MailForm } from '../../../../shared/mail/mailForm.ts'
import { isSenderReady } from '../../../../shared/mail/mailSender.ts'
import { pathIn } from '../../../../shared/recordPath.ts'
import type { KeyOf } from '../../../documents/fieldIndex.ts'
import { mergeRecord, type Records, workspaceOf } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import { standingOf } from '../../../standing.ts'
import { senderPath } from '../sending/sendingStanding.ts'

/** A form as strangers reach it, by its code. */
interface PublicForm {
  /** The path of its record. */
  form: string
  /** How many have signed up in the hour that began then. */
  lastHour?: { since: Date; signUps: number }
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
  const form = records.read('mailForms', path)
  if (!form) return undefined
  return { ...form, tagIds: form.tagIds.filter((id) => records.get(pathIn(workspaceOf(path), 'tags', id))) }
}

/** Undefined for a code that no form has, or none any more. */
export function findForm(records: Records, code: string): FoundForm | undefined {
  const { form: path = '' } = records.get<PublicForm>(publicPath(code)) ?? {}
  const form = path && formAt(records, path)
  if (!form) return undefined
  const workspace = workspaceOf(path)
  const { isSuspended, hasEmail } = standingOf(records, workspace)
  const sender = records.readOrEmpty('mailSettings', senderPath(workspace))
  const isOpen = form.enabled && hasEmail && !isSuspended && isSenderReady(sender)
  return { path, workspace, form, isOpen }
}

/** So many may sign up within an hour, also when a newspaper has shared the form. More are programs. */
const MOST_AN_HOUR = 800

/** Counts a sign-up. Undefined when there are too many. */
export function countSignUp(records: Records, code: string, now: Date): Write | undefined {
  const { lastHour } = records.get<PublicForm>(publicPath(code)) ?? {}
  const isOver = !lastHour || now.getTime() - lastHour.since.getTime() >= HOUR_MS
  const { since, signUps } = isOver ? { since: now, signUps: 0 } : lastHour
  if (signUps >= MOST_AN_HOUR) return undefined
  return mergeRecord(publicPath(code), { lastHour: { since, signUps: signUps + 1 } })
}
