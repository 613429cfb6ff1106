import { normalizeMessage } from '../../../shared/inbox/conversation.ts'
import type { Language } from '../../language.ts'

const WORDLESS = {
  en: { mention: 'Mentioned you in their story', picture: 'Sent a picture' },
  sv: { mention: 'Nämnde er i sin story', picture: 'Skickade en bild' },
}

/** What a list of conversations shows of a message, also of one without words. */
export function previewOf(message: unknown, lang: Language): string {
  const { text, context, attachments } = normalizeMessage(message, '')
  if (text) return text
  if (context.type === 'story_mention') return WORDLESS[lang].mention
  return attachments.length > 0 ? WORDLESS[lang].picture : ''
}
