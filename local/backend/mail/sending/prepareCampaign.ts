/*
 * Takes a campaign from preparing to sending: it checks the content, finds the recipients, splits
 * them into portions and fixes the sender data and the links to count. The checks run in order,
 * and the first that fails stops the campaign in its own way before any of the start is written.
 * What the sending needs is then stored in one commit together with the status `sending`.
 */
import { recordPath } from '../../../../shared/recordPath.ts'
import { patchFields, setRecord, workspaceOf } from '../../../documents/records.ts'
import type { Services } from '../../../services.ts'
import { buildSenderSnapshot } from './buildSenderSnapshot.ts'
import { countErrors, type StoredCampaign } from './campaignRecord.ts'
import { needsReview } from './firstCampaign.ts'
import { mailDayWrites } from './mailDays.ts'
import { findRecipients } from './recipients.ts'
import { listCountedLinks } from './renderSentMail.ts'
import { getSendingState } from './sendingState.ts'
import { buildPortionWrite, PORTION_SIZE } from './sendPortion.ts'
import { mailVersionPath } from './sentRecords.ts'
import { failCampaign, pauseCampaignFor, stopCampaign } from './stopCampaign.ts'

/**
 * Chooses the recipients and starts the campaign. Returns true if the job can go on with the campaign's next step at
 * once. Returns false if the campaign has to wait, is paused or has failed.
 */
export function prepareCampaign(
  services: Services,
  path: string,
  { content, isApproved }: StoredCampaign,
): boolean {
  const { records, clock } = services
  const workspace = workspaceOf(path)
  if (countErrors(services, path, content) > 0) {
    pauseCampaignFor(services, path, 'checks')
    return false
  }
  const { consentIds } = findRecipients(services, workspace, records.get(path)?.audience)
  // Caught here because an empty list would give no portions, and so a started campaign with
  // nothing to send.
  if (consentIds.length === 0) {
    failCampaign(services, path)
    return false
  }
  // Scheduling has already checked this, but more people may have consented since then.
  if (!isApproved && needsReview(records, workspace, consentIds.length)) {
    const pausedAt = new Date(clock.now())
    stopCampaign(services, path, { status: 'review', pausedAt, prep: { mailable: consentIds.length } })
    return false
  }
  const { countsOpens } = getSendingState(records, workspace)
  // Used twice: stored for rendering each mail later, and used now to list the links, so both work
  // with the same sender and footer.
  const senderSnapshot = buildSenderSnapshot(records, workspace)
  // Portion ids are padded to six digits so that they sort as text in number order: `000002` comes
  // before `000010`.
  records.commit([
    ...splitIntoPortions(consentIds).map((portion, index) =>
      buildPortionWrite(recordPath(path, 'campaigns/waiting', String(index).padStart(6, '0')), portion),
    ),
    setRecord(mailVersionPath(path), { ...senderSnapshot }),
    ...mailDayWrites(services, { campaigns: 1 }),
    patchFields(path, {
      status: 'sending',
      startedAt: new Date(clock.now()),
      send: undefined,
      prep: { mailable: consentIds.length },
      links: Object.fromEntries(
        listCountedLinks(services, content, senderSnapshot).map(([key, url]) => [key, { url, edits: [] }]),
      ),
      countsOpens,
    }),
  ])
  return true
}

/**
 * Rounds up, so the last portion holds the rest: with a `PORTION_SIZE` of 100, 250 ids would give
 * portions of 100, 100 and 50.
 */
const splitIntoPortions = (consentIds: string[]): string[][] =>
  Array.from({ length: Math.ceil(consentIds.length / PORTION_SIZE) }, (_, index) =>
    consentIds.slice(index * PORTION_SIZE, (index + 1) * PORTION_SIZE),
  )
