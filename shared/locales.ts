/** The languages of screens, and of what a business's customers read. */
export const LOCALES = ['en', 'sv', 'de', 'fr', 'es', 'pt'] as const

export type Locale = (typeof LOCALES)[number]

/** Those in which everything is written: also drafts, starters, and what the backend says to members. */
export const MAIN_LANGUAGES = ['en', 'sv'] as const

export type MainLanguage = (typeof MAIN_LANGUAGES)[number]
