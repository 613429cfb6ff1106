/*
 * Gives the Swedish text for counting sales made through Stripe payment links, from creating a
 * restricted key to the monthly total. Live and test mode have separate messages, since test
 * purchases are described as kept out of the user's figures.
 */
import type { stripeSales as stripeSalesEn } from '../../en/apps/stripeSales.ts'

/**
 * Both thisMonth entries read the same because 'köp' has one form in Swedish: '1 köp' and '3 köp'.
 * Neither can be dropped, as the English key set demands both. Stripe's labels, such as Webhook
 * Endpoints, Write and None, stay in English so they match the screen being described.
 */
export const stripeSales: Record<keyof typeof stripeSalesEn, string> = {
  'stripeSales.title': 'Försäljning från Stripe',
  'stripeSales.text':
    'Se vad dina autosvar, mejl och sidor säljer. Brindlemark räknar köpen som kommer via dina betallänkar från Stripe.',
  'stripeSales.step1': 'Öppna Developers i Stripe, sedan API keys, och tryck på Create restricted key.',
  'stripeSales.step2':
    'Kalla den Brindlemark. Sätt Webhook Endpoints till Write, låt allt annat stå på None och tryck på Create key.',
  'stripeSales.step3': 'Kopiera nyckeln, som börjar med rk_live_. Klistra in den här och tryck på Anslut.',
  'stripeSales.key': 'Begränsad nyckel från Stripe',
  'stripeSales.safe':
    'Nyckeln kan bara hantera webhooks, så den kan varken flytta pengar eller göra återbetalningar. Brindlemark använder den för att lägga till och ta bort sin egen webhook och sparar den krypterad.',
  'stripeSales.help': 'Så fungerar det',
  'stripeSales.connected': 'Stripe är anslutet. Köp via dina betallänkar visas här från och med nu.',
  'stripeSales.connectedTest':
    'Stripe är anslutet i testläge. Testköp räknas bara på det här kortet. Anslut en skarp begränsad nyckel för att se riktiga köp.',
  'stripeSales.testMode': 'Testläge',
  'stripeSales.testCount': 'Mottagna testköp: {n}. De räknas aldrig i dina siffror.',
  'stripeSales.thisMonth': 'Den här månaden: {money} från {n} köp',
  'stripeSales.thisMonth.one': 'Den här månaden: {money} från {n} köp',
  'stripeSales.noneYet': 'Inga köp än den här månaden.',
  'stripeSales.how':
    'Lägg en betallänk från Stripe i ett autosvar, ett mejl eller en sida. Brindlemark lägger till en kod i länken, och Stripe berättar vilken som sålde.',
  'stripeSales.disconnect': 'Koppla från Stripe',
  'stripeSales.disconnectConfirm':
    'Vill du koppla från Stripe? Nya köp slutar visas här. De du redan har är kvar.',
}
