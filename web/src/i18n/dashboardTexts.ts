import { channels as channelsEn } from './en/channels/channels.ts'
import { flowTemplates as flowTemplatesEn } from './en/flows/flowTemplates.ts'
import { inbox as inboxEn } from './en/inbox/inbox.ts'
import { manager as managerEn } from './en/manager/manager.ts'
import { calendar as calendarEn } from './en/posts/calendar.ts'
import { status as statusEn } from './en/posts/status.ts'
import { dashboard as dashboardEn } from './en/workspaces/dashboard.ts'
import { start as startEn } from './en/workspaces/start.ts'
import { addMessages } from './messages.ts'
import { channels as channelsSv } from './sv/channels/channels.ts'
import { flowTemplates as flowTemplatesSv } from './sv/flows/flowTemplates.ts'
import { inbox as inboxSv } from './sv/inbox/inbox.ts'
import { manager as managerSv } from './sv/manager/manager.ts'
import { calendar as calendarSv } from './sv/posts/calendar.ts'
import { status as statusSv } from './sv/posts/status.ts'
import { dashboard as dashboardSv } from './sv/workspaces/dashboard.ts'
import { start as startSv } from './sv/workspaces/start.ts'

/** The dashboard shows a little of every area, in that area's own words. */
export const DASHBOARD_MESSAGES_EN = {
  ...calendarEn,
  ...channelsEn,
  ...flowTemplatesEn,
  ...inboxEn,
  ...managerEn,
  ...statusEn,
  ...dashboardEn,
  ...startEn,
}
export const DASHBOARD_MESSAGES_SV = {
  ...calendarSv,
  ...channelsSv,
  ...flowTemplatesSv,
  ...inboxSv,
  ...managerSv,
  ...statusSv,
  ...dashboardSv,
  ...startSv,
}

declare module './messages.ts' {
  interface FeatureMessages extends Record<keyof typeof DASHBOARD_MESSAGES_EN, string> {}
}

addMessages('en', DASHBOARD_MESSAGES_EN)
addMessages('sv', DASHBOARD_MESSAGES_SV)
