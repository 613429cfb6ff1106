/*
 * Contains the help texts on bookings: connecting a booking system, which bookings are credited to
 * a reply or an email, and sending them in from any other system. Two sections lead to
 * `settings/apps`, where the connection is made, and the middle one leads to `flows`, where the
 * resulting number shows. The object is constant text, including a JSON sample that is shown to
 * readers and not parsed here.
 */
import type { HelpTopic } from '../helpTopic.ts'

/**
 * The JSON sample sits inside a quoted string, so its backticks and braces are ordinary characters
 * and nothing is interpolated. Its field names must stay the same in both languages because
 * senders copy them, while values may be translated: `class` is Haircut in one and Klippning in
 * the other. The `id` ties messages together: `1207` first adds a booking, and `1207` again with
 * `"status": "cancelled"` takes that one back, so a sender must reuse the id. The tag Booked is
 * likewise left untranslated in the Swedish answer and repeated in its keywords.
 */
export const bookings: HelpTopic = {
  title: { en: 'Bookings', sv: 'Bokningar' },
  screens: ['settings'],
  sections: [
    {
      id: 'connect',
      leadsTo: ['settings/apps'],
      role: 'owner',
      en: {
        question: 'How do I connect my booking system?',
        answer:
          'Open *Apps* in *Settings* and find *Your booking system*. For Calendly and Acuity you paste a key, and the steps stand there. Any other system can send its bookings to an address of your own.',
        keywords: 'booking system calendly acuity bokadirekt mindbody momence connect appointments calendar',
      },
      sv: {
        question: 'Hur ansluter jag mitt bokningssystem?',
        answer:
          'Öppna *Appar* i *Inställningar* och leta upp *Ditt bokningssystem*. För Calendly och Acuity klistrar du in en nyckel, och stegen står där. Andra system kan skicka sina bokningar till en egen adress.',
        keywords: 'bokningssystem bokning calendly acuity bokadirekt mindbody momence ansluta koppla tider',
      },
    },
    {
      id: 'what-counts',
      leadsTo: ['flows'],
      en: {
        question: 'Which bookings count for an auto-reply or an email?',
        answer:
          "Those of people who tapped the booking link in it and then booked. Put your booking link into the message or the email, and the number shows on the auto-reply, or in the email's report. Whoever books also gets the tag Booked among your contacts.",
        keywords: 'booking counted number auto-reply result tag booked missing zero statistics',
      },
      sv: {
        question: 'Vilka bokningar räknas till ett autosvar eller ett mejl?',
        answer:
          'De som görs av någon som tryckte på bokningslänken där och sedan bokade. Lägg in din bokningslänk i meddelandet eller mejlet, så syns antalet på autosvaret eller i mejlets rapport. Den som bokar får också taggen Booked bland dina kontakter.',
        keywords: 'bokning räknas antal autosvar resultat tagg booked saknas noll statistik',
      },
    },
    {
      id: 'other-booking-systems',
      leadsTo: ['settings/apps'],
      role: 'owner',
      en: {
        question: 'How do I send bookings from another system?',
        answer:
          'Press *Turn on* at *Other booking system* and copy your address. In Zapier or Make, let each new booking go there as JSON, like this: `{"id": "1207", "email": "anna@example.com", "name": "Anna", "class": "Haircut", "starts_at": "2026-05-14T10:00"}`. Only id and email are needed. The same id with `"status": "cancelled"` takes the booking back.',
        keywords: 'zapier make webhook json format example other booking system address api',
      },
      sv: {
        question: 'Hur skickar jag bokningar från ett annat system?',
        answer:
          'Tryck på *Slå på* vid *Annat bokningssystem* och kopiera din adress. Låt Zapier eller Make skicka varje ny bokning dit som JSON, så här: `{"id": "1207", "email": "anna@exempel.se", "name": "Anna", "class": "Klippning", "starts_at": "2026-05-14T10:00"}`. Bara id och email behövs. Samma id med `"status": "cancelled"` tar tillbaka bokningen.',
        keywords: 'zapier make webhook json format exempel annat bokningssystem adress api',
      },
    },
  ],
}
