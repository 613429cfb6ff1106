/*
 * Ends the form with the advanced settings, which can be folded away, and the name of the
 * auto-reply. Whether the settings are open is decided by the parent, which receives the clicks
 * through `onToggleAdvanced`. Once open, they show the editor for the extra steps and the switch
 * for the AI reply, both bound to the draft.
 */
import { ChevronDown, ChevronRight } from 'lucide-react'
import { MAX_STEPS } from '../../../../../../shared/flows/flow.ts'
import { TextField } from '../../../../components/flows/TextField.tsx'
import { defaultFlowName } from '../../../../data/flows/flowLabels.ts'
import { countFlowSteps } from '../../../../data/flows/formToFlow.ts'
import { useT } from '../../../../i18n/useT.ts'
import { AdvancedStepsEditor } from '../../steps/AdvancedStepsEditor.tsx'
import { AiInstructionField } from '../../steps/AiInstructionField.tsx'
import { ToggleCard } from '../../steps/ToggleCard.tsx'
import { bindField, type SectionProps } from './sectionProps.ts'

interface AdvancedFieldsProps extends SectionProps {
  /** The index of the advanced step with an error; -1 for none. */
  faultyStep: number
}

interface ClosingFieldsProps extends AdvancedFieldsProps {
  /**
   * Kept by the parent, so it can also open the settings without a click, for instance to show the
   * step that `faultyStep` points to.
   */
  isAdvancedOpen: boolean
  onToggleAdvanced: () => void
}

export function ClosingFields({ isAdvancedOpen, onToggleAdvanced, ...props }: ClosingFieldsProps) {
  const { t } = useT()
  const Arrow = isAdvancedOpen ? ChevronDown : ChevronRight
  // Closing the settings removes their fields from the page. The steps and the AI reply remain in
  // the draft and are shown again on opening. The name's placeholder is the default name derived
  // from the current draft.
  return (
    <>
      <button
        type="button"
        className="bm-btn bm-btn-secondary bm-btn-small"
        aria-expanded={isAdvancedOpen}
        onClick={onToggleAdvanced}
      >
        <Arrow size={16} aria-hidden />
        {t('flows.advanced')}
      </button>
      {isAdvancedOpen && <AdvancedFields {...props} />}
      <TextField
        label={t('flows.name.label')}
        placeholder={defaultFlowName(props.draft, t)}
        {...bindField(props, 'name')}
      />
    </>
  )
}

function AdvancedFields({ faultyStep, ...props }: AdvancedFieldsProps) {
  const { t } = useT()
  // The limit applies to the whole flow and not just to the extra steps, so `countFlowSteps` gets
  // the full draft. The cap is reached at exactly `MAX_STEPS`, not one step later.
  const { draft, context } = props
  const aiReply = bindField(props, 'aiReply')
  return (
    <>
      <AdvancedStepsEditor
        {...context}
        {...bindField(props, 'extraSteps')}
        faulty={faultyStep}
        atCap={countFlowSteps(draft) >= MAX_STEPS}
      />
      <ToggleCard
        label={t('flows.addons.ai')}
        on={aiReply.value.on}
        onToggle={(on) => aiReply.onChange({ ...aiReply.value, on })}
      >
        <AiInstructionField {...aiReply} />
      </ToggleCard>
    </>
  )
}
