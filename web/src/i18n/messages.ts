/* `docs/adding.md` says how to add texts. */

import { fillPlaceholders } from '../../../shared/fillPlaceholders.ts'
import type { Locale } from '../../../shared/locales.ts'
import { CORE_MESSAGES_EN } from './en/index.ts'
import { availableLocales as chooseLocales, isLocale } from './locales.ts'
import { CORE_MESSAGES_SV } from './sv/index.ts'

export type Dictionary = Record<string, string>

/**
 * The texts of modules that are loaded on demand (`addTexts`). Each module must be listed here, or its keys are missing
 * in `MessageKey`.
 */
export type FeatureTexts = typeof import('./en/account/academy.ts') &
  typeof import('./en/assistant.ts') &
  typeof import('./en/bundles/admin.ts') &
  typeof import('./en/bundles/analytics.ts') &
  typeof import('./en/bundles/brand.ts') &
  typeof import('./en/bundles/canvas.ts') &
  typeof import('./en/bundles/channels.ts') &
  typeof import('./en/bundles/dashboard.ts') &
  typeof import('./en/bundles/flows.ts') &
  typeof import('./en/bundles/inbox.ts') &
  typeof import('./en/bundles/mail.ts') &
  typeof import('./en/bundles/manager.ts') &
  typeof import('./en/bundles/pages.ts') &
  typeof import('./en/bundles/posts.ts') &
  typeof import('./en/inbox/contactImport.ts')

export type MessageKey =
  | keyof typeof CORE_MESSAGES_EN
  | { [Name in keyof FeatureTexts]: keyof FeatureTexts[Name] }[keyof FeatureTexts]

export type Variables = Record<string, unknown>

const coreMessages = new Map<Locale, Dictionary>([
  ['en', CORE_MESSAGES_EN],
  ['sv', CORE_MESSAGES_SV],
])

const extraMessages = new Map<Locale, Dictionary>()

/** French has a space before some punctuation marks, and after «. The line must not break there. */
const addNonBreakingSpaces = (locale: Locale, text: string): string =>
  locale === 'fr' ? text.replace(/ (?=[?!:;%»])|(?<=«) /g, '\u00a0') : text

export function translate(locale: Locale, key: string, variables: Variables = {}): string {
  const text =
    coreMessages.get(locale)?.[key] ??
    extraMessages.get(locale)?.[key] ??
    coreMessages.get('en')?.[key] ??
    extraMessages.get('en')?.[key] ??
    key
  return fillPlaceholders(addNonBreakingSpaces(locale, text), variables)
}

/** Must run before a screen that needs these texts is rendered. Otherwise the screen may show their keys. */
export function addMessages(locale: string, dictionary: Dictionary | null): void {
  if (!isLocale(locale) || !dictionary) return
  extraMessages.set(locale, { ...extraMessages.get(locale), ...dictionary })
}

type PackLoader = () => Promise<{ default: Dictionary }>

const PACK_LOADERS: Record<string, PackLoader> = import.meta.glob<{ default: Dictionary }>('./packs/*.ts')

const packFile = (name: string) => `./packs/${name}.ts`

export const isLoaded = (locale: Locale): boolean => coreMessages.has(locale)

export const availableLocales = (): Locale[] =>
  chooseLocales((locale) => isLoaded(locale) || Object.hasOwn(PACK_LOADERS, packFile(locale)))

export async function loadLocale(locale: Locale, packs = PACK_LOADERS): Promise<void> {
  const core = packs[packFile(locale)]
  if (isLoaded(locale) || !core) return
  const mail = packs[packFile(`brindlemail.${locale}`)]
  const [coreTexts, mailTexts] = await Promise.all([core(), mail?.()])
  coreMessages.set(locale, coreTexts.default)
  extraMessages.set(locale, { ...mailTexts?.default, ...extraMessages.get(locale) })
}
