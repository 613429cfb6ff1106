/*
 * Carries the help texts on posts that are scheduled, published, failed or waiting. The answers
 * together describe how a post moves between the tabs: cancelling a schedule turns it back into a
 * draft, a post that cannot carry on ends under *Failed*, and *Retry* sends it again from there.
 * Because several answers name the same tabs and buttons, a new label has to be carried through
 * all of them in both languages. The object itself is constant data without logic.
 */
import type { HelpTopic } from '../helpTopic.ts'

/**
 * The title says Posts while the screen is called 'queue', so the id of the screen is not the name
 * that people see. The section 'not-published' is the only one with checks, and it leads to two
 * places because its steps need both: the channel is reconnected first, since a retry over a lost
 * connection would fail again. Deleting a scheduled post likewise takes two steps, *Cancel
 * schedule* and then *Delete*. For a partly published post, take three channels of which two have
 * it: *Retry* sends to the third alone. Only 'waiting' carries no role, and its advice is to leave
 * the post alone.
 */
export const queue: HelpTopic = {
  title: { en: 'Posts', sv: 'Inlägg' },
  screens: ['queue'],
  sections: [
    {
      id: 'not-published',
      leadsTo: ['queue', 'channels'],
      role: 'editor',
      checks: ['channels', 'failedPosts'],
      en: {
        question: 'Why was my post not published?',
        answer:
          'Open *Posts* and the tab *Failed*: the reason stands on the post. Often the channel has lost its connection, so press *Reconnect* under *Channels* first. Then press *Retry* on the post.',
        keywords:
          'fail failed error problem went wrong did not go out never came nothing published retry send again',
      },
      sv: {
        question: 'Varför publicerades inte mitt inlägg?',
        answer:
          'Öppna *Inlägg* och fliken *Misslyckade*: orsaken står på inlägget. Ofta har kanalen tappat kontakten, så tryck först på *Anslut igen* under *Kanaler*. Tryck sedan på *Försök igen* på inlägget.',
        keywords:
          'misslyckades misslyckat fel problem gick inte ut kom aldrig ut inget publiceras försöka skicka igen',
      },
    },
    {
      id: 'delete',
      leadsTo: ['queue'],
      role: 'editor',
      en: {
        question: 'How do I delete a post?',
        answer:
          'Find it under *Posts* and press the bin, *Delete*. A scheduled post you stop first, with *Cancel schedule*. A post that is already out you delete in the app of the platform.',
        keywords: 'draft failed published instagram facebook',
      },
      sv: {
        question: 'Hur tar jag bort ett inlägg?',
        answer:
          'Leta upp det under *Inlägg* och tryck på papperskorgen, *Ta bort*. Ett schemalagt inlägg stoppar du först, med *Avbryt schemaläggning*. Ett inlägg som redan är ute tar du bort i plattformens egen app.',
        keywords: 'utkast misslyckat publicerat',
      },
    },
    {
      id: 'stop',
      leadsTo: ['queue'],
      role: 'editor',
      en: {
        question: 'How do I stop a scheduled post?',
        answer:
          'Find it in the tab *Scheduled* and press *Cancel schedule*. It does not go out, and stays under *Drafts*, where you can schedule it again or delete it.',
        keywords: 'cancel unschedule pause take back undo regret',
      },
      sv: {
        question: 'Hur stoppar jag ett schemalagt inlägg?',
        answer:
          'Leta upp det på fliken *Schemalagda* och tryck på *Avbryt schemaläggning*. Då går det inte ut. Det ligger kvar under *Utkast*, där du kan schemalägga det igen eller ta bort det.',
        keywords: 'avbryta pausa ångra ta tillbaka',
      },
    },
    {
      id: 'partly',
      leadsTo: ['queue'],
      role: 'editor',
      en: {
        question: 'What does "Partially published" mean?',
        answer:
          'Some channels have the post and others do not. Press *Retry*: it sends only to those that are missing, so nobody sees it twice.',
        keywords: 'partly some channels half only missing instagram facebook not twice double',
      },
      sv: {
        question: 'Vad betyder ”Delvis publicerat”?',
        answer:
          'Några kanaler har fått inlägget och andra inte. Tryck på *Försök igen*: det skickas bara till dem som saknas, så ingen ser det två gånger.',
        keywords: 'delvis några kanaler halva bara saknas instagram facebook inte dubbelt två gånger',
      },
    },
    {
      id: 'evergreen',
      leadsTo: ['queue'],
      role: 'editor',
      en: {
        question: 'Can a good post go out again by itself?',
        answer:
          'Yes. Press *Evergreen* on the post in the tab *Published*. Then open the tab *Evergreen* and choose the days. Each time one post comes back with a new caption, and you decide whether you read it first.',
        keywords: 'evergreen recycle repeat reuse again old best posts recurring repost',
      },
      sv: {
        question: 'Kan ett bra inlägg gå ut igen av sig självt?',
        answer:
          'Ja. Tryck på *Återkommande* på inlägget på fliken *Publicerade*. Öppna sedan fliken *Återkommande* och välj dagar. Varje gång kommer ett inlägg tillbaka med ny text, och du bestämmer om du vill läsa den först.',
        keywords: 'återkommande återanvända upprepa igen gammalt bästa inlägg repris',
      },
    },
    {
      id: 'copy',
      leadsTo: ['queue'],
      role: 'editor',
      en: {
        question: 'How do I copy a post?',
        answer:
          'Press *Duplicate* on it. The copy is a new draft with the same text, pictures and channels, and opens at once.',
        keywords: 'duplicate reuse copy same again template',
      },
      sv: {
        question: 'Hur kopierar jag ett inlägg?',
        answer:
          'Tryck på *Duplicera* på det. Kopian är ett nytt utkast med samma text, bilder och kanaler, och öppnas direkt.',
        keywords: 'duplicera återanvända kopia samma mall',
      },
    },
    {
      id: 'waiting',
      leadsTo: ['queue'],
      en: {
        question: 'Why is my video still uploading or waiting?',
        answer:
          'Large videos take a while, and YouTube, TikTok and X sometimes ask us to wait. Leave the post as it is: it carries on by itself. If it cannot, it moves to *Failed* and says what to do.',
        keywords: 'video slow uploading processing paused waiting long time',
      },
      sv: {
        question: 'Varför laddas min video fortfarande upp, eller väntar?',
        answer:
          'Stora videor tar tid, och YouTube, TikTok och X ber oss ibland att vänta. Låt inlägget vara: det fortsätter av sig självt. Går det inte hamnar det under *Misslyckade* och säger vad du ska göra.',
        keywords: 'video långsam laddar upp bearbetas pausad väntar lång tid',
      },
    },
  ],
}
