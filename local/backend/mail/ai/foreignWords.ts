import type { MailRun } from '../../../../shared/mail/document/mailDocument.ts'
import { oneOf } from '../../../../shared/stored.ts'
import { FOREIGN, type Foreign, foreignLanguageOf } from '../../../foreign.ts'
import { languageSpoken } from '../../manager/agent/understanding.ts'

/** Texts that the rules can add to an e-mail in a language that they otherwise cannot write. */
export interface AddedWords {
  greeting: MailRun[]
  closing: string
  /** The label of a button to the business's website. */
  toWebsite: string
}

const byName = (before: string, everybody: string, after: string): MailRun[] => [
  { t: before },
  { tag: 'first_name', fb: everybody },
  { t: after },
]

const ADDED: Record<Foreign, AddedWords> = {
  de: {
    greeting: byName('Hallo ', 'zusammen', '!'),
    closing: 'Wir freuen uns auf dich.',
    toWebsite: 'Zu unserer Website',
  },
  fr: {
    greeting: byName('Bonjour ', 'à tous', ' !'),
    closing: 'Au plaisir de vous voir bientôt.',
    toWebsite: 'Voir notre site',
  },
  es: {
    greeting: byName('¡Hola, ', 'a todos', '!'),
    closing: 'Tenemos muchas ganas de verte.',
    toWebsite: 'Visita nuestra web',
  },
  pt: {
    greeting: byName('Oi, ', 'pessoal', '!'),
    closing: 'Esperamos você!',
    toWebsite: 'Visite nosso site',
  },
}

/** Undefined for English and Swedish. `brand` is the brand's language, in case the text is too short to tell. */
export function addedWordsFor(text: string, brand: string | undefined): AddedWords | undefined {
  const language = foreignLanguageOf(text) ?? (languageSpoken(text, []) ? undefined : oneOf(brand, FOREIGN))
  return language && ADDED[language]
}
