/**
 * Builds the in-app path that opens the contacts list at one contact, escaping the id so that
 * `a&b` arrives as `a%26b`.
 */
export const contactPath = (wsId: string, contactId: string): string =>
  `/w/${wsId}/contacts?contact=${encodeURIComponent(contactId)}`
