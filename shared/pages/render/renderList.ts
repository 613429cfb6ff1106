/*
 * Renders a list block by looking up its layout in a table of functions, each of which turns the
 * same items into different markup. An item has a title, a text and a short meta text, and the
 * layouts differ in which of these they show and where. The section around them and its heading
 * are shared.
 */
import { type Html, type HtmlPart, html, renderLineBreaks } from '../../html.ts'
import type { ListLayout, PageBlock, PageBlockItem } from '../document/pageDocument.ts'
import { checkGlyph } from './glyphs.ts'
import { blockHeadingHtml } from './htmlParts.ts'

type ListItem = PageBlockItem<'list'>

/**
 * Keeps the line breaks of the text, and writes no paragraph for an empty one.
 */
const textHtml = ({ text }: ListItem): HtmlPart => text && html`<p>${renderLineBreaks(text)}</p>`

const titleAndText = (item: ListItem): Html => html`<div class="t">${item.title}</div>${textHtml(item)}`

/**
 * The Record type makes the compiler demand a function for each layout, so renderList needs no
 * fallback.
 */
const LISTS: Record<ListLayout, (items: readonly ListItem[]) => Html> = {
  // Cards leave out the meta element when it is empty, unlike rows and menu, which write it
  // regardless.
  cards: (items) =>
    html`<div class="cards">${items.map(
      (item) =>
        html`<div class="card">${item.meta && html`<span class="m">${item.meta}</span>`}<h3 class="h3">${item.title}</h3>${textHtml(item)}</div>`,
    )}</div>`,
  rows: (items) =>
    html`<ul class="rows">${items.map(
      (item) => html`<li><span class="m">${item.meta}</span><div>${titleAndText(item)}</div></li>`,
    )}</ul>`,
  // The empty span between title and meta is there for styling alone, so screen readers skip it.
  menu: (items) =>
    html`<ul class="mn">${items.map(
      (item) =>
        html`<li><div class="r"><span class="t">${item.title}</span><span class="ld" aria-hidden="true"></span><span class="m">${item.meta}</span></div>${textHtml(item)}</li>`,
    )}</ul>`,
  // An ordered list, since the sequence matters. Steps and checks don't show an item's meta text.
  steps: (items) => html`<ol class="st">${items.map((item) => html`<li>${titleAndText(item)}</li>`)}</ol>`,
  checks: (items) =>
    html`<ul class="ck">${items.map((item) => html`<li>${checkGlyph}<div>${titleAndText(item)}</div></li>`)}</ul>`,
}

export function renderList({ layout, heading, items }: PageBlock<'list'>): Html {
  // A cards list gets the class "b wide", a menu just "b".
  const isWide = layout === 'cards' || layout === 'steps'
  return html`<section class="b${isWide && ' wide'}">${blockHeadingHtml(heading)}${LISTS[layout](items)}</section>`
}
