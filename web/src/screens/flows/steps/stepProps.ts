/*
 * Types the props that the step editors share. An editor gets its step and reports a whole new
 * one, and it also sees the list of steps and an index, for choices that depend on other steps.
 */
import type { FieldDef } from '../../../../../shared/inbox/fieldDef.ts'
import type { Segment } from '../../../../../shared/inbox/segment.ts'
import type { AdvancedStep, AdvancedStepOf, AdvancedStepType } from '../../../data/flows/flowForm.ts'
import type { T } from '../../../i18n/useT.ts'
import type { TagSource } from './TagListPicker.tsx'

export type StepEditorProps<Type extends AdvancedStepType> = EditorProps<AdvancedStepOf<Type>>
/**
 * Its `onChange` takes a step of any type, so it also fits an editor that reports just one type.
 */
export type AnyStepEditorProps = EditorProps<AdvancedStep>

interface EditorProps<Step> {
  step: Step
  onChange: (step: Step) => void
  steps: AdvancedStep[]
  stepIndex: number
  context: StepContext
}

export interface StepContext extends TagSource {
  fieldDefs: FieldDef[]
  segments: Segment[]
  /** Translates texts that the business's customers see, into the language of the business if possible. */
  customerT: T
}
