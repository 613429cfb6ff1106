import type { Channel } from '../../../../../../shared/channels/channelHealth.ts'
import type { FlowForm } from '../../../../data/flows/flowForm.ts'
import type { StepContext } from '../../steps/stepProps.ts'

export interface SectionProps {
  draft: FlowForm
  change: (changes: Partial<FlowForm>) => void
  context: SectionContext
}

interface SectionContext extends StepContext {
  /** All accounts of the workspace. */
  channels: Channel[]
  /** The accounts that can have auto-replies. */
  accounts: Channel[]
  /** The `refCode`s of the workspace's other auto-replies. */
  takenCodes: string[]
}

export const bindField = <Key extends keyof FlowForm>({ draft, change }: SectionProps, key: Key) => ({
  value: draft[key],
  onChange: (value: FlowForm[Key]) => change({ [key]: value }),
})
