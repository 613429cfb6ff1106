/** Matches complete tags, because ">" is escaped in attribute values. */
const LINKS = /<a\b[^>]*>/gi

/**
 * Without `<base>`, a click on "#form" would load the app itself in the preview's frame. The style underlines links
 * that have lost their `href`.
 */
const HEAD = '<head><base href="about:srcdoc"><style>:where(a){text-decoration:underline}</style>'

/** For the preview of a page. Links to "#form" still work. `tabindex` lets the keyboard scroll the body. */
export const disableLinksAndForms = (html: string): string =>
  html
    .replace(LINKS, (tag) => tag.replace(/\shref="(?!#form")[^"]*"/i, ' role="link" aria-disabled="true"'))
    .replace(/<(\/?)form\b/gi, '<$1div')
    .replace('<head>', HEAD)
    .replace('<body>', '<body tabindex="0">')
