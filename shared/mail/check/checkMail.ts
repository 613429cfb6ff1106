/*
 * Finds what keeps an e-mail from being sent, as errors, and what makes it worse, as warnings.
 * `checkMail` normalizes the content and lists its blocks, including those inside columns, once.
 * Small functions then go through that list, and each adds its issues to one shared `Report`. The
 * order of these calls is the order of the issues in the result. The last check renders the whole
 * e-mail with long links and footer texts to measure its size.
 */
import { contrastRatio } from '../../colors.ts'
import { findEmailInText } from '../../inbox/emailAddress.ts'
import { FIELD_KEY_PATTERN } from '../../inbox/fieldDef.ts'
import { isSecureUrl } from '../../secureUrl.ts'
import { isRecord, parseTextOrEmpty, toList, toRecord } from '../../stored.ts'
import { labelOf, listLines, type PlacedBlock, walkMailBlocks } from '../document/mailBlocks.ts'
import {
  isDecorative,
  isPictureBlock,
  isTagRun,
  MAIL_LIMITS,
  type MailBlock,
  type MailDocument,
  type MailRun,
  type PictureBlock,
  showsPicture,
} from '../document/mailDocument.ts'
import { collectMergeTags, DEFAULT_MERGE_TAGS } from '../document/mailMarkup.ts'
import {
  MIN_TEXT_CONTRAST,
  mailTextColor,
  mailThemeOnBackground,
  type ResolvedMailTheme,
  resolveMailTheme,
} from '../document/mailTheme.ts'
import { normalizeMail } from '../document/normalizeMail.ts'
import { type MailSender, SENDER_FIELDS } from '../mailSender.ts'
import type { MailLink, MailUrls } from '../render/renderContext.ts'
import { renderMail } from '../render/renderMail.ts'

/**
 * The limits are compared in different ways. Sizes in bytes and the ratio of pictures are reported
 * once they reach the limit, the subject's length and the number of links only above it, and text
 * length and contrast only below it.
 */
export const MAIL_CHECK_LIMITS = {
  htmlErrorBytes: 102_400,
  htmlWarnBytes: 81_920,
  imagesErrorBytes: 1_048_576,
  imagesWarnBytes: 409_600,
  /** An e-mail with pictures needs at least this many characters of text outside of them. */
  liveTextErrorWithImages: 50,
  liveTextWarn: 500,
  subjectWarn: 60,
  maxLinks: 25,
  hiddenContrast: 1.5,
  warnContrast: MIN_TEXT_CONTRAST,
  mostlyImagesRatio: 0.6,
} as const

type MailErrorCode =
  | 'subject_missing'
  | 'subject_too_long'
  | 'subject_reply_prefix'
  | 'content_empty'
  | 'link_no_url'
  | 'link_not_https'
  | 'link_merge_tag_in_url'
  | 'link_email_in_query'
  | 'placeholder_text'
  | 'merge_tag_unknown'
  | 'media_missing'
  | 'image_empty'
  | 'hidden_text'
  | 'images_over_1mb'
  | 'sender_incomplete'
  | 'sender_name_invalid'
  | 'text_too_short_with_images'
  | 'size_over_100kb'

/**
 * Of the two codes for size, picture weight or contrast, a check reports only the more severe one.
 * A subject or text that breaks both of its limits gets the error and the warning.
 */
type MailWarningCode =
  | 'subject_long'
  | 'subject_capitals'
  | 'subject_repeated_bang'
  | 'preheader_missing'
  | 'preheader_equals_subject'
  | 'too_many_links'
  | 'link_text_vague'
  | 'merge_tag_no_fallback'
  | 'image_alt_missing'
  | 'no_h1'
  | 'contrast_low'
  | 'images_over_400kb'
  | 'mostly_images'
  | 'text_too_short'
  | 'size_over_80kb'

/** `blockId` is null if the issue is not in a block. */
export interface MailCheckIssue<Code = MailErrorCode | MailWarningCode> {
  code: Code
  blockId: string | null
}

