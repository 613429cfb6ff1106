import { DAY_MS } from '../../../../shared/durations.ts'
import { type Conversation, normalizeConversation } from '../../../../shared/inbox/conversation.ts'
import type { Locale } from '../../../../shared/locales.ts'
import type { MailForm } from '../../../../shared/mail/mailForm.ts'
import { hasPhishingPhrase } from '../../../../shared/pages/check/phishing.ts'
import { collectionPath, recordPath } from '../../../../shared/recordPath.ts'
import { parseDate, toRecord } from '../../../../shared/stored.ts'
import { toSingleLine } from '../../../../shared/toSingleLine.ts'
import type { KeyOf } from '../../../documents/fieldIndex.ts'
import { pathPatternOf, workspaceOf } from '../../../documents/records.ts'
import { idInPath } from '../../../documents/store.ts'
import type { Write } from '../../../documents/writes.ts'
import type { Job } from '../../../Scheduler.ts'
import type { RecordServices, Services } from '../../../services.ts'
import {
  addressConsentPath,
  findContactsByAddress,
  hashMailbox,
  omitUnconfirmedData,
} from '../../inbox/addressConsent.ts'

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
  /** When `signUpJob` checks next whether the record can be deleted. */
  lookAt: Date
}

export const MAX_NAME_LENGTH = 40

/** Signs that a text is no name, such as a URL, an amount or a phone number. */
const NOT_A_NAME = /www|[!?@>{}[\]]|: |\.\p{L}{2}|\p{Sc}|\d(?!\d*$)|(?<!\p{L}\d*)\d{3}|\d{5}|\p{So}{3}/iu

/** Matches lower-case words that are rare in names, as in "Ihr Konto ist gesperrt". */
const SIGNS_OF_SENTENCE = / \p{Ll}{6,} | \p{Ll}+[^\p{L})]*$| \p{Ll}+ \p{Ll}+ \p{Ll}/u

/**
 * Returns '' if the text is not a name. Without this check, a stranger could enter somebody else's address, and a
 * message as the name. That person would read the message on the business's confirmation page.
 */
export function cleanTypedName(typed: string): string {
  // Add the missing space to "Dr.Lind", which would otherwise look like a host.
  const name = toSingleLine(typed.replace(/\.(?=\p{Lu}\p{Ll})/gu, '. '))
  const isMessage = NOT_A_NAME.test(name) || (name.split(' ').length > 3 && SIGNS_OF_SENTENCE.test(name))
  const isName =
    name.length <= MAX_NAME_LENGTH && /\p{L}/u.test(name) && !isMessage && !hasPhishingPhrase(name)
  return isName ? name : ''
}

/** The path is the same for each sign-up of an address on a form, but cannot be guessed. */
export const signUpPath = (
  { secrets }: Services,
  workspace: string,
  { id }: MailForm,
  email: string,
): string => recordPath(workspace, 'signUps', secrets.hashWithKey(`signUp ${workspace} ${id} ${email}`))

const byMailbox: KeyOf = ({ email }) => email?.stringValue && hashMailbox(email.stringValue)

export const findSignUps = ({ records }: RecordServices, workspace: string, email: string) =>
  records.find<SignUp>(collectionPath(workspace, 'signUps'), byMailbox, hashMailbox(email))

export const buildSignUpDeletionWrites = (
  services: RecordServices,
  workspace: string,
  email: string,
): Write[] =>
  email
    ? findSignUps(services, workspace, email).map(({ id }) => ({
        path: recordPath(workspace, 'signUps', id),
        delete: true,
      }))
    : []

export const buildNameChanges = ({ fields, participant }: Conversation, firstName: string) =>
  [
    { path: ['fields', 'first_name'], name: fields.first_name },
    { path: ['participant', 'name'], name: participant.name },
  ]
    .filter(({ name }) => firstName && !name)
    .map(({ path }) => ({ path, value: firstName }))

/** After this time, `signUpJob` may delete an unconfirmed contact. */
const CONFIRM_WITHIN_MS = 30 * DAY_MS

export const getNextCheckTime = ({ clock }: RecordServices): Date => new Date(clock.now() + CONFIRM_WITHIN_MS)

/** The contact fields that a sign-up writes. `signUpJob` never deletes a contact that has another field. */
const SIGN_UP_FIELDS = [
  ...['platform', 'channelId', 'source', 'participant', 'createdAt', 'updatedAt', 'tags', 'fields'],
  ...['email', 'emailSource', 'emailConsent', 'unproven'],
]

/** Marks an unconfirmed contact that a member has edited, so that `signUpJob` does not delete it. */
export const buildKeepContactChanges = ({ unproven }: Conversation) =>
  unproven ? [{ path: ['isKept'], value: true }] : []

/** Whether a contact exists only because somebody typed the address into a form, and the person never confirmed it. */
function isNeverConfirmed({ records }: RecordServices, path: string): boolean {
  const stored = records.get(path) ?? {}
  const contact = normalizeConversation(stored, idInPath(path))
  const { tags, fields, participant } = omitUnconfirmedData(contact)
  return (
    contact.unproven !== undefined &&
    contact.emailConsent.status !== 'confirmed' &&
    toRecord(stored.emailConsent).attestedBy === undefined &&
    Object.keys(stored).every((name) => SIGN_UP_FIELDS.includes(name)) &&
    tags.length + Object.keys(fields).length === 0 &&
    !participant.name
  )
}

export const signUpJob = (services: Services): Job => ({
  path: pathPatternOf('signUps'),
  isSequential: true,
  dueAt: ({ lookAt }) => parseDate(lookAt)?.getTime() ?? 0,
  async run(path) {
    const { records, clock } = services
    const workspace = workspaceOf(path)
    const { email = '' } = records.get<SignUp>(path) ?? {}
    const contacts = findContactsByAddress(services, addressConsentPath(workspace, email)).map(({ id }) =>
      recordPath(workspace, 'conversations', id),
    )
    const mayStillAnswer = findSignUps(services, workspace, email).some(
      ({ at }) => at.getTime() > clock.now() - CONFIRM_WITHIN_MS,
    )
    const [contact = ''] = contacts
    if (contacts.length === 0) records.remove(path)
    else if (contacts.length > 1 || mayStillAnswer || !isNeverConfirmed(services, contact)) {
      records.merge(path, { lookAt: getNextCheckTime(services) })
    } else
      records.commit([
        // An opt-out stays stored in the `AddressConsent`.
        { path: contact, delete: true },
        ...buildSignUpDeletionWrites(services, workspace, email),
      ])
  },
})
