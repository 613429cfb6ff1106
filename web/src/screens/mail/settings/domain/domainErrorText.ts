/*
 * Turns a failure into a text for the user, with the text for its specific code if there is one
 * and the general error text otherwise.
 */
import { errorText } from '../../../../i18n/errorText.ts'
import { knownText } from '../../../../i18n/knownText.ts'
import type { T } from '../../../../i18n/useT.ts'

export function domainErrorText(t: T, error: unknown): string {
  // A thrown null or undefined becomes {}, so that reading the fields does not throw.
  const { details, code } = (error ?? {}) as { details?: { code?: unknown }; code?: unknown }
  const generalText = errorText(t, error)
  const errorCode = details?.code ?? code
  return errorCode ? knownText(t, `mailDomain.err.${errorCode}`, generalText) : generalText
}
