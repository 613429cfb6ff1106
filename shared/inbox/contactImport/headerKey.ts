import { toText } from '../emailAddress.ts'

/** Converts a text to lower case without accents. */
export const toPlainLowerCase = (text: unknown): string =>
  toText(text)
    .normalize('NFKD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase()

/** Reduces a header or a word to its letters and digits, for comparing: "E-mail Address" becomes "emailaddress". */
export const headerKey = (text: unknown): string => toPlainLowerCase(text).replace(/[^a-z0-9]/g, '')
