import { LOCALES } from '../../locales.ts'
import { parseOption, parseTextOrEmpty } from '../../stored.ts'
import { pagesOrigin } from '../deploymentUrls.ts'
import { type PageLanguage, pageLimits } from '../document/pageDocument.ts'
import { brandVariants, isBrandCompound, isBrandWord, isListed, plainVariants } from './lookalikes.ts'
import {
  brandWords,
  contextWords,
  countrySuffixes,
  hardWords,
  PRODUCT_WORD,
  reservedHandles,
  sensitiveWords,
} from './nameWords.ts'

export type HandleProblem = 'length' | 'chars' | 'reserved'

export const normalizeHandle = (value: unknown): string =>
  parseTextOrEmpty(value).trim().toLowerCase().replace(/^@/, '')

const ADDRESS_WORD = /^[a-z0-9]+(?:-[a-z0-9]+)*$/

export function validateHandle(value: unknown): HandleProblem | null {
  const handle = normalizeHandle(value)
  if (handle.length < pageLimits.handleMin || handle.length > pageLimits.handleMax) return 'length'
  if (!ADDRESS_WORD.test(handle)) return 'chars'
  const variants = [handle, handle.replaceAll('-', '')].flatMap(brandVariants)
  const isListed = variants.some((reading) => reservedHandles.includes(reading))
  return isListed || isReservedName(handle, { handle: true }) ? 'reserved' : null
}

export function validateSlug(value: unknown): HandleProblem | null {
  const slug = normalizeHandle(value)
  if (!slug || slug.length > pageLimits.slugMax) return 'length'
  if (!ADDRESS_WORD.test(slug)) return 'chars'
  return slug === 'link-in-bio' || isReservedName(slug) ? 'reserved' : null
}

/**
 * Whether a part of a page's address looks like phishing, such as "account-support". All pages share one domain, so a
 * single phishing page can make browsers warn of every page. Pass `handle` for the workspace's part, which has stricter
 * rules.
 */
export function isReservedName(name: string, { handle = false } = {}): boolean {
  const parts = name.split(/[-.]+/).filter(Boolean)
  const pairs = parts.slice(1).map((part, index) => `${parts[index]}${part}`)
  if ([...parts, ...pairs].some((part) => isListed(part, hardWords))) return true

  const countOf = (list: readonly string[]) => parts.filter((part) => isListed(part, list)).length
  const sensitiveCount = countOf(sensitiveWords)
  const suspiciousWords = [...sensitiveWords, ...contextWords]
  if (parts.some((part) => isBrandCompound(part, suspiciousWords))) return true
  if (parts.some(isBrandWord) && sensitiveCount + countOf(contextWords) > 0) return true
  if (sensitiveCount >= 2) return true
  if (!handle) return false
  return (
    looksLikeBrandHandle(parts) ||
    plainVariants(parts.join('')).some((variant) => variant.includes(PRODUCT_WORD))
  )
}

const SHORT_NUMBER = /^\d{1,4}$/

/** Whether the parts of a handle are a brand's name, possibly with an addition, as in "paypal-us" or "paypal24". */
export function looksLikeBrandHandle(parts: readonly string[]): boolean {
  if (parts.length > 0 && parts.every(isBrandWord)) return true
  const isAddition = (text: string) => text === 'hq' || SHORT_NUMBER.test(text)
  const isBrand = brandVariants(parts.join('')).some(
    (variant) =>
      brandWords.includes(variant) ||
      brandWords.some((brand) => variant.startsWith(brand) && isAddition(variant.slice(brand.length))),
  )
  if (isBrand) return true
  const last = parts.at(-1)
  if (!last || parts.length < 2) return false
  return (countrySuffixes.includes(last) || isAddition(last)) && isBrandWord(parts.slice(0, -1).join(''))
}

export const pagePath = (handle: string, slug = ''): string => `/${handle}${slug && `/${slug}`}`

/** Allows punctuation at the end, since a link may be copied along with the end of its sentence. */
const PAGE_PATH = /^\/([a-z0-9-]{3,})(?:\/([a-z0-9-]+))?\/?[.,;:!?)]*$/

export function readPagePath(path: string): { handle: string; slug: string } | undefined {
  const [, handle, slug = ''] = PAGE_PATH.exec(path.toLowerCase()) ?? []
  return handle ? { handle, slug } : undefined
}

export const pageUrl = (domain: string, handle: string, slug = ''): string =>
  pagesOrigin(domain) + pagePath(handle, slug)

export const formUrl = (domain: string, code: unknown): string =>
  typeof code === 'string' && /^[a-z0-9]{12}$/.test(code) ? `${pagesOrigin(domain)}/f/${code}` : ''

interface Languages {
  brand?: unknown
  app?: unknown
  workspace?: unknown
}

export const pickPageLanguage = ({ brand, app, workspace }: Languages): PageLanguage =>
  [brand, app, workspace].map((one) => parseOption(one, LOCALES)).find(Boolean) ?? 'en'

/** The UTC date, such as "2026-05-31". A page's statistics are grouped by it. */
export const isoDay = (time = Date.now()): string => new Date(time).toISOString().slice(0, 10)
