/*
 * Builds the pieces of markup that e-mail blocks consist of, such as text styles, aligned tables,
 * links, runs and pictures. A text first has its merge tags replaced, except in canvas mode, and
 * then goes through `html`, which escapes it. The render state carries the mode and the contact
 * down to these functions. If it also holds `links` or `images`, drawing appends to those lists,
 * so drawing the same block twice with one state records its links and pictures twice.
 */
import { contrastRatio, mixColors } from '../../colors.ts'
import { type Html, type HtmlPart, html, renderLineBreaks } from '../../html.ts'
import { toRecord } from '../../stored.ts'
import {
  isDecorative,
  isTagRun,
  type MailAlign,
  type MailFont,
  type MailRun,
  type PictureBlock,
} from '../document/mailDocument.ts'
import { MERGE_TAG_PATTERN } from '../document/mailMarkup.ts'
import { MAIL_FONT_STACKS, MIN_TEXT_CONTRAST, type ResolvedMailTheme } from '../document/mailTheme.ts'
import { cleanMailLine } from '../document/mailValues.ts'
import type { RenderState } from './renderContext.ts'

/** Mail programs respect these attributes more reliably than styles. */
export const TABLE_ATTRIBUTES = html`role="presentation" cellpadding="0" cellspacing="0" border="0"`

export const EMPTY_SPACE = html`&nbsp;`

/** Escapes a text for the e-mail's markup. */
const escapeMailHtml = (text: string): Html => html`${text}`

/**
 * Outlook for Windows reads what is inside this conditional comment, and other mail programs skip
 * it. `markup` may be half of a table, with the closing tags in a later call.
 */
export const outlookOnly = (markup: Html): Html => html`<!--[if mso]>${markup}<![endif]-->`

interface TextCss {
  size?: number
  weight?: number
  /** The line height as a multiple of the font size. */
  line?: number
  margin?: string
  color?: string
  font?: MailFont
  extra?: HtmlPart
}

/**
 * The line height is rounded to whole pixels: 15 times 1.5 is 22.5, which becomes 23px. `extra`
 * comes last so that it can override what stands before it, as `padding-left:24px` does with
 * `padding:0`. It must end with a semicolon if more is added after it.
 */
export const mailTextCss = (theme: ResolvedMailTheme, options: TextCss = {}): Html => {
  const { size = 16, weight = 400, line = 1.5, margin = '0', color = theme.text, extra } = options
  const stack = MAIL_FONT_STACKS[options.font ?? theme.font]
  return html`margin:${margin};padding:0;font-family:${stack};font-size:${size}px;font-weight:${weight};color:${color};line-height:${Math.round(size * line)}px;mso-line-height-rule:exactly;${extra}`
}

/**
 * Browsers float a table with `align="left"` or `align="right"`, so that the next content moves beside it. These styles
 * prevent that.
 */
export const ALIGN_CSS: Record<MailAlign, Html> = {
  left: html`margin:0;float:none;`,
  center: html`margin:0 auto;`,
  right: html`margin:0 0 0 auto;float:none;`,
}

export const alignedTable = (inner: HtmlPart, align: MailAlign): Html =>
  html`<table ${TABLE_ATTRIBUTES} align="${align}" style="${ALIGN_CSS[align]}border-collapse:collapse;"><tr><td style="padding:0;">${inner}</td></tr></table>`

const MAX_MERGE_VALUE = 200

/**
 * A value on the contact itself wins over one of the same name in `fields`. `??` moves on for null
 * and undefined but not for an empty string. `Object.hasOwn` makes a tag such as 'constructor'
 * find nothing instead of an inherited function.
 */
export function mergeValue(key: string, { contact }: Pick<RenderState, 'contact'>): string {
  const read = (values: unknown) => (Object.hasOwn(toRecord(values), key) ? toRecord(values)[key] : null)
  return cleanMailLine(read(contact) ?? read(contact?.fields), MAX_MERGE_VALUE)
}

/**
 * Without a contact, `{{first_name|you}}` becomes "you", and a tag that has neither a value nor a
 * fallback disappears. The replacement is a function, so a `$&` in a contact's value stays as it
 * is.
 */
export const mergeMailLine = (text: string, context: Pick<RenderState, 'contact'>): string =>
  text.replace(
    MERGE_TAG_PATTERN,
    (_, key: string, fallback = '') => mergeValue(key, context) || fallback.trim(),
  )

/**
 * Returns plain text, not markup. The contact's values are put in before escaping, so a `<` in a
 * name is escaped like the rest.
 */
export const mergeUnlessEditing = (text: string, state: RenderState): string =>
  state.mode === 'canvas' ? text : mergeMailLine(text, state)

/** The editor's canvas shows the same as an open text. Otherwise, the words after it would move when it is opened. */
export const renderMergeTag = (key: string, fallback: string, state: RenderState): Html =>
  state.mode === 'canvas'
    ? html`<span data-tag="${key}" style="background:#e8eef3;color:#1d2a33;border-radius:4px;padding:0 4px;">${fallback || `{{${key}}}`}</span>`
    : escapeMailHtml(mergeValue(key, state) || fallback)

const newTabAttribute = ({ mode }: RenderState): Html | false => mode !== 'canvas' && html` target="_blank"`

