import { startOf } from '../cutText.ts'
import { documentNormalizer, plainTextOf } from '../stored.ts'

/** An answer that members put into a conversation with two presses. */
export interface SavedReply {
  id: string
  title: string
  /** May hold `{name}`. */
  text: string
}

export const normalizeSavedReply = documentNormalizer<SavedReply>({ title: plainTextOf, text: plainTextOf })

/** What a saved reply is called; one without a title by how it begins. */
export const savedReplyTitle = ({ title, text }: SavedReply): string => title || startOf(text, 40)

/** The reply for one person: `{name}` becomes their first name, or nothing when there is none. */
export function fillSavedReply(text: string, participantName: string | undefined): string {
  const [firstName = ''] = (participantName ?? '').trim().split(/\s+/)
  // Taken apart and put together: a name may hold "$&", which a replacement would read as a pattern.
  return text.split('{name}').join(firstName).replace(/ {2,}/g, ' ').trim()
}
