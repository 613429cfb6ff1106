/*
 * Turns one block of a page into markup. `renderBlock` picks the renderer by type; some are in
 * other modules, the others are built here. Links, buttons and social icons all go through
 * `renderLink`, which gets the ids of block and item so that clicks can be told apart in the
 * counts. Optional parts are joined with `&&`, as `html` prints nothing for `false` or an empty
 * text.
 */
import { type Html, type HtmlPart, html, renderLineBreaks } from '../../html.ts'
import type { PageBlock } from '../document/pageDocument.ts'
import { socialGlyph } from './glyphs.ts'
import { blockHeadingHtml, eyebrowHtml, paragraphsHtml } from './htmlParts.ts'
import { networkLabels } from './pageWords.ts'
import type { PageRenderContext } from './renderContext.ts'
import { renderForm } from './renderForm.ts'
import { renderHero } from './renderHero.ts'
import { renderLink } from './renderLink.ts'
import { renderList } from './renderList.ts'
import { renderImageBlock, renderPosts, renderVideo } from './renderMedia.ts'

export function renderBlock(block: PageBlock, context: PageRenderContext, index: number): HtmlPart {
  // Only the first block's picture is loaded with priority, so `index` has to be the position on
  // the page.
  const isFirst = index === 0
  switch (block.type) {
    case 'hero':
      return renderHero(block, context, isFirst)
    case 'heading':
      return html`<div class="b hd${isCentered(block) && ' c'}">${eyebrowHtml(block.eyebrow)}<h2 class="h2">${block.text}</h2></div>`
    case 'text':
      return html`<div class="b tx${block.size === 'l' && ' l'}${isCentered(block) && ' c'}">${paragraphsHtml(block.text)}</div>`
    case 'image':
      return renderImageBlock(block, context, isFirst)
    case 'links':
      return renderLinks(block, context)
    case 'button':
      return renderButton(block, context)
    case 'form':
      return renderForm(block, context)
    case 'social':
      return renderSocial(block, context)
    case 'posts':
      return renderPosts(block, context)
    case 'video':
      return renderVideo(block, context)
    case 'list':
      return renderList(block)
    case 'quote':
      return renderQuote(block)
    case 'faq':
      return renderQuestions(block)
    case 'spacer':
      // A spacer says nothing, so screen readers skip it, line included.
      return html`<div class="b sp sp-${block.size}" aria-hidden="true">${block.line && html`<hr>`}</div>`
  }
}

const isCentered = ({ align }: { align: 'left' | 'center' }): boolean => align === 'center'

function renderLinks({ id, items }: PageBlock<'links'>, context: PageRenderContext): Html {
  const links = items.map((item) =>
    renderLink(item.href, [item.label, item.sub && html`<small>${item.sub}</small>`], context, {
      cls: item.featured ? 'lk ft' : 'lk',
      blockId: id,
      itemId: item.id,
    }),
  )
  return html`<nav class="b lks" aria-label="Links">${links}</nav>`
}

function renderButton(block: PageBlock<'button'>, context: PageRenderContext): Html {
  const { id, label, href, variant } = block
  const cls = variant === 'secondary' ? 'btn s2' : 'btn'
  // Buttons are centred without a class and get ' l' for the left, while headings and texts get '
  // c' for the centre. The item id is a fixed 'b', as the block has a single link.
  return html`<div class="b bt${!isCentered(block) && ' l'}">${renderLink(href, label, context, { cls, blockId: id, itemId: 'b' })}</div>`
}

function renderSocial({ id, items }: PageBlock<'social'>, context: PageRenderContext): Html {
  // `track: false` keeps campaign tags off these links, but taps are still counted. The label is
  // needed because the icons are hidden from screen readers.
  const icons = items.map(({ id: itemId, network, href }) =>
    renderLink(href, socialGlyph(network), context, {
      blockId: id,
      itemId,
      label: networkLabels[network],
      track: false,
    }),
  )
  return html`<nav class="b so" aria-label="Social">${icons}</nav>`
}

function renderQuote({ text, name, detail }: PageBlock<'quote'>): Html {
  // "Eva" and "kund" give "Eva, kund"; one of them alone has no comma, and without both there is
  // no caption.
  const source =
    (name || detail) &&
    html`<figcaption>${name && html`<b>${name}</b>`}${name && detail && ', '}${detail}</figcaption>`
  return html`<figure class="b qt"><blockquote>${renderLineBreaks(text)}</blockquote>${source}</figure>`
}

function renderQuestions({ heading, items }: PageBlock<'faq'>): Html {
  const questions = items.map(
    ({ q, a }) => html`<details><summary>${q}</summary>${paragraphsHtml(a)}</details>`,
  )
  return html`<section class="b fq">${blockHeadingHtml(heading)}${questions}</section>`
}
