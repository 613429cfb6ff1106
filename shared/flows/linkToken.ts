/** The placeholder for a link in the text of a message. */
const TOKEN = '{link}'

export const hasLinkToken = (text: string): boolean => text.includes(TOKEN)

export const withoutLinkToken = (text: string): string =>
  text
    .split(TOKEN)
    .map((part) => part.trimEnd())
    .join('')
    .trim()

/** Replaces the placeholder, or appends the link if the text has none. */
export const withLink = (text: string, link: string): string =>
  hasLinkToken(text) ? text.replaceAll(TOKEN, () => link) : `${text}\n${link}`