export interface MailCheckResult {
  /** Campaigns and automations can't send an e-mail with errors. */
  errors: MailCheckIssue<MailErrorCode>[]
  warnings: MailCheckIssue<MailWarningCode>[]
}

/** A check is skipped if the option that it needs is missing. */
export interface MailCheckOptions {
  urls: MailUrls
  fieldKeys?: unknown
  mediaIds?: Iterable<string>
  /** The size of each picture's file in bytes, by media id. */
  imageBytes?: Record<string, unknown>
  /**
   * Without a sender, the size is still checked, with long placeholder texts in the footer.
   */
  sender?: Partial<MailSender> | null
}

/**
 * Compared with the whole text of a link, trimmed and in lower case, so entries must be in lower
 * case. "Read more about soup" is not vague.
 */
const VAGUE_LINK_TEXTS = ['click here', 'here', 'read more', 'klicka här', 'läs mer']
const REPLY_PREFIX_PATTERN = /^(?:re|fwd|sv|vb):/i
/**
 * One to 60 characters in square brackets on one line, such as "[month]".
 */
const PLACEHOLDER_PATTERN = /\[[^[\]\n]{1,60}\]/
/**
 * Matches "NOW", but neither "SO" nor "SOUPs".
 */
const CAPITALS_PATTERN = /\b[A-ZÅÄÖÉ]{3,}\b/
const REPEATED_BANG_PATTERN = /!{2}/
/**
 * The ranges beyond U+FFFF need the `u` flag.
 */
const EMOJI_PATTERN = /[\u{1f300}-\u{1faff}\u{2600}-\u{27bf}\u{2190}-\u{21ff}\u{2b00}-\u{2bff}]/u

/**
 * Only the lengths matter, because these texts are rendered just to be measured.
 */
const WORST_CASE_SENDER = { companyName: 'x'.repeat(100), postalAddress: 'x'.repeat(200) }
const WORST_CASE_REASON = 'x'.repeat(300)

export function checkMail(content: unknown, options: MailCheckOptions): MailCheckResult {
  const mail = normalizeMail(content)
  const report = new Report()
  const blocks = walkMailBlocks(mail)
  // `normalizeMail` cuts long subjects, so the length of the typed one is checked.
  const typedSubject = toRecord(content).subject
  checkSubject(report, mail.subject, typeof typedSubject === 'string' ? typedSubject.trim().length : 0)
  checkPreheader(report, mail)
  if (mail.blocks.length === 0) report.error('content_empty')
  checkLinks(report, blocks)
  checkLinkTexts(report, blocks)
  checkPlaceholders(report, mail, blocks)
  checkMergeTags(report, mail, options.fieldKeys)
  checkPictures(report, blocks, options.mediaIds)
  if (!blocks.some(([block]) => block.type === 'heading' && block.level === 1)) report.warn('no_h1')
  checkContrast(report, mail, blocks)
  checkImageWeight(report, blocks, options.imageBytes)
  if (options.sender) checkSender(report, options.sender)
  checkTextLength(report, blocks)
  checkSize(report, content, options)
  return { errors: report.errors, warnings: report.warnings }
}

/**
 * Collects the issues in the order in which they are reported. `readonly` protects the two lists
 * from being replaced, not from being added to.
 */
class Report implements MailCheckResult {
  readonly errors: MailCheckResult['errors'] = []
  readonly warnings: MailCheckResult['warnings'] = []

  error(code: MailErrorCode, blockId: string | null = null): void {
    this.errors.push({ code, blockId })
  }

  warn(code: MailWarningCode, blockId: string | null = null): void {
    this.warnings.push({ code, blockId })
  }
}

/**
 * `subject` is the normalized one and may have been cut, so `typedLength` decides whether it was
 * too long. An empty subject gets a single error, and the other checks are left out.
 */
