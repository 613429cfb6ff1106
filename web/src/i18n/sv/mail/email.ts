/*
 * Swedish wording for the sender settings: company name, sender name, addresses, sending status
 * and the messages around saving. The strings are looked up by key, and the key set is tied to the
 * English table at compile time.
 */
import type { email as emailEn } from '../../en/mail/email.ts'

/**
 * The subtitle key starts with emailSettings although it sits in this table, so a key's prefix
 * does not tell which table owns it. {from} and {reason} are literal text until a caller replaces
 * them, so they must survive any rewording.
 */
export const email: Record<keyof typeof emailEn, string> = {
  'emailSettings.subtitle': 'Vem dina mejl kommer från, och dina anmälningsformulär.',
  'email.title': 'Avsändare',
  'email.text':
    'Det här är vem dina mejl kommer från. Varje mejl visar företagets namn och postadress, så att alla vet vem som skriver.',
  'email.companyName': 'Företagsnamn',
  'email.fromName': 'Avsändarnamn',
  'email.fromNameHint': 'Namnet som syns i mottagarens inkorg.',
  'email.postalAddress': 'Postadress',
  'email.postalAddressHint': 'Visas längst ner i varje mejl.',
  'email.handle': 'Avsändaradress',
  'email.handleHint': '3 till 30 små bokstäver (a–z), siffror eller bindestreck.',
  'email.replyTo': 'Svar går till',
  'email.replyToHint': 'Adressen där du läser vad folk svarar.',
  'email.save': 'Spara avsändaren',
  'email.saved': 'Sparat. Dina mejl kommer från {from}.',
  'email.from': 'Skickas från {from}',
  'email.notSetUp': 'Ingen avsändare är sparad än. Fyll i alla fält, så kan du skicka mejl.',
  'email.status.none': 'Inte klar',
  'email.status.active': 'Klar att skicka',
  'email.status.review': 'Granskas',
  'email.status.suspended': 'Stoppad',
  'email.statusReason': 'Varför: {reason}',
  'email.ownerOnly': 'Bara arbetsytans ägare kan ändra avsändaren.',
  'email.sandbox': 'Dina mejl levereras av Amazon SES.',
}
