/*
 * Supplies the German texts for the email preview, with its device, dark mode and plain text
 * views, and for the display of the email's size. The size sentences receive the number through
 * {kb}, but which sentence fits is decided by the code that looks them up.
 */
import type { preview as previewEn } from '../../../en/mail/messages/preview.ts'
import type { LanguagePackTexts } from '../../../LanguagePackTexts.ts'

/**
 * The 100 KB mark is written into nearLimit and overLimit, so the choice between them has to agree
 * with it: 98 suits "98 KB. Fast bei 100 KB", and 104 suits "104 KB. Über 100 KB".
 */
export const preview: LanguagePackTexts<typeof previewEn> = {
  'mail.preview.title': 'Vorschau',
  'mail.preview.desktop': 'Desktop',
  'mail.preview.phone': 'Smartphone',
  'mail.preview.darkSim': 'Dunkelmodus',
  'mail.preview.darkSimNote': 'Nur ungefähr. In echten Postfächern kann es anders aussehen.',
  'mail.preview.showImages': 'Bilder anzeigen',
  'mail.preview.contact': 'Vorschau als',
  'mail.preview.contactNone': 'Kein Kontakt (Ersatztext)',
  'mail.preview.firstName': 'Vorname',
  'mail.preview.lastName': 'Nachname',
  'mail.preview.fieldEmpty': 'nicht ausgefüllt',
  'mail.preview.inboxLine': 'So sieht es im Posteingang aus',
  'mail.preview.subjectEmpty': '(kein Betreff)',
  'mail.preview.senderFallback': 'Dein Unternehmen',
  'mail.preview.tabEmail': 'E-Mail',
  'mail.preview.tabText': 'Nur Text',
  'mail.preview.textEmpty': 'Diese E-Mail hat noch keinen Text.',
  'mail.size.title': 'Größe',
  'mail.size.kb': '{kb} KB',
  'mail.size.warnMark': '{kb} KB, ab hier warnen manche Postfächer',
  'mail.size.ok': '{kb} KB. Weit unter der Größe, ab der manche Postfächer kürzen.',
  'mail.size.nearLimit': '{kb} KB. Fast bei 100 KB, ab da kürzen manche Postfächer.',
  'mail.size.overLimit': '{kb} KB. Über 100 KB: Manche Postfächer kürzen diese E-Mail.',
}
