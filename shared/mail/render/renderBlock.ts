/*
 * Draws a block as markup for mail programs. `renderMailBlock` resolves the theme, sets the mode
 * and hands over to `drawBlock`, which chooses the drawing by block type. A columns block comes
 * back to `drawBlock` for the blocks inside it, with a smaller width. The theme is passed down the
 * same way, so a background set on an outer block decides the colours of the inner ones until one
 * sets its own.
 */
import { type Html, html, joinHtml, renderLineBreaks } from '../../html.ts'
import {
  type BlockInColumn,
  type ButtonBlock,
  COLUMN_RATIOS,
  type ColumnRatio,
  type ColumnsBlock,
  type HeadingBlock,
  MAIL_PADDINGS,
  type MailBlock,
  type MailTheme,
  type PostBlock,
  type SocialBlock,
  SPACER_HEIGHTS,
  showsPicture,
  type TextBlock,
} from '../document/mailDocument.ts'
import {
  headingMetricsOf,
  isVisible,
  MAIL_FONT_STACKS,
  mailTextColor,
  mailThemeOnBackground,
  type ResolvedMailTheme,
  resolveMailTheme,
  textMetricsOf,
} from '../document/mailTheme.ts'
import {
  ALIGN_CSS,
  alignedTable,
  boldLinkCss,
  EMPTY_SPACE,
  LINK_SEPARATOR,
  mailTextCss,
  mergeUnlessEditing,
  outlookOnly,
  renderMailImage,
  renderMailLink,
  renderMailRuns,
  TABLE_ATTRIBUTES,
  underlinedCss,
} from './mailHtml.ts'
import { SOCIAL_LABELS } from './plainText.ts'
import type { MailRenderContext, RenderState } from './renderContext.ts'

/**
 * `CONTENT_WIDTH` is this less 32 pixels on both sides. It is a separate number, so a change here
 * does not carry over to it.
 */
export const CARD_WIDTH = 600

/** The width of a block inside the card's padding, in pixels. */
export const CONTENT_WIDTH = 536

/**
 * The copy of `ctx` is shallow, so `links` and `images` remain the caller's own arrays and are
 * filled while drawing. Without a mode, the block is drawn as a preview.
 */
export const renderMailBlock = (
  block: MailBlock,
  theme: MailTheme,
  { width = CONTENT_WIDTH, ctx }: { width?: number; ctx: MailRenderContext & Partial<RenderState> },
): string => drawBlock(block, resolveMailTheme(theme), width, { ...ctx, mode: ctx.mode ?? 'preview' }).markup

export function drawBlock(
  block: MailBlock,
  parentTheme: ResolvedMailTheme,
  width: number,
  state: RenderState,
): Html {
  // This adapts the colours but does not paint the background. That is left to whatever wraps the
  // block, as `drawInColumn` does.
  const theme = block.bg ? mailThemeOnBackground(parentTheme, block.bg) : parentTheme
  switch (block.type) {
    case 'logo':
      // A logo is never drawn wider than the space it has: one of 200 pixels shrinks to 173 in a
      // column of that width. Its alternative text has the colour for the band, unless the block
      // has its own background.
      return html`<div style="margin:0;padding:0;text-align:${block.align};">${alignedTable(
        renderMailImage(
          block,
          Math.min(block.w, width),
          theme,
          state,
          block.band && !block.bg ? theme.onBand : theme.text,
        ),
        block.align,
      )}</div>`
    case 'heading':
      return drawHeading(block, theme, state)
    case 'text':
      return drawText(block, theme, state)
    case 'image':
      return renderMailImage(block, width, theme, state)
    case 'button':
      return drawButton(block, theme, state)
    case 'post':
      return drawPost(block, theme, width, state)
    case 'divider':
      return html`<table ${TABLE_ATTRIBUTES} width="100%" style="border-collapse:collapse;"><tr><td style="padding:0;border-top:1px solid #d9e0e5;font-size:1px;line-height:1px;">${EMPTY_SPACE}</td></tr></table>`
    case 'spacer': {
      const height = SPACER_HEIGHTS[block.size]
      // The font size of 1px keeps the space character from making the block higher than `height`.
      return html`<div style="margin:0;padding:0;height:${height}px;line-height:${height}px;font-size:1px;">${EMPTY_SPACE}</div>`
    }
    case 'social':
      return drawSocial(block, theme, state)
    case 'columns':
      return drawColumns(block, theme, width, state)
  }
}

/**
 * Without any content, a paragraph or heading would have no line and lose its height.
 */
const orEmptySpace = (markup: Html): Html => (markup.markup ? markup : EMPTY_SPACE)

