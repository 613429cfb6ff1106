import type { FieldDef, FieldType } from '../../../../../shared/inbox/fieldDef.ts'
import { parseNumber } from '../../../../../shared/stored.ts'
import type { RuleForm } from '../../../data/flows/flowForm.ts'

/**
 * The type of the input for the rule's value. A value that doesn't fit the comparison, such as "Malmö" for "is more
 * than", gets a text input.
 */
export function ruleValueType(rule: RuleForm, fieldDefs: FieldDef[]): FieldType {
  const type = comparedType(rule, fieldDefs)
  return rule.value === '' || isOfType(rule.value, type) ? type : 'text'
}

export const clearUnfitValue = (rule: RuleForm, fieldDefs: FieldDef[]): RuleForm =>
  isOfType(rule.value, comparedType(rule, fieldDefs)) ? rule : { ...rule, value: '' }

function comparedType({ op, key }: RuleForm, fieldDefs: FieldDef[]): FieldType {
  const type = fieldDefs.find(({ id }) => id === key)?.type
  if (op === 'gt' || op === 'lt') return type === 'date' || type === 'datetime' ? 'date' : 'number'
  return type === 'boolean' ? type : 'text'
}

function isOfType(value: RuleForm['value'], type: FieldType): boolean {
  switch (type) {
    case 'number':
      return parseNumber(value) !== undefined
    case 'date':
      return /^\d{4}-\d\d-\d\d$/.test(String(value))
    case 'boolean':
      return ['true', 'false'].includes(String(value))
    default:
      return true
  }
}
