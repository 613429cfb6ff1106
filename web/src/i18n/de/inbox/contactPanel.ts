/*
 * German texts for the contact panel of the inbox: email address and where it came from, consent
 * to emails, birthday and other fields, recent activity, and deletion. The code is one constant
 * object of plain strings, with no logic or state. Both imports are type-only and vanish at
 * compile time, so the English texts serve as a type here and are not loaded through this module.
 * The wording addresses the user informally as "du" and calls the contact "die Person".
 */
import type { contactPanel as contactPanelEn } from '../../en/inbox/contactPanel.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Keys are identifiers shared with the English object through the type annotation, so only the
 * values are translated. Keep {field} spelled as it is: with "Geburtstag" the message reads
 * „Geburtstag“ ist nicht vollständig. The noFields text deliberately stops after "in den", without
 * a full stop, so whatever is shown behind it must finish the sentence. The birthday hint and its
 * error message name the same two forms, 1990-05-14 or 14. Mai without a year; change them
 * together, and only along with the input they describe.
 */
export const contactPanel: LanguagePackTexts<typeof contactPanelEn> = {
  'inbox.contact': 'Kontakt',
  'inbox.contact.email': 'E-Mail-Adresse',
  'inbox.contact.claim':
    'Das Ja kam von dieser Adresse, die jemand in diesem Chat geschrieben hat. Frag per E-Mail nach, um sicher zu sein, dass sie dieser Person gehört.',
  'inbox.contact.emailSource.flow': 'In einem Chat geschrieben.',
  'inbox.contact.emailSource.form': 'In einem Anmeldeformular eingetragen.',
  'inbox.contact.emailSource.manual': 'Von jemandem aus deinem Team hinzugefügt.',
  'inbox.contact.invalidEmail':
    'Diese E-Mail-Adresse ist nicht vollständig. Prüf sie und speichere noch einmal.',
  'inbox.contact.consent': 'E-Mails von dir',
  'inbox.contact.consent.none': 'Noch nicht gefragt',
  'inbox.contact.consent.pending': 'Antwort steht noch aus',
  'inbox.contact.consent.confirmed': 'Hat eingewilligt',
  'inbox.contact.consent.unsubscribed': 'Abgemeldet',
  'inbox.contact.consentImport.waiting':
    'Brindlemark hat noch nicht geprüft, wie die Person zugestimmt hat. Bis dahin bekommt sie keine E-Mails.',
  'inbox.contact.consentImport.rejected':
    'Brindlemark hat nicht freigegeben, wie die Person zugestimmt hat. Sie bekommt deshalb keine E-Mails.',
  'inbox.contact.consentSaveFirst':
    'Klick zuerst auf Speichern. Eine Einwilligung gilt für die gespeicherte Adresse, nicht für die, die du gerade eingibst.',
  'inbox.contact.pendingHint':
    'Die Person hat eine Bestätigungsmail von dir und muss noch antworten. Eine neue bekommt sie, wenn sie dir ihre Adresse noch einmal gibt.',
  'inbox.contact.askConfirm': 'Per E-Mail fragen',
  'inbox.contact.askConfirmSent': 'Gesendet. Mit dem Link in der Bestätigungs-E-Mail willigt die Person ein.',
  'inbox.contact.markAgreed': 'Hat schon Ja gesagt',
  'inbox.contact.markAgreedHint':
    'Trag nur ein Ja ein, das du von der Person selbst hast, zum Beispiel bei einem Besuch.',
  'inbox.contact.markAgreedDone': 'Notiert. Die Person kann jetzt deine E-Mails bekommen.',
  'inbox.contact.fields': 'Angaben',
  'inbox.contact.noFields':
    'Möchtest du einen Geburtstag oder eine Telefonnummer festhalten? Ein Feld dafür bekommst du in den',
  'inbox.contact.listHint': 'Mit Kommas trennen',
  'inbox.contact.birthdayHint': '14. März oder 1990-03-14',
  'inbox.contact.invalidBirthday':
    'Dieser Geburtstag ist nicht lesbar. Schreib ihn so: 1990-05-14, oder ohne Jahr: 14. Mai.',
  'inbox.contact.unreadable': '„{field}“ ist nicht vollständig. Füll das Feld noch einmal aus oder leere es.',
  'inbox.contact.save': 'Speichern',
  'inbox.contact.flow': 'Letzte Automatisierung',
  'inbox.contact.clicks': 'Geöffnete Links',
  'inbox.contact.noFlow': 'Noch keine',
  'inbox.contact.noClicks': 'Noch keine',
  'inbox.contact.openContacts': 'Alle Kontakte',
  'inbox.contact.delete': 'Kontakt löschen',
  'inbox.contact.deleteTitle': 'Diesen Kontakt löschen?',
  'inbox.contact.deleteText':
    'Die Unterhaltung, alles, was du hier notiert hast, und die Kommentare der Person auf diesem Konto werden gelöscht. Automatisierungen schreiben ihr nicht mehr. Das kann nicht rückgängig gemacht werden. Wenn die Person dir wieder schreibt, kommt sie als neuer Kontakt zurück.',
  'inbox.contact.deleteConfirm': 'Endgültig löschen',
}
