import { analytics as analyticsEn } from './en/channels/analytics.ts'
import { report as reportEn } from './en/channels/report.ts'
import { stats as statsEn } from './en/channels/stats.ts'
import { addMessages } from './messages.ts'
import { analytics as analyticsSv } from './sv/channels/analytics.ts'
import { report as reportSv } from './sv/channels/report.ts'
import { stats as statsSv } from './sv/channels/stats.ts'

export const ANALYTICS_MESSAGES_EN = { ...analyticsEn, ...reportEn, ...statsEn }
export const ANALYTICS_MESSAGES_SV = { ...analyticsSv, ...reportSv, ...statsSv }

declare module './messages.ts' {
  interface FeatureMessages extends Record<keyof typeof ANALYTICS_MESSAGES_EN, string> {}
}

addMessages('en', ANALYTICS_MESSAGES_EN)
addMessages('sv', ANALYTICS_MESSAGES_SV)
