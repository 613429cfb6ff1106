/*
 * Wraps `renderReportPdf` as a task, which gets a single argument, so its three values come in one
 * object.
 */
import type { MainLanguage } from '../../shared/locales.ts'
import { type MonthNumbers, renderReportPdf } from '../backend/channels/renderReportPdf.ts'

export const drawReport = (task: {
  numbers: MonthNumbers
  lang: MainLanguage
  now: number
}): Promise<Buffer> => renderReportPdf(task.numbers, task.lang, task.now)
