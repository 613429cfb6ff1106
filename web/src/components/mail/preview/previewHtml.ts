/** Whole tags: a quoted value is escaped, and holds no quote of its own. */
const IMAGES = /<img\b[^>]*>/gi
const LINKS = /<a\b[^>]*>/gi

/** The way an inbox shows an e-mail whose pictures are blocked. */
export const hidePreviewImages = (html: string): string =>
  html.replace(IMAGES, (tag) => tag.replace(/(\ssrc=")[^"]*/i, '$1'))

/** A sandbox follows no link, but complains of each press on one in the browser's console. The keyboard scrolls the body. */
export const stillPreviewLinks = (html: string): string =>
  html
    .replace(LINKS, (tag) => tag.replace(/\shref="[^"]*"/i, ' role="link" aria-disabled="true"'))
    .replace('<body ', '<body tabindex="0" ')
