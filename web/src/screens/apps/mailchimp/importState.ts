import type { MailchimpImport } from '../../../../../shared/apps/mailchimp.ts'

const MAX_DURATION_MS = 10 * 60_000

/** An import that was interrupted may still say `running`. After `MAX_DURATION_MS`, it counts as stopped. */
export function getImportState(latestImport: MailchimpImport | null, now: number) {
  if (!latestImport) return 'none'
  if (latestImport.status === 'running') {
    return now - (latestImport.startedAt?.getTime() ?? 0) < MAX_DURATION_MS ? 'running' : 'stopped'
  }
  return latestImport.result && latestImport.status !== 'failed' ? 'finished' : 'stopped'
}
