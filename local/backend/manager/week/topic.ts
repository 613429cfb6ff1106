import type { MainLanguage } from '../../../../shared/locales.ts'

/** What one post of the week is about. */
export interface Topic {
  from: 'brief' | 'idea' | 'pillar' | 'starter'
  text: string
  /** In few words: a picture that has them in its name shows it. Empty when any picture of its kind would do. */
  about: string
  /** The picture to take, said to whoever looks at the proposal. */
  mediaHint: (lang: MainLanguage) => string
  /** When it should go out: 0 is the Monday, and -1 the day before it. */
  day?: number
  /** The days that it says are closed. Nothing else goes out on them. */
  closed?: number[]
  pillar?: string
  ideaId?: string
}
