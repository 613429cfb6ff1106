/*
 * Swedish texts for sharing a personal referral link, including its loading, failure and copied
 * states.
 */
import type { referral as referralEn } from '../../en/account/referral.ts'

/**
 * shareText is written in the user's own voice, because it is the message they pass on to somebody
 * else, unlike the texts around it that address the user.
 */
export const referral: Record<keyof typeof referralEn, string> = {
  'referral.title': 'Känner du någon som borde prova?',
  'referral.intro': 'Skicka din länk till någon som gör inlägg för ett företag.',
  'referral.loading': 'Hämtar din länk …',
  'referral.error': 'Din länk kunde inte hämtas. Ladda om sidan för att försöka igen.',
  'referral.linkLabel': 'Din värvningslänk',
  'referral.copy': 'Kopiera länk',
  'referral.copied': 'Kopierad',
  'referral.share': 'Dela',
  'referral.shareTitle': 'Brindlemark',
  'referral.shareText': 'Jag planerar och publicerar alla våra inlägg med Brindlemark. Ta en titt!',
  'referral.count.signups': 'Har skaffat konto',
}
