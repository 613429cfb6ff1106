/*
 * Renders the hero, the block with the page's h1, in one of four layouts. The text parts are built
 * once and then placed next to a picture, or below a round of fallbacks in the avatar layout:
 * photo, logo, initials. Missing pictures are otherwise left to renderImage, which shows a
 * placeholder in a preview and nothing on a published page.
 */
import { type Html, type HtmlPart, html } from '../../html.ts'
import type { PageBlock } from '../document/pageDocument.ts'
import { eyebrowHtml, ledeHtml, pageInitials } from './htmlParts.ts'
import type { PageRenderContext } from './renderContext.ts'
import { findImage, findSafeLogoUrl, renderImage } from './renderImage.ts'
import { renderLink } from './renderLink.ts'

export function renderHero(block: PageBlock<'hero'>, context: PageRenderContext, eager: boolean): Html {
  const { id, layout, mediaId, alt, eyebrow, heading, text, button } = block
  // A button without a label is left out. With a label but no usable URL, renderLink still writes
  // the label, as a span with the same class.
  const action =
    button.label &&
    html`<div class="cta">${renderLink(button.href, button.label, context, { cls: 'btn', blockId: id, itemId: 'b' })}</div>`
  // The order here is the reading order in each layout. Empty parts write nothing, so a hero with
  // just a heading and a text has no empty elements for the others.
  const textParts = [eyebrowHtml(eyebrow), html`<h1 class="h1">${heading}</h1>`, ledeHtml(text), action]
  if (layout === 'avatar') {
    return html`<header class="b hero hero-av">${avatar(block, context, eager)}${textParts}</header>`
  }

  const body = html`<div class="hb">${textParts}</div>`
  // A function, so that the centred layout can do without the picture and its box.
  const picture = () => html`<div class="hm">${renderImage(mediaId, alt, context, { eager })}</div>`
  // There is no default case: with strict checks, the compiler reports a layout that is added to
  // the type but not handled here.
  switch (layout) {
    case 'cover':
      return html`<header class="b wide hero hero-cv">${picture()}${body}</header>`
    case 'split':
      return html`<header class="b wide hero hero-sp">${body}${picture()}</header>`
    case 'center':
      // Without a chosen photo this layout has neither a picture box nor a placeholder, even in a
      // preview, and stays narrow. The cover and split layouts keep the box.
      return html`<header class="b hero hero-ct${mediaId && ' wide'}">${body}${mediaId && picture()}</header>`
  }
}

/**
 * Without a photo, shows the logo, or else the initials. If a chosen photo is missing, a preview shows the initials
 * even if there is a logo, so that members notice.
 */
function avatar(block: PageBlock<'hero'>, context: PageRenderContext, eager: boolean): HtmlPart {
  const { mediaId, alt, heading } = block
  // Looks the photo up first, because renderImage would return a placeholder or false for a
  // missing one, and the logo would never get its turn.
  if (findImage(mediaId, context)) return renderImage(mediaId, alt, context, { eager, cls: 'av' })
  // On a published page a missing photo does fall back to the logo.
  const logo = mediaId && context.mode === 'preview' ? undefined : findSafeLogoUrl(context)
  if (logo) return html`<img class="av-l" src="${logo}" alt=""${eager && html` fetchpriority="high"`}>`
  // An empty heading must give way to the brand name, hence || and not ??.
  const initials = pageInitials(heading || (context.brandName ?? '')).toUpperCase()
  return html`<span class="av-i" aria-hidden="true">${initials}</span>`
}
