import type { MainLanguage } from '../../../../shared/locales.ts'

export interface Topic {
  /** Where the topic comes from: the member's brief, a saved idea, a theme of the brand, or a ready-made post. */
  from: 'brief' | 'idea' | 'pillar' | 'starter'
  text: string
  /** Empty if there is no specific subject. */
  about: string
  mediaHint: (lang: MainLanguage) => string
  /** The day to publish: 0 is the first planned day, and -1 the day before it. */
  day?: number
  /** Days on which the business is closed, numbered like `day`. */
  closed?: number[]
  pillar?: string
  ideaId?: string
}
