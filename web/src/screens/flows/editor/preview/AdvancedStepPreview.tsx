/*
 * Shows one advanced step in the chat preview. Questions and messages are sent to the customer, so
 * they appear as muted bubbles with their buttons. Other step types become a numbered note whose
 * wording comes from `advancedStepSummary`.
 */
import type { AdvancedStep, AdvancedStepOf } from '../../../../data/flows/flowForm.ts'
import { formatNameAndValue } from '../../../../i18n/formatNameAndValue.ts'
import { type T, useT } from '../../../../i18n/useT.ts'
import { advancedStepSummary, type NamedRecords } from './advancedStepSummary.ts'
import { LinkTokenText, PreviewBubble, PreviewNote } from './PreviewPieces.tsx'

interface AdvancedStepPreviewProps {
  step: AdvancedStep
  position: number
  active: boolean
  names: NamedRecords
  customerT: T
}

export function AdvancedStepPreview({ step, position, active, names, customerT }: AdvancedStepPreviewProps) {
  const { t } = useT()
  if (step.type === 'question') {
    return (
      <PreviewBubble side="out" active={active} muted buttons={answerButtons(step, customerT)}>
        {step.text || '…'}
      </PreviewBubble>
    )
  }
  if (step.type === 'message') {
    // A URL of only spaces counts as no link. The link gets a button or a token in the text, never
    // both: as soon as `linkButton` exists, the placeholder is removed from the text, even if the
    // button's title is still blank.
    const hasLink = Boolean(step.link?.url.trim())
    const linkButton = hasLink && step.linkButton?.title.trim()
    const buttons = [linkButton || '', ...step.buttons.map(({ title }) => title.trim())].filter(Boolean)
    return (
      <PreviewBubble side="out" active={active} muted buttons={buttons}>
        {step.text ? <LinkTokenText text={step.text} hasLink={hasLink && !step.linkButton} /> : '…'}
      </PreviewBubble>
    )
  }
  // Positions start at 0, so position 0 reads "Step 1". The summary is null only for the two types
  // handled above.
  return (
    <PreviewNote>
      {formatNameAndValue(
        t('flows.adv.stepN', { n: position + 1 }),
        advancedStepSummary(step, t, names) ?? '',
      )}
    </PreviewNote>
  )
}

/**
 * Blank labels fall back to the customer's words for yes and no, which is why this takes
 * `customerT` and not the member's `t`. Other kinds of answer get no buttons.
 */
const answerButtons = ({ answer, yesLabel, noLabel }: AdvancedStepOf<'question'>, t: T) =>
  answer === 'yesno' ? [yesLabel.trim() || t('common.yes'), noLabel.trim() || t('common.no')] : []