function drawHeading(block: HeadingBlock, theme: ResolvedMailTheme, state: RenderState): Html {
  const { size, line, spacing } = headingMetricsOf(block)
  const css = mailTextCss(theme, {
    size,
    line,
    weight: 700,
    font: block.font,
    extra: html`text-align:${block.align};${spacing && html`letter-spacing:${spacing}px;`}`,
  })
  const sizeClass = block.size && html` class="bm-${block.size}"`
  const content = orEmptySpace(renderMailRuns(block.runs, theme, state, block.id))
  return block.level === 1
    ? html`<h1${sizeClass} style="${css}">${content}</h1>`
    : html`<h2${sizeClass} style="${css}">${content}</h2>`
}

function drawText(block: TextBlock, theme: ResolvedMailTheme, state: RenderState): Html {
  const { size, line, weight, gap, isCaps, isItalic } = textMetricsOf(block)
  const options = { size, line, weight, font: block.font, color: mailTextColor(block, theme) }
  // In a list, this goes on the items and not on the list element. `block.align` is applied to
  // paragraphs but not to lists.
  const style = html`${isCaps && html`text-transform:uppercase;letter-spacing:2px;`}${isItalic && html`font-style:italic;`}`
  const entries = block.paras.map((paragraph, index) => {
    // The last entry gets no margin, so that the block does not end with an extra gap.
    const margin = index === block.paras.length - 1 ? '0' : `0 0 ${gap}px 0`
    if (Array.isArray(paragraph)) {
      const css = mailTextCss(theme, { ...options, margin, extra: html`text-align:${block.align};${style}` })
      return html`<p style="${css}">${orEmptySpace(renderMailRuns(paragraph, theme, state, block.id))}</p>`
    }
    const css = mailTextCss(theme, { ...options, margin, extra: html`padding-left:24px;` })
    const itemCss = mailTextCss(theme, { ...options, margin: '0 0 6px 0', extra: style })
    const items = paragraph.items.map(
      (runs) => html`<li style="${itemCss}">${renderMailRuns(runs, theme, state, block.id)}</li>`,
    )
    return paragraph.list === 'number'
      ? html`<ol style="${css}">${items}</ol>`
      : html`<ul style="${css}">${items}</ul>`
  })
  // A block without paragraphs still takes up one line.
  const text =
    entries.length > 0 ? entries : html`<p style="${mailTextCss(theme, options)}">${EMPTY_SPACE}</p>`
  if (block.style !== 'quote') return html`${text}`
  // On a background close to the accent colour the bar would not be seen, so it takes the text
  // colour there.
  const bar = isVisible(theme.accent, theme.card) ? theme.accent : theme.text
  return html`<table ${TABLE_ATTRIBUTES} width="100%" style="border-collapse:collapse;"><tr><td style="padding:2px 0 2px 20px;border-left:4px solid ${bar};">${text}</td></tr></table>`
}

function drawButton(block: ButtonBlock, theme: ResolvedMailTheme, state: RenderState): Html {
  const { accent, radius } = theme
  const isFilled = block.variant === 'fill'
  const fill = isFilled ? accent : theme.card
  // The padding is on the link, so that the whole button can be clicked. Outlook does not apply
  // padding to links, so the `mso-padding-alt` values move it to the table cell there.
  const css = html`display:${block.full ? 'block' : 'inline-block'};margin:0;padding:14px 28px;font-family:${MAIL_FONT_STACKS[theme.font]};font-size:16px;font-weight:700;line-height:20px;color:${isFilled ? theme.onAccent : theme.link};text-decoration:none;text-align:center;border-radius:${radius}px;mso-padding-alt:0;`
  const label = mergeUnlessEditing(block.label, state)
  // Without an address the button is a `span` with the same style, so it looks the same before the
  // link is filled in.
  const content = block.href
    ? renderMailLink(block.href, label, css, state, block.id)
    : html`<span style="${css}">${label || EMPTY_SPACE}</span>`
  const widthOrAlign = block.full ? html`width="100%"` : html`align="${block.align}"`
  const marginCss = block.full ? html`margin:0;` : ALIGN_CSS[block.align]
  // The borders must stay separate, because `border-radius` has no effect on the cells of a table
  // with collapsed borders.
  return html`<table ${TABLE_ATTRIBUTES} ${widthOrAlign} style="${marginCss}border-collapse:separate;"><tr><td align="center" bgcolor="${fill}" style="padding:0;background:${fill};border:2px solid ${accent};border-radius:${radius}px;mso-padding-alt:14px 28px;">${content}</td></tr></table>`
}

