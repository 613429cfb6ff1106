/*
 * Creates blank advanced steps and rules for the editor. Many are deliberately incomplete, such as
 * a tag step without tags, and validation rejects them until the member has filled them in.
 */
import type { AdvancedStep, AdvancedStepType, RuleForm } from './flowForm.ts'

/**
 * Has the fields of every kind of rule, so `kind` can change without adding any.
 */
export const newFlowRule = (): RuleForm => ({
  kind: 'tag',
  op: 'is',
  tagId: '',
  segmentId: '',
  key: '',
  value: '',
})

export function newFlowStep(type: AdvancedStepType): AdvancedStep {
  switch (type) {
    case 'message':
      return { type, text: '', buttons: [], link: null }
    case 'delay':
      return { type, amount: 1, unit: 'hours', between: null, weekdays: null }
    case 'condition':
      return { type, all: true, rules: [newFlowRule()], yes: null, no: null }
    case 'addTag':
    case 'removeTag':
      return { type, tagIds: [] }
    case 'setField':
      return { type, key: '', value: '' }
    case 'question':
      return { type, text: '', key: '', answer: 'text', invalidText: '', yesLabel: '', noLabel: '' }
  }
}
