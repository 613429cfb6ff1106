import { normalizeImport } from '../../../../shared/inbox/contactImport/contactImport.ts'
import type { MainLanguage } from '../../../../shared/locales.ts'
import type { Campaign, CampaignPauseReason } from '../../../../shared/mail/campaign.ts'
import { mergeRecord, patchFields, patchRecord, workspaceOf } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import { screenUrl } from '../../../outbox/screenUrl.ts'
import type { Services } from '../../../services.ts'
import { listOwnerAddresses } from '../../account/listOwnerAddresses.ts'
import { buildDraftWrite, buildResumeWrite } from './campaignControl.ts'
import { campaignAt } from './campaignRecord.ts'
import { buildSamplePassedWrites } from './firstCampaign.ts'
import { findHoldReason, senderPath, sendingStatePath } from './sendingState.ts'

interface DecisionMail {
  subject: string
  text: string
}

type Decision = 'approved' | 'sentBack' | 'active' | 'automation'

const DECISION_MAILS: Record<MainLanguage, Record<Decision, DecisionMail> & { open: string }> = {
  en: {
    approved: {
      subject: 'Your email may go out',
      text: 'We have looked at your email, and all is well. It goes out at its time, or now if that has passed.',
    },
    sentBack: {
      subject: 'Your email needs another look',
      text: 'We have looked at your email, and cannot send it as it is. It is a draft again, so nothing is lost. Answer this email, and we will help you with it.',
    },
    active: {
      subject: 'Your emails go out again',
      text: 'We have checked your sending, and all is well. What has been waiting goes out now.',
    },
    automation: {
      subject: 'Your automation sends emails again',
      text: 'We have looked at why it was paused, and it can go on. Whoever has been waiting gets their next email now.',
    },
    open: 'Open your emails',
  },
  sv: {
    approved: {
      subject: 'Ditt mejl får skickas',
      text: 'Vi har tittat på ditt mejl och allt ser bra ut. Det skickas på sin tid, eller nu om den har passerat.',
    },
    sentBack: {
      subject: 'Ditt mejl behöver ses över',
      text: 'Vi har tittat på ditt mejl och kan inte skicka det som det är. Det är ett utkast igen, så inget har försvunnit. Svara på det här mejlet så hjälper vi dig.',
    },
    active: {
      subject: 'Dina mejl skickas igen',
      text: 'Vi har gått igenom dina utskick och allt ser bra ut. Det som har väntat skickas nu.',
    },
    automation: {
      subject: 'Ditt mejlflöde skickar mejl igen',
      text: 'Vi har tittat på varför det pausades, och det kan fortsätta. De som har väntat får sitt nästa mejl nu.',
    },
    open: 'Öppna dina mejl',
  },
}

/**
 * Approves a campaign in review, or makes it a draft again. Returns false if it is no longer in review. `extraWrites`,
 * such as a log entry, are committed together with the decision.
 */
export function decideCampaign(
  services: Services,
  path: string,
  isApproved: boolean,
  ...extraWrites: Write[]
): boolean {
  const campaign = campaignAt(services.records, path)
  if (campaign?.status !== 'review') return false
  const workspace = workspaceOf(path)
  services.records.commit([
    isApproved
      ? patchFields(path, { status: campaign.scheduledAt ? 'scheduled' : 'preparing', isApproved: true })
      : buildDraftWrite(path),
    ...extraWrites,
  ])
  sendDecisionMails(services, workspace, isApproved ? 'approved' : 'sentBack', campaign.scheduledBy)
  return true
}

/** Pauses a campaign for a reason such as too many bounces, so that only an operator can resume it. */
export function pauseCampaignFor(
  { records, clock }: Services,
  path: string,
  pauseReason: CampaignPauseReason,
): void {
  const { status } = campaignAt(records, path) ?? {}
  if (status !== 'preparing' && status !== 'sending') return
  // Without `reservation`, members can make the campaign a draft again if its sending has not begun. They need that to
  // fix failed checks.
  const reservation = pauseReason === 'checks' ? undefined : true
  records.commit([
    patchFields(path, {
      status: 'paused',
      pauseReason,
      pausedFrom: status,
      reservation,
      pausedAt: new Date(clock.now()),
    }),
  ])
}

export function resumePausedCampaign({ records }: Services, path: string, ...extraWrites: Write[]): boolean {
  const campaign = campaignAt(records, path)
  if (campaign?.status !== 'paused') return false
  records.commit([
    buildResumeWrite(path, campaign),
    ...(campaign.send.waiting?.reason === 'sample' ? buildSamplePassedWrites(path) : []),
    ...extraWrites,
  ])
  return true
}

export function endCampaignWait({ records, clock }: Services, path: string): void {
  const campaign = campaignAt(records, path)
  const now = new Date(clock.now())
  if (campaign?.status === 'scheduled') records.commit([patchFields(path, { scheduledAt: now })])
  else if (campaign && isWaiting(campaign)) {
    records.commit([
      patchRecord(path, [{ path: ['send', 'waiting', 'until'], value: now }]),
      // Otherwise, the campaign would wait for the daily limit again at once.
      ...(campaign.send.waiting?.reason === 'ws_daily'
        ? [mergeRecord(sendingStatePath(workspaceOf(path)), { sentThatDay: 0 })]
        : []),
    ])
  }
}

export const isWaiting = ({ status, send }: Campaign): boolean =>
  (status === 'sending' || status === 'preparing') && send.waiting?.until !== undefined

export function decideImport(
  { records }: Services,
  path: string,
  { decision, by }: { decision: 'approved' | 'rejected'; by: string },
  ...extraWrites: Write[]
): boolean {
  const stored = records.get(path)
  if (!stored || normalizeImport(stored, '').review.decision !== 'waiting') return false
  records.commit([mergeRecord(path, { review: { decision, by } }), ...extraWrites])
  return true
}

export function setSenderStatus(
  services: Services,
  workspace: string,
  status: 'active' | 'review',
  reason: string,
  ...extraWrites: Write[]
): boolean {
  const { records } = services
  const before = records.get(senderPath(workspace))?.status
  if (!before || before === status) return false
  const statusReason = status === 'active' ? undefined : reason
  records.commit([patchFields(senderPath(workspace), { status, statusReason }), ...extraWrites])
  if (status === 'active') sendDecisionMails(services, workspace, 'active')
  return true
}

export function sendDecisionMails(
  services: Services,
  workspace: string,
  decision: Decision,
  scheduledBy?: unknown,
  screen = 'mail',
): void {
  // The other mails say that e-mails go out, which isn't true while the workspace may not send.
  if (decision !== 'sentBack' && findHoldReason(services.records, workspace)) return
  const url = screenUrl(services, workspace, screen)
  const mails = listOwnerAddresses(services, workspace, scheduledBy).map(({ to, language }) => ({
    to,
    ...DECISION_MAILS[language][decision],
    link: { label: DECISION_MAILS[language].open, url },
  }))
  services.outbox.sendAll(mails)
}
