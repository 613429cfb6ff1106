import type { FlowForm } from '../../../data/flows/flowForm.ts'

/** The props of a control that edits one field of the form. */
export interface FormFieldProps<Key extends keyof FlowForm> {
  value: FlowForm[Key]
  onChange: (value: FlowForm[Key]) => void
}