function checkSubject(report: Report, subject: string, typedLength: number): void {
  if (!subject) {
    report.error('subject_missing')
    return
  }
  if (typedLength > MAIL_LIMITS.subject) report.error('subject_too_long')
  if (REPLY_PREFIX_PATTERN.test(subject)) report.error('subject_reply_prefix')
  if (subject.length > MAIL_CHECK_LIMITS.subjectWarn) report.warn('subject_long')
  if (CAPITALS_PATTERN.test(subject)) report.warn('subject_capitals')
  if (REPEATED_BANG_PATTERN.test(subject)) report.warn('subject_repeated_bang')
}

function checkPreheader(report: Report, { subject, preheader }: MailDocument): void {
  const plain = (text: string) => text.trim().toLowerCase()
  // Comes first, so that an empty preheader with an empty subject is reported as missing and not
  // as equal.
  if (!preheader) report.warn('preheader_missing')
  else if (plain(preheader) === plain(subject)) report.warn('preheader_equals_subject')
}

const runsOf = (block: MailBlock): MailRun[] => listLines(block).flat()

interface BlockLink {
  url: string
  text?: string
  /**
   * Set for buttons and social links, which are reported if they have no URL. Pictures may go
   * without a link.
   */
  isRequired?: true
}

/**
 * Pictures, buttons and social links are listed even if their URL is empty, but text only where it
 * is linked. There is no default case, so with strict null checks TypeScript reports a new block
 * type that is not handled here.
 */
function listLinks(block: MailBlock): BlockLink[] {
  switch (block.type) {
    case 'button':
      return [{ url: block.href, text: block.label, isRequired: true }]
    case 'image':
    case 'post':
      return [{ url: block.href }]
    case 'social':
      return block.links.map(({ href }) => ({ url: href, isRequired: true }))
    case 'heading':
    case 'text':
      return runsOf(block).flatMap((run) =>
        isTagRun(run) || !run.href ? [] : [{ url: run.href, text: run.t }],
      )
    case 'logo':
    case 'divider':
    case 'spacer':
    case 'columns':
      return []
  }
}

/**
 * Collects the links with a URL first and checks them afterwards, so missing URLs are reported
 * before all other link issues. A single link can get several errors.
 */
function checkLinks(report: Report, blocks: PlacedBlock[]): void {
  const links: MailLink[] = []
  for (const [block] of blocks) {
    for (const { url, isRequired } of listLinks(block)) {
      if (url) links.push({ url, blockId: block.id })
      else if (isRequired) report.error('link_no_url', block.id)
    }
  }
  for (const { url, blockId } of links) {
    if (/^http:/i.test(url) && !isSecureUrl(url)) report.error('link_not_https', blockId)
    if (url.includes('{{')) report.error('link_merge_tag_in_url', blockId)
    if (findEmailInText(url.split('?')[1] ?? '')) report.error('link_email_in_query', blockId)
  }
  if (links.length > MAIL_CHECK_LIMITS.maxLinks) report.warn('too_many_links')
}

function checkLinkTexts(report: Report, blocks: PlacedBlock[]): void {
  for (const [block] of blocks) {
    for (const { url, text = '' } of listLinks(block)) {
      // A button without a URL is already reported by `checkLinks`, so its label is not judged
      // here.
      const isVague = url && VAGUE_LINK_TEXTS.includes(text.trim().toLowerCase())
      if (isVague) report.warn('link_text_vague', block.id)
    }
  }
}

function checkPlaceholders(
  report: Report,
  { subject, preheader }: MailDocument,
  blocks: PlacedBlock[],
): void {
  // Reports a text once, however many placeholders it contains.
  const checkText = (text: string, blockId: string | null) => {
    if (PLACEHOLDER_PATTERN.test(text)) report.error('placeholder_text', blockId)
  }
  checkText(subject, null)
  checkText(preheader, null)
  for (const [block] of blocks) {
    // Each run is tested by itself, so brackets that are split between two runs don't match.
    for (const run of runsOf(block)) if (!isTagRun(run)) checkText(run.t, block.id)
    checkText(labelOf(block), block.id)
    if (block.type === 'image' || block.type === 'logo') checkText(block.alt, block.id)
  }
}

