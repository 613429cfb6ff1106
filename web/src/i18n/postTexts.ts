import { POST_MESSAGES_EN } from './en/posts/index.ts'
import { addMessages } from './messages.ts'
import { POST_MESSAGES_SV } from './sv/posts/index.ts'

declare module './messages.ts' {
  interface FeatureMessages extends Record<keyof typeof POST_MESSAGES_EN, string> {}
}

addMessages('en', POST_MESSAGES_EN)
addMessages('sv', POST_MESSAGES_SV)
