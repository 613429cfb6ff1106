import { FLOW_RULE_OPS, type RuleKind, type RuleOp } from '../../../../../shared/flows/flow.ts'
import type { MessageKey } from '../../../i18n/messages.ts'

const YES_OR_NO = ['is', 'isNot'] as const

/** The first operator of each kind is the default. */
export const CONDITION_OPERATORS: Record<RuleKind, readonly [RuleOp, ...RuleOp[]]> = {
  tag: YES_OR_NO,
  field: FLOW_RULE_OPS,
  follows: YES_OR_NO,
  window: YES_OR_NO,
  email: ['set', 'notSet'],
  segment: YES_OR_NO,
}

/** `follows` and `window` are statements, such as "Follows you", so their operators read "Yes" and "No". */
export function operatorKey(kind: RuleKind, op: RuleOp): MessageKey {
  if (kind !== 'follows' && kind !== 'window') return `flows.adv.cond.op.${op}`
  return op === 'is' ? 'common.yes' : 'common.no'
}
