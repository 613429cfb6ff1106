/*
 * Formats a point in time for the people of a workspace, whose records decide both language and
 * time zone.
 */
import type { MainLanguage } from '../../../shared/locales.ts'
import { mainLanguageOf } from '../../language.ts'
import type { RecordServices } from '../../services.ts'
import { timeZoneOf } from '../../timeZoneOf.ts'

/**
 * `en-GB` gives "14 January" and a 24-hour clock, where plain `en` would follow American order
 * with AM and PM.
 */
const DATE_LOCALES: Record<MainLanguage, string> = { en: 'en-GB', sv: 'sv' }

/** "Thursday 14 January at 10:00", in the workspace's language and time zone. */
export const formatWorkspaceTime = (services: RecordServices, workspace: string, time: number): string =>
  new Intl.DateTimeFormat(DATE_LOCALES[mainLanguageOf(services.records, workspace)], {
    weekday: 'long',
    day: 'numeric',
    month: 'long',
    hour: '2-digit',
    minute: '2-digit',
    timeZone: timeZoneOf(services.records, workspace),
  }).format(time)
