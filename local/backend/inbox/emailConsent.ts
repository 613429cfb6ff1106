/*
 * Obtains a customer's consent to e-mails, either by asking them or on a member's word. Both
 * operations resolve the conversation, let requireWillingAddress turn away addresses that cannot
 * be used, and then judge the consent status it returns. Asking sends a mail with a link and
 * stores 'pending', unless the address is confirmed already; attesting sends no mail and stores
 * 'confirmed' at once. askForConsent makes no such checks itself, so a caller has to refuse
 * beforehand.
 */
import type { Conversation } from '../../../shared/inbox/conversation.ts'
import type { InboxOperations } from '../../../shared/inbox/operations.ts'
import { cleanBusinessName } from '../../../shared/mail/businessName.ts'
import { customerLocaleOf } from '../../language.ts'
import type { Services } from '../../services.ts'
import { issueToken } from '../account/hashedTokens.ts'
import { type Call, type OperationsOf, refuseWith } from '../call.ts'
import { CUSTOMER_TEXTS } from '../customerTexts/tables.ts'
import { confirmationSenderOf } from '../mail/confirmationSender.ts'
import { refuseSuspended } from '../refuseSuspended.ts'
import {
  addressConsentPath,
  buildConsentWrites,
  consentTokenSubject,
  findAddressConsent,
} from './addressConsent.ts'
import { REFUSALS } from './refusals.ts'
import { requireConversation } from './requireConversation.ts'

export const emailConsent = {
  requestEmailConsent(call) {
    const { workspace, conversation } = requireConversation(call)
    const { email, status } = requireWillingAddress(call, workspace, conversation)
    // `isClaim`: the address was typed in this chat, and its owner has not confirmed it yet.
    if (status === 'pending' || (status && !conversation.isClaim)) refuseWith(call, REFUSALS, 'asked')
    // Has to come before askForConsent, which hands over the mail and the consent writes in one
    // go.
    refuseSuspended(call, workspace)
    askForConsent(call, workspace, email, conversation.id)
  },

  attestEmailConsent(call) {
    const { workspace, caller, conversation } = requireConversation(call)
    const { email, status } = requireWillingAddress(call, workspace, conversation)
    // Stricter than asking: a confirmed address that is a claim in this chat may be asked about
    // again, but any status at all rules out attesting.
    if (status) refuseWith(call, REFUSALS, 'asked')
    if (conversation.emailSource !== 'manual') refuseWith(call, REFUSALS, 'ownAddress')
    const consentPath = addressConsentPath(workspace, email)
    call.records.commit(buildConsentWrites(call, consentPath, 'confirmed', caller.uid))
  },
} satisfies Partial<OperationsOf<InboxOperations>>

export function askForConsent(
  services: Services,
  workspace: string,
  email: string,
  conversationId: string,
): void {
  const consentPath = addressConsentPath(workspace, email)
  const { mail } = CUSTOMER_TEXTS[customerLocaleOf(services.records, workspace)].consent
  const business = cleanBusinessName(services.records.readOrEmpty('workspaces', workspace).name)
  // The token's subject joins the consent path and the conversation, so the link stands for this
  // address in this chat.
  const url = `${services.origin}/m/${issueToken(services, 'emailConsent', consentTokenSubject(consentPath, conversationId))}`
  services.outbox.send(
    {
      ...confirmationSenderOf(services.records, workspace),
      to: email,
      subject: mail.subject(business),
      text: mail.text(business),
      link: { label: mail.button, url },
    },
    // A confirmed address stays confirmed while its owner is asked about this chat.
    ...(findAddressConsent(services, workspace, email).status === 'confirmed'
      ? []
      : buildConsentWrites(services, consentPath, 'pending')),
  )
}

/** Refuses if the person has unsubscribed, or if e-mails to the address bounce. */
function requireWillingAddress(call: Call, workspace: string, { email }: Conversation) {
  // A refusal has to end the call here, since what follows takes the address as present.
  if (!email) refuseWith(call, REFUSALS, 'noAddress')
  const { status, blocked } = findAddressConsent(call, workspace, email)
  if (status === 'unsubscribed') refuseWith(call, REFUSALS, 'hasRefused')
  if (blocked) refuseWith(call, REFUSALS, 'addressBounces')
  return { email, status }
}
