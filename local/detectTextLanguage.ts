/*
 * Guesses the language of a text by counting frequent words. Each word found in a language's list
 * adds to that language's weight, and adds less the more lists share it. The heaviest language
 * wins only if it is clearly ahead of the second.
 */
import { LOCALES, type Locale } from '../shared/locales.ts'
import { truncate } from '../shared/truncate.ts'

const FREQUENT_WORDS: Record<Locale, string> = {
  en:
    'the a an and or you we our your with for is are be to of this that it in at from by as do no not me so us new now ' +
    'on off all out up my if free book come every see more get have has can will one two',
  sv:
    'och eller vi ni du er jag är för med på till att det den de som en ett vår våra från ny nya nu har i av om kl alla ' +
    'inte ska kan boka kom hos vid här dig oss era ert din ditt mig när så men',
  de:
    'und oder wir ihr euch uns der die das den dem ist sind für mit auf am im von zu zum zur nicht du dich dir ein eine ' +
    'einen neu neue neuer neues ab jetzt bei bis auch wie euer eure unser unsere kommt vorbei alle',
  fr:
    'et ou nous vous le la les des un une est sont pour avec sur au aux du en notre nos votre vos de dès à dans chez ' +
    'nouveau nouveaux nouvelle nouvelles venez qui que',
  es:
    'y o el la los las un una con para por es son en nuestro nuestra nuestros tu te del de os desde hasta a al nuevo ' +
    'nueva nuevos nuevas ven más que',
  pt:
    'ou o a os as um uma com para por é são em nosso nossa você do da dos das no na nos nas de até ao novo nova novos ' +
    'novas venha mais que',
}

const LISTS = LOCALES.map((language) => [language, new Set(FREQUENT_WORDS[language].split(' '))] as const)

export const SAMPLE_LENGTH = 1000

/** Undefined if the language isn't clear. */
export function detectTextLanguage(text: string): Locale | undefined {
  // Digits and punctuation separate words, and a text without letters gives an empty list.
  const words =
    truncate(text, SAMPLE_LENGTH)
      .toLowerCase()
      .match(/\p{L}+/gu) ?? []
  // A word in one list weighs 1, in two 1/4, in three 1/9. In "En ny frisör", "ny" is only Swedish
  // and "en" is also French and Spanish, so Swedish gets 1.11 and the other two 0.11 each.
  const weights = words.map(
    (word) => 1 / Math.max(1, LISTS.filter(([, known]) => known.has(word)).length) ** 2,
  )
  const [first, second] = LISTS.map(([language, known]) => ({
    language,
    weight: words.reduce((sum, word, index) => sum + (known.has(word) ? (weights[index] ?? 0) : 0), 0),
  })).sort((one, other) => other.weight - one.weight)
  // The minimum of 1 takes one word unique to the language, or several shared ones. The factor
  // turns down near ties, such as 2 against 1.5.
  const isClear = first && second && first.weight >= 1 && first.weight > 1.5 * second.weight
  return isClear ? first.language : undefined
}
