/** Where the contact is open, whatever its platform. */
export const contactPath = (wsId: string, contactId: string): string =>
  `/w/${wsId}/contacts?contact=${encodeURIComponent(contactId)}`
