/*
 * Binds the analytics operations by name; only the monthly report sets its own timeout.
 */
import { serverOperation } from '../../services/serverOperation.ts'

export const refreshAnalytics = serverOperation('refreshAnalytics')
export const monthlyReport = serverOperation('monthlyReport', { timeout: 120_000 })
export const setReportMail = serverOperation('setReportMail')
