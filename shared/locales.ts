/** The languages of the screens, and of texts for a business's customers. */
export const LOCALES = ['en', 'sv', 'de', 'fr', 'es', 'pt'] as const

export type Locale = (typeof LOCALES)[number]

/** Some texts exist only in these languages, such as the starter e-mails and the backend's messages to members. */
export const MAIN_LANGUAGES = ['en', 'sv'] as const

export type MainLanguage = (typeof MAIN_LANGUAGES)[number]
