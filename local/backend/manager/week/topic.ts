import type { MainLanguage } from '../../../../shared/locales.ts'

/** The topic of one post in a proposed week. */
export interface Topic {
  from: 'brief' | 'idea' | 'pillar' | 'starter'
  text: string
  /** A few words to find a matching picture by its name. Empty if there is no specific subject. */
  about: string
  /** A suggestion for a picture, in the language of the reader. */
  mediaHint: (lang: MainLanguage) => string
  /** The day to publish: 0 is Monday, and -1 the Sunday before. */
  day?: number
  /** Days on which the business is closed. Other posts avoid them. */
  closed?: number[]
  pillar?: string
  ideaId?: string
}
