import { FLOW_RULE_OPS, type RuleKind, type RuleOp } from '../../../../../shared/flows/flow.ts'

const YES_OR_NO = ['is', 'isNot'] as const

/** How each kind of rule can compare. */
export const CONDITION_OPERATORS: Record<RuleKind, readonly [RuleOp, ...RuleOp[]]> = {
  tag: YES_OR_NO,
  field: FLOW_RULE_OPS,
  follows: YES_OR_NO,
  window: YES_OR_NO,
  email: ['set', 'notSet'],
  segment: YES_OR_NO,
}
