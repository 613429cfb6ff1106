import type { MailForm } from '../../../../shared/mail/mailForm.ts'
import { timeOf } from '../../../../shared/stored.ts'
import type { Job } from '../../../background.ts'
import type { KeyOf } from '../../../documents/fieldIndex.ts'
import { mergeRecord, workspaceOf } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices, Services } from '../../../services.ts'
import { contactsOf, hashOfMailbox, mailboxOf, notePathOf } from '../../inbox/addressConsent.ts'

/** That a mailbox was signed up on a form. One record for all the times, whose id stands in the links of its mails. */
export interface SignUp {
  formId: string
  /** As it was typed last. */
  email: string
  firstName?: string
  at: Date
  /** What is said in answer to the last time: nothing, no or yes. */
  isAnswered?: boolean
  hasSaidYes?: boolean
  /** When to look whether its person is still a contact. */
  lookAt: Date
}

/** Always the same for a mailbox and a form, and nobody can guess it. */
export const signUpPath = (
  { secrets }: Services,
  workspace: string,
  { id }: MailForm,
  email: string,
): string => `${workspace}/signUps/${secrets.codeOf(`signUp ${workspace} ${id} ${mailboxOf(email)}`)}`

const byMailbox: KeyOf = ({ email }) => email?.stringValue && hashOfMailbox(email.stringValue)

/** What was typed goes with its person's contact. */
export const forgetSignUps = ({ records }: RecordServices, workspace: string, email: string): Write[] =>
  email
    ? records
        .find(`${workspace}/signUps`, byMailbox, hashOfMailbox(email))
        .map(({ id }) => ({ path: `${workspace}/signUps/${id}`, delete: true }))
    : []

/** So long the address of somebody who is no contact is kept, in case they say yes. */
const KEPT_MS = 30 * 86_400_000

export const nextLook = ({ clock }: RecordServices): Date => new Date(clock.now() + KEPT_MS)

/** Forgets who has signed up and is no contact. */
export const signUpJob = (services: Services): Job => ({
  path: /^workspaces\/[^/]+\/signUps\/[^/]+$/,
  dueAt: ({ lookAt }) => timeOf(lookAt)?.getTime() ?? 0,
  async run(path) {
    const { records } = services
    const { email = '' } = records.get<SignUp>(path) ?? {}
    const isContact = contactsOf(services, notePathOf(workspaceOf(path), email)).length > 0
    records.commit([isContact ? mergeRecord(path, { lookAt: nextLook(services) }) : { path, delete: true }])
  },
})
