/*
 * Provides the bilingual help for the start screen: first steps, what the cards show, how to
 * rearrange them, where to learn more and how to change the phone menu bar. It is static data that
 * importers read as one object. Only the first section has a role, because it asks the reader to
 * connect accounts and write, while the rest concerns reading or a personal layout.
 */
import type { HelpTopic } from '../helpTopic.ts'

/**
 * In first-steps, leadsTo lists 'channels', 'settings/brand' and 'compose' in the same order as
 * the answer walks through them: connect an account, describe the brand voice, write a post. Keep
 * the two in step when a stage is added or moved. Sections without leadsTo describe something done
 * on the dashboard or in the menu, so they name no other screen. Keywords is one string with
 * spaces between the words, not an array, and it holds both spellings of words such as customize
 * and customise, so that either can be found in it.
 */
export const dashboard: HelpTopic = {
  title: { en: 'Dashboard', sv: 'Översikt' },
  screens: ['dashboard'],
  sections: [
    {
      id: 'first-steps',
      leadsTo: ['channels', 'settings/brand', 'compose'],
      role: 'editor',
      en: {
        question: 'Where do I begin?',
        answer:
          'Connect the account where your customers are, often Instagram or Facebook. Then say how you write under *Brand voice*, so that every draft sounds like you. After that, write your first post and pick a time for it.',
        keywords: 'start get started first steps new beginner set up setup checklist',
      },
      sv: {
        question: 'Var börjar jag?',
        answer:
          'Anslut kontot där dina kunder finns, ofta Instagram eller Facebook. Berätta sedan hur ni låter under *Tonläge*, så att varje utkast låter som ni. Skriv därefter ditt första inlägg och välj en tid för det.',
        keywords: 'starta komma igång första steg ny nybörjare checklista',
      },
    },
    {
      id: 'what-it-shows',
      en: {
        question: 'What do I see on the dashboard?',
        answer:
          'What goes out next, which messages are unread, and what needs you. Tap a number or a line to open the screen where you deal with it.',
        keywords: 'overview home glance cards numbers widget',
      },
      sv: {
        question: 'Vad visar översikten?',
        answer:
          'Vad som går ut härnäst, vilka meddelanden som är olästa och vad som behöver dig. Tryck på en siffra eller en rad för att öppna sidan där du tar hand om det.',
        keywords: 'hem startsida kort siffror widget',
      },
    },
    {
      id: 'arrange',
      en: {
        question: 'Can I choose what the dashboard shows?',
        answer:
          'Yes. Press *Customize*, move the cards, make them wide or narrow, and hide those that you do not need. Then press *Save layout*. It is yours alone, and each workspace has its own.',
        keywords: 'customize customise arrange layout hide move cards widgets reorder',
      },
      sv: {
        question: 'Kan jag välja vad översikten visar?',
        answer:
          'Ja. Tryck på *Anpassa*, flytta korten, gör dem breda eller smala och dölj dem du inte behöver. Tryck sedan på *Spara*. Det är bara din egen översikt som ändras, och varje arbetsyta har sin egen.',
        keywords: 'anpassa ordna layout dölja gömma flytta kort widgetar',
      },
    },
    {
      id: 'learn',
      leadsTo: ['account'],
      en: {
        question: 'Where can I learn more?',
        answer:
          'In the *Academy*: short courses with a quiz after each lesson. You find it at the bottom of the menu. Each screen also has a question mark beside its title, which opens the help for that screen.',
        keywords: 'academy course lesson tutorial guide training diploma teach',
      },
      sv: {
        question: 'Var kan jag lära mig mer?',
        answer:
          'I *Akademin*: korta kurser med ett quiz efter varje lektion. Du hittar den längst ner i menyn. Varje sida har också ett frågetecken vid rubriken, som öppnar hjälpen om just den sidan.',
        keywords: 'akademi kurs lektion utbildning guide diplom handledning',
      },
    },
    {
      id: 'phone-bar',
      en: {
        question: 'How do I change the bar at the bottom of my phone?',
        answer:
          'Open *Menu* and press *Choose favourites*. Tap the screens that you use most, in the order you want them, and press *Save*.',
        keywords: 'favourites favorites shortcuts navigation mobile',
      },
      sv: {
        question: 'Hur ändrar jag raden längst ner i telefonen?',
        answer:
          'Öppna *Meny* och tryck på *Välj favoriter*. Tryck på sidorna som du använder mest, i den ordning du vill ha dem, och sedan på *Spara*.',
        keywords: 'favoriter genvägar navigering mobil',
      },
    },
  ],
}
