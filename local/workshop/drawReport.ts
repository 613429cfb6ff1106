import type { MainLanguage } from '../../shared/locales.ts'
import { type MonthNumbers, reportPdf } from '../backend/channels/reportPdf.ts'

/** A workspace's monthly report as a PDF. */
export const drawReport = (task: {
  numbers: MonthNumbers
  lang: MainLanguage
  now: number
}): Promise<Buffer> => reportPdf(task.numbers, task.lang, task.now)
