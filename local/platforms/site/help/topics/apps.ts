/*
 * Provides the help texts on connecting outside apps, from choosing one, through making a key and
 * deciding its rights, to taking the key back. The sections follow that life of a key, and each
 * leads to `settings/apps`, where the answers say the keys are made and revoked. Everything is
 * static text in a single exported object, so there is no logic or order of calls to respect. The
 * topic is tied to the `settings` screen, which the bookings and brand topics also name, so a
 * lookup by screen can find more than one topic.
 */
import type { HelpTopic } from '../helpTopic.ts'

/**
 * The first section has no `role`, while the three that deal with keys are marked `owner`. In
 * `chatgpt` the order of steps matters: the key is made first because it is pasted in at the end,
 * after the action has been imported. `API Key` and `Bearer` stay in English in the Swedish
 * answer, since they are choices in ChatGPT's own editor. The three levels in `what-an-app-may-do`
 * widen step by step: a *Drafts only* key can write five posts and none goes out until somebody
 * schedules it, whereas *Schedule and publish* posts without asking.
 */
export const apps: HelpTopic = {
  title: { en: 'Apps', sv: 'Appar' },
  screens: ['settings'],
  sections: [
    {
      id: 'what-can-be-connected',
      leadsTo: ['settings/apps'],
      en: {
        question: 'Which apps can I connect?',
        answer:
          'Your booking system and Stripe, so that you see what your posts and messages bring in. Mailchimp, to move your contacts. And AI apps such as Claude and ChatGPT, which can then write drafts for you. All of them are under *Apps* in *Settings*.',
        keywords: 'app integration connect zapier service which tools connections',
      },
      sv: {
        question: 'Vilka appar kan jag ansluta?',
        answer:
          'Ditt bokningssystem och Stripe, så att du ser vad dina inlägg och meddelanden ger. Mailchimp, för att flytta dina kontakter. Och AI-appar som Claude och ChatGPT, som sedan kan skriva utkast åt dig. Alla finns under *Appar* i *Inställningar*.',
        keywords: 'app integration ansluta koppla zapier tjänst vilka verktyg kopplingar',
      },
    },
    {
      id: 'chatgpt',
      leadsTo: ['settings/apps'],
      role: 'owner',
      en: {
        question: 'How do I connect ChatGPT?',
        answer:
          'Under *Apps*, press *Get started* at ChatGPT and make your key. In ChatGPT, open the editor for your own GPT, create a new action and import it from the address that we show you. Choose API Key and Bearer, paste the key, and keep the GPT to yourself: whoever uses it works here with your key.',
        keywords: 'chatgpt gpt openai action custom connect',
      },
      sv: {
        question: 'Hur ansluter jag ChatGPT?',
        answer:
          'Tryck på *Kom igång* vid ChatGPT under *Appar* och skapa din nyckel. Öppna redigeraren för egna GPT:er i ChatGPT, skapa en ny action och importera den från adressen som vi visar. Välj API Key och Bearer, klistra in nyckeln och behåll din GPT för dig själv: den som använder den arbetar här med din nyckel.',
        keywords: 'chatgpt gpt openai action egen ansluta koppla',
      },
    },
    {
      id: 'what-an-app-may-do',
      leadsTo: ['settings/apps'],
      role: 'owner',
      en: {
        question: 'What may a connected app do?',
        answer:
          'You choose when you make its key. With *Read only* it changes nothing. With *Drafts only* it writes, and nothing goes out until you schedule it. With *Schedule and publish* it also posts without asking you.',
        keywords: 'scope level rights permission read drafts publish key allowed app',
      },
      sv: {
        question: 'Vad får en ansluten app göra?',
        answer:
          'Det väljer du när du skapar dess nyckel. Med *Bara läsa* ändrar den inget. Med *Bara utkast* skriver den, och inget går ut förrän du schemalägger det. Med *Schemalägga och publicera* lägger den också ut inlägg utan att fråga dig.',
        keywords: 'nivå rättigheter behörighet läsa utkast publicera nyckel tillåtet app',
      },
    },
    {
      id: 'revoke',
      leadsTo: ['settings/apps'],
      role: 'owner',
      en: {
        question: 'How do I shut an app out again?',
        answer:
          'Find its key under *Your keys*, at the bottom of *Apps*, and press *Revoke*. The app stops working here at once. Do the same if a key may have ended up in the wrong hands.',
        keywords: 'revoke remove delete disconnect app key api lost leaked stolen stop access',
      },
      sv: {
        question: 'Hur stänger jag ute en app igen?',
        answer:
          'Leta upp dess nyckel under *Dina nycklar*, längst ner på *Appar*, och tryck på *Återkalla*. Appen slutar fungera här direkt. Gör likadant om en nyckel kan ha hamnat i fel händer.',
        keywords: 'återkalla ta bort radera koppla från app nyckel api tappat läckt stulen stoppa åtkomst',
      },
    },
  ],
}
