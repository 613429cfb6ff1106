import { addTexts } from './addTexts.ts'
import * as en from './en/inbox/contactImport.ts'
import * as sv from './sv/inbox/contactImport.ts'

addTexts({ en, sv })
