import type { MainLanguage } from '../../../../shared/locales.ts'
import { PLACEHOLDERS } from '../../../../shared/posts/placeholders.ts'
import { truncateAtWord } from '../../../../shared/truncate.ts'
import { capitalize } from '../../capitalize.ts'

export const WEEK_TEXTS = {
  en: {
    // `notice` is for closures and cancellations.
    notice: 'Good to know: {words}.\n\nWelcome on another day!',
    event: '{Words}!\n\nWelcome!',
    offer: `{Words}!\n\n${PLACEHOLDERS.en.price} until ${PLACEHOLDERS.en.date}. Welcome!`,
    offerWithoutEnd: `{Words}!\n\nThe offer lasts until ${PLACEHOLDERS.en.date}. Welcome!`,
    offerWithoutPrice: `{Words}!\n\n${PLACEHOLDERS.en.price}. Welcome!`,
    news: '{Words}.\n\nWould you like to know more? Write to us here.',
    theme: 'This week: {words}!\n\nCurious? Ask us in a comment, or come by.',
    note: '{Words}.\n\n{closing}',
    closings: [
      'Curious? Ask us in a comment, or the next time we meet.',
      'What do you think? Tell us in a comment.',
    ],
    ownPicture: 'A picture of your own that shows this: {words}',
    noticePicture: 'A handwritten note with the day on it.',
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
    notice: 'Bra att veta: {words}.\n\nVälkommen en annan dag!',
    event: '{Words}!\n\nVälkommen!',
    offer: `{Words}!\n\n${PLACEHOLDERS.sv.price} till och med ${PLACEHOLDERS.sv.date}. Välkommen!`,
    offerWithoutEnd: `{Words}!\n\nErbjudandet gäller till och med ${PLACEHOLDERS.sv.date}. Välkommen!`,
    offerWithoutPrice: `{Words}!\n\n${PLACEHOLDERS.sv.price}. Välkommen!`,
    news: '{Words}.\n\nVill du veta mer? Skriv till oss här.',
    theme: 'Den här veckan: {words}!\n\nNyfiken? Fråga i en kommentar, eller kom förbi.',
    note: '{Words}.\n\n{closing}',
    closings: [
      'Nyfiken? Fråga i en kommentar, eller nästa gång vi ses.',
      'Vad tycker du? Berätta i en kommentar.',
    ],
    ownPicture: 'En egen bild som visar det här: {words}',
    noticePicture: 'En handskriven lapp med dagen på.',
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

export type WeekTexts = (typeof WEEK_TEXTS)[MainLanguage]

export const removeFinalPunctuation = (words: string): string =>
  words.trim().replace(/(?<![\s.!?…])[\s.!?…]+$/, '')

export function fillTemplate(sentence: string, words: string): string {
  const plain = removeFinalPunctuation(words)
  return sentence.replace('{words}', () => plain).replace('{Words}', () => capitalize(plain))
}

export function suggestPicture(text: string, lang: MainLanguage): string {
  const [sentence = ''] = text.split(/[.!?…\n]/)
  return fillTemplate(WEEK_TEXTS[lang].ownPicture, truncateAtWord(sentence, 80))
}
