/** Without 0, 1, i, l and o, which are easy to confuse. */
export const REFERRAL_CODE_ALPHABET = 'abcdefghjkmnpqrstuvwxyz23456789'

export const REFERRAL_CODE_LENGTH = 8

export const isReferralCode = (text: string): boolean =>
  text.length === REFERRAL_CODE_LENGTH && [...text].every((letter) => REFERRAL_CODE_ALPHABET.includes(letter))
