/*
 * Provides the German texts for choosing a ready-made automation and for the content it starts
 * with. Two audiences are mixed here. The card, name, pick and title texts speak to the account
 * owner as 'du', whereas most tpl texts are messages to the owner's followers and speak as 'wir'.
 * Keeping the voices apart matters, because a tpl message is worded to go out in the owner's name.
 * aiInstruction is the exception among them: it tells an assistant how to answer and is not itself
 * a message.
 */
import type { flowTemplates as flowTemplatesEn } from '../../en/flows/flowTemplates.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Some starter texts depend on each other. The comment keyword 'guide' fits the opening that
 * offers a free guide, and the direct message keyword 'preis' fits the opening that offers prices,
 * so a new keyword needs a new opening. followNo sends the person back to the button labelled by
 * followButton. The texts that deliver something, such as link, dmLink and followUp, must keep
 * {link}, or the promised link is missing from the message. The three public replies vary the
 * wording, but each points to message requests, where a message from an unfamiliar account can
 * land.
 */
export const flowTemplates: LanguagePackTexts<typeof flowTemplatesEn> = {
  'flows.card.comment_to_dm.text':
    'Jemand kommentiert ein Stichwort unter deinem Beitrag und bekommt deinen Link per DM.',
  'flows.card.comment_to_dm.title': 'Auf Kommentare antworten',
  'flows.card.default_reply.text':
    'Wenn nichts anderes passt, erfahren die Leute, dass du bald antwortest. Höchstens einmal am Tag.',
  'flows.card.default_reply.title': 'Auf alles andere antworten',
  'flows.card.dm_keyword.text': 'Jemand schickt dir ein Stichwort und bekommt sofort deinen Link.',
  'flows.card.dm_keyword.title': 'Auf Nachrichten antworten',
  'flows.card.ref_link.text':
    'Häng einen QR-Code ins Schaufenster oder pack einen Link in deine Bio. Wer ihn öffnet, wird im Chat begrüßt.',
  'flows.card.ref_link.title': 'Chat per Link öffnen',
  'flows.card.story_mention.text': 'Jemand zeigt dich in einer Story und bekommt ein Dankeschön.',
  'flows.card.story_mention.title': 'Auf Erwähnungen antworten',
  'flows.card.story_reply.text':
    'Jemand antwortet auf deine Story, und sei es nur mit einem Emoji, und bekommt deinen Link angeboten.',
  'flows.card.story_reply.title': 'Auf Story-Antworten reagieren',
  'flows.name.anyComment': 'Jeder Kommentar',
  'flows.name.anyMessage': 'Jede Nachricht',
  'flows.name.label': 'Name der Automatisierung (sieht nur dein Team)',
  'flows.pickSubtitle': 'Wähle einen beliebten ersten Schritt. Jeder ist in weniger als zwei Minuten fertig.',
  'flows.pickTitle': 'Womit soll Brindlemark anfangen?',
  'flows.tpl.aiInstruction':
    'Antworte kurz und freundlich auf Fragen zu unserem Angebot, unseren Preisen und unseren Öffnungszeiten. Wenn du dir nicht sicher bist, sag, dass sich bald jemand von uns meldet.',
  'flows.tpl.commentKeyword': 'guide',
  'flows.tpl.defaultReply':
    'Danke für deine Nachricht! Wir melden uns bald, meistens am selben oder am nächsten Tag.',
  'flows.tpl.dmKeyword': 'preis',
  'flows.tpl.dmLink': 'Hier sind unsere Preise. Frag gern, wenn du noch etwas wissen möchtest! {link}',
  'flows.tpl.dmOpening': 'Hi! Sollen wir dir unsere Preise schicken?',
  'flows.tpl.emailAsk': 'An welche E-Mail-Adresse dürfen wir dir schreiben?',
  'flows.tpl.emailInvalid': 'Hm, bei der Adresse fehlt wohl noch etwas. Schreibst du sie uns noch mal?',
  'flows.tpl.emailThanks': 'Danke dir, ist notiert!',
  'flows.tpl.followButton': 'Ich folge euch',
  'flows.tpl.followNo':
    'Bei unseren Followern sehen wir dich noch nicht. Folg uns kurz und tippe dann noch mal auf den Button.',
  'flows.tpl.followText': 'Eine Sache vorab: Folgst du uns? Tippe unten, sobald du es tust.',
  'flows.tpl.followUp': 'Hi noch mal! Ist der Link bei dir angekommen? Hier ist er noch einmal: {link}',
  'flows.tpl.link': 'Hier ist er. Sag uns gern, wie er dir gefällt! {link}',
  'flows.tpl.mentionThanks': 'Danke, dass du uns erwähnt hast! Da haben wir uns richtig gefreut.',
  'flows.tpl.opening': 'Hi! Sollen wir dir unseren kostenlosen Guide schicken?',
  'flows.tpl.openingButton': 'Ja, den Link bitte',
  'flows.tpl.publicReply': 'Schon geschickt! Schau mal in deine Nachrichten, auch in die Anfragen.',
  'flows.tpl.publicReply2':
    'Du hast Post von uns! Falls du nichts siehst, schau in deine Nachrichtenanfragen.',
  'flows.tpl.publicReply3':
    'Ist unterwegs zu dir! Schau mal in deine Nachrichten oder in die Nachrichtenanfragen.',
  'flows.tpl.refLink': 'Bitte schön: {link}',
  'flows.tpl.refOpening': 'Hi, schön, dass du uns gefunden hast! Möchtest du mehr sehen?',
  'flows.tpl.storyLink': 'Hier ist er: {link}',
  'flows.tpl.storyOpening':
    'Danke für deine Antwort auf unsere Story! Sollen wir dir den Link dazu schicken?',
  'flows.tplCommentTitle': 'Antworte per DM auf Kommentare',
  'flows.tplDefaultTitle': 'Antworte, wenn sonst nichts passt',
  'flows.tplDmTitle': 'Antworte, wenn Leute bestimmte Stichwörter per DM schicken',
  'flows.tplMentionTitle': 'Bedank dich bei Leuten, die dich in einer Story erwähnen',
  'flows.tplRefTitle': 'Begrüß Leute, die über einen Link in den Chat kommen',
  'flows.tplStoryTitle': 'Reagiere, wenn Leute auf deine Story antworten',
}
