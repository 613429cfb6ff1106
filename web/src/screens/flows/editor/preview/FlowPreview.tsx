/*
 * Draws a phone with the conversation that the draft would lead to, and keeps the part being
 * edited in view. The trigger comes first, then either the single reply or the core messages,
 * depending on the template, then the advanced steps and a sample exchange for the AI reply. The
 * children mark their active bubbles with `data-active`, which the scrolling hook looks for after
 * each change of section.
 */
import { useLayoutEffect, useRef } from 'react'
import type { FlowForm } from '../../../../data/flows/flowForm.ts'
import {
  type FlowSection,
  isMessageOnlyTemplate,
  messageSectionOf,
} from '../../../../data/flows/flowTemplates.ts'
import { type T, useT } from '../../../../i18n/useT.ts'
import { AdvancedStepPreview } from './AdvancedStepPreview.tsx'
import type { NamedRecords } from './advancedStepSummary.ts'
import { CorePreview } from './CorePreview.tsx'
import { PreviewBubble } from './PreviewPieces.tsx'
import { ReplyPreview } from './ReplyPreview.tsx'
import { TriggerPreview } from './TriggerPreview.tsx'
import './FlowPreview.css'

interface FlowPreviewProps extends NamedRecords {
  draft: FlowForm
  active: FlowSection
  /** The workspace's name, which the preview shows as the sender. */
  accountName: string
  /**
   * Translates the texts the customer would receive, while `useT` serves the labels and notes
   * meant for the member.
   */
  customerT: T
}

export function FlowPreview({ draft, active, accountName, customerT, ...names }: FlowPreviewProps) {
  const { t } = useT()
  const business = accountName.trim() || t('flows.preview.you')
  // The advanced steps and the AI reply have no section of their own in this check. They are
  // marked active together with whichever of these three sections is being edited.
  const isFinalSection = active === 'link' || active === 'thanks' || active === 'message'
  const chat = useActiveInView(active)

  return (
    <div className="bm-preview-phone">
      <div className="bm-preview-head">
        <span className="bm-avatar" aria-hidden="true">
          {[...business][0]?.toUpperCase()}
        </span>
        <b>{business}</b>
      </div>
      {/* biome-ignore lint/a11y/noNoninteractiveTabindex: keyboard users need to focus the preview to scroll it. */}
      <section ref={chat} className="bm-preview-chat" aria-label={t('flows.preview.title')} tabIndex={0}>
        <TriggerPreview draft={draft} active={active} business={business} />
        {isMessageOnlyTemplate(draft.template) ? (
          <ReplyPreview reply={draft[messageSectionOf(draft.template)]} active={isFinalSection} />
        ) : (
          <CorePreview draft={draft} active={active} />
        )}
        {draft.extraSteps.map((step, position) => (
          <AdvancedStepPreview
            // biome-ignore lint/suspicious/noArrayIndexKey: the steps of the preview have no state.
            key={position}
            step={step}
            position={position}
            active={isFinalSection}
            names={names}
            customerT={customerT}
          />
        ))}
        {draft.aiReply.on && (
          <>
            <PreviewBubble side="in">{t('flows.preview.question')}</PreviewBubble>
            <PreviewBubble side="out" active={isFinalSection} muted>
              <i>{t('flows.preview.claude')}</i>
            </PreviewBubble>
          </>
        )}
      </section>
    </div>
  )
}

/**
 * Scrolls the chat to the first active message when another section is opened. Typing in a section
 * doesn't move the chat, since `active` is the only dependency.
 */
function useActiveInView(active: FlowSection) {
  const chat = useRef<HTMLElement>(null)
  // biome-ignore lint/correctness/useExhaustiveDependencies(active): decides which messages have `data-active`.
  useLayoutEffect(() => {
    // The attribute is absent, not "false", on inactive messages, so its mere presence is enough
    // to match. If nothing is active, the scroll position stays as it is.
    const bubble = chat.current?.querySelector<HTMLElement>('[data-active]')
    // Leaves 48 pixels above the message: with offsets of 500 for the bubble and 100 for the chat,
    // `scrollTop` becomes 352. A negative result is clamped to 0 by the browser. Setting
    // `scrollTop` moves only the chat, whereas `scrollIntoView` could also scroll the page around
    // it.
    if (chat.current && bubble) chat.current.scrollTop = bubble.offsetTop - chat.current.offsetTop - 48
  }, [active])
  return chat
}
