const ESCAPES: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
}

/** For texts and quoted attributes, of HTML and of XML. Pages and mails are written with `html`, which does it by itself. */
export const escapeHtml = (text: string): string =>
  text.replace(/[&<>"']/g, (character) => ESCAPES[character] ?? '')

/** Markup in which every foreign text is escaped. Only `html` makes it, so that no plain string passes for it. */
class Html {
  readonly #markup: string

  constructor(markup: string) {
    this.#markup = markup
  }

  /** For whoever sends the finished page. */
  get markup(): string {
    return this.#markup
  }
}

export type { Html }

/** What can be put into markup. Lists are joined, and nothing is written for what is missing or false. */
export type HtmlPart = Html | string | number | false | null | undefined | readonly HtmlPart[]

/**
 * html`<p title="${title}">${text}</p>` escapes whatever is put in, unless it is such markup itself. Attributes need
 * their quotes. What is to be written as it is, like a stylesheet, stands in the template.
 */
export const html = (fixed: TemplateStringsArray, ...parts: HtmlPart[]): Html =>
  new Html(
    parts.reduce<string>((all, part, index) => all + markupOf(part) + fixed[index + 1], fixed[0] ?? ''),
  )

function markupOf(part: HtmlPart): string {
  if (part instanceof Html) return part.markup
  if (typeof part === 'string') return escapeHtml(part)
  if (typeof part === 'number') return String(part)
  return part ? part.map(markupOf).join('') : ''
}

export const joinHtml = (parts: readonly HtmlPart[], between: Html): HtmlPart =>
  parts.map((part, index) => [index > 0 && between, part])

/** Line breaks stay. */
export const writeLines = (text: string): HtmlPart =>
  text.includes('\n') ? text.split('\n').map((line, index) => [index > 0 && html`<br>`, line]) : text
