/** The languages of the screens, and of texts for a business's customers. */
export const LOCALES = ['en', 'sv', 'de', 'fr', 'es', 'pt'] as const

export type Locale = (typeof LOCALES)[number]

/**
 * The languages in which everything exists, including e-mail starters, drafts and the backend's messages to members.
 */
export const MAIN_LANGUAGES = ['en', 'sv'] as const

export type MainLanguage = (typeof MAIN_LANGUAGES)[number]
