/*
 * Gives each account operation a reader per argument, which turns an unknown value into what the
 * operation works with. Rules that need stored data or a certain password length are checked in
 * the operations themselves.
 */
import type { AccountOperations } from '../../../shared/account/operations.ts'
import { LOCALES } from '../../../shared/locales.ts'
import { parseOption, parseTextOrEmpty } from '../../../shared/stored.ts'
import { type ArgumentReaders, readFlag, readText } from '../argumentReaders.ts'

/**
 * Accepts every entry of `LOCALES`; the mail texts narrow it to a main language later.
 */
const readLocale = (value: unknown) => parseOption(value, LOCALES)
const readRequiredText = readText({ required: true })

export const accountArguments: ArgumentReaders<AccountOperations> = {
  requestAccess: {
    name: readText({ required: true, max: 80 }),
    company: readText({ max: 100 }),
    website: readText({ max: 200 }),
    reason: readText({ max: 500 }),
  },

  sendVerificationEmail: { locale: readLocale, onlyIfNeverSent: readFlag },
  confirmEmail: { uid: readRequiredText, token: readRequiredText },
  requestPasswordReset: { locale: readLocale, email: readRequiredText },
  // Not trimmed: a password may begin with a space.
  completePasswordReset: { uid: readRequiredText, token: readRequiredText, password: parseTextOrEmpty },

  myReferral: {},
  claimReferral: { code: readText() },

  deleteMyAccount: {},
}
