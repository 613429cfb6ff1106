import type { MainLanguage } from '../../../../shared/locales.ts'
import type { HelpScreen } from './screens.ts'

interface HelpText {
  question: string
  /** What stands between "*" is a text on the screen, and between "`" something to copy. */
  answer: string
  /** Further words that people ask with. */
  words?: string
}

/** What can make a true answer useless. */
export type Circumstance = 'channels' | 'flows' | 'failedPosts'

export interface HelpSection extends Record<MainLanguage, HelpText> {
  /** Its anchor on the page. */
  id: string
  leadsTo?: readonly HelpScreen[]
  /** Who can do it, where not everybody can. */
  role?: 'editor' | 'owner'
  /** What to look at in the workspace that asks. */
  mind?: readonly Circumstance[]
}

export interface HelpTopic {
  title: Record<MainLanguage, string>
  /** The screens that it is about, by the first part of their path. */
  screens: readonly string[]
  sections: readonly HelpSection[]
}
