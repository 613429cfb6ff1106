/*
 * Turns a stored e-mail into a complete HTML page and a plain text version. The value is first
 * normalised and its theme resolved; then each block becomes a table row, the footer is drawn, and
 * the page is put around them. The blocks and the footer add their links and images to the same
 * two lists as they are drawn, so the order of drawing decides the links' numbers. The plain text
 * is made separately, from the same normalised blocks.
 */
import { type Html, type HtmlPart, html } from '../../html.ts'
import { MAIL_PADDINGS, type MailBlock } from '../document/mailDocument.ts'
import { HEADING_METRICS, type ResolvedMailTheme, resolveMailTheme } from '../document/mailTheme.ts'
import { normalizeMail } from '../document/normalizeMail.ts'
import { mergeMailLine, outlookOnly, TABLE_ATTRIBUTES } from './mailHtml.ts'
import { joinNonEmpty, mailBlockText } from './plainText.ts'
import { CARD_WIDTH, CONTENT_WIDTH, drawBlock } from './renderBlock.ts'
import type { MailRenderContext, RenderedMail, RenderState } from './renderContext.ts'
import { renderMailFooter } from './renderFooter.ts'

/**
 * Invisible characters after the preheader. Without them, an inbox would add the e-mail's first words to the preview.
 */
const PREHEADER_PADDING = html`${Array.from({ length: 20 }, () => html`&#8199;&#65279;&#847; `)}`

/**
 * Makes large headings smaller on narrow screens. `!important` is needed because the headings'
 * inline styles would otherwise win over the style sheet.
 */
const phoneRule = (size: 'xl' | 'xxl') => {
  const { phone } = HEADING_METRICS[size]
  return html`.bm-${size}{font-size:${phone.size}px!important;line-height:${phone.line}px!important;}`
}

const STYLE = html`<style>:root{color-scheme:light;supported-color-schemes:light;}body{margin:0;padding:0;}@media (max-width:620px){.bm-stack{display:block!important;max-width:100%!important;margin:0 0 16px 0!important;}.bm-stack img{max-width:100%!important;}.bm-pad{padding-left:20px!important;padding-right:20px!important;}${phoneRule('xl')}${phoneRule('xxl')}}</style>`

/**
 * Counts bytes and not characters: "ö" is 1 in `length` but 2 here.
 */
const utf8Length = (text: string): number => new TextEncoder().encode(text).length

/**
 * Accepts any value, since `normalizeMail` gives it a known shape first; an empty object already
 * renders a page. In the mode "send" it calls `wrapLink` once for each counted link, and only
 * while drawing the HTML.
 */
export function renderMail(value: unknown, context: MailRenderContext): RenderedMail {
  const mail = normalizeMail(value)
  const theme = resolveMailTheme(mail.theme)
  // The two lists are new for each call, and drawing fills them in place. Code that copies `state`
  // must keep the same `links` array, or the numbers would start to repeat.
  const state = { ...context, mode: context.mode ?? 'preview', links: [], images: [] }
  // Merged once, so the page's title, the hidden preheader and the returned values are the same.
  const [subject, preheader] = [mergeMailLine(mail.subject, context), mergeMailLine(mail.preheader, context)]
  const rows = mail.blocks.map((block, index) => {
    const position = { isFirst: index === 0, isLast: index === mail.blocks.length - 1 }
    return drawRow(block, theme, position, state)
  })
  // Must come after the rows: with three links in the blocks, the footer's first link is number 4.
  const footer = renderMailFooter(mail, theme, state)
  const { markup } = drawPage({ subject, preheader, lang: mail.lang, theme, rows, footer: footer.html })
  return {
    subject,
    preheader,
    html: markup,
    text: joinNonEmpty([...mail.blocks.map((block) => mailBlockText(block, context)), footer.text], '\n\n'),
    // Computed on demand, since most callers don't need it.
    get bytes() {
      // The result isn't stored, so each read encodes the whole page again, and so does copying
      // the object with a spread.
      return utf8Length(markup)
    },
    links: state.links,
    images: state.images,
  }
}

/**
 * Returns the footer's HTML alone. The mode defaults to "canvas", so missing URLs to unsubscribe
 * appear as placeholders, and the collected links and images are discarded.
 */
export function renderMailFooterCanvas(value: unknown, context: MailRenderContext): string {
  const mail = normalizeMail(value)
  const state = { ...context, mode: context.mode ?? 'canvas', links: [], images: [] }
  return renderMailFooter(mail, resolveMailTheme(mail.theme), state).html.markup
}

