/*
 * Asks for an e-mail address, stores the one found in the answer and, if the step wants it,
 * settles the consent for e-mails. A text without an address makes `handleAnswer` return undefined
 * and is left to `handleUnrelatedText`, which asks again through `askAgain`. The address is
 * committed before the consent is looked up.
 */
import type { StepOf } from '../../../../shared/flows/flow.ts'
import { emailFromAnswer } from '../../../../shared/inbox/typedAnswers.ts'
import { patchFields } from '../../../documents/records.ts'
import { idInPath } from '../../../documents/store.ts'
import { findContactsAndConsent } from '../../inbox/addressConsent.ts'
import { buildAddressChangeWrites } from '../../inbox/contactAddress.ts'
import { askForConsent } from '../../inbox/emailConsent.ts'
import { buildStatsIncrementWrites } from '../flowRecords.ts'
import type { RunContext } from '../runContext.ts'
import { askAgain } from './askAgain.ts'
import type { StepHandler } from './StepHandler.ts'

export const collectEmail: StepHandler<StepOf<'collectEmail'>> = {
  execute: (_, { askText }) => ({ messages: [{ text: askText }], waitsFor: 'email' }),

  handleAnswer(context, { thanksText, askConsent }, { text }) {
    const { services, workspace, run, conversationPath, conversation } = context
    const email = emailFromAnswer(text)
    if (!email) return undefined
    // The new address and the flow's count of collected e-mails belong to the same commit.
    services.records.commit([
      ...buildAddressChangeWrites(services, conversationPath, conversation, email, 'flow'),
      ...buildStatsIncrementWrites(services, workspace, run.flowId, 'emails'),
    ])
    if (askConsent) applyOrRequestConsent(context, email)
    return { messages: thanksText ? [{ text: thanksText }] : [] }
  },

  handleUnrelatedText: (context, { invalidText }, reply) => askAgain(context, 'email', invalidText, reply),
}

function applyOrRequestConsent({ services, workspace, conversationPath }: RunContext, email: string): void {
  const { contacts, consent } = findContactsAndConsent(services, workspace, email)
  const { status, blocked, importId } = consent
  // A contact with `isClaim` doesn't count: somebody typed the address in a chat, and its owner has not confirmed it.
  const isKnownOutsideChats = contacts.some(({ isClaim }) => !isClaim)
  // An existing decision is copied to the conversation instead of asking again. An unsubscribed
  // address always counts, but a confirmed one needs a contact that is more than a claim. If a
  // confirmed address is known from chats alone, the code goes on to the next branch and asks for
  // consent, unless the address is blocked.
  if (status === 'unsubscribed' || (status === 'confirmed' && isKnownOutsideChats)) {
    const at = new Date(services.clock.now())
    services.records.commit([
      patchFields(conversationPath, { emailConsent: { status, blocked, importId, at } }),
    ])
  } else if (!blocked) {
    askForConsent(services, workspace, email, idInPath(conversationPath))
  }
}
