import { startOf } from '../../../../shared/cutText.ts'
import type { MailRun } from '../../../../shared/mail/document/mailDocument.ts'
import { wordsOf } from '../../manager/agent/understanding.ts'

/** What the rules add to an e-mail that is written in a language that they speak no more of. */
export interface AddedWords {
  greeting: MailRun[]
  closing: string
  /** The label of a button. */
  toWebsite: string
}

const byName = (before: string, everybody: string, after: string): MailRun[] => [
  { t: before },
  { tag: 'first_name', fb: everybody },
  { t: after },
]

interface Known {
  /** Frequent words that show the language. */
  common: string
  /** None where the rules have words of their own. */
  added?: AddedWords
}

const LANGUAGES: Known[] = [
  { common: 'the and you we our with for is are to of your this in at from' },
  { common: 'och vi ni du är för med på till att det som en ett vår våra från' },
  {
    common: 'und wir ihr euch uns der die das den ist für mit auf am im von zu nicht du dich ein eine',
    added: {
      greeting: byName('Hallo ', 'zusammen', '!'),
      closing: 'Wir freuen uns auf dich.',
      toWebsite: 'Zu unserer Website',
    },
  },
  {
    common: 'et nous vous le la les des un une est pour avec sur au du notre nos votre vos de',
    added: {
      greeting: byName('Bonjour ', 'à tous', ' !'),
      closing: 'Au plaisir de vous voir bientôt.',
      toWebsite: 'Voir notre site',
    },
  },
  {
    common: 'y el la los las un una con para por es en nuestro nuestra tu te del de os',
    added: {
      greeting: byName('¡Hola, ', 'a todos', '!'),
      closing: 'Tenemos muchas ganas de verte.',
      toWebsite: 'Visita nuestra web',
    },
  },
  {
    common: 'e o a os as um uma com para por é em nosso nossa você do da no na de',
    added: {
      greeting: byName('Oi, ', 'pessoal', '!'),
      closing: 'Esperamos você!',
      toWebsite: 'Visite nosso site',
    },
  },
]

/** A language shows in its first words. */
const ENOUGH_TO_KNOW = 1000

/** Undefined for a text in English or Swedish, and for one that tells no language. */
export function addedWordsFor(text: string): AddedWords | undefined {
  const words = wordsOf(startOf(text, ENOUGH_TO_KNOW))
  const counts = LANGUAGES.map(({ common }) => {
    const known = new Set(common.split(' '))
    return words.filter((word) => known.has(word)).length
  })
  const most = Math.max(...counts)
  const spoken = LANGUAGES.filter((_, index) => counts[index] === most)
  return spoken.length === 1 ? spoken[0]?.added : undefined
}
