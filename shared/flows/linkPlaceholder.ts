/**
 * Finds, removes or fills the place of a link in a text.
 */
const PLACEHOLDER = '{link}'

export const hasLinkPlaceholder = (text: string): boolean => text.includes(PLACEHOLDER)

/**
 * Spaces before the placeholder go too: "Boka {link} nu" becomes "Boka nu".
 */
export const removeLinkPlaceholder = (text: string): string =>
  text
    .split(PLACEHOLDER)
    .map((part) => part.trimEnd())
    .join('')
    .trim()

/**
 * The function keeps "$&" in a link literal.
 */
export const insertLink = (text: string, link: string): string =>
  hasLinkPlaceholder(text) ? text.replaceAll(PLACEHOLDER, () => link) : `${text}\n${link}`
