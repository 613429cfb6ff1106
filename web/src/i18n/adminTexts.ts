import './mailTexts.ts'
import { addTexts } from './addTexts.ts'
import * as en from './en/bundles/admin.ts'
import * as sv from './sv/bundles/admin.ts'

addTexts({ en, sv })
