import type { MainLanguage } from '../../../../shared/locales.ts'
import type { HelpScreen } from './screens.ts'

interface HelpText {
  question: string
  /** Text between "*" is a label on the screen, and text between "`" something to copy. */
  answer: string
  /** More words by which the assistant finds the section. */
  keywords?: string
}

/**
 * What the assistant may have to mention before its answer: the workspace has no connected channel (`channels`), no
 * auto-replies (`flows`), or failed posts (`failedPosts`).
 */
export type WorkspaceState = 'channels' | 'flows' | 'failedPosts'

export interface HelpSection extends Record<MainLanguage, HelpText> {
  /** The #fragment of the section. */
  id: string
  leadsTo?: readonly HelpScreen[]
  /** The role that a member needs to do what the section explains. Missing if everybody may do it. */
  role?: 'editor' | 'owner'
  checks?: readonly WorkspaceState[]
}

export interface HelpTopic {
  title: Record<MainLanguage, string>
  /** The screens that the topic is about, by the first part of their path after the workspace's id. */
  screens: readonly string[]
  sections: readonly HelpSection[]
}
