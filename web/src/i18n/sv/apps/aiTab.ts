/*
 * Swedish texts that explain which AI powers the product and how to connect a key of one's own
 * instead.
 */
import type { aiTab as aiTabEn } from '../../en/apps/aiTab.ts'

/**
 * {name} opens the included texts as the subject of the sentence, so its value has to work there.
 * The own-key text makes clear that the provider then bills the user directly.
 */
export const aiTab: Record<keyof typeof aiTabEn, string> = {
  'aiTab.included.title': '{name} drivs av Claude',
  'aiTab.included.text':
    '{name} använder Claude, AI:n från Anthropic. Den sköter också skrivhjälpen, veckoplanerna och AI-svaren på meddelanden.',
  'aiTab.included.nothingToDo': 'Det ingår, och du behöver inte ansluta något.',
  'aiTab.own.title': 'Använd en egen AI-nyckel (valfritt)',
  'aiTab.own.text':
    'Betalar du redan för Claude, ChatGPT, Gemini, DeepSeek eller Mistral? Anslut den nyckeln, så körs AI:n i Brindlemark på ditt konto hos dem och de fakturerar dig. De flesta hoppar över det här.',
  'aiTab.own.help': 'Så fungerar det',
}
