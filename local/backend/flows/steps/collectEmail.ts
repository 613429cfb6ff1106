import type { StepOf } from '../../../../shared/flows/flow.ts'
import { emailFromAnswer } from '../../../../shared/inbox/typedAnswers.ts'
import { fieldsWrite } from '../../../documents/records.ts'
import { idInPath } from '../../../documents/store.ts'
import { ownersLimitKey } from '../../account/ownersOf.ts'
import { findAddress, mailboxOf } from '../../inbox/addressConsent.ts'
import { addressWrites } from '../../inbox/contactAddress.ts'
import { askForConsent } from '../../inbox/emailConsent.ts'
import { countWrite } from '../flowRecords.ts'
import type { RunContext } from '../runContext.ts'
import { askOnceMore } from './askOnceMore.ts'
import type { StepKind } from './stepKind.ts'

export const collectEmail: StepKind<StepOf<'collectEmail'>> = {
  begin: (_, { askText }) => ({ say: [{ text: askText }], waitsFor: 'email' }),

  answer(context, { thanksText, askConsent }, { text }) {
    const { services, workspace, run, conversationPath, conversation } = context
    const email = emailFromAnswer(text)
    if (!email) return undefined
    services.records.commit([
      ...addressWrites(services, conversationPath, conversation, email, 'flow'),
      ...countWrite(services, workspace, run.flowId, 'emails'),
    ])
    if (askConsent) settleConsent(context, email)
    return { say: thanksText ? [{ text: thanksText }] : [] }
  },

  respond: (context, { invalidText }, reply) => askOnceMore(context, 'email', invalidText, reply),
}

/**
 * Uses the answer that the address has already given, or asks it for consent, even if an earlier e-mail was ignored.
 */
function settleConsent({ services, workspace, conversationPath }: RunContext, email: string): void {
  const { contacts, consent } = findAddress(services, workspace, email)
  const { status, blocked, importId } = consent
  // If the address was only typed in chats, its owner may never have agreed.
  const hasPerson = contacts.some(({ isClaim }) => !isClaim)
  if (status === 'unsubscribed' || (status === 'confirmed' && hasPerson)) {
    const at = new Date(services.clock.now())
    services.records.commit([
      fieldsWrite(conversationPath, { emailConsent: { status, blocked, importId, at } }),
    ])
  } else if (
    !blocked &&
    services.outbox.mayAsk({
      chat: conversationPath,
      chats: ownersLimitKey(services, workspace),
      // These keys differ from those of sign-up forms, whose answer would otherwise reveal whom a chat has asked.
      signUp: `chat ${workspace} ${mailboxOf(email)}`,
      signUps: `chat ${mailboxOf(email)}`,
    })
  ) {
    askForConsent(services, workspace, email, idInPath(conversationPath))
  }
}
