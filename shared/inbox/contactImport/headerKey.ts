import { writtenOut } from '../emailAddress.ts'

/** What a header or a word comes down to, however it is spelt: "E-mail Address" is "emailaddress". */
export const headerKey = (text: unknown): string =>
  writtenOut(text)
    .normalize('NFKD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase()
    .replace(/[^a-z0-9]/g, '')
