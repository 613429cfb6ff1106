import { writtenOut } from '../emailAddress.ts'

/** In lower case and without accents. */
export const plainLetters = (text: unknown): string =>
  writtenOut(text)
    .normalize('NFKD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase()

/** What a header or a word comes down to, however it is spelt: "E-mail Address" is "emailaddress". */
export const headerKey = (text: unknown): string => plainLetters(text).replace(/[^a-z0-9]/g, '')
