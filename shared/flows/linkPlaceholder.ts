/** The placeholder for a link in the text of a message. */
const PLACEHOLDER = '{link}'

export const hasLinkPlaceholder = (text: string): boolean => text.includes(PLACEHOLDER)

export const removeLinkPlaceholder = (text: string): string =>
  text
    .split(PLACEHOLDER)
    .map((part) => part.trimEnd())
    .join('')
    .trim()

/** Replaces the placeholder, or appends the link if the text has none. */
export const insertLink = (text: string, link: string): string =>
  hasLinkPlaceholder(text) ? text.replaceAll(PLACEHOLDER, () => link) : `${text}\n${link}`
