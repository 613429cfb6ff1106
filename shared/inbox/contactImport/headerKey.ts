import { toText } from '../emailAddress.ts'

export const toPlainLowerCase = (text: unknown): string =>
  toText(text)
    .normalize('NFKD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase()

/** For comparing column headers and other words of an imported file: "E-mail Address" becomes "emailaddress". */
export const headerKey = (text: unknown): string => toPlainLowerCase(text).replace(/[^a-z0-9]/g, '')