function checkMergeTags(report: Report, mail: MailDocument, fieldKeys: unknown): void {
  // Null means that the contact fields are unknown, which differs from an empty list: then only
  // the default tags are known.
  const known =
    fieldKeys === undefined ? null : new Set<unknown>([...DEFAULT_MERGE_TAGS, ...toList(fieldKeys)])
  for (const { tag, fb, where } of collectMergeTags(mail)) {
    // `where` is either one of these two words or the id of a block.
    const blockId = where === 'subject' || where === 'preheader' ? null : where
    // If `known` is null, the comparison is `undefined === false`, so only the form of the tag can
    // make it an error. A tag with an error gets no warning about its fallback.
    if (!FIELD_KEY_PATTERN.test(tag) || known?.has(tag) === false) report.error('merge_tag_unknown', blockId)
    else if (!fb) report.warn('merge_tag_no_fallback', blockId)
  }
}

/**
 * Leaves out picture blocks that are still empty, so they count neither as images nor as lacking
 * an alt text.
 */
const hasPicture = (block: MailBlock): block is PictureBlock =>
  isPictureBlock(block) && Boolean(block.src || block.mediaId)

function checkPictures(report: Report, blocks: PlacedBlock[], mediaIds: Iterable<string> | undefined): void {
  const pictures = blocks.map(([block]) => block).filter(isPictureBlock)
  const library = mediaIds && new Set(mediaIds)
  for (const { id, mediaId } of pictures) {
    if (library && mediaId && !library.has(mediaId)) report.error('media_missing', id)
  }
  for (const block of pictures) {
    // A media id is not enough here: without `src`, a block that should show a picture counts as
    // empty.
    if (!block.src && showsPicture(block)) report.error('image_empty', block.id)
  }
  for (const block of pictures.filter(hasPicture)) {
    if (!isDecorative(block) && !block.alt) report.warn('image_alt_missing', block.id)
  }
}

function checkContrast(report: Report, mail: MailDocument, blocks: PlacedBlock[]): void {
  const theme = resolveMailTheme(mail.theme)
  // Lets a block inside columns find the background of the columns by the parent's id.
  const backgrounds = new Map(blocks.map(([{ id, bg }]) => [id, bg]))
  for (const [block, parent] of blocks) {
    const parentBackground = parent && backgrounds.get(parent)
    // The backgrounds are applied from the outside in, first the parent's and then the block's
    // own. Contrast is thus measured with the colours that the theme gets on that background.
    const parentTheme = parentBackground ? mailThemeOnBackground(theme, parentBackground) : theme
    const contrast = computeContrast(
      block,
      block.bg ? mailThemeOnBackground(parentTheme, block.bg) : parentTheme,
    )
    // Blocks without a contrast to judge, such as pictures and dividers.
    if (contrast === undefined) continue
    if (contrast < MAIL_CHECK_LIMITS.hiddenContrast) report.error('hidden_text', block.id)
    else if (contrast < MAIL_CHECK_LIMITS.warnContrast) report.warn('contrast_low', block.id)
  }
}

function computeContrast(block: MailBlock, theme: ResolvedMailTheme): number | undefined {
  switch (block.type) {
    case 'heading':
    case 'text':
      return contrastRatio(theme.card, mailTextColor(block, theme))
    case 'button':
      // A button without a URL already has an error from `checkLinks`.
      if (!block.href) return undefined
      // An outline button is judged by the link colour on the card, a filled one by its label on
      // the accent colour.
      return block.variant === 'outline'
        ? contrastRatio(theme.card, theme.link)
        : contrastRatio(theme.accent, theme.onAccent)
    case 'logo':
    case 'image':
    case 'post':
    case 'divider':
    case 'spacer':
    case 'columns':
    case 'social':
      return undefined
  }
}

