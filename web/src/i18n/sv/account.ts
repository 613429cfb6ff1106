/*
 * Swedish texts for the profile part of the account page, with one string required per English
 * key.
 */
import type { account as accountEn } from '../en/account.ts'

export const account: Record<keyof typeof accountEn, string> = {
  'account.title': 'Konto',
  'account.profile': 'Profil',
  'account.email': 'E-post',
  'account.emailHint': 'Adressen du loggar in med. Hör av dig till oss om du vill ändra den.',
}
