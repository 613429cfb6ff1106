/*
 * Shows how the conversation starts, which depends on the trigger type: a comment, a direct
 * message, a story, a link, a purchase event or any other message. The pieces shared by several
 * triggers are built before the switch, and each case places those it needs. `FlowPreview` puts
 * the result at the top of the chat, above the replies.
 */
import type { FlowForm } from '../../../../data/flows/flowForm.ts'
import type { FlowSection } from '../../../../data/flows/flowTemplates.ts'
import { useT } from '../../../../i18n/useT.ts'
import { PreviewBubble, PreviewNote, PreviewStory } from './PreviewPieces.tsx'

interface TriggerPreviewProps {
  draft: FlowForm
  active: FlowSection
  business: string
}

export function TriggerPreview({ draft, active, business }: TriggerPreviewProps) {
  const { t } = useT()
  const { triggerType, keywords, publicReplies, publicReplyOn, refCode, events, hours } = draft
  // A story reply without keywords responds to any text. For the other triggers an empty list
  // means that no keyword has been entered yet, which shows as "…".
  const startsWithAnything = draft.matchAny || (triggerType === 'story_reply' && keywords.length === 0)
  // One keyword is enough as an example, so only the first is shown.
  const customerText = startsWithAnything ? t('flows.preview.anyWord') : (keywords[0] ?? '…')

  const customerMessage = (
    <PreviewBubble side="in" active={active === 'keywords' || active === 'accounts'}>
      {customerText}
    </PreviewBubble>
  )
  // The comparison yields false for a delay of 0, which React leaves out. With the bare number in
  // its place, a "0" would appear in the chat. Only the two story triggers include this note.
  const wait = draft.delayMinutes > 0 && (
    <PreviewNote>
      {t('flows.preview.wait', { delay: t('flows.delay.min', { n: draft.delayMinutes }) })}
    </PreviewNote>
  )

  switch (triggerType) {
    case 'comment_keyword': {
      // Takes the first reply that isn't blank: from "  " and " Sent! " it picks "Sent!". If
      // public replies are off or all of them are blank, the bubble is left out.
      const publicReply = publicReplyOn && publicReplies.map((reply) => reply.trim()).find(Boolean)
      return (
        <>
          <PreviewNote>{t('flows.preview.comment')}</PreviewNote>
          <PreviewBubble side="in" active={active === 'keywords' || active === 'post'}>
            <b>{t('flows.preview.person')}</b> {customerText}
          </PreviewBubble>
          {publicReply && (
            <PreviewBubble side="out" active={active === 'keywords'}>
              <b>{business}</b> {publicReply}
            </PreviewBubble>
          )}
          <PreviewNote>{t('flows.preview.dm')}</PreviewNote>
        </>
      )
    }
    case 'dm_keyword':
      return customerMessage
    case 'story_reply':
      return (
        <>
          <PreviewStory label={t('flows.preview.story')} />
          {customerMessage}
          {wait}
        </>
      )
    case 'story_mention':
      return (
        <>
          <PreviewStory label={t('flows.preview.mention')} />
          {wait}
        </>
      )
    case 'ref_link': {
      // The colon and the code are added only once there is a code. The paragraph sets
      // `data-active` itself because it isn't a `PreviewBubble`.
      const code = refCode.trim()
      return (
        <p className="bm-preview-ref" data-active={active === 'code' || undefined}>
          {t('flows.preview.ref')}
          {code && `: ${code}`}
        </p>
      )
    }
    case 'after_purchase':
      // A single chosen event has its own text. Two events, and also none, use the text for both.
      return (
        <PreviewNote>
          {t(`flows.list.after.${events.length === 1 && events[0] ? events[0] : 'both'}`)}
        </PreviewNote>
      )
    case 'default_reply':
      return (
        <>
          <PreviewBubble side="in">{t('flows.preview.question')}</PreviewBubble>
          <PreviewNote>
            {t('flows.preview.default')}
            {hours.on && `, ${t('flows.list.hours', { from: hours.from, to: hours.to })}`}
          </PreviewNote>
        </>
      )
  }
}
