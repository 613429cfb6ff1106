import type { Conversation } from '../../../shared/inbox/conversation.ts'
import type { InboxOperations } from '../../../shared/inbox/operations.ts'
import { unansweredAt } from '../../../shared/inbox/waiting.ts'
import { nameInMail } from '../../../shared/mail/nameInMail.ts'
import { pathIn } from '../../../shared/recordPath.ts'
import { patchRecord } from '../../documents/records.ts'
import { customerLocaleOf } from '../../language.ts'
import type { Services } from '../../services.ts'
import { countAskedMail } from '../account/askedMail.ts'
import { issueToken } from '../account/oneTimeTokens.ts'
import { type Call, type OperationsOf, refuseWith } from '../call.ts'
import { CUSTOMER_TEXTS } from '../customerTexts/tables.ts'
import { confirmSenderOf } from '../mail/confirmSender.ts'
import { refuseSuspended } from '../refuseSuspended.ts'
import {
  type AddressNote,
  askedPath,
  consentOf,
  consentWrites,
  importDecision,
  notePathOf,
} from './addressConsent.ts'
import { REFUSALS } from './refusals.ts'
import { requireConversation } from './requireConversation.ts'
import { vouchWrites } from './vouchedFor.ts'

export const emailConsent = {
  requestEmailConsent(call) {
    const { workspace, conversation } = requireConversation(call)
    const { email, known } = requireUnaskedAddress(call, workspace, conversation)
    if (known.blocked) refuseWith(call, REFUSALS, 'comesBack')
    if (!known.status && !call.argument.knowsNo) refuseLeftOut(call, workspace, conversation)
    refuseSuspended(call, workspace)

    // The person was already asked in another chat: copy the status instead of sending a second mail.
    if (known.status && !conversation.isClaim)
      call.records.commit(consentWrites(call, notePathOf(workspace, email), known.status, known))
    else {
      countAskedMail(call, 'emailConsent', email)
      askForConsent(call, workspace, email, conversation.id)
    }
  },

  attestEmailConsent(call) {
    const { workspace, caller, conversation } = requireConversation(call)
    const { email, known } = requireUnaskedAddress(call, workspace, conversation)
    if (known.status === 'pending') refuseWith(call, REFUSALS, 'asked')
    if (known.emailSource || conversation.emailSource !== 'manual') refuseWith(call, REFUSALS, 'ownAddress')
    const note = notePathOf(workspace, email)
    const { importId } = call.records.get<AddressNote>(note) ?? {}
    if (importId && importDecision(call.records, workspace, importId) === 'rejected')
      refuseWith(call, REFUSALS, 'notApproved')
    call.records.commit(vouchWrites(call, note, caller))
  },

  /**
   * Unsubscribes a person who has refused e-mails in the shop or in a chat. Only they can consent again. With `refuses`
   * false, the member decides that a chat message was no refusal.
   */
  attestEmailRefusal(call) {
    const { workspace, caller, path, conversation } = requireConversation(call)
    const { email } = conversation
    const { refuses } = call.argument
    const isDone = conversation.emailConsent.mayRefuse && !unansweredAt(conversation)
    call.records.commit([
      ...(refuses && email
        ? consentWrites(call, notePathOf(workspace, email), 'unsubscribed', { attestedBy: caller.uid })
        : [
            patchRecord(path, [
              { path: ['emailConsent', 'mayRefuse'], value: undefined },
              ...(refuses ? [{ path: ['emailConsent', 'refusedBefore'], value: true }] : []),
            ]),
          ]),
      ...(isDone ? [patchRecord(path, [{ path: ['needsHuman'], value: false }])] : []),
    ])
  },
} satisfies Partial<OperationsOf<InboxOperations>>

/** Mails the person the question whether they want the workspace's e-mails. */
export function askForConsent(
  services: Services,
  workspace: string,
  email: string,
  conversationId: string,
): void {
  const note = notePathOf(workspace, email)
  const { mail } = CUSTOMER_TEXTS[customerLocaleOf(services.records, workspace)].consent
  const business = nameInMail(services.records.readOrEmpty('workspaces', workspace).name)
  const url = `${services.origin}/m/${issueToken(services, 'emailConsent', askedPath(note, conversationId))}`
  services.outbox.send(
    {
      ...confirmSenderOf(services.records, workspace),
      to: email,
      subject: mail.subject(business),
      text: mail.text(business),
      link: { label: mail.link, url },
    },
    // A confirmed address stays confirmed: the mail only asks whether this chat is theirs too.
    ...(consentOf(services, workspace, email).status === 'confirmed'
      ? []
      : consentWrites(services, note, 'pending')),
  )
}

/** Throws if an import reported that the person wants no e-mails. The member has to read that before they ask. */
function refuseLeftOut(call: Call, workspace: string, { id, email, emailConsent }: Conversation): void {
  const { leftOutAt } = call.records.get<AddressNote>(notePathOf(workspace, email ?? '')) ?? {}
  if (!leftOutAt) return
  // A contact that was created after the import has no `leftOut` yet. An empty one shows the warning.
  const isTold = emailConsent.leftOut !== undefined || emailConsent.refusedBefore
  if (!isTold) call.records.merge(pathIn(workspace, 'conversations', id), { emailConsent: { leftOut: '' } })
  refuseWith(call, REFUSALS, 'leftOut')
}

/** Throws if the contact has no address, or its person was already asked or has refused. */
function requireUnaskedAddress(
  call: Call,
  workspace: string,
  { email, emailConsent, isClaim }: Conversation,
) {
  if (!email) refuseWith(call, REFUSALS, 'noAddress')
  const known = consentOf(call, workspace, email)
  if (known.status === 'unsubscribed') refuseWith(call, REFUSALS, 'saidNo')
  // The address may belong to somebody else, who has consented elsewhere.
  const isAsked = isClaim ? emailConsent.status === 'pending' : emailConsent.status
  if (isAsked && known.status) refuseWith(call, REFUSALS, 'asked')
  return { email, known }
}
