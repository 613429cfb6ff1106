/*
 * Holds the wording for a planned week in both languages, with gaps in braces, and fills one of
 * them to suggest a picture for a post.
 */
import type { MainLanguage } from '../../../../shared/locales.ts'
import { truncateAtWord } from '../../../../shared/truncate.ts'

export const WEEK_TEXTS = {
  en: {
    ownPicture: 'A picture of your own that shows this: {words}',
    rationale: 'Made by simple rules, without AI, from {sources}.',
    bestTimes: 'The times are those at which your posts have done best.',
    from: {
      brief: 'what you wrote',
      idea: 'your saved ideas',
      pillar: 'your themes',
      starter: 'ready-made texts',
    },
  },
  sv: {
    ownPicture: 'En egen bild som visar det här: {words}',
    rationale: 'Gjord med enkla regler, utan AI, av {sources}.',
    bestTimes: 'Tiderna är de då dina inlägg har gått bäst.',
    from: {
      brief: 'det du skrev',
      idea: 'dina sparade idéer',
      pillar: 'dina teman',
      starter: 'färdiga texter',
    },
  },
} satisfies Record<MainLanguage, unknown>

export function suggestPicture(text: string, lang: MainLanguage): string {
  // Only the first sentence is used: "New chairs! Come and see." gives "New chairs".
  const [sentence = ''] = text.split(/[.!?…\n]/)
  // The replacement is a function because `replace` would read `$&` or `$1` in a plain string as a
  // pattern.
  return WEEK_TEXTS[lang].ownPicture.replace('{words}', () => truncateAtWord(sentence, 80))
}
