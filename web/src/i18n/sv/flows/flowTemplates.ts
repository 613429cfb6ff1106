/*
 * Swedish wording for choosing an automatic reply flow, plus the starter texts such a flow begins
 * with. The flows.card entries describe the choices to the workspace's own staff, whereas most
 * flows.tpl entries are written in the business's voice to its customers. The picker text promises
 * that each word can be edited and that nothing is sent before saving, so the starter texts are
 * suggestions. The keys are held to those of the English table.
 */
import type { flowTemplates as flowTemplatesEn } from '../../en/flows/flowTemplates.ts'

/**
 * The starter texts work in sets, so translate a set together. The keyword "guide" belongs with an
 * opening that offers a "gratisguide", and "priser" with dmOpening and dmLink, which both talk
 * about prices; changing only the keyword leaves a reply about something else. followText and
 * followNo both refer to a button, whose label is followButton. The three publicReply texts say
 * the same thing in different words, and each points to message requests as well as messages. Keep
 * {link} in dmLink, followUp, link, refLink and storyLink, or the message loses the place where
 * the link goes. aiInstruction is an instruction on how to answer, not a message to a customer.
 * The tpl titles repeat the card titles word for word.
 */
export const flowTemplates: Record<keyof typeof flowTemplatesEn, string> = {
  'flows.card.ask_review.text':
    'Så fort någon har bokat eller köpt får de ett tack och länken för att skriva ett omdöme.',
  'flows.card.ask_review.title': 'Be om ett omdöme',
  'flows.card.comment_to_dm.text': 'Någon kommenterar ett ord under ditt inlägg och får din länk i ett DM.',
  'flows.card.comment_to_dm.title': 'Svara på kommentarer',
  'flows.card.default_reply.text':
    'När inget annat passar får folk veta att du snart svarar. Högst en gång om dagen.',
  'flows.card.default_reply.title': 'Svara på allt annat',
  'flows.card.dm_keyword.text': 'Någon skickar ett ord till dig och får din länk direkt.',
  'flows.card.dm_keyword.title': 'Svara på meddelanden',
  'flows.card.ref_link.text':
    'Sätt en QR-kod i fönstret eller en länk i din profil. Den som öppnar den får en hälsning i chatten.',
  'flows.card.ref_link.title': 'Öppna en chatt med en länk',
  'flows.card.story_mention.text': 'Någon visar upp dig i sin story och får ett tack.',
  'flows.card.story_mention.title': 'Svara på omnämnanden',
  'flows.card.story_reply.text': 'Någon svarar på din story, om så bara med en emoji, och erbjuds din länk.',
  'flows.card.story_reply.title': 'Svara på storysvar',
  'flows.name.anyComment': 'Alla kommentarer',
  'flows.name.anyMessage': 'Alla meddelanden',
  'flows.name.label': 'Namn (syns bara för er)',
  'flows.pickSubtitle':
    'Välj något att utgå från. Du kan ändra varje ord, och inget skickas förrän du har sparat.',
  'flows.pickTitle': 'Vad ska Brindlemark göra åt dig?',
  'flows.tpl.aiInstruction':
    'Svara kort och vänligt om vad vi erbjuder, våra priser och våra öppettider. Är du osäker säger du att någon av oss svarar snart.',
  'flows.tpl.commentKeyword': 'guide',
  'flows.tpl.defaultReply': 'Tack för ditt meddelande! Vi svarar snart, oftast inom ett dygn.',
  'flows.tpl.dmKeyword': 'priser',
  'flows.tpl.dmLink': 'Här är våra priser. Fråga gärna om du undrar något! {link}',
  'flows.tpl.dmOpening': 'Hej! Vill du se våra priser?',
  'flows.tpl.emailAsk': 'Vilken mejladress kan vi skriva till?',
  'flows.tpl.emailInvalid': 'Adressen ser inte komplett ut. Kan du skriva den en gång till?',
  'flows.tpl.emailThanks': 'Tack, då har vi skrivit upp den!',
  'flows.tpl.followButton': 'Nu följer jag er',
  'flows.tpl.followNo': 'Vi ser dig inte bland våra följare än. Följ oss och tryck på knappen igen.',
  'flows.tpl.followText':
    'Länken är till för dem som följer oss. Följ oss och tryck på knappen, så får du den.',
  'flows.tpl.followUp': 'Hej igen! Fick du länken? Här är den en gång till: {link}',
  'flows.tpl.link': 'Här är den. Berätta gärna vad du tycker! {link}',
  'flows.tpl.mentionThanks': 'Tack för att du nämnde oss! Vad glada vi blev.',
  'flows.tpl.opening': 'Hej! Vill du ha vår gratisguide?',
  'flows.tpl.openingButton': 'Ja, skicka länken',
  'flows.tpl.publicReply': 'Skickat! Titta bland dina meddelanden, eller bland meddelandeförfrågningarna.',
  'flows.tpl.publicReply2':
    'Du har ett meddelande från oss! Ser du det inte, kolla dina meddelandeförfrågningar.',
  'flows.tpl.publicReply3': 'Det är på väg! Kika bland dina meddelanden och meddelandeförfrågningar.',
  'flows.tpl.refLink': 'Varsågod: {link}',
  'flows.tpl.refOpening': 'Hej, vad roligt att du hittade hit! Vill du se mer?',
  'flows.tpl.reviewButton': 'Skriv ett omdöme',
  'flows.tpl.reviewLink':
    'Tack för att du valde oss! Skriv gärna ett kort omdöme när du har varit här. Det hjälper andra att hitta hit.',
  'flows.tpl.storyLink': 'Här är den: {link}',
  'flows.tpl.storyOpening': 'Tack för att du svarade på vår story! Vill du ha länken?',
  'flows.tplCommentTitle': 'Svara på kommentarer',
  'flows.tplDefaultTitle': 'Svara på allt annat',
  'flows.tplDmTitle': 'Svara på meddelanden',
  'flows.tplMentionTitle': 'Svara på omnämnanden',
  'flows.tplRefTitle': 'Öppna en chatt med en länk',
  'flows.tplReviewTitle': 'Be om ett omdöme',
  'flows.tplStoryTitle': 'Svara på storysvar',
}
