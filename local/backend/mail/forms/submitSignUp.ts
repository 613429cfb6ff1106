import type { Locale } from '../../../../shared/locales.ts'
import { cleanBusinessName } from '../../../../shared/mail/businessName.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { incrementRecord, newId, setRecord } from '../../../documents/records.ts'
import { idInPath } from '../../../documents/store.ts'
import type { Write } from '../../../documents/writes.ts'
import type { Services } from '../../../services.ts'
import { CUSTOMER_TEXTS } from '../../customerTexts/tables.ts'
import { addressConsentPath, findContactsAndConsent } from '../../inbox/addressConsent.ts'
import { confirmationSenderOf } from '../confirmationSender.ts'
import { buildSignUpCountWrite, type FoundForm } from './publicForms.ts'
import { type SignUp, signUpPath } from './signUps.ts'

export interface SignUpInput {
  email: string
  firstName: string
}

/** The second click of a double click comes within this time. It must not send a second e-mail. */
const DOUBLE_CLICK_MS = 3_000

/**
 * `closed`: the form has closed itself after too many sign-ups. `fullMailbox`: the address has got too many confirmation
 * e-mails today.
 */
type SignUpOutcome = 'accepted' | 'closed' | 'fullMailbox'

/**
 * The outcome must not reveal whether the workspace already has this address. Doesn't change an existing contact,
 * because anybody can type its address.
 */
export function submitSignUp(
  services: Services,
  found: FoundForm,
  { email, firstName }: SignUpInput,
  lang: Locale,
): SignUpOutcome {
  const { records, clock, outbox, origin } = services
  const { path, workspace, form } = found
  const signUpRecord = signUpPath(services, workspace, form, email)
  const at = new Date(clock.now())
  const lastAt = records.get<SignUp>(signUpRecord)?.at
  if (lastAt && at.getTime() - lastAt.getTime() < DOUBLE_CLICK_MS) return 'accepted'
  const countWrite = buildSignUpCountWrite(records, form.code, at)
  if (!countWrite) {
    records.merge(path, { enabled: false, disabledReason: 'flood' })
    return 'closed'
  }
  // Count the mail to a blocked address too, though none is sent. Otherwise the outcome would reveal the block.
  if (!outbox.countSignUpMail(email)) return 'fullMailbox'

  const { contacts, consent } = findContactsAndConsent(services, workspace, email)
  const isKnown = contacts.length > 0 || records.get(addressConsentPath(workspace, email)) !== undefined
  const writes: Write[] = [countWrite, incrementRecord(path, [{ path: ['submitted'], by: 1 }])]
  if (!isKnown) writes.push(buildContactWrite(workspace, form.tagIds, { email, firstName }, 'pending', at))
  writes.push(setRecord(signUpRecord, { formId: form.id, email, firstName, lang, at }))
  if (consent.blocked) {
    records.commit(writes)
    return 'accepted'
  }
  const business = cleanBusinessName(records.readOrEmpty('workspaces', workspace).name)
  const { mail } = CUSTOMER_TEXTS[lang].form
  const url = `${origin}/m/f/${encodeURIComponent(idInPath(workspace))}/${idInPath(signUpRecord)}`
  outbox.send(
    {
      ...confirmationSenderOf(records, workspace),
      to: email,
      subject: mail.subject(business),
      text: mail.text(business),
      link: { label: mail.button, url },
    },
    ...writes,
  )
  return 'accepted'
}

/** Creates a new contact every time, so check first whether the address needs one. */
export const buildContactWrite = (
  workspace: string,
  tags: string[],
  { email, firstName }: SignUpInput,
  status: 'pending' | 'confirmed',
  at: Date,
): Write =>
  setRecord(recordPath(workspace, 'conversations', newId()), {
    platform: 'email',
    channelId: 'email',
    source: { type: 'form' },
    participant: firstName ? { name: firstName } : {},
    createdAt: at,
    updatedAt: at,
    email,
    emailSource: 'form',
    emailConsent: { status, at },
    fields: firstName ? { first_name: firstName } : {},
    tags,
  })
