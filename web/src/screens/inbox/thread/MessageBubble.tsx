import { memo } from 'react'
import type { InboxMessage } from '../../../../../shared/inbox/conversation.ts'
import { OutboundLink } from '../../../components/ui/OutboundLink.tsx'
import { formatNameAndValue } from '../../../i18n/formatNameAndValue.ts'
import { useT } from '../../../i18n/useT.ts'
import { safeHttpUrl } from '../../../utils/safeHttpUrl.ts'
import { formatTime, toDate } from '../../../utils/time.ts'
import { Attachment } from './Attachment.tsx'
import { MessageNote } from './MessageNote.tsx'
import { messageText, notDeliveredText } from './threadTexts.ts'

const STORY_TEXTS = { story_reply: 'inbox.storyReply', story_mention: 'inbox.storyMention' } as const

interface MessageBubbleProps {
  message: InboxMessage
  tz: string
  name: string
}

export const MessageBubble = memo(function MessageBubble({ message, tz, name }: MessageBubbleProps) {
  const { t } = useT()
  const { direction, deleted, kind, context, failed } = message
  const isOut = direction === 'out'
  const { text, isDescription } = messageText(message, t)
  const story = !isOut && STORY_TEXTS[context.type as keyof typeof STORY_TEXTS]
  const hasBubble = text || message.linkButton.title || message.buttons.length > 0
  return (
    <li className={isOut ? 'bm-said bm-said-out' : 'bm-said'}>
      <span className="bm-sr-only">{formatNameAndValue(isOut ? t('inbox.you') : name)}</span>
      {story && <MessageNote url={context.storyUrl}>{t(story)}</MessageNote>}
      {hasBubble && (
        <div className="bm-bubble">
          {text && <p>{isDescription ? <i>{text}</i> : text}</p>}
          {!deleted && <MessageButtons message={message} />}
        </div>
      )}
      {!deleted &&
        message.attachments.map((attachment, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a message's attachments never change their order.
          <Attachment key={index} {...attachment} />
        ))}
      <div className="bm-said-note">
        {formatTime(toDate(message.at), tz)}
        {isOut && kind === 'automated' && ` · ${t('inbox.automated')}`}
      </div>
      {isOut && failed && (
        <div className="bm-said-note bm-said-failed">{notDeliveredText(failed.code, t)}</div>
      )}
    </li>
  )
})

function MessageButtons({ message: { linkButton, buttons } }: Pick<MessageBubbleProps, 'message'>) {
  const url = safeHttpUrl(linkButton.url)
  return (
    <>
      {linkButton.title && url && (
        <OutboundLink className="bm-bubble-button" href={url}>
          {linkButton.title}
        </OutboundLink>
      )}
      {buttons.map((title) => (
        <span key={title} className="bm-bubble-button">
          {title}
        </span>
      ))}
    </>
  )
}
