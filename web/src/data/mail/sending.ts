import { listOf, numberOf, plainTextOf, recordOf, timeOf } from '../../../../shared/stored.ts'
import { serverOperation } from '../../services/serverOperation.ts'

/** What the backend does with an e-mail once it is written. What becomes of it then stands in its record. */

interface CampaignRequest {
  wsId: string
  campaignId: string
}

/** How sending would go. */
export interface CampaignSendInfo {
  /** How many people have said yes to the workspace's e-mails. */
  estimate: number
  /** How many days it takes. */
  days: number
  dailyCap: number
  /** When everybody has it. */
  finishAt: Date | null
  /** When the first can get it, if that is not at once. */
  beginsAt: Date | null
  /** A small group gets it before the others. */
  firstCampaign: boolean
  /** The operator looks at it first. */
  review: boolean
}

interface InfoRequest {
  wsId: string
  /** Null: everybody who said yes. */
  segmentId: string | null
}

const requestInfo = serverOperation<InfoRequest>('campaignSendInfo')

export async function campaignSendInfo(request: InfoRequest): Promise<CampaignSendInfo> {
  const { estimate, days, dailyCap, finishAt, beginsAt, firstCampaign, review } = recordOf(
    await requestInfo(request),
  )
  const written = typeof finishAt === 'string' ? Date.parse(finishAt) : finishAt
  return {
    estimate: numberOf(estimate) ?? 0,
    days: numberOf(days) ?? 1,
    dailyCap: numberOf(dailyCap) ?? 0,
    finishAt: timeOf(written) ?? null,
    beginsAt: timeOf(beginsAt) ?? null,
    firstCampaign: firstCampaign === true,
    review: review === true,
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

const requestLink = serverOperation<CampaignRequest & { key: string; url: string }>('editCampaignLink')

/** Answers whether the new page was looked at, and works. */
export async function editCampaignLink(
  request: CampaignRequest & { key: string; url: string },
): Promise<{ isChecked: boolean }> {
  return { isChecked: listOf(recordOf(await requestLink(request)).warnings).length === 0 }
}

interface SenderRequest {
  wsId: string
  companyName: string
  postalAddress: string
  fromName: string
  handle: string
  replyTo: string
}

const requestSender = serverOperation<SenderRequest>('saveMailSender')

/** Answers with the line that people see as the sender. */
export const saveMailSender = async (request: SenderRequest): Promise<string> =>
  plainTextOf(recordOf(await requestSender(request)).from)
