/*
 * Props of an input for one `FlowForm` field, typed by its key.
 */
import type { FlowForm } from '../../../data/flows/flowForm.ts'

export interface FormFieldProps<Key extends keyof FlowForm> {
  value: FlowForm[Key]
  onChange: (value: FlowForm[Key]) => void
}
