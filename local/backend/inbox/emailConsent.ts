import type { Conversation } from '../../../shared/inbox/conversation.ts'
import { normalizeWorkspace } from '../../../shared/workspaces/workspaces.ts'
import { mergeRecord } from '../../documents/records.ts'
import { languageOf } from '../../language.ts'
import type { Services } from '../../services.ts'
import { StatusError } from '../../status.ts'
import { issueToken } from '../account/oneTimeTokens.ts'
import type { Operations } from '../call.ts'
import { answerConsent, contactsWith, isUnsubscribed } from './addressConsent.ts'
import { calledConversation } from './calledConversation.ts'
import { CONSENT_TEXTS } from './consentTexts.ts'

/** Whether the workspace may send e-mails to a person. */
export const emailConsent: Operations = {
  requestEmailConsent(call) {
    const { wsId, path, conversation } = calledConversation(call)
    const workspace = `workspaces/${wsId}`
    const email = unaskedAddress(call, workspace, conversation)
    if (conversation.emailConsent.blocked) {
      refuse('Emails to this address come back. Check it with the person first.')
    }
    const { name = '', suspended } = normalizeWorkspace(call.records.get(workspace), wsId)
    if (suspended) refuse('This workspace is suspended, so no emails can be sent right now.')
    const at = new Date(call.clock.now())
    // Nobody is asked twice because they write on two channels.
    const asked = contactsWith(call, workspace, email).find((one) => one.emailConsent.status)
    if (asked) {
      call.records.merge(path, { emailConsent: { status: asked.emailConsent.status, at } })
      return
    }
    const { mail } = CONSENT_TEXTS[languageOf(call.records, workspace)]
    const url = `${call.origin}/m/${issueToken(call, 'emailConsent', path)}`
    const pending = { status: 'pending', at }
    call.outbox.send(
      { to: email, subject: mail.subject(name), text: mail.text(name), link: { label: mail.link, url } },
      mergeRecord(path, { emailConsent: pending }),
    )
  },

  attestEmailConsent(call) {
    const { wsId, caller, conversation } = calledConversation(call)
    const workspace = `workspaces/${wsId}`
    const email = unaskedAddress(call, workspace, conversation)
    if (conversation.emailSource !== 'manual') {
      refuse('The person gave this address themselves. Ask them by email whether they want your emails.')
    }
    answerConsent(call, workspace, email, 'confirmed', caller.uid)
  },
}

function unaskedAddress(
  services: Services,
  workspace: string,
  { email, emailConsent }: Conversation,
): string {
  if (!email) return refuse('Save an email address for this person first.')
  if (isUnsubscribed(services, workspace, email)) {
    return refuse('This person does not want any emails from you.')
  }
  if (emailConsent.status) return refuse('This person has already been asked.')
  return email
}

const refuse = (reason: string): never => {
  throw new StatusError('FAILED_PRECONDITION', reason)
}
