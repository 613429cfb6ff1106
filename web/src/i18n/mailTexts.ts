import { addTexts } from './addTexts.ts'
import * as en from './en/bundles/mail.ts'
import * as sv from './sv/bundles/mail.ts'

addTexts({ en, sv })
