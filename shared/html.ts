const ESCAPES: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
}

/**
 * Escapes a text for HTML and XML, also for quoted attributes. To write markup, use `html`, which escapes by itself.
 */
export const escapeHtml = (text: string): string =>
  text.replace(/[&<>"']/g, (character) => ESCAPES[character] ?? '')

/**
 * Markup in which all inserted texts are escaped. Only `html` creates it, so the compiler rejects a plain string where
 * markup is expected.
 */
class Html {
  readonly #markup: string

  constructor(markup: string) {
    this.#markup = markup
  }

  get markup(): string {
    return this.#markup
  }
}

export type { Html }

/** A value to insert into markup. Lists are joined; null, undefined and false write nothing. */
export type HtmlPart = Html | string | number | false | null | undefined | readonly HtmlPart[]

/**
 * html`<p title="${title}">${text}</p>` escapes each inserted value, unless it is markup made by `html`. Attributes
 * need quotes.
 */
export const html = (fixed: TemplateStringsArray, ...parts: HtmlPart[]): Html =>
  new Html(
    parts.reduce<string>((all, part, index) => all + renderPart(part) + fixed[index + 1], fixed[0] ?? ''),
  )

function renderPart(part: HtmlPart): string {
  if (part instanceof Html) return part.markup
  if (typeof part === 'string') return escapeHtml(part)
  if (typeof part === 'number') return String(part)
  return part ? part.map(renderPart).join('') : ''
}

export const joinHtml = (parts: readonly HtmlPart[], separator: Html): HtmlPart =>
  parts.map((part, index) => [index > 0 && separator, part])

export const renderLineBreaks = (text: string): HtmlPart =>
  text.includes('\n') ? text.split('\n').map((line, index) => [index > 0 && html`<br>`, line]) : text
