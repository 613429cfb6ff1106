/*
 * Picks a button's label from the words in its URL and in any hints. The URL's path is searched
 * before the hints, and the first text that matches decides. If none does, the label depends on
 * whether the link stays on the business's own host.
 */
import type { MainLanguage } from '../../../../shared/locales.ts'

/**
 * Within one text the first matching row wins, so "book" beats "menu". The `\p{L}` checks mark
 * word edges because `\b` doesn't count å, ä and ö as letters.
 */
const LABELS: [says: RegExp, label: Record<MainLanguage, string>][] = [
  [/(?<!\p{L})(?:book|booking|boka|bokning)(?!\p{L})/iu, { en: 'Book now', sv: 'Boka nu' }],
  [/(?<!\p{L})(?:sign up|register|join|anmäl)/iu, { en: 'Sign up', sv: 'Anmäl dig' }],
  [/(?<!\p{L})(?:buy|order|köp|beställ)(?!\p{L})/iu, { en: 'Order now', sv: 'Beställ nu' }],
  [/(?<!\p{L})(?:prices?|pris(?:er|erna|lista)?)(?!\p{L})/iu, { en: 'See the prices', sv: 'Se priserna' }],
  [/(?<!\p{L})(?:menu|meny(?:n)?)(?!\p{L})/iu, { en: 'See the menu', sv: 'Se menyn' }],
  [/(?<!\p{L})(?:visit|come|besök|komma?)(?!\p{L})/iu, { en: 'Plan your visit', sv: 'Planera ditt besök' }],
]

const DEFAULT_LABELS: Record<MainLanguage, { ownSite: string; otherSite(host: string): string }> = {
  en: { ownSite: 'Visit our website', otherSite: (host) => `Go to ${host}` },
  sv: { ownSite: 'Besök vår webbplats', otherSite: (host) => `Gå till ${host}` },
}

const hostOf = (url: string): string => (URL.canParse(url) ? new URL(url).hostname.replace(/^www\./, '') : '')

export function chooseButtonLabel(
  lang: MainLanguage,
  { href, website, hints = [] }: { href: string; website: string; hints?: string[] },
): string {
  const searchedTexts = [href.replace(/^https?:\/\/[^/]*/i, ''), ...hints]
  const [label] = searchedTexts.flatMap((text) => LABELS.find(([says]) => says.test(text))?.[1][lang] ?? [])
  // A URL without a readable host, such as "/contact", counts as the own site.
  const host = hostOf(href)
  return (
    label ??
    (!host || host === hostOf(website) ? DEFAULT_LABELS[lang].ownSite : DEFAULT_LABELS[lang].otherSite(host))
  )
}
