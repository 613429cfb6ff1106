/** Matches complete tags, since texts and attribute values are escaped and contain no ">". */
const LINKS = /<a\b[^>]*>/gi

/**
 * The base makes "#form" scroll within the frame instead of loading the client's URL. Links without an `href` stay
 * underlined, unless the page's own CSS says otherwise.
 */
const HEAD = '<head><base href="about:srcdoc"><style>:where(a){text-decoration:underline}</style>'

/**
 * Disables the links and forms of a page for a preview. Only links to "#form" work. `tabindex` lets the keyboard scroll
 * the body.
 */
export const disableLinksAndForms = (html: string): string =>
  html
    .replace(LINKS, (tag) => tag.replace(/\shref="(?!#form")[^"]*"/i, ' role="link" aria-disabled="true"'))
    .replace(/<(\/?)form\b/gi, '<$1div')
    .replace('<head>', HEAD)
    .replace('<body>', '<body tabindex="0">')
