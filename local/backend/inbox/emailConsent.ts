import type { Conversation } from '../../../shared/inbox/conversation.ts'
import type { InboxOperations } from '../../../shared/inbox/operations.ts'
import { formatNameForMail } from '../../../shared/mail/formatNameForMail.ts'
import { patchRecord, workspaceOf } from '../../documents/records.ts'
import { customerLocaleOf } from '../../language.ts'
import type { Services } from '../../services.ts'
import { checkEmailLimits } from '../account/checkEmailLimits.ts'
import { issueToken } from '../account/hashedTokens.ts'
import { type Call, type OperationsOf, refuseWith } from '../call.ts'
import { CUSTOMER_TEXTS } from '../customerTexts/tables.ts'
import { confirmationSenderOf } from '../mail/confirmationSender.ts'
import { refuseSuspended } from '../refuseSuspended.ts'
import {
  type AddressConsent,
  addressConsentPath,
  buildConsentWrites,
  consentTokenSubject,
  findAddressConsent,
  importDecision,
} from './addressConsent.ts'
import { buildReportedConsentWrites } from './attestConsent.ts'
import { REFUSALS } from './refusals.ts'
import { requireConversation } from './requireConversation.ts'

export const emailConsent = {
  requestEmailConsent(call) {
    const { workspace, path, conversation } = requireConversation(call)
    const { email, addressConsent } = requireUnaskedAddress(call, workspace, conversation)
    if (addressConsent.blocked) refuseWith(call, REFUSALS, 'addressBounces')
    // `knowsNo`: the member has read the warning that the person may want no e-mails.
    if (!addressConsent.status && !call.argument.knowsNo) requireLeftOutWarningRead(call, path, conversation)
    refuseSuspended(call, workspace)

    // If the address already has a consent status, copy it to this contact instead of sending a mail. `isClaim`: the
    // address was typed in this chat, and its owner has not confirmed it yet.
    if (addressConsent.status && !conversation.isClaim) {
      call.records.commit([
        patchRecord(path, [
          { path: ['emailConsent', 'status'], value: addressConsent.status },
          { path: ['emailConsent', 'importId'], value: addressConsent.importId },
        ]),
      ])
    } else {
      checkEmailLimits(call, 'emailConsent', email)
      askForConsent(call, workspace, email, conversation.id)
    }
  },

  attestEmailConsent(call) {
    const { workspace, caller, conversation } = requireConversation(call)
    const { email, addressConsent } = requireUnaskedAddress(call, workspace, conversation)
    if (addressConsent.status === 'pending') refuseWith(call, REFUSALS, 'asked')
    if (addressConsent.emailSource || conversation.emailSource !== 'manual')
      refuseWith(call, REFUSALS, 'ownAddress')
    const consentPath = addressConsentPath(workspace, email)
    const { importId } = call.records.get<AddressConsent>(consentPath) ?? {}
    if (importId && importDecision(call.records, workspace, importId) === 'rejected')
      refuseWith(call, REFUSALS, 'notApproved')
    call.records.commit(buildReportedConsentWrites(call, consentPath, caller))
  },

  /** `refuses` is false if a chat message only looked like a refusal. */
  attestEmailRefusal(call) {
    const { workspace, caller, path, conversation } = requireConversation(call)
    const { email } = conversation
    const { refuses } = call.argument
    const needsNothingElse = conversation.emailConsent.mayRefuse
    call.records.commit([
      ...(refuses && email
        ? buildConsentWrites(call, addressConsentPath(workspace, email), 'unsubscribed', {
            attestedBy: caller.uid,
          })
        : [
            patchRecord(path, [
              { path: ['emailConsent', 'mayRefuse'], value: undefined },
              ...(refuses ? [{ path: ['emailConsent', 'refusedBefore'], value: true }] : []),
            ]),
          ]),
      ...(needsNothingElse ? [patchRecord(path, [{ path: ['needsHuman'], value: false }])] : []),
    ])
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
  const business = formatNameForMail(services.records.readOrEmpty('workspaces', workspace).name)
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

/**
 * Throws if there was a sign that the person wants no e-mails (`leftOutAt`), such as a note in an imported list. The
 * contact then shows a warning. After reading it, the member can ask again with `knowsNo`.
 */
function requireLeftOutWarningRead(call: Call, path: string, { email, emailConsent }: Conversation): void {
  const consentPath = addressConsentPath(workspaceOf(path), email ?? '')
  const { leftOutAt } = call.records.get<AddressConsent>(consentPath) ?? {}
  if (!leftOutAt) return
  // `leftOut` is the note from an imported list, such as "no newsletter". Even an empty one makes the warning appear.
  const hasWarning = emailConsent.leftOut !== undefined || emailConsent.refusedBefore
  if (!hasWarning)
    call.records.commit([patchRecord(path, [{ path: ['emailConsent', 'leftOut'], value: '' }])])
  refuseWith(call, REFUSALS, 'leftOut')
}

function requireUnaskedAddress(
  call: Call,
  workspace: string,
  { email, emailConsent, isClaim }: Conversation,
) {
  if (!email) refuseWith(call, REFUSALS, 'noAddress')
  const addressConsent = findAddressConsent(call, workspace, email)
  if (addressConsent.status === 'unsubscribed') refuseWith(call, REFUSALS, 'hasRefused')
  // An address that was typed in this chat (`isClaim`) may belong to somebody else, who has answered elsewhere.
  const wasAsked = isClaim ? emailConsent.status === 'pending' : emailConsent.status
  if (wasAsked && addressConsent.status) refuseWith(call, REFUSALS, 'asked')
  return { email, addressConsent }
}
