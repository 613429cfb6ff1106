import { DAY_MS } from '../../../../shared/durations.ts'
import { type Conversation, normalizeConversation } from '../../../../shared/inbox/conversation.ts'
import type { Locale } from '../../../../shared/locales.ts'
import type { MailForm } from '../../../../shared/mail/mailForm.ts'
import { oneLine } from '../../../../shared/oneLine.ts'
import { hasPhishingPhrase } from '../../../../shared/pages/check/phishing.ts'
import { collectionIn, pathIn } from '../../../../shared/recordPath.ts'
import { recordOf, timeOf } from '../../../../shared/stored.ts'
import type { Job } from '../../../background.ts'
import type { KeyOf } from '../../../documents/fieldIndex.ts'
import { anyPathOf, workspaceOf } from '../../../documents/records.ts'
import { idInPath } from '../../../documents/store.ts'
import type { Write } from '../../../documents/writes.ts'
import type { RecordServices, Services } from '../../../services.ts'
import { contactsOf, hashOfMailbox, notePathOf, withoutUnproven } from '../../inbox/addressConsent.ts'

/** That an address was signed up on a form. One record for all the times, whose id stands in the links of its mails. */
export interface SignUp {
  formId: string
  email: string
  firstName?: string
  /** What they signed up in; older ones don't tell. */
  lang?: Locale
  at: Date
  /** What is said in answer to the last time: nothing, no or yes. */
  isAnswered?: boolean
  hasSaidYes?: boolean
  /** When to look whether its person is still a contact. */
  lookAt: Date
}

export const LONGEST_NAME = 40

/** What no name has: the end of a sentence, an address, a host, markup, an amount, a phone number or a row of pictures. */
const NO_NAME = /www|[!?@>{}[\]]|: |\.\p{L}{2}|\p{Sc}|\d(?!\d*$)|(?<!\p{L}\d*)\d{3}|\d{5}|\p{So}{3}/iu

/** How four words or more are no name: one that begins small is long, comes last, or is the third in a row. */
const SENTENCE = / \p{Ll}{6,} | \p{Ll}+[^\p{L})]*$| \p{Ll}+ \p{Ll}+ \p{Ll}/u

/** The name that a stranger gives, who must not speak by it in the business's e-mails. Empty for anything else. */
export function nameOf(typed: string): string {
  // "Dr.Lind" reads as well with a blank, and is no host then.
  const name = oneLine(typed.replace(/\.(?=\p{Lu}\p{Ll})/gu, '. '))
  const isMessage = NO_NAME.test(name) || (name.split(' ').length > 3 && SENTENCE.test(name))
  const isName = name.length <= LONGEST_NAME && /\p{L}/u.test(name) && !isMessage && !hasPhishingPhrase(name)
  return isName ? name : ''
}

/** Always the same for an address and a form, and nobody can guess it. */
export const signUpPath = (
  { secrets }: Services,
  workspace: string,
  { id }: MailForm,
  email: string,
): string => pathIn(workspace, 'signUps', secrets.codeOf(`signUp ${workspace} ${id} ${email}`))

const byMailbox: KeyOf = ({ email }) => email?.stringValue && hashOfMailbox(email.stringValue)

/** On all forms. */
export const signUpsOf = ({ records }: RecordServices, workspace: string, email: string) =>
  records.find<SignUp>(collectionIn(workspace, 'signUps'), byMailbox, hashOfMailbox(email))

/** What was typed goes with its person's contact. */
export const forgetSignUps = (services: RecordServices, workspace: string, email: string): Write[] =>
  email
    ? signUpsOf(services, workspace, email).map(({ id }) => ({
        path: pathIn(workspace, 'signUps', id),
        delete: true,
      }))
    : []

/** Names a contact that has no name. */
export const nameChanges = ({ fields, participant }: Conversation, firstName: string) =>
  [
    { path: ['fields', 'first_name'], name: fields.first_name },
    { path: ['participant', 'name'], name: participant.name },
  ]
    .filter(({ name }) => firstName && !name)
    .map(({ path }) => ({ path, value: firstName }))

/** So long somebody can say yes. After that nothing is kept of whoever was only typed into a form. */
const KEPT_MS = 30 * DAY_MS

export const nextLook = ({ clock }: RecordServices): Date => new Date(clock.now() + KEPT_MS)

/** All that a sign-up writes of a contact. Whatever else it holds has come from a member or from its person. */
const SIGNED_UP = [
  ...['platform', 'channelId', 'source', 'participant', 'createdAt', 'updatedAt', 'tags', 'fields'],
  ...['email', 'emailSource', 'emailConsent', 'unproven'],
]

/** Notes that a member looks after somebody who has only been typed into a form: they are then forgotten by nobody. */
export const keptBy = ({ unproven }: Conversation) => (unproven ? [{ path: ['isKept'], value: true }] : [])

/** Whether a contact is there only because anybody has typed its address, which never said yes. */
function isOnlyTyped({ records }: RecordServices, path: string): boolean {
  const stored = records.get(path) ?? {}
  const contact = normalizeConversation(stored, idInPath(path))
  const { tags, fields, participant } = withoutUnproven(contact)
  return (
    contact.unproven !== undefined &&
    contact.emailConsent.status !== 'confirmed' &&
    recordOf(stored.emailConsent).attestedBy === undefined &&
    Object.keys(stored).every((name) => SIGNED_UP.includes(name)) &&
    tags.length + Object.keys(fields).length === 0 &&
    !participant.name
  )
}

/** Forgets who has signed up and is no contact, or is one only by that. What they have refused stays noted. */
export const signUpJob = (services: Services): Job => ({
  path: anyPathOf('signUps'),
  oneByOne: true,
  dueAt: ({ lookAt }) => timeOf(lookAt)?.getTime() ?? 0,
  async run(path) {
    const { records, clock } = services
    const workspace = workspaceOf(path)
    const { email = '' } = records.get<SignUp>(path) ?? {}
    const contacts = contactsOf(services, notePathOf(workspace, email)).map(({ id }) =>
      pathIn(workspace, 'conversations', id),
    )
    const mayStillAnswer = signUpsOf(services, workspace, email).some(
      ({ at }) => at.getTime() > clock.now() - KEPT_MS,
    )
    const [contact = ''] = contacts
    if (contacts.length === 0) records.remove(path)
    else if (contacts.length > 1 || mayStillAnswer || !isOnlyTyped(services, contact)) {
      records.merge(path, { lookAt: nextLook(services) })
    } else records.commit([{ path: contact, delete: true }, ...forgetSignUps(services, workspace, email)])
  },
})
