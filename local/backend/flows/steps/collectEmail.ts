import type { StepOf } from '../../../../shared/flows/flow.ts'
import { emailFromAnswer } from '../../../../shared/inbox/typedAnswers.ts'
import { fieldsWrite } from '../../../documents/records.ts'
import { consentOf, mailboxOf } from '../../inbox/addressConsent.ts'
import { addressWrites } from '../../inbox/contactAddress.ts'
import { askForConsent, mayAskForYes } from '../../inbox/emailConsent.ts'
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

/** Whoever gives an address that was asked before, and has not answered, is asked once more. */
function settleConsent(
  { services, workspace, conversationPath, conversation }: RunContext,
  email: string,
): void {
  const { status, blocked, importId } = consentOf(services, workspace, email)
  if (status === 'confirmed' || status === 'unsubscribed') {
    const isKnownHere = mailboxOf(conversation.email) === mailboxOf(email)
    if (isKnownHere && conversation.emailConsent.status === status) return
    const at = new Date(services.clock.now())
    const isBorrowed = status === 'confirmed' || undefined
    services.records.commit([
      fieldsWrite(conversationPath, { emailConsent: { status, blocked, importId, isBorrowed, at } }),
    ])
  } else if (!blocked && mayAskForYes(services.outbox, workspace, email)) {
    askForConsent(services, workspace, email)
  }
}
