/*
 * Gives a message's own text or, without one, a fixed phrase in the given language.
 */
import { normalizeMessage } from '../../../shared/inbox/conversation.ts'
import type { Language } from '../../language.ts'

const WORDLESS = {
  en: {
    mention: 'Mentioned you in their story',
    picture: 'Sent a picture',
    referral: 'Came through your link',
  },
  sv: { mention: 'Nämnde er i sin story', picture: 'Skickade en bild', referral: 'Kom via er länk' },
}

/** What a list of conversations shows of a message, also of one without words. */
export function previewOf(message: unknown, lang: Language): string {
  const { text, kind, context, attachments } = normalizeMessage(message, '')
  if (text) return text
  if (kind === 'referral') return WORDLESS[lang].referral
  // Comes before the attachments, so a story mention that carries a picture is still shown as a
  // mention.
  if (context.type === 'story_mention') return WORDLESS[lang].mention
  // Any attachment reads as a picture; without one the preview is empty.
  return attachments.length > 0 ? WORDLESS[lang].picture : ''
}
