/*
 * Supplies a greeting, a closing sentence and a website label in German, French, Spanish or
 * Portuguese. The language comes from the text itself where possible, then from the brand, and
 * picks one entry of a constant table. That entry is handed out as it stands, so a caller that
 * changes it changes it for later calls too.
 */
import type { MailRun } from '../../../../shared/mail/document/mailDocument.ts'
import { parseOption } from '../../../../shared/stored.ts'
import {
  detectForeignLanguage,
  FOREIGN_LANGUAGES,
  type ForeignLanguage,
} from '../../../detectForeignLanguage.ts'
import { detectLanguage } from '../../manager/agent/matchPhrases.ts'

export interface ForeignTexts {
  greeting: MailRun[]
  closing: string
  websiteLabel: string
}

/**
 * Nothing is put between the three runs, so spaces and punctuation must be part of before and
 * after: French needs the space in " !".
 */
const buildGreeting = (before: string, fallback: string, after: string): MailRun[] => [
  { t: before },
  { tag: 'first_name', fb: fallback },
  { t: after },
]

const FOREIGN_TEXTS: Record<ForeignLanguage, ForeignTexts> = {
  de: {
    greeting: buildGreeting('Hallo ', 'zusammen', '!'),
    closing: 'Wir freuen uns auf dich.',
    websiteLabel: 'Zu unserer Website',
  },
  fr: {
    greeting: buildGreeting('Bonjour ', 'à tous', ' !'),
    closing: 'Au plaisir de vous voir bientôt.',
    websiteLabel: 'Voir notre site',
  },
  es: {
    greeting: buildGreeting('¡Hola, ', 'a todos', '!'),
    closing: 'Tenemos muchas ganas de verte.',
    websiteLabel: 'Visita nuestra web',
  },
  pt: {
    greeting: buildGreeting('Oi, ', 'pessoal', '!'),
    closing: 'Esperamos você!',
    websiteLabel: 'Visite nosso site',
  },
}

/**
 * Finds the texts for the language in which `text` is written. If the language is unclear, the brand's language counts.
 * Undefined for a language without such texts, such as English.
 */
export function findForeignTexts(text: string, brandLang: string | undefined): ForeignTexts | undefined {
  // The brand's language counts only if neither detector recognises the text. A text that
  // detectLanguage knows gives undefined even for a brand set to de, so it gets no German closing.
  const language =
    detectForeignLanguage(text) ??
    (detectLanguage(text, []) ? undefined : parseOption(brandLang, FOREIGN_LANGUAGES))
  return language && FOREIGN_TEXTS[language]
}
