/*
 * Picks the form for one step of a flow by the step's `type` and hands it the remaining editor
 * props unchanged. The switch narrows `step`, so each form receives the exact step type that it
 * declares.
 */
import { bindFields } from './bindFields.ts'
import { ConditionStepEditor } from './ConditionStepEditor.tsx'
import { DelayStepEditor } from './DelayStepEditor.tsx'
import { MessageStepEditor } from './MessageStepEditor.tsx'
import { QuestionStepEditor } from './QuestionStepEditor.tsx'
import { SetFieldStepEditor } from './SetFieldStepEditor.tsx'
import type { AnyStepEditorProps } from './stepProps.ts'
import { TagListPicker } from './TagListPicker.tsx'

export function StepEditor({ step, ...editor }: AnyStepEditorProps) {
  switch (step.type) {
    case 'message':
      return <MessageStepEditor step={step} {...editor} />
    case 'delay':
      return <DelayStepEditor step={step} {...editor} />
    case 'condition':
      return <ConditionStepEditor step={step} {...editor} />
    case 'setField':
      return <SetFieldStepEditor step={step} {...editor} />
    case 'question':
      return <QuestionStepEditor step={step} {...editor} />
    case 'addTag':
    case 'removeTag':
      // Both tag steps share one picker. A new list comes back as a whole step in which just
      // `tagIds` is replaced.
      return <TagListPicker {...editor.context} {...bindFields(step, editor.onChange)('tagIds')} />
  }
}
