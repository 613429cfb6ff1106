import type { Locale } from '../../../../shared/locales.ts'
import type { MailForm } from '../../../../shared/mail/mailForm.ts'
import { collectionPath, recordPath } from '../../../../shared/recordPath.ts'
import type { KeyOf } from '../../../documents/fieldIndex.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices, Services } from '../../../services.ts'
import { hashMailbox } from '../../inbox/addressConsent.ts'

/** All sign-ups of one address on one form share this record. Its id is in the links of the confirmation e-mails. */
export interface SignUp {
  formId: string
  email: string
  firstName?: string
  lang?: Locale
  at: Date
  /** Whether the person has confirmed or refused since the last sign-up. */
  isAnswered?: boolean
  /** Whether the person has confirmed since the last sign-up. */
  hasSaidYes?: boolean
}

export const MAX_NAME_LENGTH = 40

/** The path is the same for each sign-up of an address on a form, but cannot be guessed. */
export const signUpPath = (
  { secrets }: Services,
  workspace: string,
  { id }: MailForm,
  email: string,
): string => recordPath(workspace, 'signUps', secrets.hashWithKey(`signUp ${workspace} ${id} ${email}`))

const byMailbox: KeyOf = ({ email }) => email?.stringValue && hashMailbox(email.stringValue)

export const buildSignUpDeletionWrites = (
  { records }: RecordServices,
  workspace: string,
  email: string,
): Write[] =>
  email
    ? records
        .find(collectionPath(workspace, 'signUps'), byMailbox, hashMailbox(email))
        .map(({ id }) => ({ path: recordPath(workspace, 'signUps', id), delete: true }))
    : []
