/*
 * Previews the main part of an auto-reply in the order of the conversation: opening message,
 * follow gate, e-mail request, link message, follow-up. Each part appears only once it has text,
 * and the optional ones must also be switched on. The section being edited decides which bubbles
 * are marked active, and `FlowPreview` scrolls to the first of those. The follow gate, e-mail
 * request and follow-up are marked together with the link message, under `link`.
 */
import type { FlowForm } from '../../../../data/flows/flowForm.ts'
import { delayLabel } from '../../../../data/flows/flowLabels.ts'
import type { FlowSection } from '../../../../data/flows/flowTemplates.ts'
import { useT } from '../../../../i18n/useT.ts'
import { LinkTokenText, PreviewBubble, PreviewNote } from './PreviewPieces.tsx'

interface CorePreviewProps {
  draft: FlowForm
  active: FlowSection
}

/**
 * Text of only spaces counts as unwritten, so a part that has just been switched on adds no empty
 * bubble.
 */
const isWritten = ({ on, text }: { on: boolean; text: string }) => on && text.trim() !== ''

export function CorePreview({ draft, active }: CorePreviewProps) {
  const { t } = useT()
  const { opening, followGate, collectEmail, link, followUp } = draft
  const isLinkActive = active === 'link'
  // While a section other than `link` is edited, a new auto-reply without a URL is shown with a sample link.
  const hasLink = link.url.trim() !== '' || (draft.id === null && !isLinkActive)
  // Holds the button's title, or a falsy value when there is no link, no button is wanted or the
  // title is blank. With the text "Here: {link} Bye" and the button "Open", the bubble reads
  // "Here: Bye" above the button "Open".
  const linkButton = hasLink && link.asButton && link.button.trim()

  // The follow-up gets `hasLink` without regard to `asButton`: it has no button in the preview, so
  // its link is shown in the text even when the main message carries the link as a button.
  return (
    <>
      {!opening.on && !link.text.trim() && <PreviewNote>{t('flows.preview.empty')}</PreviewNote>}
      {isWritten(opening) && (
        <>
          <PreviewBubble side="out" active={active === 'opening'} buttons={[opening.button.trim() || '…']}>
            {opening.text}
          </PreviewBubble>
          <PreviewNote>{t('flows.preview.tap')}</PreviewNote>
        </>
      )}
      {isWritten(followGate) && (
        <>
          <PreviewBubble side="out" active={isLinkActive} buttons={[followGate.buttonLabel.trim() || '…']}>
            {followGate.text}
          </PreviewBubble>
          <PreviewNote>{t('flows.preview.follows')}</PreviewNote>
        </>
      )}
      {isWritten({ on: collectEmail.on, text: collectEmail.askText }) && (
        <>
          <PreviewBubble side="out" active={isLinkActive}>
            {collectEmail.askText}
          </PreviewBubble>
          <PreviewBubble side="in">{t('flows.preview.email')}</PreviewBubble>
          {collectEmail.thanksText.trim() && (
            <PreviewBubble side="out" active={isLinkActive}>
              {collectEmail.thanksText}
            </PreviewBubble>
          )}
        </>
      )}
      {link.text.trim() && (
        <PreviewBubble side="out" active={isLinkActive} buttons={linkButton ? [linkButton] : []}>
          <LinkTokenText text={link.text} hasLink={hasLink && !link.asButton} />
        </PreviewBubble>
      )}
      {isWritten(followUp) && (
        <>
          <PreviewNote>
            {t(followUp.onlyIfNoClick ? 'flows.preview.after' : 'flows.preview.afterAlways', {
              delay: delayLabel(followUp.delayMinutes, t),
            })}
          </PreviewNote>
          <PreviewBubble side="out" active={isLinkActive} muted>
            <LinkTokenText text={followUp.text} hasLink={hasLink} />
          </PreviewBubble>
        </>
      )}
    </>
  )
}
