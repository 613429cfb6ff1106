/*
 * Puts an advanced step into one line of words for the preview. Steps refer to tags, segments and
 * fields by id, so the caller passes the records from which the names are looked up. Conditions
 * are the most involved: the first rule is written out, the others are only counted, and both
 * branches are named by where they lead.
 */
import type { StepTarget } from '../../../../../../shared/flows/flow.ts'
import type { FieldDef } from '../../../../../../shared/inbox/fieldDef.ts'
import type { Segment } from '../../../../../../shared/inbox/segment.ts'
import type { Tag } from '../../../../../../shared/inbox/tag.ts'
import type { AdvancedStep, RuleForm } from '../../../../data/flows/flowForm.ts'
import { waitLabel } from '../../../../data/flows/flowLabels.ts'
import type { T } from '../../../../i18n/useT.ts'

export interface NamedRecords {
  tags: Tag[]
  segments: Segment[]
  fieldDefs: FieldDef[]
}

/**
 * Returns null for messages and questions, whose own text is shown in a bubble instead.
 */
export function advancedStepSummary(step: AdvancedStep, t: T, names: NamedRecords): string | null {
  switch (step.type) {
    case 'delay': {
      const delay = waitLabel(step)
      // With a time window, the fields of `between` are passed on as variables of the message, so
      // their names must match its placeholders.
      return step.between
        ? t('flows.preview.waitBetween', { delay, ...step.between })
        : t('flows.preview.wait', { delay })
    }
    case 'condition':
      return t('flows.preview.cond', {
        rule: rulesLabel(step.rules, t, names),
        yes: branchLabel(step.yes, t),
        no: branchLabel(step.no, t),
      })
    case 'addTag':
    case 'removeTag':
      return t(`flows.preview.${step.type}`, {
        name: step.tagIds.map((id) => nameOf(id, names.tags)).join(', '),
      })
    case 'setField':
      return t('flows.preview.setField', { key: fieldName(step.key, names.fieldDefs) })
    case 'message':
    case 'question':
      return null
  }
}

/**
 * Targets are indexes starting at 0, so 2 reads "Step 3". -1 ends the flow, and anything else that
 * isn't an integer, such as null, means the next step.
 */
function branchLabel(target: StepTarget, t: T): string {
  if (target === -1) return t('flows.adv.stop')
  return Number.isInteger(target) ? t('flows.adv.stepN', { n: Number(target) + 1 }) : t('flows.adv.next')
}

/**
 * An id without a record, for example that of a deleted tag, is shown as it is. An empty id means
 * that nothing has been chosen yet and gives "…".
 */
const nameOf = (id: string, records: { id: string; name: string }[]) =>
  records.find((record) => record.id === id)?.name ?? (id || '…')

const fieldName = (key: string, fieldDefs: FieldDef[]) =>
  nameOf(
    key,
    fieldDefs.map(({ id, label }) => ({ id, name: label })),
  )

/**
 * Three rules become the label of the first followed by "+2". An empty list gives an empty string.
 */
function rulesLabel([first, ...others]: RuleForm[], t: T, names: NamedRecords): string {
  if (!first) return ''
  return others.length > 0 ? `${ruleLabel(first, t, names)} +${others.length}` : ruleLabel(first, t, names)
}

/**
 * The strings "true" and "false" are shown as yes and no. Other values are shown as they are, so
 * the number 0 reads "0".
 */
const valueLabel = (value: RuleForm['value'], t: T): string =>
  value === 'true' ? t('common.yes') : value === 'false' ? t('common.no') : String(value)

function ruleLabel(
  { kind, op, key, value, tagId, segmentId }: RuleForm,
  t: T,
  { tags, segments, fieldDefs }: NamedRecords,
): string {
  const kindLabel = t(`flows.adv.cond.kind.${kind}`)
  const opLabel = t(`flows.adv.cond.op.${op}`)
  switch (kind) {
    case 'tag':
      return `${kindLabel} ${opLabel} ${nameOf(tagId, tags)}`
    case 'segment':
      return `${kindLabel} ${opLabel} ${nameOf(segmentId, segments)}`
    case 'email':
      return `${kindLabel} ${opLabel}`
    case 'field':
      // The operators `set` and `notSet` compare with nothing, so a value left over from another
      // operator is hidden. `trim` then removes the space that would have preceded it.
      return `${fieldName(key, fieldDefs)} ${opLabel} ${op === 'set' || op === 'notSet' ? '' : valueLabel(value, t)}`.trim()
    case 'follows':
    case 'window':
      // These labels are whole statements, such as "Follows you". "(No)" negates them.
      return op === 'is' ? kindLabel : `${kindLabel} (${t('common.no')})`
  }
}
