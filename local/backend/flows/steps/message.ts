import type { FlowLink, StepOf } from '../../../../shared/flows/flow.ts'
import { withLink, withoutLinkToken } from '../../../../shared/flows/linkToken.ts'
import { messageLengthOn } from '../../../../shared/inbox/messageLength.ts'
import { isWebLink } from '../../../../shared/links.ts'
import type { RunContext, Speech } from '../runContext.ts'
import { shortLinkOf } from '../shortLinks.ts'
import { buttonOutcome } from './buttonOutcome.ts'
import { buttonsOf } from './buttons.ts'
import type { StepKind } from './stepKind.ts'

export const message: StepKind<StepOf<'message'>> = {
  begin(context, step) {
    const { text, link, linkButton } = step
    const url = link && addressOf(context, link)
    const say =
      url && linkButton ? [{ text, linkButton: { ...linkButton, url } }] : speech(context, text, url)
    return { say, waitsFor: buttonsOf(step).length > 0 ? 'tap' : undefined }
  },
  answer: buttonOutcome,
}

/** The contact's own short URL, or the link's target if there is none. */
export function addressOf({ services, conversationPath }: RunContext, { code, url }: FlowLink) {
  const tracked = code && shortLinkOf(services, conversationPath, code)
  return tracked || (isWebLink(url) ? url : undefined)
}

/** Combines a text and its link, or splits them into two messages if they are too long for one. */
export function speech({ conversation }: RunContext, text: string, url: string | null | undefined): Speech[] {
  const whole = url ? withLink(text, url) : text
  if (!url || whole.length <= messageLengthOn(conversation.platform)) return [{ text: whole }]
  return [{ text: withoutLinkToken(text) }, { text: url }]
}
