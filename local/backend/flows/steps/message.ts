/*
 * Sends a text with an optional link, and waits for a tap if the step has buttons. The link is
 * resolved first, and then goes into a link button or into the text. `followUp` builds its
 * messages with the same two helpers.
 */
import type { FlowLink, StepOf } from '../../../../shared/flows/flow.ts'
import { insertLink, removeLinkPlaceholder } from '../../../../shared/flows/linkPlaceholder.ts'
import { maxMessageLength } from '../../../../shared/inbox/maxMessageLength.ts'
import { isWebLink } from '../../../../shared/links.ts'
import type { OutgoingMessage, RunContext } from '../runContext.ts'
import { createContactLink } from '../shortLinks.ts'
import { buttonTitlesOf } from './buttons.ts'
import { jumpToButtonTarget } from './jumpToButtonTarget.ts'
import type { StepHandler } from './StepHandler.ts'

export const message: StepHandler<StepOf<'message'>> = {
  execute(context, step) {
    const { text, link, linkButton } = step
    const url = link && resolveLinkUrl(context, link)
    const messages =
      url && linkButton
        ? [{ text, linkButton: { ...linkButton, url } }]
        : buildLinkMessages(context, text, url)
    return { messages, waitsFor: buttonTitlesOf(step).length > 0 ? 'tap' : undefined }
  },
  handleAnswer: jumpToButtonTarget,
}

export function resolveLinkUrl({ services, conversationPath }: RunContext, { code, url }: FlowLink) {
  // The contact's own short link is preferred. Without one, the plain `url` is used if it is a web
  // link, or else the message goes out without a link.
  const tracked = code && createContactLink(services, conversationPath, code)
  return tracked || (isWebLink(url) ? url : undefined)
}

export function buildLinkMessages(
  { conversation }: RunContext,
  text: string,
  url: string | null | undefined,
): OutgoingMessage[] {
  const combined = url ? insertLink(text, url) : text
  // The limit applies to the text with the link in it. If that is too long, the link follows as a
  // second message.
  if (!url || combined.length <= maxMessageLength(conversation.platform)) return [{ text: combined }]
  return [{ text: removeLinkPlaceholder(text) }, { text: url }]
}
