/*
 * Swedish text for the staff screen that handles reports about published pages, takes pages down
 * and puts them back. The confirm texts name the page through {url} and state what visitors see,
 * and that owners are mailed on a restore. Time spans such as three minutes and 90 days are part
 * of the sentences, so they don't follow a change in the code that sets them.
 */
import type { moderation as moderationEn } from '../../en/pages/moderation.ts'

/**
 * Keys are flat strings, which lets pages.admin.reason exist beside pages.admin.reason.spam;
 * turning this into nested objects would make them collide. The two also differ in role: the
 * reason.* entries are the selectable reasons, pages.admin.code is the label "Skäl", and
 * pages.admin.reason itself asks for an optional message to the owner. That prompt should keep
 * saying what to write, since ownerEmail tells staff that the owners get the reason by mail. In
 * meta, {ws} and {kind} are joined by a dot, and the kind.* labels are capitalised to stand alone.
 */
export const moderation: Record<keyof typeof moderationEn, string> = {
  'pages.admin.intro':
    'Alla publicerade sidor, de nyaste först. En sida som tas ner visas som inte längre tillgänglig inom tre minuter.',
  'pages.admin.refresh': 'Uppdatera',
  'pages.admin.flaggedTitle': 'Arbetsytor att granska',
  'pages.admin.flaggedLine':
    '{name}: {n} sidor nedtagna på 90 dagar, den senaste {date}. Fundera på om arbetsytan ska stängas av.',
  'pages.admin.reportsTitle': 'Rapporter',
  'pages.admin.reportsEmpty': 'Inga rapporter att titta på.',
  'pages.admin.reason.phishing': 'Ber om lösenord, koder eller kortuppgifter',
  'pages.admin.reason.scam': 'Bedrägeri eller bluff',
  'pages.admin.reason.impersonation': 'Låtsas vara någon annan',
  'pages.admin.reason.spam': 'Skräppost',
  'pages.admin.reason.hate': 'Hat, våld eller trakasserier',
  'pages.admin.reason.other': 'Något annat',
  'pages.admin.reportFrom': 'Från {email}, {date}',
  'pages.admin.handled': 'Markera som hanterad',
  'pages.admin.pagesTitle': 'Publicerade sidor',
  'pages.admin.meta': '{ws} · {kind}',
  'pages.admin.kind.bio': 'Länk i bio',
  'pages.admin.kind.landing': 'Landningssida',
  'pages.admin.why': 'Skäl: {reason}',
  'pages.admin.auto': 'Nedtagen av den nattliga länkkontrollen',
  'pages.admin.links': 'Flaggade: {links}',
  'pages.admin.empty': 'Inga publicerade sidor än.',
  'pages.admin.takeDown': 'Ta ner',
  'pages.admin.confirm':
    'Ta ner {url}? Besökare ser att sidan inte längre är tillgänglig, och arbetsytan kan inte publicera eller ta bort den.',
  'pages.admin.code': 'Skäl',
  'pages.admin.reason':
    'Meddelande till ägaren (valfritt). Skriv vad du såg, till exempel texten eller länken.',
  'pages.admin.ownerEmail': 'Ägarna får ett mejl med skälet och hur de ber oss titta igen.',
  'pages.admin.restore': 'Lägg upp igen',
  'pages.admin.restoreConfirm': 'Lägga upp {url} igen? Besökare ser den igen, och ägarna får ett mejl.',
}
