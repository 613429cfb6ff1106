import { type MonthNumbers, reportPdf } from '../backend/channels/reportPdf.ts'
import type { Language } from '../language.ts'

/** A workspace's month as a PDF. */
export const drawReport = (task: { numbers: MonthNumbers; lang: Language; now: number }): Promise<Buffer> =>
  reportPdf(task.numbers, task.lang, task.now)
