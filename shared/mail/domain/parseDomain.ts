/*
 * Turns typed or pasted text into a sending domain or the part before the "@", or into one error
 * code. A domain is first cleaned as text, then converted to ASCII by the URL parser, and only
 * that ASCII form is checked against the label rules, the length and the lists. The first check
 * that fails decides the error, so moving a check changes what people are told.
 */
import { normalizeAddress } from '../../buildSlug.ts'
import { RESERVED_LOCAL_PARTS } from '../reservedLocalParts.ts'

/**
 * A host name has at most 253 characters. 7 of them are needed for "bounce.", as in "bounce.example.com", the host for
 * bounces.
 */
export const MAX_SENDING_DOMAIN_LENGTH = 246

/**
 * `isWithin` also covers subdomains: "telia.com" refuses "salong.telia.com". Entries must be
 * lowercase ASCII, like the domain they are compared with.
 */
const PUBLIC_WEBMAIL_DOMAINS = [
  'gmail.com',
  'googlemail.com',
  'outlook.com',
  'hotmail.com',
  'live.com',
  'msn.com',
  'yahoo.com',
  'ymail.com',
  'rocketmail.com',
  'aol.com',
  'icloud.com',
  'me.com',
  'mac.com',
  'proton.me',
  'protonmail.com',
  'pm.me',
  'gmx.com',
  'gmx.net',
  'gmx.de',
  'zoho.com',
  'yandex.com',
  'yandex.ru',
  'fastmail.com',
  'fastmail.fm',
  'tutanota.com',
  'tuta.com',
  'tuta.io',
  'hey.com',
  'mail.com',
  'email.com',
  'web.de',
  't-online.de',
  'freenet.de',
  'posteo.de',
  'mailbox.org',
  'orange.fr',
  'wanadoo.fr',
  'free.fr',
  'laposte.net',
  'libero.it',
  'virgilio.it',
  'mail.ru',
  'qq.com',
  '163.com',
  '126.com',
  'naver.com',
  'rediffmail.com',
  'telia.com',
  'spray.se',
  'bredband.net',
  'comhem.se',
]

/** Providers with many national domains, such as "yahoo.co.uk". */
const WEBMAIL_BRANDS =
  /(?:^|\.)(?:gmail|googlemail|hotmail|outlook|live|msn|yahoo|ymail|icloud|aol|gmx)\.(?:[a-z]{2,3}|com?\.[a-z]{2})$/

const RESERVED_SENDING_DOMAINS = [
  'amazonses.com',
  'amazonaws.com',
  'example.com',
  'example.net',
  'example.org',
]

export type DomainError = 'empty' | 'email' | 'invalid' | 'ip' | 'too_long' | 'free_mail' | 'reserved'

/**
 * The `undefined` members let callers read `domain` or `error` without narrowing the union first.
 */
type ParsedDomain =
  | { domain: string; display: string; error?: undefined }
  | { error: DomainError; domain?: undefined; display?: undefined }

const LABEL = /^(?!-)[a-z0-9-]{1,63}(?<!-)$/
/**
 * No digits unless the label starts with "xn--", whose 4 characters plus 59 give the 63 that a
 * label may have.
 */
const LAST_LABEL = /^(?:[a-z]{2,63}|xn--[a-z0-9-]{1,59})$/

/**
 * The added dot keeps "notgmail.com" from matching "gmail.com".
 */
const isWithin = (domain: string, parents: readonly string[]) =>
  parents.some((parent) => domain === parent || domain.endsWith(`.${parent}`))

const INVISIBLE_CHARACTERS = /\p{Default_Ignorable_Code_Point}/gu

export function parseSendingDomain(typed: string | undefined): ParsedDomain {
  // NFKC joins "e" and a combining accent into "é" and makes full-width letters plain, but leaves
  // "。" as it is, hence the separate replacement.
  const text = (typed ?? '')
    .normalize('NFKC')
    .replace(INVISIBLE_CHARACTERS, '')
    .replaceAll('。', '.')
    .trim()
    .toLowerCase()
  if (!text) return { error: 'empty' }
  // Must run before the URL parser, which would take "hej@" for a user name and return only the
  // host.
  if (text.includes('@')) return { error: 'email' }
  const host = text
    .replace(/^[a-z][a-z0-9+.-]*:\/\//, '')
    .replace(/[/?#].*$/s, '')
    .replace(/\.$/, '')
    .replace(/^www\./, '')
  // The URL parser would accept some of these and silently change them: "salong.se:80" would lose
  // its port and pass as "salong.se".
  if (!host || /[\s:\\%]|\.\./.test(host)) return { error: 'invalid' }
  const domain = toAsciiHost(host)?.replace(/\.$/, '')
  if (domain === undefined) return { error: 'invalid' }
  if (!domain || domain.startsWith('[')) return { error: 'ip' }
  const labels = domain.split('.')
  const last = labels.at(-1) ?? ''
  if (labels.length < 2) return { error: 'invalid' }
  if (/^\d+$/.test(last)) return { error: 'ip' }
  if (!labels.every((label) => LABEL.test(label)) || !LAST_LABEL.test(last)) return { error: 'invalid' }
  if (domain.length > MAX_SENDING_DOMAIN_LENGTH) return { error: 'too_long' }
  if (isWithin(domain, PUBLIC_WEBMAIL_DOMAINS) || WEBMAIL_BRANDS.test(domain)) return { error: 'free_mail' }
  if (isWithin(domain, RESERVED_SENDING_DOMAINS) || labels.includes('brindlemark')) {
    return { error: 'reserved' }
  }
  // "kafé.se" is stored as "xn--kaf-dma.se" but shown as typed, after the cleaning above.
  const isInternational = domain.includes('xn--') && !host.includes('xn--')
  return { domain, display: isInternational ? host : domain }
}

function toAsciiHost(host: string): string | undefined {
  try {
    return new URL(`http://${host}`).hostname
  } catch {
    return undefined
  }
}

export type LocalPartError = 'empty' | 'invalid' | 'reserved'

type ParsedLocalPart = { value: string; error?: undefined } | { error: LocalPartError; value?: undefined }

/**
 * 1 + 62 + 1 characters allow 64 at most, and the optional group lets a single letter or digit
 * pass.
 */
const LOCAL_PART = /^(?!.*\.\.)[a-z0-9](?:[a-z0-9._+-]{0,62}[a-z0-9])?$/

export function parseLocalPart(typed: string | undefined): ParsedLocalPart {
  const value = (typed ?? '').trim().toLowerCase()
  if (!value) return { error: 'empty' }
  if (!LOCAL_PART.test(value)) return { error: 'invalid' }
  // Compares the whole lowercased value, so "Postmaster" is refused as "postmaster".
  return RESERVED_LOCAL_PARTS.includes(value) ? { error: 'reserved' } : { value }
}

/** Keeps a valid part, which may have dots, and makes a valid one of any other text. */
export const normalizeLocalPart = (typed: string): string =>
  parseLocalPart(typed).value ?? normalizeAddress(typed)
