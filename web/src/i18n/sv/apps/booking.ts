/*
 * Holds the Swedish text for receiving bookings from Calendly, Acuity or another system that posts
 * to an address of the user's own. Each route has its own intro, numbered steps and 'on' message,
 * while the connection, disconnection and recent-booking texts are shared and take the system or
 * booking through {name}. The English table is used as a type and fixes which keys must exist.
 */
import type { booking as bookingEn } from '../../en/apps/booking.ts'

/**
 * The booking.row entries cover a line with or without a time and a source, so no stray comma or
 * 'från' is left when one is absent: with name X, time Y and source Z the fullest gives 'X, Y,
 * från Z', and without a source booking.rowWhen gives 'X, Y'. In booking.webhook.format the words
 * id, email, name, class and starts_at are JSON field names and must not be translated; the text
 * presents the first two as needed and the rest as welcome extras. The button 'Anslut' quoted in
 * the Calendly and Acuity steps has no entry in this table, whereas 'Slå på' is
 * booking.webhook.turnOn.
 */
export const booking: Record<keyof typeof bookingEn, string> = {
  'booking.title': 'Ditt bokningssystem',
  'booking.text':
    'När någon bokar hittar Brindlemark personen bland dina kontakter och ger dem taggen Booked. Kom de från en länk i ett autosvar, ett mejl eller en landningssida räknas bokningen där.',
  'booking.thisMonth': 'Bokningar den här månaden: {n}',
  'booking.calendly.name': 'Calendly',
  'booking.acuity.name': 'Acuity',
  'booking.webhook.name': 'Annat bokningssystem',
  'booking.calendly.text': 'Bokningar kommer direkt, och en bokning från ett DM matchas exakt.',
  'booking.acuity.text': 'Bokningar kommer direkt. Personen hittas via sin e-postadress.',
  'booking.webhook.text':
    'Mindbody, Momence, Glofox och andra: skicka bokningar till din egen adress, direkt från systemet eller via Zapier eller Make.',
  'booking.calendly.on': 'Bokningar kommer från Calendly.',
  'booking.acuity.on': 'Bokningar kommer från Acuity.',
  'booking.webhook.on': 'Din egen adress är på.',
  'booking.connectedAs': 'Ansluten till {name}',
  'booking.connectedNotice': 'Ansluten till {name}. Nya bokningar visas här.',
  'booking.lastBooking': 'Den senaste bokningen kom {when}.',
  'booking.noneYet': 'Inga bokningar har kommit än.',
  'booking.disconnect': 'Koppla från {name}',
  'booking.disconnectConfirm':
    'Vill du koppla från {name}? Nya bokningar slutar komma. De du redan har är kvar.',
  'booking.calendly.step1': 'Öppna Integrations i Calendly, sedan API and webhooks.',
  'booking.calendly.step2': 'Tryck på Generate new token, kalla den Brindlemark och kopiera den.',
  'booking.calendly.step3': 'Klistra in den här och tryck på Anslut.',
  'booking.calendly.token': 'Personlig token från Calendly',
  'booking.calendly.plan':
    'Calendly delar bokningar med andra appar från och med planen Standard. Din token sparas krypterad.',
  'booking.acuity.step1': 'Öppna Integrations i Acuity och sedan API.',
  'booking.acuity.step2': 'Kopiera ditt User ID och din API Key.',
  'booking.acuity.step3': 'Klistra in båda här och tryck på Anslut.',
  'booking.acuity.userId': 'User ID',
  'booking.acuity.apiKey': 'API-nyckel',
  'booking.acuity.plan':
    'Acuity delar bokningar med andra appar bara i sin största plan, Powerhouse. Nyckeln sparas krypterad.',
  'booking.webhook.step1': 'Tryck på Slå på för att få din egen adress.',
  'booking.webhook.step2': 'Välj New booking i ditt bokningssystem i Zapier eller Make.',
  'booking.webhook.step3': 'Lägg till ett webhook-steg som skickar bokningen till din adress.',
  'booking.webhook.turnOn': 'Slå på',
  'booking.webhook.show': 'Visa min adress',
  'booking.webhook.address': 'Din bokningsadress',
  'booking.webhook.copy': 'Kopiera',
  'booking.webhook.copied': 'Kopierad',
  'booking.webhook.renew': 'Skapa en ny adress',
  'booking.webhook.renewConfirm':
    'Vill du skapa en ny adress? Den gamla slutar fungera, så klistra in den nya överallt där du använde den gamla.',
  'booking.webhook.format':
    'Håll adressen för dig själv: den som har den kan skicka bokningar. Skicka JSON med id och email, och gärna name, class och starts_at.',
  'booking.webhook.formatLink': 'Se ett exempel',
  'booking.recent': 'Senaste bokningarna',
  'booking.aClass': 'En bokning',
  'booking.row': '{name}',
  'booking.rowWhen': '{name}, {when}',
  'booking.rowFrom': '{name}, från {from}',
  'booking.rowWhenFrom': '{name}, {when}, från {from}',
  'booking.how':
    'Lägg din bokningslänk i ett meddelande i ett autosvar eller i ett mejl. När någon trycker på den och bokar räknas bokningen där.',
  'booking.howLink': 'Så fungerar det',
}
