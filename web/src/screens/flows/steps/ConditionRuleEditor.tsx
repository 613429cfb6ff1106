/*
 * Edits one rule of a condition: its kind, its operator and, depending on the kind, a field with a
 * value, a tag or a segment. The rule belongs to the parent, and edits leave through `onChange`.
 * Changes that may affect the type of the value go through `changeComparison`, a change of kind
 * starts a new rule, and the other inputs report just their own property.
 */
import { FLOW_RULE_KINDS, type RuleKind, type RuleOp } from '../../../../../shared/flows/flow.ts'
import { tagPath } from '../../../../../shared/inbox/tag.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { FieldValueInput } from '../../../components/inbox/contact/FieldValueInput.tsx'
import type { RuleForm } from '../../../data/flows/flowForm.ts'
import { newFlowRule } from '../../../data/flows/newFlowStep.ts'
import { useT } from '../../../i18n/useT.ts'
import { CONDITION_OPERATORS, operatorKey } from './conditionOperators.ts'
import { FieldKeyPicker } from './FieldKeyPicker.tsx'
import { clearUnfitValue, ruleValueType } from './ruleValueType.ts'
import type { StepContext } from './stepProps.ts'

interface ConditionRuleEditorProps {
  label: string
  rule: RuleForm
  /**
   * Gets only the changed properties in some cases, so the parent has to merge them into the rule.
   */
  onChange: (changes: Partial<RuleForm>) => void
  /**
   * Supplies the field definitions, tags and segments to choose from.
   */
  context: StepContext
}

/**
 * Kinds that show another control next to the operator and need the wider layout. A new kind with
 * such a control belongs here too.
 */
const WIDE_KINDS: readonly RuleKind[] = ['field', 'tag', 'segment']

export function ConditionRuleEditor({ label, rule, onChange, context }: ConditionRuleEditorProps) {
  const { t } = useT()
  const { kind, key } = rule
  const operators = CONDITION_OPERATORS[kind]
  // An operator that doesn't belong to the kind is shown as the first one that does. This doesn't
  // change the rule itself; that happens when the member picks an operator. The value input below
  // follows this `op` and is left out for `set` and `notSet`, which compare with no value.
  const op = operators.includes(rule.op) ? rule.op : operators[0]

  // Merges the changes first, so that the old value is judged by the new field or operator. If a
  // text was entered and the member then picks a field of another type, the text may no longer fit
  // and is cleared.
  const changeComparison = (changes: Partial<RuleForm>) =>
    onChange(clearUnfitValue({ ...rule, ...changes }, context.fieldDefs))

  // Starts from a new rule, so that no field, value, tag or segment of the previous kind is left
  // behind. The operator is set after the spread, because the default of a new rule may not exist
  // for the chosen kind.
  const changeKind = (chosen: RuleKind) =>
    onChange({ ...newFlowRule(), kind: chosen, op: CONDITION_OPERATORS[chosen][0] })

  return (
    <>
      <Field label={label}>
        <select value={kind} onChange={({ target }) => changeKind(target.value as RuleKind)}>
          {FLOW_RULE_KINDS.map((one) => (
            <option key={one} value={one}>
              {t(`flows.adv.cond.kind.${one}`)}
            </option>
          ))}
        </select>
      </Field>
      <div className={WIDE_KINDS.includes(kind) ? 'bm-rule bm-rule-wide' : 'bm-rule'}>
        {kind === 'field' && (
          <FieldKeyPicker
            aria-label={t('flows.adv.field.key')}
            fieldDefs={context.fieldDefs}
            choice={rule}
            // `changeComparison` clears a value that doesn't fit the chosen field. While the name of a field is being
            // typed, `type` is missing and the value stays, because a half-typed name may match another field for a
            // moment.
            onChange={(choice, type) => (type ? changeComparison(choice) : onChange(choice))}
          />
        )}
        <select
          className="bm-input"
          aria-label={t(`flows.adv.cond.kind.${kind}`)}
          value={op}
          onChange={({ target }) => changeComparison({ op: target.value as RuleOp })}
        >
          {operators.map((one) => (
            <option key={one} value={one}>
              {t(operatorKey(kind, one))}
            </option>
          ))}
        </select>
        {kind === 'field' && op !== 'set' && op !== 'notSet' && (
          <FieldValueInput
            className="bm-input"
            aria-label={t('flows.adv.field.value')}
            placeholder={t('flows.adv.field.value')}
            def={{ id: key, label: key, type: ruleValueType(rule, context.fieldDefs) }}
            maxLength={200}
            value={String(rule.value)}
            onChange={(value) => onChange({ value })}
          />
        )}
        {kind === 'tag' && (
          <select
            className="bm-input"
            aria-label={t('flows.adv.tags.label')}
            value={rule.tagId}
            onChange={({ target }) => onChange({ tagId: target.value })}
          >
            <option value="">{t('flows.adv.tags.label')}</option>
            {context.tags.map((tag) => (
              <option key={tag.id} value={tag.id}>
                {tagPath(tag)}
              </option>
            ))}
          </select>
        )}
        {kind === 'segment' && (
          <select
            className="bm-input"
            aria-label={t('flows.adv.cond.kind.segment')}
            value={rule.segmentId}
            onChange={({ target }) => onChange({ segmentId: target.value })}
          >
            <option value="">{t('flows.adv.cond.segmentPick')}</option>
            {context.segments.map(({ id, name }) => (
              <option key={id} value={id}>
                {name}
              </option>
            ))}
          </select>
        )}
      </div>
    </>
  )
}
