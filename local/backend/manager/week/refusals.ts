/*
 * Holds the sentences that tell a member why a week plan can't be applied, in English and Swedish,
 * and derives from them the type of their keys.
 */
import type { MainLanguage } from '../../../../shared/locales.ts'

/**
 * `satisfies` checks the shape but keeps the exact keys, on which the type below depends. It
 * accepts any string keys, so a new refusal has to be written in both languages.
 */
export const REFUSALS = {
  en: {
    gone: 'This plan is gone. Plan the week again in the calendar.',
    applied: 'This plan has already been applied. Its posts are in the calendar: change them there.',
    rejected: 'This plan was thrown away. Plan the week again in the calendar.',
    tooLong: 'One of the texts is too long for any channel. Shorten it, then apply again.',
    noTime: 'One of the approved posts has no time. Choose one, then apply again.',
  },
  sv: {
    gone: 'Planen finns inte kvar. Planera veckan igen i kalendern.',
    applied: 'Planen är redan klar. Inläggen finns i kalendern: ändra dem där.',
    rejected: 'Planen är slängd. Planera veckan igen i kalendern.',
    tooLong: 'En av texterna är för lång för alla kanaler. Korta den och försök igen.',
    noTime: 'Ett av de godkända inläggen har ingen tid. Välj en och försök igen.',
  },
} satisfies Record<MainLanguage, Record<string, string>>

export type WeekProblem = keyof typeof REFUSALS.en
