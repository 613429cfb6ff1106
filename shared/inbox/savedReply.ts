/*
 * Reads stored replies and fills the person's first name into their text. Placeholders other than
 * `{name}` stay as they are.
 */
import { createDocumentNormalizer, parseTextOrEmpty } from '../stored.ts'
import { truncate } from '../truncate.ts'

export interface SavedReply {
  id: string
  title: string
  text: string
}

export const normalizeSavedReply = createDocumentNormalizer<SavedReply>({
  title: parseTextOrEmpty,
  text: parseTextOrEmpty,
})

export const savedReplyTitle = ({ title, text }: SavedReply): string => title || truncate(text, 40)

export function fillSavedReply(text: string, participantName: string | undefined): string {
  // Without `trim`, a leading space would make the first piece empty and lose the name.
  const [firstName = ''] = (participantName ?? '').trim().split(/\s+/)
  // `replaceAll` would read "$&" in a name as a pattern.
  return text.split('{name}').join(firstName).replace(/ {2,}/g, ' ').trim()
}
