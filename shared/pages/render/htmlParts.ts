/*
 * Builds small pieces of markup for the block renderers. Given an empty text, the parts for
 * eyebrow, lede and heading return it as it is, so no empty element is left on the page.
 */
import { type Html, type HtmlPart, html, renderLineBreaks } from '../../html.ts'

/**
 * An empty value leaves the whole attribute out, so this can't write an empty `alt`.
 */
export const attribute = (name: string, value: string | undefined): HtmlPart =>
  value && html` ${name}="${value}"`

export const paragraphsHtml = (text: string): Html =>
  html`${text
    .split(/\n\s*\n/)
    .map((paragraph) => paragraph.trim())
    .filter(Boolean)
    .map((paragraph) => html`<p>${renderLineBreaks(paragraph)}</p>`)}`

export const eyebrowHtml = (text: string): HtmlPart => text && html`<span class="ey">${text}</span>`

export const ledeHtml = (text: string): HtmlPart =>
  text && html`<div class="lede tx">${paragraphsHtml(text)}</div>`

export const blockHeadingHtml = (text: string, size: 'h2' | 'h3' = 'h2'): HtmlPart =>
  text && html`<h2 class="${size} bh">${text}</h2>`

/** Ignores the brackets of placeholders such as "[your name]". */
export function pageInitials(text: string): string {
  // "Salong av Saga" gives "SS", a single word one letter and an empty text none.
  const words = text.replace(/[[\]]/g, '').trim().split(/\s+/)
  // Spreading splits by code points, so a simple emoji isn't cut in half.
  return [words[0], words.length > 1 && words.at(-1)].map((word) => [...(word || '')][0] ?? '').join('')
}
