import { startOf } from '../shared/cutText.ts'

/** Languages that people write in here, and that the services don't. */
export const FOREIGN = ['de', 'fr', 'es', 'pt'] as const

export type Foreign = (typeof FOREIGN)[number]

/** Frequent words that show a language. English and Swedish are there to be told from the others. */
const COMMON: Record<Foreign | 'en' | 'sv', string> = {
  en: 'the and you we our with for is are to of your this in at from new now on',
  sv: 'och vi ni du är för med på till att det som en ett vår våra från ny nya nu har',
  de: 'und wir ihr euch uns der die das den ist für mit auf am im von zu nicht du dich ein eine neu neue neuer neues ab jetzt bei',
  fr: 'et nous vous le la les des un une est pour avec sur au du en notre nos votre vos de nouveau nouveaux nouvelle nouvelles dès',
  es: 'y el la los las un una con para por es en nuestro nuestra tu te del de os nuevo nueva nuevos nuevas desde',
  pt: 'e o a os as um uma com para por é em nosso nossa você do da no na de novo nova novos novas',
}

const LISTS = Object.entries(COMMON).map(
  ([language, words]) => [language as keyof typeof COMMON, new Set(words.split(' '))] as const,
)

/** A language shows in its first words. */
const ENOUGH_TO_KNOW = 1000

/** Undefined for a text in English or Swedish, and for one that tells no language. */
export function foreignLanguageOf(text: string): Foreign | undefined {
  const words =
    startOf(text, ENOUGH_TO_KNOW)
      .toLowerCase()
      .match(/\p{L}+/gu) ?? []
  const counts = LISTS.map(([language, known]) => ({
    language,
    count: words.filter((word) => known.has(word)).length,
  })).sort((one, other) => other.count - one.count)
  const [first, second] = counts
  if (!first || first.count === second?.count) return undefined
  return first.language === 'en' || first.language === 'sv' ? undefined : first.language
}
