/*
 * Answers questions about the contact list in English and Swedish: who lands in it, how to group,
 * label, export and delete people, and who may be emailed. The data is a single object literal
 * checked against the imported type, with both languages side by side under one section id.
 * Sections that change contacts or concern emailing them carry the role 'editor', while those that
 * explain the list or export it carry none. Several answers state rules that the product has to
 * keep, on consent, activity levels and deletion, so they need editing whenever those rules
 * change.
 */
import type { HelpTopic } from '../helpTopic.ts'

/**
 * The activity levels overlap and are to be read from the top, first match wins. Somebody who
 * wrote 3 days ago and has written three times is Very active; with two messages and no opened
 * link the same person is only Active. Ten messages, the last 20 days ago, also give Active,
 * because the 7-day condition fails, and a last message 40 days ago gives Quiet. The limits of 7
 * days, 30 days and three messages are typed out in both languages. The consent answer is as
 * strict: a no stands, and somebody not yet asked is not a yes.
 */
export const contacts: HelpTopic = {
  title: { en: 'Contacts', sv: 'Kontakter' },
  screens: ['contacts'],
  sections: [
    {
      id: 'who',
      leadsTo: ['contacts'],
      en: {
        question: 'Who ends up among my contacts?',
        answer:
          'Everybody who writes to you or answers one of your auto-replies, and the people on a list that you have imported. You find somebody with the search, by name or email address.',
        keywords: 'contact people customers list where from search find',
      },
      sv: {
        question: 'Vilka hamnar bland mina kontakter?',
        answer:
          'Alla som skriver till dig eller svarar på ett av dina autosvar, och personerna på en lista som du har importerat. Du hittar någon med sökningen, på namn eller e-postadress.',
        keywords: 'kontakt personer kunder lista varifrån söka hitta',
      },
    },
    {
      id: 'save-a-group',
      leadsTo: ['contacts'],
      role: 'editor',
      en: {
        question: 'How do I save a group of contacts?',
        answer:
          'Choose who belongs to it under *Filters*, such as a tag or a birthday this month, and press *Save as a list*. Everybody who matches later joins the list by themselves.',
        keywords: 'group segment list filter save tag audience birthday',
      },
      sv: {
        question: 'Hur sparar jag en lista med kontakter?',
        answer:
          'Välj vilka som hör dit under *Filter*, till exempel en tagg eller de som fyller år den här månaden, och tryck på *Spara som lista*. Alla som stämmer in senare kommer med av sig själva.',
        keywords: 'grupp segment lista filter spara tagg målgrupp födelsedag',
      },
    },
    {
      id: 'who-gets-emails',
      leadsTo: ['contacts'],
      role: 'editor',
      en: {
        question: 'Who may get emails from me?',
        answer:
          'Those who have said yes to emails from you. Open a contact to see it under *Emails from you*. If somebody has not been asked yet, press *Ask by email*, or *They have said yes* if they told you so when they visited you. Whoever wants no more emails presses the link to unsubscribe in one of them. A no always stands.',
        keywords: 'send email consent permission gdpr allowed newsletter subscribe yes mailing marketing',
      },
      sv: {
        question: 'Vilka får jag mejla?',
        answer:
          'De som har tackat ja till mejl från dig. Öppna en kontakt för att se det under *Mejl från er*. Är någon inte tillfrågad än trycker du på *Fråga via mejl*, eller på *Har redan tackat ja* om personen sa det när ni sågs. Den som inte vill ha fler mejl trycker på länken för att avregistrera sig i ett av dem. Ett nej gäller alltid.',
        keywords:
          'skicka mejl samtycke tillstånd gdpr tillåtet nyhetsbrev prenumerera utskick marknadsföring',
      },
    },
    {
      id: 'activity',
      leadsTo: ['contacts'],
      en: {
        question: 'What do "Very active", "Active" and "Quiet" mean?',
        answer:
          '*Very active*, which the dashboard calls *Hot*, is somebody who wrote in the last 7 days and has written at least three times or opened a link of yours. *Active* is anybody who wrote in the last 30 days. All others are *Quiet*.',
        keywords: 'hot warm cold activity engagement contacts',
      },
      sv: {
        question: 'Vad betyder ”Mycket aktiv”, ”Aktiv” och ”Tyst”?',
        answer:
          '*Mycket aktiv* är den som har skrivit de senaste 7 dagarna och har skrivit minst tre gånger eller öppnat en länk från dig. *Aktiv* är den som har skrivit de senaste 30 dagarna. Alla andra räknas som *Tyst*.',
        keywords: 'heta het varm kall aktivitet kontakter',
      },
    },
    {
      id: 'tags-and-details',
      leadsTo: ['contacts', 'chat/settings'],
      role: 'editor',
      en: {
        question: 'Where do I note a birthday, a phone number or an allergy?',
        answer:
          'On the contact, under *Details*. If the field is not there yet, add it in *Chat settings*, under *Contact fields*. For several people at once, tick them in the list and press *Add tag*.',
        keywords: 'note write down field birthday phone allergy tag details custom information label',
      },
      sv: {
        question: 'Var skriver jag upp en födelsedag, ett telefonnummer eller en allergi?',
        answer:
          'På kontakten, under *Uppgifter*. Finns fältet inte än lägger du till det i *Chattinställningar*, under *Kontaktfält*. Gäller det flera personer bockar du för dem i listan och trycker på *Sätt tagg*.',
        keywords:
          'anteckna anteckning skriva upp fält födelsedag telefon allergi tagg uppgifter information märka',
      },
    },
    {
      id: 'export',
      leadsTo: ['contacts'],
      en: {
        question: 'How do I export my contacts?',
        answer:
          'Press *Export*, and you get the contacts that the list shows as a CSV file, which any spreadsheet opens. To take only some of them, tick those first.',
        keywords: 'export download csv excel spreadsheet file backup',
      },
      sv: {
        question: 'Hur exporterar jag mina kontakter?',
        answer:
          'Tryck på *Exportera*, så får du kontakterna som listan visar som en CSV-fil, som alla kalkylprogram kan öppna. Vill du bara ha några av dem bockar du för dem först.',
        keywords: 'exportera ladda ner csv excel kalkylark fil säkerhetskopia',
      },
    },
    {
      id: 'delete',
      leadsTo: ['contacts'],
      role: 'editor',
      en: {
        question: 'How do I delete a contact?',
        answer:
          'Open the contact and press *Delete contact*. The conversation and everything you have noted go too, and that cannot be undone. If they write again, they come back as a new contact.',
        keywords: 'delete remove erase forget gdpr person customer',
      },
      sv: {
        question: 'Hur tar jag bort en kontakt?',
        answer:
          'Öppna kontakten och tryck på *Ta bort kontakten*. Konversationen och allt du har antecknat försvinner också, och det går inte att ångra. Skriver personen igen kommer den tillbaka som en ny kontakt.',
        keywords: 'ta bort radera glömma gdpr person kund',
      },
    },
  ],
}
