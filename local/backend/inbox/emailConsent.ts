import type { Conversation, EmailConsentStatus } from '../../../shared/inbox/conversation.ts'
import { normalizeWorkspace } from '../../../shared/workspaces/workspaces.ts'
import { hashOf } from '../../accounts/tokens.ts'
import { mergeRecord, setRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import { languageOf } from '../../language.ts'
import type { Services } from '../../services.ts'
import { StatusError } from '../../status.ts'
import { issueToken } from '../account/oneTimeTokens.ts'
import type { Operations } from '../call.ts'
import { calledConversation } from './calledConversation.ts'
import { CONSENT_TEXTS } from './consentTexts.ts'
import { findConversations } from './findConversations.ts'

/** Whether the workspace may send e-mails to a person. */
export const emailConsent: Operations = {
  requestEmailConsent(call) {
    const { wsId, path, conversation } = calledConversation(call)
    const email = unaskedAddress(call, wsId, conversation)
    if (conversation.emailConsent.blocked) {
      refuse('Emails to this address come back. Check it with the person first.')
    }
    const workspace = `workspaces/${wsId}`
    const { name = '' } = normalizeWorkspace(call.records.get(workspace), wsId)
    const { mail } = CONSENT_TEXTS[languageOf(call.records, workspace)]
    const url = `${call.origin}/m/${issueToken(call, 'emailConsent', path)}`
    const pending = { status: 'pending', at: new Date(call.clock.now()) }
    call.outbox.send(
      { to: email, subject: mail.subject(name), text: mail.text(name), link: { label: mail.link, url } },
      mergeRecord(path, { emailConsent: pending }),
    )
  },

  attestEmailConsent(call) {
    const { wsId, caller, path, conversation } = calledConversation(call)
    unaskedAddress(call, wsId, conversation)
    if (conversation.emailSource !== 'manual') {
      refuse('The person gave this address themselves. Ask them by email whether they want your emails.')
    }
    const confirmed = { status: 'confirmed', attestedBy: caller.uid, at: new Date(call.clock.now()) }
    call.records.merge(path, { emailConsent: confirmed })
  },
}

function unaskedAddress(services: Services, wsId: string, { email, emailConsent }: Conversation): string {
  if (!email) return refuse('Save an email address for this person first.')
  if (emailConsent.status === 'unsubscribed' || isUnsubscribed(services, wsId, email)) {
    return refuse('This person does not want any emails from you.')
  }
  if (emailConsent.status) return refuse('This person has already been asked.')
  return email
}

const refuse = (reason: string): never => {
  throw new StatusError('FAILED_PRECONDITION', reason)
}

/** The same for every way to write an address. */
export const mailboxOf = (email = ''): string => email.trim().toLowerCase()

/** Outlives the contact, and then no longer tells who it was. */
const unsubscribedPath = (wsId: string, email: string) =>
  `workspaces/${wsId}/unsubscribed/${hashOf(mailboxOf(email))}`

export const isUnsubscribed = ({ records }: Services, wsId: string, email: string): boolean =>
  records.get(unsubscribedPath(wsId, email)) !== undefined

/** What a person has answered counts for their address, whichever contacts have it. */
export function answerConsent(
  services: Services,
  wsId: string,
  email: string,
  status: Exclude<EmailConsentStatus, 'pending'>,
): void {
  const answer = { status, at: new Date(services.clock.now()) }
  const path = unsubscribedPath(wsId, email)
  const listing: Write =
    status === 'unsubscribed' ? setRecord(path, { at: answer.at }) : { path, delete: true }
  const contacts = findConversations(services, wsId, 'email', (one) => mailboxOf(one) === mailboxOf(email))
  services.records.commit([
    listing,
    ...contacts.map(({ id }) =>
      mergeRecord(`workspaces/${wsId}/conversations/${id}`, { emailConsent: answer }),
    ),
  ])
}
