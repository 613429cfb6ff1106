/*
 * Holds the English and Swedish refusal texts for auto-replies; `satisfies` makes a missing
 * language a type error but keeps the exact keys.
 */
import type { MainLanguage } from '../../../shared/locales.ts'

export const REFUSALS = {
  en: {
    gone: 'This auto-reply has been deleted.',
    badLink: 'The link has to be complete and begin with https://.',
  },
  sv: {
    gone: 'Autosvaret har tagits bort.',
    badLink: 'Länken måste vara fullständig och börja med https://.',
  },
} satisfies Record<MainLanguage, Record<string, string>>
