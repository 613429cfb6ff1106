/** These patterns match whole tags, because `renderMail` escapes ">" and quotes in attribute values. */
const IMAGES = /<img\b[^>]*>/gi
const LINKS = /<a\b[^>]*>/gi

/** Empties each image's `src`, to show the e-mail like an inbox that blocks images. */
export const hidePreviewImages = (html: string): string =>
  html.replace(IMAGES, (tag) => tag.replace(/(\ssrc=")[^"]*/i, '$1'))

/**
 * Removes the `href` of links. The preview's sandboxed iframe blocks them anyway, but logs an error for every click.
 * Also makes the body focusable, so that the keyboard can scroll it.
 */
export const disablePreviewLinks = (html: string): string =>
  html
    .replace(LINKS, (tag) => tag.replace(/\shref="[^"]*"/i, ' role="link" aria-disabled="true"'))
    .replace('<body ', '<body tabindex="0" ')
