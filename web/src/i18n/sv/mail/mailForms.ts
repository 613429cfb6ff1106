/*
 * Swedish wording for sign-up forms: creating and editing them, switching them on or off, placing
 * them on a website, and the welcome mail sent after someone confirms. The texts describe a
 * two-step sign-up, where a person submits the form and then says yes in a mail, and several
 * strings depend on that order: the reward shows only after confirmation, and the embedded form
 * leads to the form's own page before any mail goes out. Callers pick strings by key and fill the
 * braces; the table itself decides nothing.
 */
import type { mailForms as mailFormsEn } from '../../en/mail/mailForms.ts'

/**
 * Singular and plural are separate keys because the strings hold no logic, so the caller has to
 * choose before looking one up: a count of 1 with the .one key gives "1 anmälan", while 5 with the
 * plain key gives "5 anmälningar". In ownForm, action, method, POST and the field name email are
 * technical values a visitor's HTML must match, so they stay untranslated. noSender and senderHeld
 * give different causes but promise the same effect, a form that appears closed, so keep their
 * endings aligned. onPages ends in a colon and expects something listed after it.
 */
export const mailForms: Record<keyof typeof mailFormsEn, string> = {
  'email.forms.title': 'Anmälningsformulär',
  'email.forms.text':
    'Låt folk anmäla sig till dina mejl på din webbplats. Varje formulär har en egen sida och kan också ligga på din. Alla som anmäler sig får ett mejl där de bekräftar.',
  'email.forms.help': 'Så fungerar det',
  'email.forms.noSender':
    'Spara en avsändare här ovanför först. Tills dess tar formulären inte emot några anmälningar, och den som försöker får veta att formuläret är stängt.',
  'email.forms.empty': 'Du har inga formulär än.',
  'email.forms.create': 'Nytt formulär',
  'email.forms.newName': 'Anmälningsformulär {n}',
  'email.forms.submitted': '{n} anmälningar',
  'email.forms.submitted.one': '{n} anmälan',
  'email.forms.on': 'På',
  'email.forms.off': 'Av',
  'email.forms.flood':
    'För många anmälde sig inom en timme, så Brindlemark har stängt av formuläret. Titta på dina nya kontakter och slå på det igen om det är riktiga personer.',
  'email.forms.link': 'Länk till formulärets sida',
  'email.forms.open': 'Öppna formulärets sida',
  'email.forms.embed': 'Kod för din webbplats',
  'email.forms.embedPlaceholder': 'Din mejladress',
  'email.forms.embedButton': 'Anmäl mig',
  'email.forms.copy': 'Kopiera',
  'email.forms.copied': 'Kopierat',
  'email.forms.step1': 'Kopiera koden.',
  'email.forms.step2':
    'Klistra in den där formuläret ska vara på din webbplats, till exempel i ett HTML-block.',
  'email.forms.step3':
    'Den som anmäler sig där kommer till formulärets sida och trycker på knappen en gång till. Sedan får personen ett mejl och svarar ja i det.',
  'email.forms.ownForm':
    'Har du redan ett formulär, till exempel i ditt webbplatsverktyg? Det kan skicka folk hit: sätt dess action till länken ovan och dess method till POST, och låt mejlfältet heta ”email”.',
  'email.forms.edit': 'Ändra formuläret',
  'email.forms.onPages':
    'En landningssida behåller formulärets fält och knapp som de var när du publicerade sidan. Publicera igen efter en ändring:',
  'email.forms.field.name': 'Namn',
  'email.forms.field.nameHint': 'Syns bara för dig och dina kollegor.',
  'email.forms.field.heading': 'Rubrik',
  'email.forms.field.text': 'Text',
  'email.forms.field.emailLabel': 'Ovanför mejlfältet',
  'email.forms.field.button': 'Knapp',
  'email.forms.field.success': 'När någon har anmält sig',
  'email.forms.field.askName': 'Fråga efter förnamnet',
  'email.forms.field.nameLabel': 'Ovanför förnamnet',
  'email.forms.field.tags': 'Taggar för dem som anmäler sig',
  'email.forms.noTags': 'Du har inga taggar än. Dem skapar du under Chattinställningar eller på en kontakt.',
  'email.forms.tagsFull': 'Ett formulär kan ge {n} taggar. Avmarkera en om du vill välja en annan.',
  'email.forms.field.reward': 'Tackgåva',
  'email.forms.field.rewardHint':
    'Valfritt: till exempel en rabattkod. Den syns först när personen har bekräftat, aldrig innan. Den kommer också med i välkomstmejlet när du skriver det.',
  'email.forms.save': 'Spara formuläret',
  'email.forms.switchOn': 'Slå på',
  'email.forms.switchOff': 'Stäng av',
  'email.forms.delete': 'Ta bort',
  'email.forms.deleteConfirm':
    'Ta bort ”{name}”? Länken slutar fungera. Kontakterna som har anmält sig där finns kvar.',
  'email.forms.welcome.title': 'Välkomstmejl',
  'email.forms.welcome.on': 'På',
  'email.forms.welcome.off': 'Av',
  'email.forms.welcome.paused': 'Pausat',
  'email.forms.welcome.text': 'Ett mejl som går ut av sig självt när någon bekräftar via formuläret.',
  'email.forms.senderHeld':
    'Din avsändare kontrolleras. Tills det är klart tar formulären inte emot några anmälningar, och den som försöker får veta att formuläret är stängt.',
  'email.forms.welcome.write': 'Skriv ett välkomstmejl',
  'email.forms.welcome.edit': 'Ändra välkomstmejlet',
  'email.forms.welcome.open': 'Se hur det går',
  'email.forms.welcome.switchOn': 'Slå på',
  'email.forms.welcome.switchOff': 'Stäng av',
}
