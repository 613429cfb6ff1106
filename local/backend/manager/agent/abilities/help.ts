import type { MainLanguage } from '../../../../../shared/locales.ts'
import type { Phrases } from '../matchPhrases.ts'
import type { Ability } from '../task.ts'

/** What the agent can't do itself, and where people do it. */
const TOPICS: { phrases: Phrases; answer: Record<MainLanguage, string> }[] = [
  {
    phrases: { en: ['send it', 'send email*'], sv: ['skicka det', 'skicka den', 'skicka mejl*'] },
    answer: {
      en: 'You send an email yourself: open it, and press Continue.',
      sv: 'Mejl skickar du själv: öppna mejlet och tryck på Fortsätt.',
    },
  },
  {
    phrases: {
      en: ['cancel', 'delete post*', 'remove post*', 'stop post*', 'delete it', 'remove it'],
      sv: ['ställ in', 'bort inlägg*', 'avboka', 'stoppa inlägg*', 'ta bort det', 'ta bort den'],
    },
    answer: {
      en: 'I take no post out of the calendar. Open the post there and press "Cancel schedule": its text is kept.',
      sv: 'Jag tar inte bort inlägg ur kalendern. Öppna inlägget där och tryck på ”Avbryt schemaläggning”, så finns texten kvar.',
    },
  },
  {
    phrases: {
      en: ['move post*', 'change post*', 'replace post*', 'publish the post', 'schedule the post'],
      sv: ['flytta inlägg*', 'ändra inlägg*', 'byt* inlägg*', 'publicera inlägget', 'schemalägg inlägget'],
    },
    answer: {
      en: 'I can change only what I showed you last. Open the post in the calendar or under Posts: there you change its words and its time, and publish it.',
      sv: 'Jag kan bara ändra det jag visade dig sist. Öppna inlägget i kalendern eller under Inlägg: där ändrar du text och tid och publicerar det.',
    },
  },
  {
    phrases: {
      en: [
        'how picture*',
        'how photo*',
        'add picture*',
        'add photo*',
        'post picture*',
        'post photo*',
        'change picture*',
        'change photo*',
        'make picture*',
        'make video*',
        'reel*',
      ],
      sv: ['hur bild*', 'lägg* till bild*', 'byt* bild*', 'gör* bild*', 'gör* film*', 'gör* video*', 'reel*'],
    },
    answer: {
      en: 'Press Open on the post, then "Choose media". There you can take a picture or a video from the library or upload a new one.',
      sv: 'Tryck på Öppna vid inlägget och sedan på ”Välj media”. Där kan du ta en bild eller en film ur biblioteket eller ladda upp en ny.',
    },
  },
  {
    phrases: { en: ['remind me', 'remind us', 'routine*'], sv: ['påminn mig', 'påminn oss', 'rutin*'] },
    answer: {
      en: 'What I should do again and again is a routine: open "Routines" above, press "Add a routine", and write there what you would say to me here.',
      sv: 'Det jag ska göra om och om igen är en rutin: öppna ”Rutiner” här ovanför, tryck på ”Lägg till en rutin” och skriv där det du skulle säga till mig här.',
    },
  },
  {
    phrases: {
      en: ['translate*', 'in swedish', 'in english'],
      sv: ['översätt*', 'på svenska', 'på engelska'],
    },
    answer: {
      en: 'I cannot translate, because I have no AI here. Open the text and write it in the other language yourself.',
      sv: 'Jag kan inte översätta, för här har jag ingen AI. Öppna texten och skriv den på det andra språket själv.',
    },
  },
  {
    phrases: {
      en: ['followers', 'reach', 'how many likes'],
      sv: ['följare', 'räckvidd*', 'hur många gilla*'],
    },
    answer: {
      en: 'You find your followers and all other numbers under Analytics.',
      sv: 'Följare och alla andra siffror hittar du under Statistik.',
    },
  },
]

export const HELP: Ability[] = TOPICS.map(({ phrases, answer }) => ({
  phrases,
  answer: ({ lang }) => ({ text: answer[lang] }),
}))
