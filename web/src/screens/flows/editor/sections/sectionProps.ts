import type { Channel } from '../../../../../../shared/channels/channelHealth.ts'
import type { FlowForm } from '../../../../data/flows/flowForm.ts'
import type { StepContext } from '../../steps/stepProps.ts'

export interface SectionProps {
  draft: FlowForm
  change: (changes: Partial<FlowForm>) => void
  context: SectionContext
}

interface SectionContext extends StepContext {
  channels: Channel[]
  /** Only the channels that can have auto-replies. */
  accounts: Channel[]
  /**
   * The codes in the chat links (`refCode`) of the workspace's other auto-replies. A new code must differ from them.
   */
  takenCodes: string[]
}

export const bindField = <Key extends keyof FlowForm>({ draft, change }: SectionProps, key: Key) => ({
  value: draft[key],
  onChange: (value: FlowForm[Key]) => change({ [key]: value }),
})
