import { useLayoutEffect, useRef } from 'react'
import type { FlowForm } from '../../../../data/flows/flowForm.ts'
import { type FlowSection, onlyMessageOf } from '../../../../data/flows/flowTemplates.ts'
import { type T, useT } from '../../../../i18n/useT.ts'
import { AdvancedStepPreview } from './AdvancedStepPreview.tsx'
import { CorePreview } from './CorePreview.tsx'
import { PreviewBubble } from './PreviewPieces.tsx'
import { ReplyPreview } from './ReplyPreview.tsx'
import type { Names } from './stepSummary.ts'
import { TriggerPreview } from './TriggerPreview.tsx'
import './FlowPreview.css'

interface FlowPreviewProps extends Names {
  draft: FlowForm
  /** The section that is being edited. */
  active: FlowSection
  accountName: string
  /** For what customers read. */
  customerT: T
}

/** The conversation that an auto-reply leads, the way a customer sees it on their phone. */
export function FlowPreview({ draft, active, accountName, customerT, ...names }: FlowPreviewProps) {
  const { t } = useT()
  const business = accountName.trim() || t('flows.preview.you')
  const isClosing = active === 'link' || active === 'thanks' || active === 'message'
  const onlyMessage = onlyMessageOf(draft.template)
  const chat = useActiveInView(active)

  return (
    <div className="bm-preview-phone">
      <div className="bm-preview-head">
        <span className="bm-avatar" aria-hidden="true">
          {[...business][0]?.toUpperCase()}
        </span>
        <b>{business}</b>
      </div>
      {/* biome-ignore lint/a11y/noNoninteractiveTabindex: it scrolls by itself, and has to by keys too. */}
      <section ref={chat} className="bm-preview-chat" aria-label={t('flows.preview.title')} tabIndex={0}>
        <TriggerPreview draft={draft} active={active} business={business} />
        {onlyMessage ? (
          <ReplyPreview reply={draft[onlyMessage]} active={isClosing} />
        ) : (
          <CorePreview draft={draft} active={active} />
        )}
        {draft.extraSteps.map((step, position) => (
          <AdvancedStepPreview
            // biome-ignore lint/suspicious/noArrayIndexKey: nothing in the preview has a state of its own.
            key={position}
            step={step}
            position={position}
            active={isClosing}
            names={names}
            customerT={customerT}
          />
        ))}
        {draft.aiReply.on && (
          <>
            <PreviewBubble side="in">{t('flows.preview.question')}</PreviewBubble>
            <PreviewBubble side="out" active={isClosing} muted>
              <i>{t('flows.preview.claude')}</i>
            </PreviewBubble>
          </>
        )}
      </section>
    </div>
  )
}

/** A long conversation scrolls inside its phone, to what the section is about. */
function useActiveInView(active: FlowSection) {
  const chat = useRef<HTMLElement>(null)
  // biome-ignore lint/correctness/useExhaustiveDependencies(active): another section has other bubbles.
  useLayoutEffect(() => {
    const bubble = chat.current?.querySelector<HTMLElement>('[data-active]')
    if (chat.current && bubble) chat.current.scrollTop = bubble.offsetTop - chat.current.offsetTop - 48
  }, [active])
  return chat
}
