import type { MailReview, MailReviewWorkspace, PausedAutomation } from '../../../shared/admin/mailReview.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { collectionIn } from '../../../shared/recordPath.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { pauses } from '../../pauses.ts'
import type { Services } from '../../services.ts'
import { campaignAt } from '../mail/sending/campaignRecord.ts'
import { sendingStandingOf } from '../mail/sending/sendingStanding.ts'
import { heldSequences, senderOf, workspacesIn } from './lookAt.ts'
import { importsOf } from './reviewedImport.ts'
import { mailName, sequenceName } from './wording.ts'

export async function mailReviewFor(services: Services, language: MainLanguage): Promise<MailReview> {
  const { records } = services
  const pause = pauses()
  const workspaces: MailReviewWorkspace[] = []
  for (const wsId of workspacesIn(services)) {
    await pause()
    const workspace = `workspaces/${wsId}`
    const record = records.readOrEmpty('workspaces', workspace)
    if (!record.brindlemail) continue
    workspaces.push({
      wsId,
      name: record.name ?? '',
      suspended: record.suspended === true,
      sending: record.brindlemailSending === true,
      opens: sendingStandingOf(records, workspace).countsOpens === true,
      sender: senderOf(services, workspace),
      campaigns: campaignsIn(services, workspace, language),
      imports: importsOf(services, workspace).map((one) => ({
        id: one.id,
        listName: one.list,
        from: one.from,
        counts: { subscribed: one.people, total: one.total },
        decision: one.decision,
        status: one.status,
        csv: one.csv,
      })),
    })
  }
  return { workspaces: workspaces.sort((a, b) => a.name.localeCompare(b.name, language)) }
}

/** Drafts and sent e-mails need no operator. */
const UNDER_WAY = ['scheduled', 'review', 'preparing', 'sending', 'paused']

const campaignsIn = (
  { records, documents }: Services,
  workspace: string,
  language: MainLanguage,
): MailReviewWorkspace['campaigns'] =>
  Array.from(documents.collection(collectionIn(workspace, 'campaigns')))
    .filter(({ fields }) => UNDER_WAY.includes(fields.status?.stringValue ?? ''))
    .flatMap(({ path }) => campaignAt(records, path) ?? [])
    .map((campaign) => ({
      id: campaign.id,
      name: mailName(campaign, language),
      status: campaign.status ?? '',
      waitsSince: timestampMs(campaign.pausedAt),
      pauseReason: campaign.status === 'paused' ? campaign.pauseReason : undefined,
      review: campaign.status === 'review' ? ['first_large'] : [],
      mailable: campaign.prep.mailable,
      counts: campaign.counts.total > 0 ? campaign.counts : undefined,
    }))

export async function pausedAutomations(
  services: Services,
  language: MainLanguage,
): Promise<PausedAutomation[]> {
  const pause = pauses()
  const found: PausedAutomation[] = []
  for (const wsId of workspacesIn(services)) {
    await pause()
    for (const sequence of heldSequences(services, `workspaces/${wsId}`)) {
      const { id: sequenceId, pauseReason = '' } = sequence
      found.push({ wsId, sequenceId, name: sequenceName(sequence, language), reason: pauseReason })
    }
  }
  return found
}
