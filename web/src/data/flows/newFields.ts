import type { QuestionAnswerType } from '../../../../shared/flows/flow.ts'
import {
  type FieldDef,
  type FieldType,
  isFieldKey,
  normalizeFieldDef,
} from '../../../../shared/inbox/fieldDef.ts'
import type { AdvancedStep } from './flowForm.ts'

/** The type of the contact field that stores the answer to a question. All other answers are stored as `text`. */
const TYPE_OF_ANSWER: Partial<Record<QuestionAnswerType, FieldType>> = {
  yesno: 'boolean',
  number: 'number',
  date: 'date',
}

/** The fields that a member has named in this editor. Saving the auto-reply creates them. */
export function findNewFields(steps: readonly AdvancedStep[], fieldDefs: readonly FieldDef[]): FieldDef[] {
  const found = new Map<string, FieldDef>()
  for (const step of steps) {
    if (step.type !== 'question' && step.type !== 'setField') continue
    const { key, fieldLabel: label } = step
    // A step may also use a field that was deleted, or whose definition has not loaded yet.
    if (label === undefined || !isFieldKey(key) || found.has(key)) continue
    if (fieldDefs.some(({ id }) => id === key)) continue
    const type = step.type === 'question' ? TYPE_OF_ANSWER[step.answer] : step.fieldType
    found.set(key, normalizeFieldDef({ label: label.trim(), type }, key))
  }
  return [...found.values()]
}

/**
 * While a member types the name of a new contact field in a step, the field's `key` changes. The conditions on that
 * field then get the new `key` too.
 */
export function replaceStep(
  steps: readonly AdvancedStep[],
  position: number,
  changed: AdvancedStep,
  fieldDefs: readonly FieldDef[],
): AdvancedStep[] {
  const result = steps.with(position, changed)
  const former = steps[position]
  const isRenamed =
    former &&
    'key' in former &&
    'key' in changed &&
    former.fieldLabel !== undefined &&
    former.key !== changed.key
  if (!isRenamed || fieldDefs.some(({ id }) => id === former.key)) return result
  return result.map((step) => {
    if (step.type !== 'condition') return step
    const rules = step.rules.map((rule) =>
      rule.kind === 'field' && rule.key === former.key ? { ...rule, key: changed.key } : rule,
    )
    return { ...step, rules }
  })
}
