/** Whole tags: a page's texts and values are escaped, and hold no bracket of their own. */
const LINKS = /<a\b[^>]*>/gi

/**
 * "#form" leads to the form on the page only if it is added to the frame's own address. What leads nowhere is still
 * underlined, where the page's own style does not say otherwise.
 */
const HEAD = '<head><base href="about:srcdoc"><style>:where(a){text-decoration:underline}</style>'

/**
 * A page to look at: its links lead nowhere but to its form, and the form sends nothing. A sandbox forbids that as well,
 * but complains of each try in the browser's console. The keyboard scrolls the body.
 */
export const stillPage = (html: string): string =>
  html
    .replace(LINKS, (tag) => tag.replace(/\shref="(?!#form")[^"]*"/i, ' role="link" aria-disabled="true"'))
    .replace(/<(\/?)form\b/gi, '<$1div')
    .replace('<head>', HEAD)
    .replace('<body>', '<body tabindex="0">')
