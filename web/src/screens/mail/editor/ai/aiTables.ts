/** Suggested requests to the AI. Their texts have keys such as `mail.say.chip.shorter`. */
export const SAY_CHIPS = [
  'shorter',
  'warmer',
  'biggerHeading',
  'buttonToSite',
  'latestPhoto',
  'pillButtons',
] as const

/**
 * Maps an app language to the locale with a region that speech recognition is started with. A
 * language that isn't listed gives undefined.
 */
export const SPEECH_LOCALES: Readonly<Record<string, string>> = {
  sv: 'sv-SE',
  en: 'en-US',
  de: 'de-DE',
  fr: 'fr-FR',
  es: 'es-ES',
  pt: 'pt-BR',
  no: 'nb-NO',
  da: 'da-DK',
  fi: 'fi-FI',
}

export const DRAFT_LANGUAGES = ['sv', 'en', 'no', 'da', 'fi', 'de', 'fr', 'es', 'pt'] as const

/** Instructions for the AI, so they are not translated. */
export const REWRITE_INSTRUCTIONS = {
  shorter: 'Make it shorter.',
  clearer: 'Make it clearer.',
  friendlier: 'Make it friendlier and warmer.',
} as const

/**
 * The modes that translate, each with its target language. They need no instruction.
 */
const TRANSLATIONS = { toEn: 'en', toSv: 'sv' } as const

export type RewriteMode = keyof typeof REWRITE_INSTRUCTIONS | keyof typeof TRANSLATIONS

/**
 * The order here is the order of the list. The type rejects an unknown mode but not a forgotten
 * one, so add a new mode here too.
 */
export const REWRITE_MODES: readonly RewriteMode[] = ['shorter', 'clearer', 'friendlier', 'toEn', 'toSv']

/**
 * The comparison narrows `mode`, so that each table is only read with its own keys: 'toSv' gives
 * targetLang 'sv'.
 */
export const rewriteArguments = (mode: RewriteMode): { instruction: string } | { targetLang: string } =>
  mode === 'toEn' || mode === 'toSv'
    ? { targetLang: TRANSLATIONS[mode] }
    : { instruction: REWRITE_INSTRUCTIONS[mode] }

export const CLAUDE_PANEL_TABS = ['draft', 'rewrite', 'subjects'] as const

export type ClaudePanelTab = (typeof CLAUDE_PANEL_TABS)[number]
