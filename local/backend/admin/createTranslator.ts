/*
 * Turns admin text keys, numbers and unnamed mail into words in the operator's language. The
 * translator looks texts up by key, and the two name functions fall back to a default when a
 * campaign or automation has no name.
 */
import type { Translator } from '../../../shared/admin/itemText.ts'
import { ITEM_TEXTS_EN } from '../../../shared/admin/texts/en.ts'
import { ITEM_TEXTS_SV } from '../../../shared/admin/texts/sv.ts'
import { fillPlaceholders } from '../../../shared/fillPlaceholders.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { type Campaign, campaignTitle } from '../../../shared/mail/campaign.ts'
import type { MailSequence } from '../../../shared/mail/mailSequences.ts'
import { parseNumber } from '../../../shared/stored.ts'

const TEXTS: Record<MainLanguage, Record<string, string>> = { en: ITEM_TEXTS_EN, sv: ITEM_TEXTS_SV }

export const createTranslator = (language: MainLanguage): Translator => ({
  t: (key, values = {}) => {
    const texts = TEXTS[language]
    // An unknown key is returned as it is. `Object.hasOwn` keeps a key such as "constructor" from
    // finding something inherited instead of a text.
    return Object.hasOwn(texts, key) ? fillPlaceholders(texts[key] ?? '', values) : key
  },
  formatNumber: (value) => (parseNumber(value) ?? 0).toLocaleString(language),
})

const DEFAULT_NAMES = {
  en: { mail: 'Untitled email', welcome: 'Welcome email', automation: 'Untitled automation' },
  sv: { mail: 'Mejl utan namn', welcome: 'Välkomstmejl', automation: 'Mejlflöde utan namn' },
}

export const mailName = (campaign: Pick<Campaign, 'name' | 'content'>, language: MainLanguage): string =>
  campaignTitle(campaign) || DEFAULT_NAMES[language].mail

/**
 * An empty name counts as no name. Without a `kind` the sequence is called an automation, so
 * English shows "Untitled automation".
 */
export const sequenceName = (
  { name, kind }: Pick<MailSequence, 'name' | 'kind'>,
  language: MainLanguage,
): string => name || DEFAULT_NAMES[language][kind ?? 'automation']
