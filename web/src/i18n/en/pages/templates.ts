/**
 * Holds the template names; the key shares the `pages.` prefix, and `tpl` keeps it apart.
 */
export const pageTemplates = {
  'pages.tpl.newsletter': 'Newsletter',
} as const
