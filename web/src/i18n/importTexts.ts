import { contactImport as contactImportEn } from './en/inbox/contactImport.ts'
import { addMessages } from './messages.ts'
import { contactImport as contactImportSv } from './sv/inbox/contactImport.ts'

export { contactImportEn as IMPORT_MESSAGES_EN, contactImportSv as IMPORT_MESSAGES_SV }

declare module './messages.ts' {
  interface FeatureMessages extends Record<keyof typeof contactImportEn, string> {}
}

addMessages('en', contactImportEn)
addMessages('sv', contactImportSv)
