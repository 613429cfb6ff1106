export const pages = {
  'pages.title': 'Landing pages',
} as const
