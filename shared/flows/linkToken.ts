/** Where a message shows its link. */
const TOKEN = '{link}'

export const hasLinkToken = (text: string): boolean => text.includes(TOKEN)

/** What is left of a text without a link to show. */
export const withoutLinkToken = (text: string): string =>
  text
    .split(TOKEN)
    .map((part) => part.trimEnd())
    .join('')
    .trim()

/** A text without a place for its link has it at the end. */
export const withLink = (text: string, link: string): string =>
  hasLinkToken(text) ? text.replaceAll(TOKEN, () => link) : `${text}\n${link}`
