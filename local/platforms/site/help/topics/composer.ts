/*
 * Holds the questions and answers about writing, scheduling and publishing a post, as one typed
 * object in English and Swedish. A section pairs an en and an sv block under a single id, and some
 * sections add screens to go to, a role or checks. The order follows the work itself: scheduling
 * and formats come first, then texts per channel and drafting help, then what blocks a post, and
 * last what happens after publishing or leaving. There is no logic and no state that changes here,
 * so an edit alters wording or these small settings.
 */
import type { HelpTopic } from '../helpTopic.ts'

/**
 * The words between asterisks repeat labels from the screens, such as Schedule and Schemalägg.
 * They are ordinary text, so renaming a button breaks nothing at compile time and leaves the
 * answer pointing at a label that is gone; change both languages together. The per-channel answer
 * states a fallback: with a base text, an Instagram text and an empty LinkedIn text, Instagram
 * gets its own and LinkedIn the base text. The checks value 'channels' stands on the three
 * sections whose advice depends on a channel: schedule, cannot-schedule and comment-reply. The two
 * sections without a role are about published posts and saved drafts.
 */
export const composer: HelpTopic = {
  title: { en: 'Writing a post', sv: 'Skriva inlägg' },
  screens: ['compose'],
  sections: [
    {
      id: 'schedule',
      leadsTo: ['compose'],
      role: 'editor',
      checks: ['channels'],
      en: {
        question: 'How do I publish or schedule a post?',
        answer:
          'Pick your channels, write the text and add a picture or video. Choose a time under *Publish at* and press *Schedule*. To send it off at once, press *Publish now*.',
        keywords: 'create new write picture video instagram facebook tiktok linkedin time later send out',
      },
      sv: {
        question: 'Hur publicerar eller schemalägger jag ett inlägg?',
        answer:
          'Välj kanaler, skriv texten och lägg till en bild eller video. Välj en tid under *Publiceras* och tryck på *Schemalägg*. Ska det ut direkt trycker du på *Publicera nu*.',
        keywords: 'skapa nytt skriva tid senare skicka ut',
      },
    },
    {
      id: 'story-or-reel',
      role: 'editor',
      en: {
        question: 'How do I publish a story or a reel?',
        answer:
          'Pick your Instagram channel and open its tab. Choose Story or Reel under *Format*. A story takes a picture or a video, a reel needs a video in portrait format.',
        keywords: 'stories reels instagram format',
      },
      sv: {
        question: 'Hur lägger jag upp en story eller en reel?',
        answer:
          'Välj din Instagramkanal och öppna dess flik. Välj Story eller Reel under *Format*. En story kan vara en bild eller en video, en reel behöver en stående video.',
        keywords: 'stories reels händelse instagram format',
      },
    },
    {
      id: 'per-channel',
      role: 'editor',
      en: {
        question: 'How do I write a different text for each channel?',
        answer:
          'Write the text once under *Base text*. Then open the tab of a channel and write there what only that channel should say. A channel whose text you leave empty uses the base text.',
        keywords: 'override own version separate tab instagram linkedin platform vary',
      },
      sv: {
        question: 'Hur skriver jag olika text för olika kanaler?',
        answer:
          'Skriv texten en gång under *Grundtext*. Öppna sedan kanalens flik och skriv det som bara ska stå där. En kanal vars text du lämnar tom använder grundtexten.',
        keywords: 'egen version separat flik instagram linkedin plattform annan text anpassa',
      },
    },
    {
      id: 'write-for-me',
      leadsTo: ['settings/brand'],
      role: 'editor',
      en: {
        question: 'Can Brindlemark write the post for me?',
        answer:
          'Yes. Pick your channels, say in a few words what the post is about, and press *Write a draft*. Then read it through: *Rewrite* and *Shorter* change the text of one channel. It sounds most like you once your *Brand voice* is filled in.',
        keywords: 'ai draft text help caption generate suggestion dictate inspiration',
      },
      sv: {
        question: 'Kan Brindlemark skriva inlägget åt mig?',
        answer:
          'Ja. Välj kanaler, skriv med några ord vad inlägget handlar om och tryck på *Skriv ett utkast*. Läs sedan igenom det: *Skriv om* och *Kortare* ändrar texten för en kanal. Det låter mest som ni när ert *Tonläge* är ifyllt.',
        keywords: 'ai utkast text hjälp bildtext skapa förslag diktera inspiration',
      },
    },
    {
      id: 'cannot-schedule',
      role: 'editor',
      checks: ['channels'],
      leadsTo: ['channels'],
      en: {
        question: 'Why can I not schedule my post?',
        answer:
          'A post needs at least one channel, a time that has not passed, and what its channels ask for. Instagram, for example, wants a picture or a video. What is missing stands in red at the channel: put that right, and press *Schedule* again.',
        keywords: 'error red validation button grey disabled not working cannot publish',
      },
      sv: {
        question: 'Varför kan jag inte schemalägga mitt inlägg?',
        answer:
          'Ett inlägg behöver minst en kanal, en tid som inte har passerat och det som kanalerna kräver. Instagram vill till exempel ha en bild eller video. Det som saknas står i rött vid kanalen: rätta till det och tryck på *Schemalägg* igen.',
        keywords: 'fel röd validering spärrat knapp grå går inte publicera',
      },
    },
    {
      id: 'comment-reply',
      leadsTo: ['flows'],
      role: 'editor',
      checks: ['channels'],
      en: {
        question: 'Can people who comment on the post get an auto-reply?',
        answer:
          'Yes, on Instagram and Facebook. Under *Auto-reply to comments*, pick an auto-reply or press *Create auto-reply*. It starts the moment the post is out.',
        keywords: 'comment dm direct message automatic keyword link answer',
      },
      sv: {
        question: 'Kan den som kommenterar inlägget få ett autosvar?',
        answer:
          'Ja, på Instagram och Facebook. Välj ett autosvar under *Autosvar på kommentarer*, eller tryck på *Skapa autosvar*. Det börjar gälla i samma stund som inlägget är ute.',
        keywords: 'kommentar dm direktmeddelande automatiskt nyckelord länk svara',
      },
    },
    {
      id: 'hashtags',
      role: 'editor',
      en: {
        question: 'Where do I put hashtags, a link or a first comment?',
        answer:
          'Hashtags and the first comment have a field in the tab of each channel whose platform takes them. The button *hashtags* suggests some that fit the text. The link has its own field under *Base text*.',
        keywords: 'hashtag tag tags field post',
      },
      sv: {
        question: 'Var skriver jag hashtaggar, en länk eller en första kommentar?',
        answer:
          'Hashtaggar och den första kommentaren har ett fält på fliken för varje kanal vars plattform tar emot dem. Knappen *hashtaggar* föreslår några som passar texten. Länken har ett eget fält under *Grundtext*.',
        keywords: 'hashtagg tagg taggar fält inlägg',
      },
    },
    {
      id: 'after-publishing',
      en: {
        question: 'Can I change a post that is already out?',
        answer:
          'Not from here. Change or delete it in the app of the platform. If you want it to go out once more, open it under *Posts* and press *Duplicate*.',
        keywords:
          'edit delete undo take back published instagram facebook correct mistake typo spelling live',
      },
      sv: {
        question: 'Kan jag ändra ett inlägg som redan är ute?',
        answer:
          'Inte härifrån. Ändra eller ta bort det i plattformens egen app. Vill du skicka ut det en gång till letar du upp det under *Inlägg* och trycker på *Duplicera*.',
        keywords: 'redigera ta bort ångra ta tillbaka publicerat rätta fel stavfel',
      },
      leadsTo: ['queue'],
    },
    {
      id: 'draft-saved',
      leadsTo: ['queue'],
      en: {
        question: 'Is my text saved if I leave?',
        answer:
          'Yes. A draft is saved by itself while you write, and lies under *Posts*, in the tab *Drafts*. A post that is already scheduled changes only when you press *Schedule* again.',
        keywords: 'save lost close autosave draft disappeared unsaved',
      },
      sv: {
        question: 'Sparas min text om jag lämnar sidan?',
        answer:
          'Ja. Ett utkast sparas av sig självt medan du skriver och ligger under *Inlägg*, på fliken *Utkast*. Ett inlägg som redan är schemalagt ändras först när du trycker på *Schemalägg* igen.',
        keywords: 'spara borta stänga autospara utkast försvunnit osparat',
      },
    },
  ],
}
