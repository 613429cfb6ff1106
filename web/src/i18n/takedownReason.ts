import type { TakedownCode } from '../../../shared/pages/takedown.ts'
import { TAKEDOWN_REASONS } from '../../../shared/pages/takedownReasons.ts'
import type { Locale } from './locales.ts'

/** Why a page was taken down, as its owners read it. */
export const takedownReason = (locale: Locale, code: TakedownCode): string => TAKEDOWN_REASONS[locale][code]
