import type { MainLanguage } from '../../../../shared/locales.ts'

export interface Topic {
  /** Where the topic comes from: the member's brief, a saved idea, a theme of the brand, or a ready-made post. */
  from: 'brief' | 'idea' | 'pillar' | 'starter'
  text: string
  /** Used to find a matching picture. Empty if there is no specific subject. */
  about: string
  mediaHint: (lang: MainLanguage) => string
  /** The day to publish: 0 is Monday, and -1 the Sunday before. */
  day?: number
  /** Days on which the business is closed, numbered like `day`. Other posts avoid them. */
  closed?: number[]
  pillar?: string
  ideaId?: string
}
