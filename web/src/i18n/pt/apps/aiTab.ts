/*
 * Portuguese texts that explain the built-in AI and the option to connect a key of one's own.
 */
import type { aiTab as aiTabEn } from '../../en/apps/aiTab.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * {name} is filled in on display and opens both sentences that use it. 'aiTab.own.text' says who
 * pays: with an own key the provider bills the customer directly.
 */
export const aiTab: LanguagePackTexts<typeof aiTabEn> = {
  'aiTab.included.title': '{name} funciona com o Claude',
  'aiTab.included.text':
    '{name} usa o Claude, a IA da Anthropic. Ele também ajuda a escrever, monta os planos da semana e responde mensagens.',
  'aiTab.included.nothingToDo': 'Já está incluído, e você não precisa conectar nada.',
  'aiTab.own.title': 'Use sua própria chave de IA (opcional)',
  'aiTab.own.text':
    'Você já paga pelo Claude, ChatGPT, Gemini, DeepSeek ou Mistral? Conecte essa chave, e a IA do Brindlemark roda na sua conta com eles, que cobram direto de você. A maioria das pessoas pula esta parte.',
  'aiTab.own.help': 'Como funciona',
}
