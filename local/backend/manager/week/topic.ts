import type { MainLanguage } from '../../../../shared/locales.ts'

export interface Topic {
  /** Where the topic comes from: the member's brief, a saved idea, a theme of the brand, or a ready-made post. */
  from: 'brief' | 'idea' | 'pillar' | 'starter'
  text: string
  /** The subject, by which a picture is chosen. Empty if `from` is `starter`. */
  about: string
  mediaHint: (lang: MainLanguage) => string
  /** The day to publish: 0 is the first planned day. An event on day 0 is announced on day -1. */
  day?: number
  pillar?: string
  ideaId?: string
}
