/*
 * Swedish texts for sending posts to a customer for approval through a link. They follow the
 * sender from picking posts and naming the customer to a finished link, and then show the
 * customer's answer on the post.
 */
import type { review as reviewEn } from '../../en/posts/review.ts'

/**
 * `review.full` quotes the button label from `review.button`, so the two must match. The answers
 * come in two lengths with the same endings: `review.state.approved` with the name Eva gives
 * `Godkänt av Eva`, while `review.short.approved` is just `OK`. `{max}` is filled in, but the
 * link's life of 30 days is fixed text.
 */
export const review: Record<keyof typeof reviewEn, string> = {
  'review.button': 'Skicka för granskning',
  'review.buttonHint': 'Låt din kund godkänna inlägg innan de publiceras',
  'review.changedSince':
    'Inlägget har ändrats efter svaret. Skicka det för granskning igen om de ska se den nya versionen.',
  'review.close': 'Klar',
  'review.copied': 'Kopierad',
  'review.copy': 'Kopiera',
  'review.done': 'Länken är klar. Skicka den till din kund på det sätt du vill.',
  'review.doneEmailed': 'Vi har mejlat länken till {email}. Du kan också skicka den själv.',
  'review.doneHint':
    'Länken fungerar i 30 dagar. Varje svar visas på inlägget, och du får ett mejl när de svarar.',
  'review.email': 'Deras e-post (valfritt)',
  'review.emailPlaceholder': 'eva@exempel.se',
  'review.full':
    'Du kan skicka {max} inlägg åt gången. Skicka de här först och tryck sedan på ”Skicka för granskning” igen för resten.',
  'review.link': 'Granskningslänk',
  'review.makeLink': 'Skapa länken',
  'review.message': 'En hälsning till dem (valfritt)',
  'review.name': 'Vem är det till?',
  'review.namePlaceholder': 'Eva på Café Lingon',
  'review.noDate': 'Inget datum än',
  'review.none':
    'Det finns inga utkast eller schemalagda inlägg i den här vyn. Gå till en vecka eller månad med inlägg.',
  'review.note': 'De skrev: {note}',
  'review.pick': 'Inlägg att granska ({n} av högst {max})',
  'review.sendEmail': 'Skicka länken',
  'review.short.approved': 'OK',
  'review.short.changes': 'Ändra',
  'review.short.pending': 'Granskas',
  'review.state.approved': 'Godkänt av {name}',
  'review.state.changes': '{name} har bett om ändringar',
  'review.state.pending': 'Väntar på att {name} ska granska',
  'review.text':
    'Din kund får en länk. De ser varje inlägg som det kommer att publiceras och godkänner det eller säger vad som ska ändras. De behöver inget konto.',
  'review.title': 'Skicka inlägg för granskning',
}
