import { serverOperation } from '../../services/serverOperation.ts'

/** Takes today's numbers of every channel now. They arrive by the live records. */
export const refreshAnalytics = serverOperation<{ wsId: string }, { ok: number; failed?: number }>(
  'refreshAnalytics',
)

/** Makes the report of a month ("2026-09"), which takes a while. */
export const monthlyReport = serverOperation<{ wsId: string; month: string }, { url: string }>(
  'monthlyReport',
  { timeout: 120_000 },
)

/** Whether the caller gets last month's report by email at the start of every month. */
export const setReportMail = serverOperation<{ wsId: string; on: boolean }>('setReportMail')
