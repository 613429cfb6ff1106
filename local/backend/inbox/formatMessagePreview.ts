/*
 * Gives the one line that stands for a message in a list: its own text if it has some, otherwise a
 * placeholder in the given language.
 */
import { normalizeMessage } from '../../../shared/inbox/conversation.ts'
import type { Locale } from '../../../shared/locales.ts'

/**
 * Typed by Locale, so a new locale does not compile until it has all three texts.
 */
const PLACEHOLDER_PREVIEWS: Record<Locale, Record<'mention' | 'picture' | 'referral', string>> = {
  en: {
    mention: 'Mentioned you in their story',
    picture: 'Sent a picture',
    referral: 'Came through your link',
  },
  sv: { mention: 'Nämnde er i sin story', picture: 'Skickade en bild', referral: 'Kom via er länk' },
  de: {
    mention: 'Hat euch in einer Story erwähnt',
    picture: 'Hat ein Bild geschickt',
    referral: 'Hat euren Link geöffnet',
  },
  fr: {
    mention: 'Vous a identifié dans sa story',
    picture: 'A envoyé une image',
    referral: 'A ouvert votre lien',
  },
  es: {
    mention: 'Os ha mencionado en su story',
    picture: 'Ha enviado una foto',
    referral: 'Ha abierto vuestro enlace',
  },
  pt: { mention: 'Marcou vocês no story', picture: 'Enviou uma foto', referral: 'Abriu o link de vocês' },
}

/**
 * The order decides: a story mention that has text shows the text, and one with a picture attached
 * shows the mention. A message with none of these gives an empty string.
 */
export function formatMessagePreview(message: unknown, lang: Locale): string {
  const { text, kind, context, attachments } = normalizeMessage(message, '')
  if (text) return text
  if (kind === 'referral') return PLACEHOLDER_PREVIEWS[lang].referral
  if (context.type === 'story_mention') return PLACEHOLDER_PREVIEWS[lang].mention
  return attachments.length > 0 ? PLACEHOLDER_PREVIEWS[lang].picture : ''
}
