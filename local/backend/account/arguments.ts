import type { AccountOperations } from '../../../shared/account/operations.ts'
import { LOCALES } from '../../../shared/locales.ts'
import { parseOption, parseTextOrEmpty } from '../../../shared/stored.ts'
import { type ArgumentReaders, readFlag, readText } from '../argumentReaders.ts'

const readLocale = (value: unknown) => parseOption(value, LOCALES)
const readFilled = readText({ required: true })

export const accountArguments: ArgumentReaders<AccountOperations> = {
  requestAccess: {
    name: readText({ required: true, max: 80 }),
    company: readText({ max: 100 }),
    website: readText({ max: 200 }),
    reason: readText({ max: 500 }),
  },

  sendVerificationEmail: { locale: readLocale, onlyIfNeverSent: readFlag },
  confirmEmail: { uid: readFilled, token: readFilled },
  requestPasswordReset: { locale: readLocale, email: readFilled },
  // Not trimmed: a password may begin with a space.
  completePasswordReset: { uid: readFilled, token: readFilled, password: parseTextOrEmpty },

  myReferral: {},
  claimReferral: { code: readText() },

  deleteMyAccount: {},
}
