/*
 * Holds the German texts of the template picker: its headings and hints, then the name and
 * description of each template. A template takes two entries, its name under pages.tpl plus its
 * id, and its description under the same key with .hint added. The ids contain hyphens, so the
 * dots still separate the parts of a key.
 */
import type { pageTemplates as pageTemplatesEn } from '../../en/pages/templates.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The square brackets in the picker hint are ordinary text for the user, unlike names in curly
 * braces, which the dictionary test treats as placeholders. The hint for missing brand colours
 * sends the user to Brand Kit, the label under settings.tab.look, so rename both together.
 */
export const pageTemplates: LanguagePackTexts<typeof pageTemplatesEn> = {
  'pages.picker.title': 'Vorlage wählen',
  'pages.picker.titleBio': 'Link-in-Bio-Vorlage wählen',
  'pages.picker.hint':
    'Was in [Klammern] steht, ersetzt du durch eigene Wörter. Solange noch etwas davon da ist, kann die Seite nicht online gehen.',
  'pages.picker.useBrand': 'Meine Markenfarben nutzen',
  'pages.picker.noBrand': 'Füge Farben unter Einstellungen → Brand Kit hinzu, um sie hier zu nutzen',
  'pages.picker.use': 'Diese Vorlage nehmen',
  'pages.tpl.bio-minimal': 'Link in Bio',
  'pages.tpl.bio-minimal.hint': 'Dein Name, eine Zeile über dich, deine Links.',
  'pages.tpl.bio-photo': 'Link in Bio, großes Foto',
  'pages.tpl.bio-photo.hint': 'Oben ein Foto, dazu deine Links und neuesten Beiträge.',
  'pages.tpl.class-signup': 'Kurs oder Event',
  'pages.tpl.class-signup.hint': 'Wann und wo, und ein Formular, um sich einen Platz zu sichern.',
  'pages.tpl.lead-magnet': 'Kostenloser Guide',
  'pages.tpl.lead-magnet.hint': 'Was drinsteht, und ein Formular, um ihn zu bekommen.',
  'pages.tpl.product-launch': 'Neues Produkt',
  'pages.tpl.product-launch.hint': 'Ein großer Name, ein Foto, drei Gründe, ein Button zum Kaufen.',
  'pages.tpl.coach-booking': 'Coach oder Berater',
  'pages.tpl.coach-booking.hint': 'Deine Angebote und ein Button, um ein Gespräch zu buchen.',
  'pages.tpl.studio-intro': 'Angebot für Studio oder Gym',
  'pages.tpl.studio-intro.hint': 'Ein Angebot zum Kennenlernen, drei Schritte, ein Anmeldeformular.',
  'pages.tpl.cafe-menu': 'Café oder Restaurant',
  'pages.tpl.cafe-menu.hint': 'Was es diese Woche gibt, Öffnungszeiten und wo du bist.',
  'pages.tpl.newsletter': 'Newsletter',
  'pages.tpl.newsletter.hint': 'Was Leser bekommen, und ein Anmeldeformular.',
  'pages.tpl.waitlist': 'Demnächst',
  'pages.tpl.waitlist.hint': 'Ein Name, eine Zeile und ein Formular für die Warteliste.',
}
