/*
 * Finds what should stop or accompany the publishing of a page, as errors and warnings.
 * `checkPage` normalises the page, then looks at the page as a whole, at each block and at each
 * link, and collects codes that may carry the id of a block. That order is also the order of the
 * findings. Data that may still be loading, such as images and forms, is optional, and its absence
 * is not treated as a fault. Nothing is stored between calls.
 */
import { type DeploymentUrls, isDeploymentUrl } from '../deploymentUrls.ts'
import { normalizePage } from '../document/normalizePage.ts'
import type { PageBlock } from '../document/pageDocument.ts'
import { classifyHref } from '../document/socialItem.ts'
import type { PageForm } from '../render/renderOptions.ts'
import { blockTexts, collectLinkTargets, type PageLinkTarget } from './pageContents.ts'
import { parseVideoUrl } from './parseVideoUrl.ts'
import { hasPhishingPhrase, hasSuspiciousMeta } from './phishing.ts'
import { isIpAddressHost, sanitizeHref } from './sanitizeHref.ts'

/** Only the backend finds the problems from "link_unsafe" on. */
const PAGE_CHECK_CODES = [
  'handle_missing',
  'empty',
  'placeholder',
  'suspicious_meta',
  'image_missing',
  'suspicious_text',
  'heading_missing',
  'form_missing',
  'form_closed',
  'video_invalid',
  'items_missing',
  'label_missing',
  'email_link_missing',
  'link_missing',
  'link_invalid',
  'anchor_no_form',
  'link_http',
  'seo_description',
  'link_unsafe',
  'link_flagged',
  'too_many_links',
  'link_no_answer',
  'link_unchecked',
  'too_big',
] as const
export type PageCheckCode = (typeof PAGE_CHECK_CODES)[number]

export interface PageFinding {
  code: PageCheckCode
  /** Missing if the finding concerns the whole page. */
  blockId?: string
}

/**
 * From `checkPage`, only "link_http" and "seo_description" come as warnings.
 */
export interface PageCheckResult {
  errors: PageFinding[]
  warnings: PageFinding[]
}

export interface PageCheckOptions {
  urls: DeploymentUrls
  /**
   * Only an explicit false gives an error; leaving it out skips the check.
   */
  hasHandle?: boolean
  name?: string
  /** The workspace's name. */
  brandName?: string
  /** The existing images by id. Undefined while they are loading, so that none counts as missing. */
  media?: Readonly<Record<string, unknown>>
  /** The sign-up forms by id. Undefined while they are loading. */
  forms?: Readonly<Record<string, Partial<PageForm>>>
  /** Whether the workspace has saved its sender settings. Until then, all its sign-up forms are closed. */
  hasSender?: boolean
}

/** Matches text that a member has to replace, such as "[your town]". */
const placeholderPattern = /\[[^[\]\n]{1,80}\]/

/**
 * The key joins code and block, so two bad links in one block give a single finding, while the
 * same fault in two blocks gives two. A `Map` keeps the place of the first one, so the order of
 * the findings survives.
 */
export const removeDuplicateFindings = (findings: readonly PageFinding[]): PageFinding[] => [
  ...new Map(findings.map((finding) => [`${finding.code} ${finding.blockId}`, finding])).values(),
]

