import type { Locale } from '../../../../shared/locales.ts'
import { formatNameForMail } from '../../../../shared/mail/formatNameForMail.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { incrementRecord, newId, setRecord } from '../../../documents/records.ts'
import { idInPath } from '../../../documents/store.ts'
import type { Write } from '../../../documents/writes.ts'
import type { Services } from '../../../services.ts'
import { ownerLimitKey } from '../../account/listOwnerAddresses.ts'
import { CUSTOMER_TEXTS } from '../../customerTexts/tables.ts'
import { addressConsentPath, findAddress, normalizeMailbox } from '../../inbox/addressConsent.ts'
import { confirmSenderOf } from '../confirmSender.ts'
import { countSignUp, type FoundForm } from './publicForms.ts'
import { nextCheck, signUpPath } from './signUps.ts'

/** What was typed into the form, perhaps by a stranger. */
export interface SignUpInput {
  email: string
  firstName: string
}

/** The daily limit that was reached: of the visitor's network, of the business, or of mails to the address. */
export type ReachedLimit = 'fullNetwork' | 'fullToday' | 'fullMailbox'

/** `closed`: the form has closed itself after too many sign-ups. */
export type SignUpOutcome = 'taken' | 'closed' | ReachedLimit

/**
 * Stores a sign-up and sends a mail that asks the person to confirm. The answer does not reveal whether the address is
 * known, and a known contact stays unchanged until the person answers.
 */
export function submitSignUp(
  services: Services,
  found: FoundForm,
  { email, firstName }: SignUpInput,
  lang: Locale,
  from: string,
): SignUpOutcome {
  const { records, clock, outbox, origin } = services
  const { path, workspace, form } = found
  // Check the limit of the network first, so that a single visitor cannot close the form.
  if (!outbox.consumeLimits({ formsFrom: `${workspace} ${from}`, allFormsFrom: from })) return 'fullNetwork'
  const signUp = signUpPath(services, workspace, form, email)
  const at = new Date(clock.now())
  const count = countSignUp(records, form.code, at)
  if (!count) {
    records.merge(path, { enabled: false, disabledReason: 'flood' })
    return 'closed'
  }
  if (!outbox.consumeLimits({ forms: ownerLimitKey(services, workspace) })) return 'fullToday'
  // Count blocked addresses too. Otherwise the answer would reveal them.
  const mailbox = normalizeMailbox(email)
  const mayAsk = outbox.consumeLimits({
    signUp: `${workspace} ${mailbox}`,
    signUpFrom: `${from} ${mailbox}`,
    signUps: mailbox,
  })
  if (!mayAsk) return 'fullMailbox'

  const { contacts, consent } = findAddress(services, workspace, email)
  const isKnown = contacts.length > 0 || records.get(addressConsentPath(workspace, email)) !== undefined
  const writes: Write[] = [count, incrementRecord(path, [{ path: ['submitted'], by: 1 }])]
  if (!isKnown) writes.push(contactWrite(workspace, form.tagIds, { email, firstName }, 'pending', at))
  writes.push(setRecord(signUp, { formId: form.id, email, firstName, lang, at, lookAt: nextCheck(services) }))
  if (consent.blocked) {
    records.commit(writes)
    return 'taken'
  }
  const business = formatNameForMail(records.readOrEmpty('workspaces', workspace).name)
  const { mail } = CUSTOMER_TEXTS[lang].form
  const url = `${origin}/m/f/${encodeURIComponent(idInPath(workspace))}/${idInPath(signUp)}`
  outbox.send(
    {
      ...confirmSenderOf(records, workspace),
      to: email,
      subject: mail.subject(business),
      text: mail.text(business),
      link: { label: mail.link, url },
    },
    ...writes,
  )
  return 'taken'
}

/** Creates a contact for an address that is new to the workspace. */
export const contactWrite = (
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
    unproven: status === 'pending' ? { tags, name: firstName } : undefined,
  })
