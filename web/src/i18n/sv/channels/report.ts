import type { report as reportEn } from '../../en/channels/report.ts'

export const report: Record<keyof typeof reportEn, string> = {
  'report.button': 'PDF report',
  'report.mailHint':
    "At the start of every month you get last month's report as a link, to read or to forward to a client.",
  'report.mailStart': 'Email me every month',
  'report.mailStop': 'Stop the monthly email',
  'report.month': 'Month for the report',
  'report.open': 'Open the report',
  'report.soFar': '{month} so far',
}
