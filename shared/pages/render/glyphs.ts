/*
 * Draws the check mark, the play sign and the icons of social links as inline markup. All of it is
 * hidden from screen readers, so a link with nothing but an icon needs a label of its own.
 */
import { type Html, html } from '../../html.ts'
import { socialGlyphPaths } from '../../socialGlyphPaths.ts'
import type { SocialNetwork } from '../document/pageDocument.ts'

/**
 * `size` has to match the drawing's coordinates: the check mark's circle, with centre and radius
 * 13, just fills 26.
 */
const glyph = (drawing: Html, size = 24): Html =>
  html`<svg viewBox="0 0 ${size} ${size}" aria-hidden="true">${drawing}</svg>`

export const checkGlyph = glyph(
  html`<circle class="cb" cx="13" cy="13" r="13"/><path class="cm" d="M8 13.5 11.3 16.8 18.5 9.5"/>`,
  26,
)

export const playGlyph = glyph(html`<path d="M7 4.5V19.5L19.5 12Z"/>`)

const websiteGlyph = glyph(
  html`<g class="gl"><circle cx="12" cy="12" r="9"/><path d="M3 12H21M12 3a12.8 12.8 0 0 1 0 18a12.8 12.8 0 0 1 0-18Z"/></g>`,
)

const emailGlyph = glyph(
  html`<g class="gl"><rect x="3" y="5" width="18" height="14" rx="2"/><path d="M4 7 12 13 20 7"/></g>`,
)

export function socialGlyph(network: SocialNetwork): Html {
  switch (network) {
    case 'linkedin':
      return html`<span class="so-t" aria-hidden="true">in</span>`
    case 'website':
      return websiteGlyph
    case 'email':
      return emailGlyph
    // The remaining networks need a path in `socialGlyphPaths`.
    default:
      return glyph(html`<path d="${socialGlyphPaths[network]}"/>`)
  }
}
