/** Opens the contact in the list of contacts, which also has those without a chat. */
export const contactPath = (wsId: string, contactId: string): string =>
  `/w/${wsId}/contacts?contact=${encodeURIComponent(contactId)}`
