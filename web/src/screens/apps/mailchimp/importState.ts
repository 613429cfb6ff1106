import type { MailchimpImport } from '../../../../../shared/apps/mailchimp.ts'

/** No run takes longer. */
const LONGEST_MS = 10 * 60_000

/** How the latest run stands. One that was cut off may say for ever that it runs. */
export function importStateOf(run: MailchimpImport | null, now: number) {
  if (!run) return 'none'
  if (run.status === 'running') {
    return now - (run.startedAt?.getTime() ?? 0) < LONGEST_MS ? 'running' : 'stopped'
  }
  return run.result && run.status !== 'failed' ? 'finished' : 'stopped'
}