function drawPost(block: PostBlock, theme: ResolvedMailTheme, width: number, state: RenderState): Html {
  const hasPicture = showsPicture(block)
  const picture = hasPicture && renderMailImage(block, width, theme, state)
  if (!block.caption) return html`${picture}`
  const css = mailTextCss(theme, { size: 15, margin: hasPicture ? '12px 0 0 0' : '0' })
  const caption = renderLineBreaks(mergeUnlessEditing(block.caption, state))
  // A picture already carries the link, so the caption is linked only if there is none. That way a
  // post has at most one link.
  const content =
    !hasPicture && block.href
      ? renderMailLink(block.href, caption, underlinedCss(theme.link), state, block.id)
      : caption
  return html`${picture}<p style="${css}">${content}</p>`
}

function drawSocial(block: SocialBlock, theme: ResolvedMailTheme, state: RenderState): Html {
  const linkCss = boldLinkCss(theme.link)
  // Filtering comes first because `renderMailLink` records what it draws, and a network without an
  // address must not end up in `links`.
  const links = block.links
    .filter(({ href }) => href)
    .map(({ net, href }) => renderMailLink(href, SOCIAL_LABELS[net], linkCss, state, block.id))
  const css = mailTextCss(theme, { size: 15, extra: html`text-align:${block.align};` })
  return html`<p style="${css}">${links.length > 0 ? joinHtml(links, LINK_SEPARATOR) : EMPTY_SPACE}</p>`
}

const GAP = 16

/** The padding on the left and right of a block in a column, if the block has its own background. */
const INSET = 16

/**
 * The gaps are taken off before the rest is shared by weight. For '1:2' in 536 pixels, a unit is
 * (536 - 16) / 3 = 173.33, which gives 173 and 346. Rounding down keeps the sum with the gap, here
 * 535, within the width.
 */
export function columnWidths(ratio: ColumnRatio, width = CONTENT_WIDTH): number[] {
  const weights: readonly number[] = COLUMN_RATIOS[ratio]
  const unit = (width - GAP * (weights.length - 1)) / weights.reduce((sum, weight) => sum + weight, 0)
  return weights.map((weight) => Math.floor(unit * weight))
}

function drawColumns(block: ColumnsBlock, theme: ResolvedMailTheme, width: number, state: RenderState): Html {
  const widths = columnWidths(block.ratio, width)
  // Cut to two decimals and not rounded up, since a sum above 100% would push the last column onto
  // a new line.
  const percent = (pixels: number) => Math.floor((pixels / width) * 10_000) / 100
  const columns = block.cols.map(({ blocks }, index) => {
    // Relies on the block having no more columns than its ratio has weights.
    const columnWidth = widths[index] as number
    const gap = index === widths.length - 1 ? 0 : GAP
    // Stacking columns have a full width and a maximum in pixels, so they wrap when the row gets
    // too narrow. The others have percentages, and shrink together.
    const size = block.stack
      ? html`width:100%;max-width:${columnWidth}px;margin:0 ${gap}px 0 0;`
      : html`width:${percent(columnWidth)}%;max-width:${columnWidth}px;margin:0 ${percent(gap)}% 0 0;`
    const content = blocks.map((inner) => drawInColumn(inner, theme, columnWidth, state))
    // Outlook gets a table cell around the `div`. The row is opened and closed around all columns
    // below, so the order of these three pieces matters.
    return [
      outlookOnly(html`<td width="${columnWidth}" valign="top" style="padding:0 ${gap}px 0 0;">`),
      html`<div class="bm-col${block.stack && ' bm-stack'}" style="display:inline-block;vertical-align:top;${size}padding:0;font-size:16px;">${content.length > 0 ? content : EMPTY_SPACE}</div>`,
      outlookOnly(html`</td>`),
    ]
  })
  // The font size of 0 takes away the width of white space between the inline blocks. The columns
  // set it back to 16px.
  return html`<div style="margin:0;padding:0;font-size:0;text-align:left;">${outlookOnly(
    html`<table ${TABLE_ATTRIBUTES} width="${width}"><tr>`,
  )}${columns}${outlookOnly(html`</tr></table>`)}</div>`
}

function drawInColumn(
  block: BlockInColumn,
  theme: ResolvedMailTheme,
  width: number,
  state: RenderState,
): Html {
  // A block without a background lines up with the edge of its column. One with a background has
  // its content set in, and loses twice the inset: 141 of 173 pixels remain for a picture.
  const sidePadding = block.bg ? INSET : 0
  const idAttribute = state.mode === 'canvas' && html` data-block="${block.id}"`
  // Passes on the column's theme unchanged, because `drawBlock` adapts it to `block.bg` itself.
  return html`<div${idAttribute} style="margin:0;padding:${MAIL_PADDINGS[block.pad ?? 's']}px ${sidePadding}px;${
    block.bg && html`background:${block.bg};`
  }">${drawBlock(block, theme, width - 2 * sidePadding, state)}</div>`
}
