/*
 * Renders one message of a chat as a list item. A member's message becomes plain text, while other
 * roles get the animated face, the text with its bold parts, the cards and, for the assistant, the
 * trace of its calls. A request from a card goes up through onSay with the ids of the message and
 * the card added here, so the card itself does not need to know how it is addressed.
 */
import type { ManagerMessage } from '../../../../../shared/manager/agent.ts'
import type { CardRef } from '../../../../../shared/manager/operations.ts'
import {
  gestureOfMessage,
  managerAvatarOf,
  managerNameOf,
  moodOfMessage,
} from '../../../components/manager/faces.ts'
import { GesturingFace } from '../../../components/manager/GesturingFace.tsx'
import { splitBold } from '../../../components/manager/splitBold.ts'
import type { BrandProfile } from '../../../data/brand/brand.ts'
import { useT } from '../../../i18n/useT.ts'
import { ManagerCard } from './ManagerCard.tsx'
import { ToolTrace } from './ToolTrace.tsx'

interface MemberMessageProps {
  text: string
  /** The colleague who wrote the message, or an empty text if unknown. Missing for the member's own messages. */
  colleague?: string
}

interface ChatMessageProps extends Pick<MemberMessageProps, 'colleague'> {
  wsId: string
  threadId: string
  message: ManagerMessage
  brand: BrandProfile
  canEdit: boolean
  isThinking: boolean
  onError: (error: unknown) => void
  /** Sends a request to change the card `about`. Resolves to false if the chat could not accept it. */
  onSay: (text: string, about: CardRef) => Promise<boolean>
}

export function ChatMessage(props: ChatMessageProps) {
  const { wsId, threadId, message, brand, colleague, canEdit, isThinking, onError, onSay } = props
  const { t } = useT()
  // An empty text leaves out its paragraph, so a message may consist of cards alone. The cards are
  // mapped without a check and must be a list, even if it is empty.
  const { id, role, text, cards, calls, aiFallback } = message
  // This early return keeps the face, the cards and the trace off messages of members.
  if (role === 'user') return <MemberMessage text={text} colleague={colleague} />
  return (
    <li className="bm-agent-said">
      <GesturingFace
        face={managerAvatarOf(brand)}
        mood={moodOfMessage(message)}
        gesture={gestureOfMessage(message)}
      />
      <div>
        <span className="bm-sr-only">{managerNameOf(brand)}:</span>
        {text && (
          <p>
            {splitBold(text).map(({ bold, text: part }, index) =>
              // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a text keep their order.
              bold ? <strong key={index}>{part}</strong> : part,
            )}
          </p>
        )}
        {cards.map((card) => (
          <ManagerCard
            key={card.id}
            wsId={wsId}
            threadId={threadId}
            messageId={id}
            card={card}
            canEdit={canEdit}
            isThinking={isThinking}
            onError={onError}
            onSay={(request) => onSay(request, { messageId: id, cardId: card.id })}
          />
        ))}
        {role === 'assistant' && <ToolTrace calls={calls} />}
        {aiFallback && <p className="bm-small bm-muted">{t('manager.fallback')}</p>}
      </div>
    </li>
  )
}

/**
 * Also shows a message that is still on its way, before the live list contains it. The style
 * depends on undefined, the name on being non-empty: 'Ove' gives the colleague style with a name,
 * an empty text the same style without one, and undefined the member's own style.
 */
export function MemberMessage({ text, colleague }: MemberMessageProps) {
  return (
    <li className={colleague === undefined ? 'bm-member-said' : 'bm-member-said bm-colleague-said'}>
      {colleague && <small>{colleague}</small>}
      {text}
    </li>
  )
}
