import { assistant as ASSISTANT_MESSAGES_EN } from './en/assistant.ts'
import { addMessages } from './messages.ts'
import { assistant as ASSISTANT_MESSAGES_SV } from './sv/assistant.ts'

export { ASSISTANT_MESSAGES_EN, ASSISTANT_MESSAGES_SV }

declare module './messages.ts' {
  interface FeatureMessages extends Record<keyof typeof ASSISTANT_MESSAGES_EN, string> {}
}

addMessages('en', ASSISTANT_MESSAGES_EN)
addMessages('sv', ASSISTANT_MESSAGES_SV)
