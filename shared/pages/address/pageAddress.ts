import { LOCALES } from '../../locales.ts'
import { oneOf, plainTextOf } from '../../stored.ts'
import { type PageLanguage, pageLimits } from '../document/pageDocument.ts'
import { pagesOrigin } from '../pageService.ts'
import { brandVariants, isAmong, isBrandCompound, isBrandWord, plainVariants } from './lookalikes.ts'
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

/** What people type, as the address is written. */
export const normalizeHandle = (value: unknown): string =>
  plainTextOf(value).trim().toLowerCase().replace(/^@/, '')

/** Letters and digits, with single hyphens between them. */
const ADDRESS_WORD = /^[a-z0-9]+(?:-[a-z0-9]+)*$/

/** What is wrong with a workspace's address, if anything is. */
export function validateHandle(value: unknown): HandleProblem | null {
  const handle = normalizeHandle(value)
  if (handle.length < pageLimits.handleMin || handle.length > pageLimits.handleMax) return 'length'
  if (!ADDRESS_WORD.test(handle)) return 'chars'
  const readings = [handle, handle.replaceAll('-', '')].flatMap(brandVariants)
  const isListed = readings.some((reading) => reservedHandles.includes(reading))
  return isListed || isReservedName(handle, { handle: true }) ? 'reserved' : null
}

/** What is wrong with what a landing page's address ends in. */
export function validateSlug(value: unknown): HandleProblem | null {
  const slug = normalizeHandle(value)
  if (!slug || slug.length > pageLimits.slugMax) return 'length'
  if (!ADDRESS_WORD.test(slug)) return 'chars'
  return slug === 'link-in-bio' || isReservedName(slug) ? 'reserved' : null
}

/**
 * Whether an address could pass for a login page, a support desk or a brand's own. One such page brings a warning onto
 * everybody's, since they share a domain.
 */
export function isReservedName(name: string, { handle = false } = {}): boolean {
  const parts = name.split(/[-.]+/).filter(Boolean)
  const pairs = parts.slice(1).map((part, index) => `${parts[index]}${part}`)
  if ([...parts, ...pairs].some((part) => isAmong(part, hardWords))) return true

  const countOf = (list: readonly string[]) => parts.filter((part) => isAmong(part, list)).length
  const sensitive = countOf(sensitiveWords)
  const telling = [...sensitiveWords, ...contextWords]
  if (parts.some((part) => isBrandCompound(part, telling))) return true
  if (parts.some(isBrandWord) && sensitive + countOf(contextWords) > 0) return true
  if (sensitive >= 2) return true
  if (!handle) return false
  return (
    looksLikeBrandHandle(parts) ||
    plainVariants(parts.join('')).some((variant) => variant.includes(PRODUCT_WORD))
  )
}

const SHORT_NUMBER = /^\d{1,4}$/

/** A brand alone, or with what brands add to their names: a country, a number, "hq". */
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

/** People type capitals, messengers add a slash, and a link may be copied with the end of its sentence. */
const PAGE_PATH = /^\/([a-z0-9-]{3,})(?:\/([a-z0-9-]+))?\/?[.,;:!?)]*$/

/** What stands in a path, as `pagePath` would write it; undefined for what names no page. */
export function readPagePath(path: string): { handle: string; slug: string } | undefined {
  const [, handle, slug = ''] = PAGE_PATH.exec(path.toLowerCase()) ?? []
  return handle ? { handle, slug } : undefined
}

export const pageUrl = (domain: string, handle: string, slug = ''): string =>
  pagesOrigin(domain) + pagePath(handle, slug)

/** The page that a sign-up form has there; an empty text for what is no form's code. */
export const formUrl = (domain: string, code: unknown): string =>
  typeof code === 'string' && /^[a-z0-9]{12}$/.test(code) ? `${pagesOrigin(domain)}/f/${code}` : ''

interface Languages {
  brand?: unknown
  app?: unknown
  workspace?: unknown
}

/** The language that a new page speaks to its visitors. */
export const pickPageLanguage = ({ brand, app, workspace }: Languages): PageLanguage =>
  [brand, app, workspace].map((one) => oneOf(one, LOCALES)).find(Boolean) ?? 'en'

/** The day in UTC that a page's numbers count for. */
export const isoDay = (time = Date.now()): string => new Date(time).toISOString().slice(0, 10)
