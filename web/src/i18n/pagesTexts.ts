import { addTexts } from './addTexts.ts'
import * as en from './en/bundles/pages.ts'
import * as sv from './sv/bundles/pages.ts'

addTexts({ en, sv })
