import { refLinkFor } from '../../../../components/channels/chatLinks.ts'
import { RefLinkCard } from '../../../../components/channels/RefLinkCard.tsx'
import { validateFlowSection } from '../../../../data/flows/validateFlow.ts'
import { RefCodeField } from '../../steps/RefCodeField.tsx'
import { bindField, type SectionProps } from './sectionProps.ts'

/**
 * Edits the code of a link that opens a chat with the business. Opening the chat through this link starts the
 * auto-reply.
 */
export function CodeSection(props: SectionProps) {
  const { draft, context } = props
  const code = draft.refCode.trim()
  const account = context.accounts.find(({ id }) => id === draft.channelIds[0])
  const link = refLinkFor(account, code || '…')
  const isValid = validateFlowSection(draft, 'code', context) === null
  return (
    <>
      <RefCodeField {...bindField(props, 'refCode')} link={link} />
      {link && isValid && (
        <RefLinkCard flow={{ name: draft.name }} channel={account} code={code} compact showLink={false} />
      )}
    </>
  )
}
