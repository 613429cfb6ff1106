/**
 * Label for the link that leads to the admin area.
 */
export const admin = {
  'admin.link': 'Admin',
}