function checkImageWeight(
  report: Report,
  blocks: PlacedBlock[],
  imageBytes: MailCheckOptions['imageBytes'],
): void {
  if (isRecord(imageBytes)) {
    // Counts per block, so a picture that is used twice weighs twice. `Object.hasOwn` keeps a
    // media id such as "constructor" from finding an inherited property.
    const sizes = blocks.map(([block]) =>
      isPictureBlock(block) && block.mediaId && Object.hasOwn(imageBytes, block.mediaId)
        ? imageBytes[block.mediaId]
        : 0,
    )
    // The sizes are unchecked input: a missing one, a string or NaN adds 0 instead of spoiling the
    // sum.
    const total = sizes.reduce<number>((sum, size) => sum + (Number.isFinite(size) ? (size as number) : 0), 0)
    if (total >= MAIL_CHECK_LIMITS.imagesErrorBytes) report.error('images_over_1mb')
    else if (total >= MAIL_CHECK_LIMITS.imagesWarnBytes) report.warn('images_over_400kb')
  }
  // This part needs no sizes, so it also runs without `imageBytes`. Dividers and spacers would
  // only dilute the share.
  const content = blocks.filter(([{ type }]) => type !== 'divider' && type !== 'spacer')
  // NaN if there is no content, which the minimum of two blocks below keeps from mattering. Two
  // pictures and a heading give 2 / 3, which is above 0.6, while one picture and a heading give
  // 0.5.
  const share = content.filter(([block]) => hasPicture(block)).length / content.length
  if (content.length >= 2 && share >= MAIL_CHECK_LIMITS.mostlyImagesRatio) report.warn('mostly_images')
}

function checkSender(report: Report, sender: Partial<MailSender>): void {
  // An empty field counts as missing. The name is judged only once all fields are filled in.
  if (SENDER_FIELDS.some((field) => !sender[field])) {
    report.error('sender_incomplete')
    return
  }
  const name = parseTextOrEmpty(sender.fromName)
  const isInvalid =
    name.includes('{{') ||
    [EMOJI_PATTERN, REPEATED_BANG_PATTERN, CAPITALS_PATTERN].some((pattern) => pattern.test(name))
  if (isInvalid) report.error('sender_name_invalid')
}

/**
 * What a merge tag will become is not known here, so its fallback is counted. Alt texts don't
 * count.
 */
const countCharacters = (block: MailBlock): number =>
  runsOf(block).reduce((sum, run) => sum + (isTagRun(run) ? run.fb : run.t).length, labelOf(block).length)

function checkTextLength(report: Report, blocks: PlacedBlock[]): void {
  const length = blocks.reduce((sum, [block]) => sum + countCharacters(block), 0)
  const hasImages = blocks.some(([block]) => hasPicture(block))
  // With a picture, 49 characters give both this error and the warning below, and 50 only the
  // warning.
  if (hasImages && length < MAIL_CHECK_LIMITS.liveTextErrorWithImages) {
    report.error('text_too_short_with_images')
  }
  if (length < MAIL_CHECK_LIMITS.liveTextWarn) report.warn('text_too_short')
}

/** Some mail programs cut off large e-mails. */
function checkSize(report: Report, content: unknown, { urls, sender }: MailCheckOptions): void {
  // Stands in for each wrapped link, the unsubscribe link and the abuse link, so the size doesn't
  // depend on how long the real URLs are.
  const WORST_CASE_LINK = `https://${urls.linkHost}/c/${'x'.repeat(64)}`
  const { bytes } = renderMail(content, {
    urls,
    mode: 'send',
    sender: sender ?? WORST_CASE_SENDER,
    reason: WORST_CASE_REASON,
    unsubscribeUrl: WORST_CASE_LINK,
    abuseUrl: WORST_CASE_LINK,
    wrapLink: () => WORST_CASE_LINK,
  })
  // The error is tested first, because a size above the higher limit is above the lower one too.
  if (bytes >= MAIL_CHECK_LIMITS.htmlErrorBytes) report.error('size_over_100kb')
  else if (bytes >= MAIL_CHECK_LIMITS.htmlWarnBytes) report.warn('size_over_80kb')
}
