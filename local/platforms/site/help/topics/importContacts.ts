/*
 * Supplies the bilingual help on bringing an existing contact list into a workspace. It is a
 * single constant with no logic, checked against the shared topic type when compiled. The sections
 * move from running an import, to getting the list out of another tool, to why some people arrive
 * without email, and finally to which lists are refused. Consent ties them together: people who
 * unsubscribed are brought along so they stay excluded, and those without a shown yes are kept as
 * contacts but receive no emails.
 */
import type { HelpTopic } from '../helpTopic.ts'

/**
 * Optional fields vary with the question. The import steps carry the editor role, although the
 * answer says the owner confirms at the end, so both people matter when this flow changes. The
 * export section names two destinations because its answer covers two routes: the import screen
 * for files and keys, and the apps page in settings for Mailchimp. The last two sections explain
 * rules instead of steps and therefore have neither a destination nor a role. Tool names such as
 * `mailerlite` and `beehiiv` appear just in the keywords, while the answer covers them as any
 * other tool that can save CSV.
 */
export const importContacts: HelpTopic = {
  title: { en: 'Importing contacts', sv: 'Importera kontakter' },
  screens: ['contacts'],
  sections: [
    {
      id: 'import',
      leadsTo: ['contacts/import'],
      role: 'editor',
      en: {
        question: 'How do I import my contacts?',
        answer:
          'Open *Contacts* and press *Import contacts*. Choose where your list is now: a CSV file, Brevo or Klaviyo. Check the columns, and see what would become of each person before anything is saved. The owner of the workspace confirms the import at the end.',
        keywords:
          'import upload add bring move customers list file csv excel mailchimp brevo klaviyo kit shopify email list',
      },
      sv: {
        question: 'Hur importerar jag mina kontakter?',
        answer:
          'Öppna *Kontakter* och tryck på *Importera kontakter*. Välj var listan finns nu: i en CSV-fil, Brevo eller Klaviyo. Kontrollera kolumnerna och se vad som händer med varje person innan något sparas. Arbetsytans ägare bekräftar importen till sist.',
        keywords:
          'importera ladda upp lägga in flytta kundlista lista csv excel mailchimp brevo klaviyo kit shopify mejllista',
      },
    },
    {
      id: 'export-from-your-old-tool',
      leadsTo: ['contacts/import', 'settings/apps'],
      en: {
        question: 'How do I get my list out of Mailchimp, Brevo, Klaviyo or another tool?',
        answer:
          'From Brevo and Klaviyo, Brindlemark reads it with a key, and from Mailchimp too, under *Apps* in *Settings*. In any other tool, open the list of your subscribers, look for Export and save it as CSV. Take the people who have unsubscribed along: then they never get an email by mistake.',
        keywords:
          'export csv mailchimp brevo klaviyo kit mailerlite shopify squarespace beehiiv substack old tool',
      },
      sv: {
        question: 'Hur får jag ut min lista ur Mailchimp, Brevo, Klaviyo eller ett annat verktyg?',
        answer:
          'Från Brevo och Klaviyo läser Brindlemark den med en nyckel, och från Mailchimp också, under *Appar* i *Inställningar*. I andra verktyg öppnar du listan med prenumeranter, letar efter Exportera och sparar den som CSV. Ta med dem som har avregistrerat sig: då får de aldrig ett mejl av misstag.',
        keywords:
          'exportera csv mailchimp brevo klaviyo kit mailerlite shopify squarespace beehiiv substack gammalt verktyg',
      },
    },
    {
      id: 'without-email',
      en: {
        question: 'Why did some people come in without email?',
        answer:
          'Because the list does not show that they said yes, or because they signed up long ago and have not heard from you since. They are among your contacts, but get no emails until they say yes. The reason for each row stands in the result of the import.',
        keywords: 'without email skipped rows missing not confirmed old unsubscribed result import',
      },
      sv: {
        question: 'Varför kom några med utan mejl?',
        answer:
          'För att listan inte visar att de har tackat ja, eller för att de anmälde sig för länge sedan och inte har hört av dig sedan dess. De finns bland dina kontakter men får inga mejl förrän de tackar ja. Orsaken för varje rad står i importens resultat.',
        keywords: 'utan mejl hoppades över rader saknas inte bekräftat gammal avregistrerad resultat import',
      },
    },
    {
      id: 'bought-lists',
      en: {
        question: 'Can I import a list that I have bought?',
        answer:
          'No. Emails from Brindlemark go only to people who have asked for yours. Addresses that were bought, rented or copied from web sites cannot be imported.',
        keywords: 'bought rented purchased list spam allowed copied addresses',
      },
      sv: {
        question: 'Kan jag importera en lista som jag har köpt?',
        answer:
          'Nej. Mejl från Brindlemark går bara till dem som har bett om dina. Adresser som är köpta, hyrda eller kopierade från webbplatser går inte att importera.',
        keywords: 'köpt hyrd lista spam tillåtet kopierade adresser',
      },
    },
  ],
}
