import type { TakedownCode } from './takedown.ts'

/** What the owners of a page that was taken down read, in a mail and above the page. */
export const TAKEDOWN_REASONS: Record<'en' | 'sv', Record<TakedownCode, string>> = {
  en: {
    phishing:
      'The page tried to get people to give away passwords, codes, card details or other private information.',
    malware: 'The page led people to harmful software.',
    scam: 'The page looked like a scam: it promised something it could not deliver, or asked for money under false pretences.',
    impersonation: 'The page pretended to be another person, business or brand.',
    illegal: 'The page had content that is against the law.',
    copyright:
      "We received a notice that the page uses someone else's work, such as text, photos, music or a trademark, without permission.",
    adult: 'The page had sexual or adult content.',
    hate: 'The page had hateful or harassing content.',
    spam: 'The page was spam.',
    link_flagged: 'Google Web Risk lists a link on the page as unsafe.',
    other: 'The page broke the rules for pages in our terms.',
  },
  sv: {
    phishing: 'Sidan försökte få människor att lämna ut lösenord, koder, kortuppgifter eller annat privat.',
    malware: 'Sidan ledde till skadliga program.',
    scam: 'Sidan såg ut som en bluff: den lovade något som den inte kunde hålla, eller bad om pengar under falska förespeglingar.',
    impersonation:
      'Sidan utgav sig för att vara en annan person, ett annat företag eller ett annat varumärke.',
    illegal: 'Sidan hade innehåll som strider mot lagen.',
    copyright:
      'Vi har fått en anmälan om att sidan använder någon annans verk utan lov, till exempel text, bilder, musik eller ett varumärke.',
    adult: 'Sidan hade sexuellt innehåll.',
    hate: 'Sidan hade hatiskt eller kränkande innehåll.',
    spam: 'Sidan var skräppost.',
    link_flagged: 'Google Web Risk listar en länk på sidan som osäker.',
    other: 'Sidan bröt mot våra villkor för sidor.',
  },
}
