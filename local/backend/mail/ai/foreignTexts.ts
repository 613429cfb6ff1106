import type { MailRun } from '../../../../shared/mail/document/mailDocument.ts'
import { parseOption } from '../../../../shared/stored.ts'
import {
  detectForeignLanguage,
  FOREIGN_LANGUAGES,
  type ForeignLanguage,
} from '../../../detectForeignLanguage.ts'
import { detectLanguage } from '../../manager/agent/matchPhrases.ts'

/** Texts that the rules add to an e-mail that is in neither English nor Swedish. */
export interface ForeignTexts {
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

const ADDED: Record<ForeignLanguage, ForeignTexts> = {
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

/** Undefined for English and Swedish. If the text is too short to tell its language, the brand's language counts. */
export function findForeignTexts(text: string, brand: string | undefined): ForeignTexts | undefined {
  const language =
    detectForeignLanguage(text) ??
    (detectLanguage(text, []) ? undefined : parseOption(brand, FOREIGN_LANGUAGES))
  return language && ADDED[language]
}
