/*
 * Supplies the German texts for the sender settings: the form labels and hints, the sender's
 * status, and the messages shown after saving. The object is plain data checked against the type
 * of the English pack, which is imported for its type alone. Names in braces such as {from} and
 * {reason} are ordinary characters here, and nothing in this module fills them in.
 */
import type { email as emailEn } from '../../en/mail/email.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

export const email: LanguagePackTexts<typeof emailEn> = {
  'emailSettings.subtitle': 'Von wem deine E-Mails kommen, und deine Anmeldeformulare.',
  'email.title': 'Absender',
  'email.text':
    'Das ist der Absender deiner E-Mails. In jeder E-Mail stehen dein Firmenname und deine Postadresse, damit alle wissen, wer schreibt.',
  'email.companyName': 'Firmenname',
  'email.fromName': 'Absendername',
  'email.fromNameHint': 'Der Name, den Leute im Posteingang sehen.',
  'email.postalAddress': 'Postadresse',
  'email.postalAddressHint': 'Steht unten in jeder E-Mail.',
  'email.handle': 'Absenderadresse',
  'email.handleHint': '3 bis 30 Kleinbuchstaben, Ziffern oder Bindestriche.',
  'email.replyTo': 'Antworten gehen an',
  'email.replyToHint': 'Die Adresse, unter der du Antworten liest.',
  'email.save': 'Absender speichern',
  'email.saved': 'Gespeichert. Deine E-Mails kommen von {from}.',
  'email.from': 'Gesendet von {from}',
  'email.notSetUp': 'Noch kein Absender gespeichert. Füll alle Felder aus, dann kannst du E-Mails senden.',
  'email.status.none': 'Nicht eingerichtet',
  'email.status.active': 'Bereit zum Senden',
  'email.status.review': 'Wird geprüft',
  'email.status.suspended': 'Gestoppt',
  'email.statusReason': 'Grund: {reason}',
  'email.ownerOnly': 'Nur der Inhaber dieses Arbeitsbereichs kann den Absender ändern.',
  'email.sandbox': 'Deine E-Mails werden über Amazon SES zugestellt.',
}
