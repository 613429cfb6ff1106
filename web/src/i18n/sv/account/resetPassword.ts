/*
 * Swedish texts for choosing a new password after following an e-mailed link.
 */
import type { resetPassword as resetPasswordEn } from '../../en/account/resetPassword.ts'

/**
 * The minimum of 6 characters is typed into the sentence, so it has to follow the same limit given
 * in account.ts and auth.ts.
 */
export const resetPassword: Record<keyof typeof resetPasswordEn, string> = {
  'resetPassword.title': 'Välj ett nytt lösenord',
  'resetPassword.text': 'Till ditt konto i Brindlemark, minst 6 tecken.',
  'resetPassword.new': 'Nytt lösenord',
  'resetPassword.repeat': 'Skriv det en gång till',
  'resetPassword.mismatch': 'Lösenorden är inte likadana.',
  'resetPassword.save': 'Spara och logga in',
  'resetPassword.again': 'Mejla mig en ny länk',
  'resetPassword.back': 'Tillbaka till inloggningen',
}
