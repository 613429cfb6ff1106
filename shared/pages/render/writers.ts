import { type Html, type HtmlPart, html, writeLines } from '../../html.ts'

/** Nothing for an empty value. */
export const attribute = (name: string, value: string | undefined): HtmlPart =>
  value && html` ${name}="${value}"`

/** Empty lines part paragraphs. */
export const paragraphsHtml = (text: string): Html =>
  html`${text
    .split(/\n\s*\n/)
    .map((paragraph) => paragraph.trim())
    .filter(Boolean)
    .map((paragraph) => html`<p>${writeLines(paragraph)}</p>`)}`

export const eyebrowHtml = (text: string): HtmlPart => text && html`<span class="ey">${text}</span>`

export const ledeHtml = (text: string): HtmlPart =>
  text && html`<div class="lede tx">${paragraphsHtml(text)}</div>`

/** The heading of a whole block. */
export const blockHeadingHtml = (text: string, size: 'h2' | 'h3' = 'h2'): HtmlPart =>
  text && html`<h2 class="${size} bh">${text}</h2>`

/** Of the first word and the last. The brackets of a text that is still to be filled in don't count. */
export function pageInitials(text: string): string {
  const words = text.replace(/[[\]]/g, '').trim().split(/\s+/)
  return [words[0], words.length > 1 && words.at(-1)].map((word) => [...(word || '')][0] ?? '').join('')
}
