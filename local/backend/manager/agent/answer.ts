import type { ActionCard, ToolCall } from '../../../../shared/manager/agent.ts'
import type { Language } from '../../../language.ts'
import type { Services } from '../../../services.ts'

/** What a member, or a routine, says to the agent. */
export interface Turn {
  /** The path of its record. */
  workspace: string
  uid: string
  /** Without it the agent only reads. */
  mayEdit: boolean
  text: string
  /** The piece of work that the text asks to change. */
  about?: ActionCard
  /** Nothing was said in this chat before. */
  isFirst: boolean
}

export interface Answer {
  text: string
  cards?: ActionCard[]
  calls?: ToolCall[]
}

const STAND_IN: Record<Language, string> = {
  en: 'I am the stand-in of the local services: I have no AI, and answer by simple rules.',
  sv: 'Jag är de lokala tjänsternas ersättare: jag har ingen AI utan svarar efter enkla regler.',
}

/** No AI lives on this machine: the agent reads the workspace's records, and answers by rules. */
export function answer(_services: Services, { isFirst }: Turn): Answer {
  return { text: isFirst ? STAND_IN.en : '' }
}
