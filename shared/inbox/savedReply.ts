import { startOf } from '../cutText.ts'
import { documentNormalizer, plainTextOf } from '../stored.ts'

/** A prepared answer that members can insert into conversations. */
export interface SavedReply {
  id: string
  title: string
  /** May contain the placeholder `{name}`. */
  text: string
}

export const normalizeSavedReply = documentNormalizer<SavedReply>({ title: plainTextOf, text: plainTextOf })

export const savedReplyTitle = ({ title, text }: SavedReply): string => title || startOf(text, 40)

/** Replaces `{name}` with the person's first name, or removes it if there is none. */
export function fillSavedReply(text: string, participantName: string | undefined): string {
  const [firstName = ''] = (participantName ?? '').trim().split(/\s+/)
  // `replaceAll` would read "$&" in a name as a pattern.
  return text.split('{name}').join(firstName).replace(/ {2,}/g, ' ').trim()
}
