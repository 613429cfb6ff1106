/*
 * Holds one help topic as plain data: seven questions on inviting colleagues, roles and the life
 * of a workspace, each answered in English and in Swedish. There is no logic here. A section pairs
 * its two languages under one `id`, so the same entry serves both, and it may name the screen it
 * leads to and the role it concerns. The answers describe in prose what the rest of the program
 * does, so they go stale without any error when that behaviour changes.
 */
import type { HelpTopic } from '../helpTopic.ts'

/**
 * A section needs `question`, `answer` and `keywords` in both languages, and a change in one has
 * to be made in the other. Text between asterisks quotes labels of the interface, so a renamed
 * button must be renamed here too. Keywords add words that the answer leaves out, such as "fire"
 * and "quit" for removing a member. `role: 'owner'` stands on the sections about inviting,
 * removing, renaming and deleting, which the "roles" answer gives to the owner. The promise that
 * scheduled posts "wait as drafts and keep their time" matches `buildHoldWrites`, which sets the
 * status to draft and leaves `scheduledAt` alone.
 */
export const workspacesAndMembers: HelpTopic = {
  title: { en: 'Workspaces and members', sv: 'Arbetsytor och medlemmar' },
  screens: ['settings'],
  sections: [
    {
      id: 'invite',
      leadsTo: ['settings/members'],
      role: 'owner',
      en: {
        question: 'How do I invite a colleague?',
        answer:
          'Open *Members* in *Settings*, write their email address, choose their role and press *Send invitation*. They get a link, which works for 14 days. You can also copy the link and send it yourself.',
        keywords: 'invite add member user person team colleague staff employee share access',
      },
      sv: {
        question: 'Hur bjuder jag in en kollega?',
        answer:
          'Öppna *Medlemmar* i *Inställningar*, skriv kollegans e-postadress, välj en roll och tryck på *Skicka inbjudan*. Länken som kommer fungerar i 14 dagar. Du kan också kopiera den och skicka den själv.',
        keywords: 'bjuda in lägga till medlem användare person team kollega personal anställd dela åtkomst',
      },
    },
    {
      id: 'roles',
      leadsTo: ['settings/members'],
      en: {
        question: 'What may an editor and a viewer do?',
        answer:
          'A viewer sees everything and changes nothing. An editor writes and publishes posts, answers messages and connects channels. The owner also invites people, connects apps, and can rename or delete the workspace.',
        keywords:
          'role roles admin rights permissions editor viewer owner may allowed difference change role',
      },
      sv: {
        question: 'Vad får en redaktör och en läsare göra?',
        answer:
          'En läsare ser allt men ändrar inget. En redaktör skriver och publicerar inlägg, svarar på meddelanden och ansluter kanaler. Ägaren bjuder dessutom in folk, ansluter appar och kan byta namn på arbetsytan eller radera den.',
        keywords:
          'roll roller admin rättigheter behörighet redaktör läsare ägare får tillåtet skillnad byta roll',
      },
    },
    {
      id: 'remove',
      leadsTo: ['settings/members'],
      role: 'owner',
      en: {
        question: 'How do I remove a colleague, or change their role?',
        answer:
          'Both are done under *Members* in *Settings*, on the row of that person. Whoever is removed loses access at once. What they have written stays.',
        keywords: 'remove delete member fire left quit employee change role hand over owner access',
      },
      sv: {
        question: 'Hur tar jag bort en kollega, eller byter kollegans roll?',
        answer:
          'Gå till *Medlemmar* i *Inställningar*. Båda sakerna gör du på personens rad. Den som tas bort kommer inte in längre. Det personen har skrivit finns kvar.',
        keywords: 'ta bort medlem slutat sluta anställd byta roll lämna över ägare åtkomst',
      },
    },
    {
      id: 'several-workspaces',
      en: {
        question: 'Can I have several businesses or brands?',
        answer:
          'Yes, one workspace for each. Open the list at the top of the menu, where the name of your workspace stands, and choose *+ New workspace*. You switch between them in the same place.',
        keywords: 'several multiple workspaces brands businesses clients new workspace switch add another',
      },
      sv: {
        question: 'Kan jag ha flera företag eller varumärken?',
        answer:
          'Ja, en arbetsyta för vart och ett. Öppna listan överst i menyn, där arbetsytans namn står, och välj *+ Ny arbetsyta*. Du byter mellan dem på samma ställe.',
        keywords: 'flera arbetsytor varumärken företag kunder ny arbetsyta byta växla lägga till',
      },
    },
    {
      id: 'name-and-time-zone',
      leadsTo: ['settings'],
      role: 'owner',
      en: {
        question: 'How do I change the name or the time zone of the workspace?',
        answer: 'Open *General* in *Settings*, change them, and press *Save*.',
        keywords: 'rename name workspace timezone time zone change company',
      },
      sv: {
        question: 'Hur ändrar jag arbetsytans namn eller tidszon?',
        answer: 'Öppna *Allmänt* i *Inställningar*, ändra dem och tryck på *Spara*.',
        keywords: 'döpa om namn arbetsyta tidszon ändra byta företagsnamn',
      },
    },
    {
      id: 'suspended-workspaces',
      en: {
        question: 'What does it mean that a workspace is suspended?',
        answer:
          'Nothing goes out from it: no posts, messages or auto-replies. Its landing pages are closed to visitors, and apps cannot reach it. Scheduled posts wait as drafts and keep their time. Nothing is deleted. You can still read everything, write drafts and export your contacts. The owner can write to our support to learn why, and how it opens again.',
        keywords: 'suspended paused locked closed banned support workspace',
      },
      sv: {
        question: 'Vad betyder det att en arbetsyta är avstängd?',
        answer:
          'Ingenting går ut från den: inga inlägg, meddelanden eller autosvar. Besökare kommer inte åt landningssidorna, och appar når den inte. Schemalagda inlägg väntar som utkast och behåller sin tid. Inget tas bort. Du kan fortfarande läsa allt, skriva utkast och exportera dina kontakter. Ägaren kan skriva till vår support för att få veta varför, och hur den öppnas igen.',
        keywords: 'avstängd pausad spärrad låst stängd support arbetsyta',
      },
    },
    {
      id: 'delete-workspace',
      leadsTo: ['settings'],
      role: 'owner',
      en: {
        question: 'How do I delete a workspace?',
        answer:
          'Under *Danger zone* at the bottom of *General* in *Settings*. Type the name of the workspace to confirm. All its posts, files, members and channels go for good. What is already published stays on the platforms.',
        keywords: 'delete remove close workspace danger erase everything cancel quit',
      },
      sv: {
        question: 'Hur raderar jag en arbetsyta?',
        answer:
          'Under *Riskzon* längst ner på *Allmänt* i *Inställningar*. Skriv arbetsytans namn för att bekräfta. Alla inlägg, filer, medlemmar och kanaler försvinner för alltid. Det som redan är publicerat ligger kvar på plattformarna.',
        keywords: 'radera ta bort stänga arbetsyta riskzon allt sluta avsluta',
      },
    },
  ],
}
