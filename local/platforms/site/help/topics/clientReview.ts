/*
 * Supplies the help texts, in English and Swedish, about sending posts to a client for approval.
 * It is one constant object with no methods: the sections run from making the link, through what
 * the client sees, to where the answer shows up. The import is type-only, so it is erased on
 * compilation and adds no module load at run time.
 */
import type { HelpTopic } from '../helpTopic.ts'

/**
 * The 30 days and the promise that a scheduled post goes out without an answer are plain
 * sentences, written once per language. Nothing computes them, so a change in how reviews work
 * means editing both en and sv. Only the send section carries a role, since the other two explain
 * rather than start something.
 */
export const clientReview: HelpTopic = {
  title: { en: 'Review by a client', sv: 'Låt en kund granska' },
  screens: ['calendar'],
  sections: [
    {
      id: 'send',
      leadsTo: ['calendar'],
      role: 'editor',
      en: {
        question: 'How do I let a client approve posts before they go out?',
        answer:
          'In the calendar, press *Send for review*. Tick the posts, write who it is for, and press *Make the link*. With their email address filled in, we send them the link as well.',
        keywords: 'approval customer boss check sign off review link',
      },
      sv: {
        question: 'Hur låter jag en kund godkänna inlägg innan de går ut?',
        answer:
          'Tryck på *Skicka för granskning* i kalendern. Bocka för inläggen, skriv vem det är till och tryck på *Skapa länken*. Fyller du i deras e-post så mejlar vi länken också.',
        keywords: 'godkännande uppdragsgivare chef granska granskning länk',
      },
    },
    {
      id: 'what-they-see',
      en: {
        question: 'What does the client see?',
        answer:
          'Each post as it will go out, with a button to approve it and room to say what should change. They need no account. The link works for 30 days.',
        keywords: 'review link account login valid expire',
      },
      sv: {
        question: 'Vad ser kunden?',
        answer:
          'Varje inlägg så som det kommer att se ut, med en knapp för att godkänna och plats för att skriva vad som ska ändras. De behöver inget konto. Länken fungerar i 30 dagar.',
        keywords: 'granskning länk konto inloggning giltig',
      },
    },
    {
      id: 'answers',
      leadsTo: ['calendar'],
      en: {
        question: 'Where do I see what they answered?',
        answer:
          'On the post itself, and you get an email when they answer. A post is not held back by a review: if it is scheduled, it goes out at its time whether they have answered or not.',
        keywords: 'answer response changes approved waiting review',
      },
      sv: {
        question: 'Var ser jag vad de svarade?',
        answer:
          'På själva inlägget, och du får ett mejl när de svarar. En granskning stoppar inte inlägget: är det schemalagt går det ut på sin tid, vare sig de har svarat eller inte.',
        keywords: 'svar ändringar godkänt väntar granskning',
      },
    },
  ],
}
