import type { MainLanguage } from '../../locales.ts'
import type { VoiceTexts } from '../brand.ts'

/** The voice that a type of business can start from. */
export interface BrandTemplate {
  key: string
  label: Record<MainLanguage, string>
  /** `{brand}` stands for the business's name, `{brandtag}` for the same as a hashtag. */
  profiles: Record<MainLanguage, Partial<VoiceTexts>>
}

type Lists = 'doList' | 'dontList' | 'pillars' | 'examplePosts'

interface StarterTexts
  extends Omit<VoiceTexts, Lists | 'website'>,
    Record<Lists, readonly string[]>,
    Partial<Pick<VoiceTexts, 'website'>> {}

const linesOf = (lines: readonly string[]) => lines.join('\n')

/** The texts as the form holds them. The example is one post by its paragraphs, and ends with the call to action. */
export const starterVoice = (texts: StarterTexts): VoiceTexts => ({
  website: '',
  ...texts,
  doList: linesOf(texts.doList),
  dontList: linesOf(texts.dontList),
  pillars: linesOf(texts.pillars),
  examplePosts: [...texts.examplePosts, texts.cta].join('\n\n'),
})