interface RowPosition {
  isFirst: boolean
  isLast: boolean
}

function drawRow(
  block: MailBlock,
  theme: ResolvedMailTheme,
  position: RowPosition,
  state: RenderState,
): Html {
  const isBand = block.type === 'logo' && block.band
  const isFull = block.type === 'image' && block.width === 'full'
  // The block's own padding wins. Otherwise a band gets "l" (32 pixels), a full-width image
  // "none", and other blocks "m" (16 pixels).
  const padding = MAIL_PADDINGS[block.pad ?? (isBand ? 'l' : isFull ? 'none' : 'm')]
  const background = block.bg ?? (isBand && theme.band)
  // Full-width images go without the class `bm-pad`, because its rule for phones would add space
  // at their sides. The last row gets no shadow, which would otherwise show below the card.
  return html`<tr><td${state.mode === 'canvas' && html` data-block="${block.id}"`}${
    !isFull && html` class="bm-pad"`
  }${background && html` bgcolor="${background}"`} style="padding:${padding}px ${isFull ? 0 : 32}px;${
    background && html`background:${background};${!position.isLast && seamCss(background)}`
  }${cornerCss(position, Boolean(background), theme.radius)}">${drawBlock(
    block,
    theme,
    isFull ? CARD_WIDTH : CONTENT_WIDTH,
    state,
  )}</td></tr>`
}

/** A shadow that covers the thin line that some screens show between two coloured rows. */
const seamCss = (background: string) => html`box-shadow:0 1px 0 ${background};`

/** Rounds the first and the last row like the card. Their backgrounds would cover its round corners. */
function cornerCss({ isFirst, isLast }: RowPosition, hasBackground: boolean, radius: number): HtmlPart {
  const round = html`${radius}px ${radius}px`
  // A last row without a background lets the card's own round corners show. A single coloured row
  // with a radius of 8 gets "8px 8px 8px 8px".
  const isRoundBelow = isLast && hasBackground
  // Without a background, rounding the first row has no visible effect.
  if (isFirst) return html`border-radius:${round} ${isRoundBelow ? round : '0 0'};`
  // Gives false, and so no style, for rows in the middle and for a last row without a background.
  return isRoundBelow && html`border-radius:0 0 ${round};`
}

interface Page {
  subject: string
  preheader: string
  lang: string
  theme: ResolvedMailTheme
  rows: Html[]
  footer: Html
}

/**
 * Only puts finished parts together, so it adds nothing to the lists of links and images.
 */
function drawPage({ subject, preheader, lang, theme, rows, footer }: Page): Html {
  const { page, card, radius } = theme
  const hiddenPreheader =
    preheader &&
    html`<div style="display:none;max-height:0;max-width:0;overflow:hidden;opacity:0;mso-hide:all;font-size:1px;line-height:1px;color:${page};">${preheader}${PREHEADER_PADDING}</div>`
  // Outlook for Windows ignores `max-width`, so it gets a table with a fixed width of 600 around
  // the content. That table is opened and closed in two separate conditional comments, which must
  // stay in pairs. The footer comes after the card's table, so it has its own background and
  // corners.
  return html`<!DOCTYPE html><html lang="${lang}" dir="ltr" xmlns:v="urn:schemas-microsoft-com:vml" xmlns:o="urn:schemas-microsoft-com:office:office"><head><meta charset="utf-8"><meta name="viewport" content="width=device-width,initial-scale=1"><meta name="x-apple-disable-message-reformatting"><meta name="color-scheme" content="light"><meta name="supported-color-schemes" content="light"><title>${subject}</title>${outlookOnly(
    html`<noscript><xml><o:OfficeDocumentSettings><o:PixelsPerInch>96</o:PixelsPerInch></o:OfficeDocumentSettings></xml></noscript>`,
  )}${STYLE}</head><body style="margin:0;padding:0;background:${page};">${hiddenPreheader}<table ${TABLE_ATTRIBUTES} width="100%" bgcolor="${page}" style="background:${page};border-collapse:collapse;"><tr><td align="center" style="padding:24px 8px;word-break:break-word;">${outlookOnly(
    html`<table ${TABLE_ATTRIBUTES} width="600"><tr><td>`,
  )}<div style="margin:0 auto;padding:0;max-width:600px;"><table ${TABLE_ATTRIBUTES} width="100%" bgcolor="${card}" style="background:${card};border-collapse:separate;border-radius:${radius}px;">${rows}</table>${footer}</div>${outlookOnly(
    html`</td></tr></table>`,
  )}</td></tr></table></body></html>`
}
