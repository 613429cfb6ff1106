import { normalizeMailSender, SENDER_FIELDS, type SenderField } from '../../../../shared/mail/mailSender.ts'
import { listOf, numberOf, plainTextOf, recordOf, timeOf } from '../../../../shared/stored.ts'
import { readerOf, readFromServer } from '../../services/changeDocument.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { wsDocument } from '../../services/wsRecords.ts'
import { readCampaign } from './campaigns.ts'

/** What the backend does with an e-mail once it is written. What becomes of it then stands in its record. */

interface CampaignRequest {
  wsId: string
  campaignId: string
}

/** How sending would go. */
export interface CampaignSendInfo {
  /** How many people have said yes to the workspace's e-mails. */
  estimate: number
  /** How many others came with an import that the operator has not cleared yet. */
  waiting: number
  /** How many days it takes. */
  days: number
  dailyCap: number
  /** When everybody has it. */
  finishAt: Date | null
  /** When the first can get it, if that is not at once. */
  beginsAt: Date | null
  /** A small group gets it before the others. */
  firstCampaign: boolean
  /** Until when another e-mail is with its small group, if this one waits for that. */
  otherUntil: Date | null
  /** The operator looks at it first. */
  review: boolean
  /** Because of how many people it reaches together with others. */
  isJointReview: boolean
  /** The operator looks at the sender, whose e-mails wait for that. */
  isSenderHeld: boolean
}

interface InfoRequest {
  wsId: string
  /** Null: everybody who said yes. */
  segmentId: string | null
}

const requestInfo = serverOperation<InfoRequest>('campaignSendInfo')

export async function campaignSendInfo(request: InfoRequest): Promise<CampaignSendInfo> {
  const answer = recordOf(await requestInfo(request))
  const { estimate, waiting, days, dailyCap, finishAt, beginsAt, otherUntil } = answer
  const written = typeof finishAt === 'string' ? Date.parse(finishAt) : finishAt
  return {
    estimate: numberOf(estimate) ?? 0,
    waiting: numberOf(waiting) ?? 0,
    days: numberOf(days) ?? 1,
    dailyCap: numberOf(dailyCap) ?? 0,
    finishAt: timeOf(written) ?? null,
    beginsAt: timeOf(beginsAt) ?? null,
    firstCampaign: answer.firstCampaign === true,
    otherUntil: timeOf(otherUntil) ?? null,
    review: answer.review === true,
    isJointReview: answer.isJointReview === true,
    isSenderHeld: answer.isSenderHeld === true,
  }
}

interface ScheduleRequest extends CampaignRequest {
  /** In milliseconds. */
  when: 'now' | number
  /** Null: everybody who said yes. */
  segmentId: string | null
}

export const scheduleCampaign = serverOperation<ScheduleRequest>('scheduleCampaign')

/** It becomes a draft again. */
export const unscheduleCampaign = serverOperation<CampaignRequest>('unscheduleCampaign')
export const pauseCampaign = serverOperation<CampaignRequest>('pauseCampaign')
export const resumeCampaign = serverOperation<CampaignRequest>('resumeCampaign')
export const cancelCampaign = serverOperation<CampaignRequest>('cancelCampaign')

const requestTest = serverOperation<CampaignRequest>('sendTestMail')

/** Answers with the address that the test goes to. */
export const sendTestMail = async (request: CampaignRequest): Promise<string> =>
  plainTextOf(recordOf(await requestTest(request)).to)

/** The new numbers come with the record. */
export const refreshCampaignReport = serverOperation<CampaignRequest>('refreshCampaignReport')

type LinkRequest = CampaignRequest & { key: string; url: string }

const requestLink = serverOperation<LinkRequest>('editCampaignLink')

/** Answers whether the new page was looked at, and works. `check` sees first where the link leads by now. */
export async function editCampaignLink(
  request: LinkRequest,
  check: (now: { url: string }) => void,
): Promise<{ isChecked: boolean }> {
  const link = (await readCampaign(request.wsId, request.campaignId))?.links[request.key]
  if (link) check(link)
  return { isChecked: listOf(recordOf(await requestLink(request)).warnings).length === 0 }
}

export type SenderFields = Record<SenderField, string>

const requestSender = serverOperation<{ wsId: string } & Partial<SenderFields>>('saveMailSender')

/**
 * Lays the changes over what the server has, once `check` has seen that. Answers with the line that people see as the
 * sender.
 */
export async function saveMailSender(
  wsId: string,
  changes: Partial<SenderFields>,
  check: (now: SenderFields) => void,
): Promise<string> {
  const record = wsDocument(wsId, 'mailSettings', 'sender')
  const stored = (await readFromServer(record, readerOf(normalizeMailSender))) ?? normalizeMailSender(null)
  check(stored)
  const sender = { ...stored, ...changes }
  const fields = Object.fromEntries(SENDER_FIELDS.map((field) => [field, sender[field].trim()]))
  return plainTextOf(recordOf(await requestSender({ wsId, ...fields })).from)
}
