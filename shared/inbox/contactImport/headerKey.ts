import { writtenOut } from '../emailAddress.ts'

/** In lower case and without accents. */
export const plainLetters = (text: unknown): string =>
  writtenOut(text)
    .normalize('NFKD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase()

/** What a header or a word comes down to, however it is spelt: "E-mail Address" is "emailaddress". */
export const headerKey = (text: unknown): string => plainLetters(text).replace(/[^a-z0-9]/g, '')

/** How lists say yes and no, also those that a spreadsheet has saved. As `headerKey` gives them. */
export const YES_WORDS = 'yes y true 1 ja sant wahr oui vrai si verdadero sim verdadeiro'
export const NO_WORDS = 'no n false 0 nej falskt nein falsch non faux falso nao'
