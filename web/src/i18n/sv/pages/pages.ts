export const pages = {
  'pages.title': 'Landningssidor',
}
