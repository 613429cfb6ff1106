/*
 * Connects the code in a public form URL to the mail form of a workspace. The lookup follows the
 * code to a stored path, reads the form there and works out from the workspace's flags and sender
 * whether it is open. The same record holds the sign-up count of the current hour. The count is
 * only returned as a write, so it has no effect until the caller commits it.
 */
import { randomInt } from 'node:crypto'
import { HOUR_MS } from '../../../../shared/durations.ts'
import type { MailForm } from '../../../../shared/mail/mailForm.ts'
import { isSenderReady } from '../../../../shared/mail/mailSender.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import type { KeyOf } from '../../../documents/fieldIndex.ts'
import { mergeRecord, type Records, workspaceOf } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import { getWorkspaceFlags } from '../../../workspaceFlags.ts'
import { senderPath } from '../sending/sendingState.ts'

/** The id of this record is the code in the form's public URL. */
interface PublicForm {
  /** The path of the form's record. */
  form: string
  lastHour?: { since: Date; signUps: number }
}

const PUBLIC_FORMS = 'localMailForms'

const CODE_ALPHABET = 'abcdefghijklmnopqrstuvwxyz0123456789'
const CODE_LENGTH = 12

export const generateFormCode = (): string =>
  Array.from({ length: CODE_LENGTH }, () => CODE_ALPHABET[randomInt(CODE_ALPHABET.length)]).join('')

export const publicFormPath = (code: string): string => `${PUBLIC_FORMS}/${code}`

/**
 * Groups the codes by workspace, so that all codes of one workspace can be found without reading
 * each form. A record without a form path gets no key.
 */
const byWorkspace: KeyOf = ({ form }) => form?.stringValue && workspaceOf(form.stringValue)

/** Deletes the public codes of a deleted workspace's forms. */
export const buildFormReleaseWrites = (records: Records, workspace: string): Write[] =>
  records
    .find(PUBLIC_FORMS, byWorkspace, workspace)
    .map(({ id }) => ({ path: publicFormPath(id), delete: true }))

export interface FoundForm {
  path: string
  workspace: string
  form: MailForm
  isOpen: boolean
}

/** Omits tags that no longer exist. */
export function formAt(records: Records, path: string): MailForm | undefined {
  const form = records.read('mailForms', path)
  if (!form) return undefined
  return {
    ...form,
    tagIds: form.tagIds.filter((id) => records.get(recordPath(workspaceOf(path), 'tags', id))),
  }
}

export function findForm(records: Records, code: string): FoundForm | undefined {
  // An unknown code gives an empty path, which ends in `undefined` just like a code whose form is
  // gone.
  const { form: path = '' } = records.get<PublicForm>(publicFormPath(code)) ?? {}
  const form = path && formAt(records, path)
  if (!form) return undefined
  const workspace = workspaceOf(path)
  const { isSuspended, hasEmail } = getWorkspaceFlags(records, workspace)
  const sender = records.readOrEmpty('mailSettings', senderPath(workspace))
  const isOpen = form.enabled && hasEmail && !isSuspended && isSenderReady(sender)
  return { path, workspace, form, isOpen }
}

/** Limits the sign-ups through each form, against bots. */
const MAX_SIGN_UPS_PER_HOUR = 800

/**
 * Returns `undefined` when the hour is full. The hour starts with a sign-up, not on the clock:
 * after a first one at 10:20, a sign-up at 11:19 still adds to that count, and one at 11:20 starts
 * again at 1.
 */
export function buildSignUpCountWrite(records: Records, code: string, now: Date): Write | undefined {
  const { lastHour } = records.get<PublicForm>(publicFormPath(code)) ?? {}
  const isNewHour = !lastHour || now.getTime() - lastHour.since.getTime() >= HOUR_MS
  const { since, signUps } = isNewHour ? { since: now, signUps: 0 } : lastHour
  if (signUps >= MAX_SIGN_UPS_PER_HOUR) return undefined
  return mergeRecord(publicFormPath(code), { lastHour: { since, signUps: signUps + 1 } })
}
