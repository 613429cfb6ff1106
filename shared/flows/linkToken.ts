/** Where a message shows its link. */
const TOKEN = /\{link\}/g
const TOKEN_WITH_BLANK = /\s*\{link\}/g

export const hasLinkToken = (text: string): boolean => text.includes('{link}')

/** What is left of a text without a link to show. */
export const withoutLinkToken = (text: string): string => text.replace(TOKEN_WITH_BLANK, '').trim()

/** A text without a place for its link has it at the end. */
export const withLink = (text: string, link: string): string =>
  hasLinkToken(text) ? text.replace(TOKEN, () => link) : `${text}\n${link}`
