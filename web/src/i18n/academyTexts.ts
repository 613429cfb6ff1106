import { academy as academyEn } from './en/account/academy.ts'
import { addMessages } from './messages.ts'
import { academy as academySv } from './sv/account/academy.ts'

export const ACADEMY_MESSAGES_EN = academyEn
export const ACADEMY_MESSAGES_SV = academySv

declare module './messages.ts' {
  interface FeatureMessages extends Record<keyof typeof ACADEMY_MESSAGES_EN, string> {}
}

addMessages('en', ACADEMY_MESSAGES_EN)
addMessages('sv', ACADEMY_MESSAGES_SV)
