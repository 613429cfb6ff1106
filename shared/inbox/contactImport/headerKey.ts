import { toPlainLowerCase } from '../../buildSlug.ts'
import { toText } from '../emailAddress.ts'

/** For comparing column headers and other words of an imported file: "E-mail Address" becomes "emailaddress". */
export const headerKey = (text: unknown): string => toPlainLowerCase(toText(text)).replace(/[^a-z0-9]/g, '')
