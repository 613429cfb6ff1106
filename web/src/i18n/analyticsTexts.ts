import { addTexts } from './addTexts.ts'
import * as en from './en/bundles/analytics.ts'
import * as sv from './sv/bundles/analytics.ts'

addTexts({ en, sv })
