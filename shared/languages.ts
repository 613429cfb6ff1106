export const LANGUAGES = ['en', 'sv', 'de', 'fr', 'es', 'pt'] as const

/** What screens, pages and the texts for a business's customers are written in. */
export type Spoken = (typeof LANGUAGES)[number]
