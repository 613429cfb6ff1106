/*
 * Holds the German texts for landing pages: the public address, the list of pages, page states,
 * and the notices for when pages are unavailable. The object is typed against its English
 * counterpart, which is imported as a type only and so adds nothing at run time. Variable parts
 * come in two kinds. The config domain is written into the string once, when the module loads,
 * while names in braces such as {email} and {name} stay in the text until it is shown.
 */
import { config } from '../../../config.ts'
import type { pages as pagesEn } from '../../en/pages/pages.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Placeholders and digits have to match the English texts, or dictionaries.test.ts fails: the
 * length rule yields the numbers 3 and 30. The five reserved addresses and five changes a day are
 * spelled as words, which that test cannot compare, so keep them right by hand.
 */
export const pages: LanguagePackTexts<typeof pagesEn> = {
  'pages.title': 'Landingpages',
  'pages.subtitle': `Deine Link-in-Bio-Seite und Seiten für ein einzelnes Angebot, einen Kurs oder eine Anmeldung, auf ${config.pagesDomain}.`,
  'pages.suspended':
    'Dieser Arbeitsbereich ist gesperrt. Bis er wieder offen ist, lesen Besucher, dass deine Seiten nicht mehr verfügbar sind.',
  'pages.off.title': 'Landingpages sind noch im Test',
  'pages.off.text': 'Für deinen Arbeitsbereich gibt es sie bald. Bis dahin musst du nichts tun.',
  'pages.closed.title': 'Deine Landingpages sind ausgeschaltet',
  'pages.closed.text':
    'Besucher lesen, dass sie nicht mehr verfügbar sind. Es geht nichts verloren. Schreib an {email}, wenn du mehr wissen möchtest.',

  'pages.handle.title': 'Deine Adresse',
  'pages.handle.pickHint': `Wähle den Namen, der nach ${config.pagesDomain}/ steht. Nimm den Namen deines Unternehmens, zum Beispiel yoga-am-see.`,
  'pages.handle.changeHint':
    'Deine alte Adresse funktioniert weiter und führt Besucher zur neuen, gedruckte QR-Codes gehen also auch noch. Deine fünf letzten alten Adressen bleiben für dich reserviert. Du kannst die Adresse fünfmal am Tag ändern.',
  'pages.handle.placeholder': 'dein-name',
  'pages.handle.save': 'Adresse speichern',
  'pages.handle.change': 'Ändern',
  'pages.handle.problem.length': 'Nimm 3 bis 30 Zeichen.',
  'pages.handle.problem.chars':
    'Nimm Kleinbuchstaben von a bis z, Ziffern und einzelne Bindestriche. Am Anfang und am Ende steht ein Buchstabe oder eine Ziffer.',
  'pages.handle.problem.reserved': 'Diese Adresse ist nicht verfügbar. Probier eine andere.',

  'pages.list.bio': 'Link in Bio',
  'pages.list.bioEmpty':
    'Eine Seite mit all deinen Links, für den Link in deinem Instagram- oder TikTok-Profil.',
  'pages.list.bioNew': 'Link-in-Bio-Seite erstellen',
  'pages.list.landing': 'Landingpages',
  'pages.list.new': 'Neue Seite',
  'pages.list.edit': '{name} bearbeiten',
  'pages.list.emptyTitle': 'Noch keine Landingpages',
  'pages.list.emptyText':
    'Mach eine Seite für eine einzige Sache: eine kostenlose Probestunde, einen Guide, ein neues Produkt oder eine Warteliste. Fang mit einer Vorlage an.',

  'pages.status.draft': 'Entwurf',
  'pages.status.live': 'Online',
  'pages.status.changed': 'Änderungen nicht online',
  'pages.status.takenDown': 'Gesperrt',
}