/** `blockId` is the id of the block that contains the link, or "footer". */
export function renderMailLink(
  url: string,
  inner: HtmlPart,
  style: Html,
  state: RenderState,
  blockId: string,
): Html {
  const { links, mode, wrapLink } = state
  // The link is recorded before the key is made, so the first link gets number 1, as in "abcd-1".
  // Without a list the number is 0 for all links, so a caller that needs distinct keys has to pass
  // `links`. The list keeps the original URL, not the wrapped one.
  links?.push({ url, blockId })
  const href = mode === 'send' && wrapLink ? wrapLink(url, `${blockId}-${links?.length ?? 0}`) : url
  return html`<a href="${href}"${newTabAttribute(state)} style="${style}">${inner}</a>`
}

export const underlinedCss = (color: string): Html =>
  html`margin:0;padding:0;font-size:inherit;font-weight:inherit;line-height:inherit;color:${color};text-decoration:underline;`

export const boldLinkCss = (color: string): Html =>
  html`margin:0;padding:0;font-size:inherit;font-weight:700;line-height:inherit;color:${color};text-decoration:none;`

/** Ends with a normal space, so that a line of links can break there. */
export const LINK_SEPARATOR = html`&nbsp;&nbsp;&middot;&nbsp; `

/**
 * The link goes around the italics, and those around the bold. A tag run returns early, so it gets
 * none of the three.
 */
export const renderMailRuns = (
  runs: MailRun[],
  theme: ResolvedMailTheme,
  state: RenderState,
  blockId: string,
): Html =>
  html`${runs.map((run) => {
    if (isTagRun(run)) return renderMergeTag(run.tag, run.fb, state)
    let text = renderLineBreaks(mergeUnlessEditing(run.t, state))
    if (run.b) text = html`<strong style="font-weight:700;">${text}</strong>`
    if (run.i) text = html`<em style="font-style:italic;">${text}</em>`
    return run.href ? renderMailLink(run.href, text, underlinedCss(theme.link), state, blockId) : text
  })}`

/** `color` is for the alternative text, which readers see while pictures are blocked. */
export function renderMailImage(
  block: PictureBlock,
  width: number,
  theme: ResolvedMailTheme,
  state: RenderState,
  color = theme.text,
): Html {
  const { id: blockId, src, mediaId, alt } = block
  const decorative = isDecorative(block)
  // Recorded before `src` is checked, so the list also holds pictures that are still missing.
  // `alt` goes in with its merge tags unreplaced.
  state.images?.push({ src, mediaId, blockId, alt, decorative })
  if (!src) return renderImagePlaceholder(block, width, theme, state)
  // A decorative picture gets an empty `alt`, which tells screen readers to skip it. The `width`
  // attribute is for Outlook, which ignores `max-width`.
  const image = html`<img src="${src}" width="${width}" alt="${!decorative && mergeUnlessEditing(alt, state)}" style="display:block;width:100%;max-width:${width}px;height:auto;border:0;outline:none;text-decoration:none;margin:0;padding:0;font-family:${MAIL_FONT_STACKS[theme.font]};font-size:14px;line-height:20px;color:${color};">`
  const href = block.type !== 'logo' && block.href
  return href ? renderMailLink(href, image, IMAGE_LINK_CSS, state, blockId) : image
}

const IMAGE_LINK_CSS = html`display:block;margin:0;padding:0;border:0;font-size:0;font-weight:400;line-height:0;color:inherit;text-decoration:none;`

export function renderImagePlaceholder(
  { alt }: PictureBlock,
  width: number,
  theme: ResolvedMailTheme,
  state: RenderState,
): Html {
  // Half the width, like the 600 by 300 view box of the drawing. A width of 101 gives 50.5,
  // rounded to 51.
  const height = Math.round(width / 2)
  const text = mergeUnlessEditing(alt, state)
  // Many mail programs do not show inline SVG, so readers get a plain box. Its line height equals
  // its height, which centres one line of text vertically.
  if (state.mode === 'send' || state.mode === 'test') {
    return html`<div style="margin:0;padding:0;height:${height}px;line-height:${height}px;background:#e8eef3;text-align:center;font-family:${MAIL_FONT_STACKS[theme.font]};font-size:14px;font-weight:400;color:#5b6b75;">${text}</div>`
  }
  // A block with its own background has a changed theme. Its `root` brings back the colours of the
  // whole e-mail.
  const base = theme.root ?? theme
  // A higher weight moves the colour from the card's toward the band's. In the default theme,
  // 0.07, 0.28 and 0.55 give #eef0f1, #bcc3c8 and #7b8a93.
  const tint = (weight: number) => mixColors(base.band, base.card, weight)
  const sky = tint(0.07)
  const caption = mailTextCss(base, {
    size: 13,
    color: contrastRatio(base.muted, sky) >= MIN_TEXT_CONTRAST ? base.muted : base.text,
    extra: html`padding:10px 12px;text-align:center;`,
  })
  return html`<div style="margin:0;padding:0;background:${sky};"><svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 300" width="${width}" height="${height}" aria-hidden="true" style="display:block;width:100%;height:auto;"><rect width="600" height="300" fill="${sky}"/><circle cx="452" cy="104" r="34" fill="${base.accent}"/><path d="M0 214L96 142L168 196L286 96L398 206L492 150L600 204V300H0Z" fill="${tint(0.28)}"/><path d="M0 262L118 206L226 258L352 188L470 262L600 222V300H0Z" fill="${tint(0.55)}"/></svg>${text && html`<p style="${caption}">${text}</p>`}</div>`
}
