/*
 * Edits a condition step: whether all or any of its rules must hold, a list of rules, and one jump
 * target each for the yes and no outcomes. The component keeps no state of its own. Changes go
 * through the setters of `bindFields` to `onChange`, and the new step comes back as a prop. Both
 * jump selects share the same list of steps.
 */
import { EntryList } from '../../../components/channels/EntryList.tsx'
import { findNewFields } from '../../../data/flows/newFields.ts'
import { newFlowRule } from '../../../data/flows/newFlowStep.ts'
import { useT } from '../../../i18n/useT.ts'
import { bindFields } from './bindFields.ts'
import { ConditionRuleEditor } from './ConditionRuleEditor.tsx'
import { JumpTargetSelect } from './JumpTargetSelect.tsx'
import type { StepEditorProps } from './stepProps.ts'

const MAX_RULES = 5

export function ConditionStepEditor(props: StepEditorProps<'condition'>) {
  const { step, onChange, steps, stepIndex, context } = props
  const { t } = useT()
  const field = bindFields(step, onChange)
  // `self` lets both selects leave out this step, so a condition cannot be made to jump to itself.
  const jump = { steps, self: stepIndex }
  // Rules can also refer to fields that so far exist only in the steps. The longer list replaces
  // `fieldDefs` in the context of the rule editors below.
  const fieldDefs = [...context.fieldDefs, ...findNewFields(steps, context.fieldDefs)]
  return (
    <>
      <select
        className="bm-input"
        aria-label={t('flows.adv.type.condition')}
        value={step.all ? 'all' : 'any'}
        onChange={({ target }) => field('all').onChange(target.value === 'all')}
      >
        <option value="all">{t('flows.adv.cond.all')}</option>
        <option value="any">{t('flows.adv.cond.any')}</option>
      </select>
      <EntryList
        entries={step.rules}
        max={MAX_RULES}
        name={t('flows.adv.type.condition')}
        addLabel={t('flows.adv.cond.addRule')}
        canEdit
        newEntry={newFlowRule}
        onChange={field('rules').onChange}
      >
        {(rule, change, { label }) => (
          <ConditionRuleEditor
            label={label}
            rule={rule}
            onChange={change}
            context={{ ...context, fieldDefs }}
          />
        )}
      </EntryList>
      <div className="bm-flow-pair">
        <JumpTargetSelect label={t('flows.adv.cond.yes')} {...jump} {...field('yes')} />
        <JumpTargetSelect label={t('flows.adv.cond.no')} {...jump} {...field('no')} />
      </div>
      <p className="bm-hint">{t('flows.adv.cond.hint')}</p>
    </>
  )
}
