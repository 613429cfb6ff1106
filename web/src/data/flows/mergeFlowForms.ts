/*
 * Merges edited versions of a form field by field, and lists the texts that one version has and
 * the others lack. The merge runs twice: the first pass combines `base`, `sent` and `remote` into
 * a new base, and the second compares `local` and `remote` with that base. Both passes descend
 * through groups and lists until they reach values that can only be picked whole.
 */
import { addMissingProtocol } from '../../../../shared/links.ts'
import { mergeFields, type PickVersion, pickLocal, pickSaved } from '../../../../shared/merging.ts'
import { isRecord } from '../../../../shared/stored.ts'
import { formatNameAndValue } from '../../i18n/formatNameAndValue.ts'
import type { T } from '../../i18n/useT.ts'
import type { AdvancedStep, FlowForm } from './flowForm.ts'

/** Three-way merge. `sent` is the version of the previous attempt to save, which the server may have stored. */
export const mergeFlowForms = (base: FlowForm, local: FlowForm, remote: FlowForm, sent = base): FlowForm =>
  mergeValues(pickLocal)(mergeValues(pickSaved)(base, sent, remote), local, remote)

const mergeValues =
  (pick: PickVersion): PickVersion =>
  (base, local, remote) => {
    if (!canMergeFields(base, local, remote)) return pick(base, local, remote)
    const combined = mergeFields(Object(base), Object(local), Object(remote), mergeValues(pick))
    return Array.isArray(remote) ? Object.values(combined) : combined
  }

/**
 * Lists are merged by index, so each index of the base must exist in the other versions with the
 * same `type`. Plain strings have no `type` and match. If [a, b] has become [b], index 1 is
 * missing and one whole list is picked; a step added at the end does not prevent merging.
 */
function canMergeFields(base: unknown, ...others: unknown[]): boolean {
  const typeIn = (list: unknown, index: number) =>
    Array.isArray(list) && index in list && Object(list[index]).type
  if (Array.isArray(base))
    return base.every((_, index) => others.every((other) => typeIn(other, index) === typeIn(base, index)))
  // An advanced step has a `type` but no `on`, so it is picked whole. So is a group whose switch
  // differs between the versions.
  const isGroup = isRecord(base) && ('on' in base || !('type' in base))
  return isGroup && others.every((other) => Object(other).on === base.on)
}

const PICKED_FIELDS = /Ids$|^(answer|events|key|kind|op|postMode|type|unit)$/

function listTexts(part: unknown, t: T): string[] {
  if (typeof part === 'string') return [addMissingProtocol(part)]
  if (Object(part).on === false) return []
  return Object.entries(Object(part)).flatMap(([name, value]) => {
    if (PICKED_FIELDS.test(name)) return []
    // The types of all steps form one extra text. A removed or added step is thus noticed even if
    // its own texts are known.
    return name === 'extraSteps'
      ? [stepNames(value as AdvancedStep[], t), ...listTexts(value, t)]
      : listTexts(value, t)
  })
}

const stepNames = (steps: AdvancedStep[], t: T): string =>
  formatNameAndValue(t('flows.adv.title'), steps.map(({ type }) => t(`flows.adv.type.${type}`)).join(', '))

export function findTextsOnlyIn(form: FlowForm, t: T, ...others: unknown[]): string[] {
  const known = listTexts(others, t)
  return listTexts(form, t).filter((text) => !known.includes(text))
}
