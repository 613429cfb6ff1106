import type { FieldDef } from '../../../../../shared/inbox/fieldDef.ts'
import type { Segment } from '../../../../../shared/inbox/segment.ts'
import type { AdvancedStep, AdvancedStepOf, AdvancedStepType } from '../../../data/flows/flowForm.ts'
import type { T } from '../../../i18n/useT.ts'
import type { TagSource } from './TagListPicker.tsx'

export type StepEditorProps<Type extends AdvancedStepType> = EditorProps<AdvancedStepOf<Type>>
export type AnyStepEditorProps = EditorProps<AdvancedStep>

/** What the editor of an advanced step gets. */
interface EditorProps<Step> {
  step: Step
  onChange: (step: Step) => void
  /** All of the auto-reply's, as jumps lead to them. */
  steps: AdvancedStep[]
  /** The position of this one. */
  self: number
  source: StepSource
}

/** What the workspace has to choose from. */
export interface StepSource extends TagSource {
  fieldDefs: FieldDef[]
  segments: Segment[]
  /** For what customers read. */
  customerT: T
}
