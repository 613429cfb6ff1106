/*
 * Supplies the Swedish wording for a panel about one contact: their email address and where it
 * came from, their answer about receiving mail, saved fields, recent activity and deletion. It is
 * plain data with no logic; calling code looks a string up by key and shows it. The English table
 * is imported as a type only, so it shapes the keys here but adds nothing at runtime.
 */
import type { contactPanel as contactPanelEn } from '../../en/inbox/contactPanel.ts'

/**
 * Record over the English keys makes the compiler reject a key that is absent here or one that
 * English lacks, so keys are added or renamed in both languages together. Only the keys are
 * checked: {field} in the unreadable message is ordinary text to TypeScript and must keep its
 * exact spelling. The birthday hint and its error name the same two forms, 1990-05-14 and 14 maj,
 * so change them as a pair. The noFields text stops after "i" without a full stop because the
 * sentence needs something placed after it.
 */
export const contactPanel: Record<keyof typeof contactPanelEn, string> = {
  'inbox.contact': 'Kontakt',
  'inbox.contact.email': 'E-postadress',
  'inbox.contact.claim':
    'Svaret ja kom från den här adressen, som någon skrev i chatten. Fråga via mejl för att vara säker på att den är personens egen.',
  'inbox.contact.emailSource.flow': 'Personen skrev den i en chatt.',
  'inbox.contact.emailSource.form': 'Personen fyllde i den i ett formulär.',
  'inbox.contact.emailSource.manual': 'Någon av er har lagt till den.',
  'inbox.contact.invalidEmail': 'E-postadressen är inte komplett. Kolla den och spara igen.',
  'inbox.contact.consent': 'Mejl från er',
  'inbox.contact.consent.none': 'Inte tillfrågad än',
  'inbox.contact.consent.pending': 'Väntar på svar',
  'inbox.contact.consent.confirmed': 'Har tackat ja',
  'inbox.contact.consent.unsubscribed': 'Har tackat nej',
  'inbox.contact.consentImport.waiting':
    'Brindlemark har inte kontrollerat än hur personen tackade ja. Fram till dess kommer inga mejl.',
  'inbox.contact.consentImport.rejected':
    'Brindlemark godkände inte hur personen tackade ja, så det kommer inga mejl.',
  'inbox.contact.consentSaveFirst':
    'Spara adressen först. Ett ja till era mejl gäller den sparade adressen, inte den du håller på att skriva.',
  'inbox.contact.pendingHint':
    'Personen har fått ett mejl att svara på. Ett nytt skickas om hen ger er sin adress igen.',
  'inbox.contact.askConfirm': 'Fråga via mejl',
  'inbox.contact.askConfirmSent': 'Skickat. Personen tackar ja genom att trycka på länken i mejlet.',
  'inbox.contact.markAgreed': 'Har redan tackat ja',
  'inbox.contact.markAgreedHint':
    'Markera bara ett ja som personen själv har gett er, till exempel på plats hos er.',
  'inbox.contact.markAgreedDone': 'Noterat. Nu kan personen få era mejl.',
  'inbox.contact.fields': 'Uppgifter',
  'inbox.contact.noFields': 'Vill du spara en födelsedag eller ett telefonnummer? Lägg till ett fält i',
  'inbox.contact.listHint': 'Sätt komma emellan',
  'inbox.contact.birthdayHint': '1990-05-14 eller 14 maj',
  'inbox.contact.invalidBirthday':
    'Födelsedagen går inte att tyda. Skriv den som 1990-05-14, eller som 14 maj utan år.',
  'inbox.contact.unreadable': '”{field}” är inte komplett. Fyll i fältet igen eller töm det.',
  'inbox.contact.save': 'Spara',
  'inbox.contact.flow': 'Senaste autosvar',
  'inbox.contact.clicks': 'Länkar som personen har öppnat',
  'inbox.contact.noFlow': 'Inget än',
  'inbox.contact.noClicks': 'Inga än',
  'inbox.contact.openContacts': 'Alla kontakter',
  'inbox.contact.delete': 'Ta bort kontakten',
  'inbox.contact.deleteTitle': 'Ta bort kontakten?',
  'inbox.contact.deleteText':
    'Konversationen, allt ni har sparat här och personens kommentarer på kontot tas bort, och inga fler autosvar skickas till hen. Det går inte att ångra. Om personen skriver till er igen kommer hen tillbaka som en ny kontakt.',
  'inbox.contact.deleteConfirm': 'Ta bort för alltid',
}
