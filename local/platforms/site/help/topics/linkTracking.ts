/*
 * Supplies the help texts on what happens after somebody follows a link: who opened it, which
 * visits it brought and what was bought through it. The three answers rest on different
 * mechanisms, namely short links in auto-replies, tags added to the address, and a connection to
 * Stripe, so a change to one leaves the others valid. It is constant data in two languages with no
 * logic of its own.
 */
import type { HelpTopic } from '../helpTopic.ts'

/**
 * The topic belongs to the 'settings' screen, yet its first section leads to 'flows', so the two
 * fields have to be kept up separately. That section has no role, while the two that are set up
 * under *Apps* carry 'owner'. Backticks enclose text to be read literally, such as the utm_source
 * tag, and asterisks enclose labels on the screen. The Swedish Stripe answer keeps Webhook
 * Endpoints and Write in English, since those are names in Stripe and not in this program. Its
 * steps are in order: the key is connected first, then a payment link goes into a message, and
 * purchases through that link count.
 */
export const linkTracking: HelpTopic = {
  title: { en: 'Links and sales', sv: 'Länkar och försäljning' },
  screens: ['settings'],
  sections: [
    {
      id: 'who-opened',
      leadsTo: ['flows'],
      en: {
        question: 'Can I see who has opened my link?',
        answer:
          'Yes, for links in auto-replies. How many opened it stands on the auto-reply, and each contact lists the links that they have opened. People get a short link, which then leads to your page.',
        keywords: 'click clicks opened short link tracking who visitors',
      },
      sv: {
        question: 'Kan jag se vilka som har öppnat min länk?',
        answer:
          'Ja, för länkar i autosvar. Hur många som har öppnat den står på autosvaret, och på varje kontakt står länkarna som personen har öppnat. Man får en kort länk, som sedan leder till din sida.',
        keywords: 'klick klickat öppnat kort länk spårning vilka besökare',
      },
    },
    {
      id: 'link-tags',
      leadsTo: ['settings/apps'],
      role: 'owner',
      en: {
        question: 'What are link tags?',
        answer:
          'Words that Brindlemark adds to the links it sends, such as `utm_source=brindlemark`. Google Analytics and similar tools then show which visits came from here. Switch them on or off under *Link tags*, on the page *Apps* in *Settings*.',
        keywords: 'utm tags google analytics shopify visits traffic source link',
      },
      sv: {
        question: 'Vad är länktaggar?',
        answer:
          'Ord som Brindlemark lägger till i länkarna det skickar, till exempel `utm_source=brindlemark`. Google Analytics och liknande verktyg visar då vilka besök som kom härifrån. Slå på eller stäng av dem under *Länktaggar*, på sidan *Appar* i *Inställningar*.',
        keywords: 'utm taggar google analytics shopify besök trafik källa länk',
      },
    },
    {
      id: 'sales-from-stripe',
      leadsTo: ['settings/apps'],
      role: 'owner',
      en: {
        question: 'How do I see my sales from Stripe?',
        answer:
          'Make a restricted key in Stripe with Webhook Endpoints set to Write, paste it at *Sales from Stripe* under *Apps*, and press *Connect*. Then put a Stripe payment link into an auto-reply or an email: each purchase through it counts there. The key can neither move money nor make refunds.',
        keywords: 'stripe sales revenue money purchase payment link sold income',
      },
      sv: {
        question: 'Hur ser jag min försäljning från Stripe?',
        answer:
          'Skapa en begränsad nyckel i Stripe med Webhook Endpoints på Write, klistra in den vid *Försäljning från Stripe* under *Appar* och tryck på *Anslut*. Lägg sedan in en betallänk från Stripe i ett autosvar eller ett mejl: varje köp genom den räknas där. Nyckeln kan varken flytta pengar eller göra återbetalningar.',
        keywords: 'stripe försäljning intäkter pengar köp betallänk betalning sålt',
      },
    },
  ],
}
