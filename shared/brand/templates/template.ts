import type { MainLanguage } from '../../locales.ts'
import type { VoiceTexts } from '../brand.ts'

/** A ready-made brand voice for one kind of business, such as a salon. */
export interface BrandTemplate {
  key: string
  label: Record<MainLanguage, string>
  /** `{brand}` is replaced with the business's name, and `{brandtag}` with its hashtag, without the "#". */
  profiles: Record<MainLanguage, Partial<VoiceTexts>>
}

type ListField = 'doList' | 'dontList' | 'pillars' | 'examplePosts'

interface TemplateTexts
  extends Omit<VoiceTexts, ListField | 'website'>,
    Record<ListField, readonly string[]>,
    Partial<Pick<VoiceTexts, 'website'>> {}

const linesOf = (lines: readonly string[]) => lines.join('\n')

/**
 * `texts.examplePosts` holds the paragraphs of a single post. The call to action, `texts.cta`, is added as its last
 * one.
 */
export const buildTemplateVoice = (texts: TemplateTexts): VoiceTexts => ({
  website: '',
  ...texts,
  doList: linesOf(texts.doList),
  dontList: linesOf(texts.dontList),
  pillars: linesOf(texts.pillars),
  examplePosts: [...texts.examplePosts, texts.cta].join('\n\n'),
})
