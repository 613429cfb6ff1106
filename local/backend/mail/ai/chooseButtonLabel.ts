import type { MainLanguage } from '../../../../shared/locales.ts'

const LABELS: [says: RegExp, label: Record<MainLanguage, string>][] = [
  [/(?<!\p{L})(?:book|booking|boka|bokning)(?!\p{L})/iu, { en: 'Book now', sv: 'Boka nu' }],
  [/(?<!\p{L})(?:sign up|register|join|anmäl)/iu, { en: 'Sign up', sv: 'Anmäl dig' }],
  [/(?<!\p{L})(?:buy|order|köp|beställ)(?!\p{L})/iu, { en: 'Order now', sv: 'Beställ nu' }],
  [/(?<!\p{L})(?:prices?|pris(?:er|erna|lista)?)(?!\p{L})/iu, { en: 'See the prices', sv: 'Se priserna' }],
  [/(?<!\p{L})(?:menu|meny(?:n)?)(?!\p{L})/iu, { en: 'See the menu', sv: 'Se menyn' }],
  [/(?<!\p{L})(?:visit|come|besök|komma?)(?!\p{L})/iu, { en: 'Plan your visit', sv: 'Planera ditt besök' }],
]

const SITE: Record<MainLanguage, { own: string; other(host: string): string }> = {
  en: { own: 'Visit our website', other: (host) => `Go to ${host}` },
  sv: { own: 'Besök vår webbplats', other: (host) => `Gå till ${host}` },
}

const hostOf = (address: string): string =>
  URL.canParse(address) ? new URL(address).hostname.replace(/^www\./, '') : ''

/** A label that says where the button leads, by words in its URL or in the request. Example: "Book now" for `/boka`. */
export function chooseButtonLabel(
  lang: MainLanguage,
  { href, website, wishes = [] }: { href: string; website: string; wishes?: string[] },
): string {
  const said = [href.replace(/^https?:\/\/[^/]*/i, ''), ...wishes]
  const [known] = said.flatMap((words) => LABELS.find(([says]) => says.test(words))?.[1][lang] ?? [])
  const host = hostOf(href)
  return known ?? (!host || host === hostOf(website) ? SITE[lang].own : SITE[lang].other(host))
}
