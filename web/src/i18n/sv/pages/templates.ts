/**
 * Holds the Swedish name of the newsletter page template.
 */
export const pageTemplates = {
  'pages.tpl.newsletter': 'Nyhetsbrev',
}