export function checkPage(value: unknown, options: PageCheckOptions): PageCheckResult {
  // Accepts any value, because the rest relies on the normalised shape. `collectLinkTargets`
  // normalises the result once more, so doing it twice must keep the ids of blocks, or the
  // findings of one block would be split between two ids.
  const page = normalizePage(value)
  const { seo, blocks } = page
  const { hasHandle, name, brandName, media } = options
  const errors: PageFinding[] = []
  const warnings: PageFinding[] = []
  const addErrorIf = (code: PageCheckCode, isWrong: unknown) => {
    if (isWrong) errors.push({ code })
  }

  addErrorIf('handle_missing', hasHandle === false)
  addErrorIf('empty', blocks.length === 0)
  addErrorIf('placeholder', [seo.title, seo.description].some(isPlaceholder))
  const names = { seoTitle: seo.title, seoDescription: seo.description, name, brandName }
  addErrorIf('suspicious_meta', hasSuspiciousMeta(names))
  addErrorIf('image_missing', isMissing(seo.imageMediaId, media))

  for (const block of blocks) {
    errors.push(...checkBlock(block, options).map((code) => ({ code, blockId: block.id })))
  }
  // Looks at all blocks before any link is checked, since a link to "#form" may stand above the
  // form.
  const hasForm = blocks.some(({ type }) => type === 'form')
  for (const target of collectLinkTargets(page)) {
    // "v" is the link to a video, which `checkBlock` has already checked.
    if (target.itemId === 'v') continue
    const code = checkLink(target, hasForm, options)
    if (code) (code === 'link_http' ? warnings : errors).push({ code, blockId: target.blockId })
  }
  if (!seo.description) warnings.push({ code: 'seo_description' })
  return { errors: removeDuplicateFindings(errors), warnings: removeDuplicateFindings(warnings) }
}

const isPlaceholder = (text: string): boolean => placeholderPattern.test(text)

/**
 * No id means that nothing was chosen, which isn't a missing file. `Object.hasOwn` ignores
 * inherited names, so the id "constructor" is missing from an empty record.
 */
const isMissing = (id: string | null, existing: object | undefined): boolean =>
  id !== null && existing !== undefined && !Object.hasOwn(existing, id)

function checkBlock(block: PageBlock, { media, forms, hasSender, urls }: PageCheckOptions): PageCheckCode[] {
  const texts = blockTexts(block)
  // The codes come out in the order in which they are set here and below, because an object keeps
  // the order of its text keys.
  const faults: Partial<Record<PageCheckCode, boolean>> = {
    placeholder: texts.some(isPlaceholder),
    suspicious_text: texts.some(hasPhishingPhrase),
    image_missing:
      'mediaId' in block && (isMissing(block.mediaId, media) || (needsPhoto(block) && !block.mediaId)),
    heading_missing: block.type === 'hero' && !block.heading,
  }
  if (block.type === 'form') {
    const { formId } = block
    // A form gets at most one of the two codes. While `forms` is undefined, a chosen form counts
    // as neither missing nor disabled, but `hasSender` can still close it.
    if (!formId || isMissing(formId, forms)) faults.form_missing = true
    else faults.form_closed = hasSender === false || forms?.[formId]?.enabled === false
  }
  faults.video_invalid = block.type === 'video' && !parseVideoUrl(block.href, urls)
  faults.items_missing = 'items' in block && block.items.length === 0
  faults.label_missing =
    (block.type === 'links' && block.items.some(({ label }) => !label)) ||
    (block.type === 'button' && !block.label)
  return (Object.keys(faults) as PageCheckCode[]).filter((code) => faults[code])
}

/**
 * Other layouts of a hero work without an image. A chosen image that no longer exists is an error
 * in any block with `mediaId`.
 */
const needsPhoto = (block: PageBlock): boolean =>
  block.type === 'image' || (block.type === 'hero' && (block.layout === 'cover' || block.layout === 'split'))

function checkLink(
  { href, network }: PageLinkTarget,
  hasForm: boolean,
  { urls }: PageCheckOptions,
): PageCheckCode | undefined {
  const isEmail = network === 'email'
  // Has to come before the cleaning, which turns a bare "mailto:" into an empty text, so that the
  // icon would get "link_invalid" instead.
  if (!href || (isEmail && classifyHref(href, [], urls.domain) === 'mailto')) {
    return isEmail ? 'email_link_missing' : 'link_missing'
  }
  const safe = sanitizeHref(href, urls)
  if (!safe) return 'link_invalid'
  if (safe === '#form') return hasForm ? undefined : 'anchor_no_form'
  if (isIpAddressHost(safe)) return 'link_invalid'
  // The deployment's own pages may use HTTP, as on a local machine, and give no warning.
  return safe.startsWith('http:') && !isDeploymentUrl(safe, urls) ? 'link_http' : undefined
}
