import { analytics as analyticsEn } from './en/channels/analytics.ts'
import { report as reportEn } from './en/channels/report.ts'
import { stats as statsEn } from './en/channels/stats.ts'
import { addMessages } from './messages.ts'
import { analytics as analyticsSv } from './sv/channels/analytics.ts'
import { report as reportSv } from './sv/channels/report.ts'
import { stats as statsSv } from './sv/channels/stats.ts'

const en = { ...analyticsEn, ...reportEn, ...statsEn }

declare module './messages.ts' {
  interface FeatureMessages extends Record<keyof typeof en, string> {}
}

addMessages('en', en)
addMessages('sv', { ...analyticsSv, ...reportSv, ...statsSv })
