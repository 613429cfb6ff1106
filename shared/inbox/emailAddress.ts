/** Functions in this file that take an `unknown` value never throw. */

const WHITESPACE_PATTERN = /\s/
const ATOM = "[a-z0-9!#$%&'*+/=?^_`{|}~-]+"
const LOCAL_PART_PATTERN = new RegExp(`^${ATOM}(?:\\.${ATOM})*$`)
const ONE_ADDRESS = /^[^\s\p{Cc}@,;:<>()[\]"\\]+@[^\s\p{Cc}@,;:<>()[\]"\\]+$/u
const LABEL_PATTERN = /^(?!-)[a-z0-9-]{1,63}(?<!-)$/
const TOP_LEVEL_PATTERN = /^(?:[a-z]{2,63}|xn--[a-z0-9-]{2,59})$/

/** Both domains reach the same mailbox, and dots before the @ don't count. */
const GMAIL_DOMAINS = ['gmail.com', 'googlemail.com']

export function toText(value: unknown): string {
  try {
    return String(value ?? '')
  } catch {
    return ''
  }
}

/** Whether the domain has a dot with at least `tail` characters after it. */
const hasInnerDot = (domain: string, tail: number): boolean =>
  domain.lastIndexOf('.', domain.length - 1 - tail) > 0

/**
 * A quick check of the shape. `tail` is how many characters must follow a dot in the domain: 2 also rejects a
 * half-typed domain such as `salong.s`.
 */
export function looksLikeEmail(value: unknown, tail = 1): boolean {
  const text = toText(value)
  if (text.length > 1024 || WHITESPACE_PATTERN.test(text)) return false
  const [local, domain, ...rest] = text.split('@')
  return Boolean(local) && domain !== undefined && rest.length === 0 && hasInnerDot(domain, tail)
}

/**
 * The first address in a text, with the punctuation around it, such as `<saga@salong.se>`. Null if there is none, or if
 * the text is too long.
 */
export function findEmailInText(value: unknown, tail = 2): string | null {
  const text = toText(value)
  if (text.length > 20_000) return null
  for (const word of text.split(WHITESPACE_PATTERN)) {
    const parts = word.split('@')
    const at = parts.findIndex((part, index) => part && hasInnerDot(parts[index + 1] ?? '', tail))
    if (at !== -1) return `${parts[at]}@${parts[at + 1]}`
  }
  return null
}

const domainCache = new Map<string, string | null>()
const MAX_CACHED_DOMAINS = 1000

/** The domain in ASCII and lower case, or null if it is invalid. */
export function normalizeDomain(value: unknown): string | null {
  const domain = toText(value).trim().toLowerCase().replace(/\.$/, '')
  if (!domain || domain.length > 253 || /[\s/?#@:\\[\]]/.test(domain)) return null
  let normalized = domainCache.get(domain)
  if (normalized === undefined) {
    normalized = parseDomain(domain)
    if (domainCache.size === MAX_CACHED_DOMAINS) domainCache.clear()
    domainCache.set(domain, normalized)
  }
  return normalized
}

function parseDomain(name: string): string | null {
  const host = parseHost(name)
  const labels = host.split('.')
  const isDomain =
    labels.length > 1 &&
    labels.every((label) => LABEL_PATTERN.test(label)) &&
    TOP_LEVEL_PATTERN.test(labels.at(-1) ?? '')
  return isDomain ? host : null
}

function parseHost(domain: string): string {
  try {
    return new URL(`http://${domain}/`).hostname
  } catch {
    return ''
  }
}

export function normalizeEmail(value: unknown): string | null {
  const text = toText(value).trim().toLowerCase()
  const at = text.lastIndexOf('@')
  const local = text.slice(0, Math.max(at, 0))
  const typedDomain = text.slice(at + 1)
  const domain = normalizeDomain(typedDomain)
  if (!domain || local.length > 64 || !LOCAL_PART_PATTERN.test(local)) return null
  const email = domain === typedDomain ? text : `${local}@${domain}`
  return email.length <= 254 ? email : null
}

/** Like `normalizeEmail`, but only trims and lower-cases an invalid address. */
export const normalizeEmailLeniently = (value: unknown): string =>
  normalizeEmail(value) ?? toText(value).trim().toLowerCase()

/** Whether the text is one address without a name, so that it can't add recipients to a mail header. */
export const isOneAddress = (value: string): boolean => ONE_ADDRESS.test(value)

/**
 * `saga+klipp@salong.se` and `saga@salong.se` reach the same mailbox, and get the same key. Only for comparing, never
 * for sending. Null if the address is invalid.
 */
export function mailboxKey(value: unknown): string | null {
  const email = normalizeEmail(value)
  return email && mailboxKeyOfNormalized(email)
}

export function mailboxKeyOfNormalized(email: string): string {
  const at = email.indexOf('@')
  const local = email.slice(0, at)
  const domain = email.slice(at + 1)
  const isGmail = GMAIL_DOMAINS.includes(domain)
  if (!isGmail && !local.includes('+')) return email
  const plus = local.indexOf('+')
  const base = plus === -1 ? local : local.slice(0, plus)
  return `${(isGmail ? base.replaceAll('.', '') : base) || local}@${isGmail ? GMAIL_DOMAINS[0] : domain}`
}
