/*
 * Wraps the server operations around sending: the estimate beforehand, the steps of a campaign,
 * test e-mails, links and the sender. Operations whose answer needs no parsing are exported as
 * they are. The others pass their answer through `toRecord` and parse the fields, so that callers
 * get plain values with a known type.
 */
import { SENDER_FIELDS, type SenderFields } from '../../../../shared/mail/mailSender.ts'
import type { SendInfo } from '../../../../shared/mail/operations.ts'
import type { Argument } from '../../../../shared/operations.ts'
import { parseDate, parseNumber, parseTextOrEmpty, toList, toRecord } from '../../../../shared/stored.ts'
import { serverOperation } from '../../services/serverOperation.ts'

/**
 * Differs from the answer of the operation in `finishAt` alone, which is a date here, or null if
 * there is none.
 */
export type CampaignSendInfo = Omit<SendInfo, 'finishAt'> & { finishAt: Date | null }

const requestInfo = serverOperation('campaignSendInfo')

export async function campaignSendInfo(request: Argument<'campaignSendInfo'>): Promise<CampaignSendInfo> {
  const { estimate, days, dailyCap, finishAt, firstCampaign, review } = toRecord(await requestInfo(request))
  // Older backends return `finishAt` as a text.
  const finishMs = typeof finishAt === 'string' ? Date.parse(finishAt) : finishAt
  // A missing number gets a default: no recipients, one day and a cap of 0. The two flags hold
  // only for a real `true`, so a text such as 'true' counts as false.
  return {
    estimate: parseNumber(estimate) ?? 0,
    days: parseNumber(days) ?? 1,
    dailyCap: parseNumber(dailyCap) ?? 0,
    finishAt: parseDate(finishMs) ?? null,
    firstCampaign: firstCampaign === true,
    review: review === true,
  }
}

export const scheduleCampaign = serverOperation('scheduleCampaign')
export const unscheduleCampaign = serverOperation('unscheduleCampaign')
export const pauseCampaign = serverOperation('pauseCampaign')
export const resumeCampaign = serverOperation('resumeCampaign')
export const cancelCampaign = serverOperation('cancelCampaign')
export const refreshCampaignReport = serverOperation('refreshCampaignReport')

const requestTest = serverOperation('sendTestMail')

/**
 * Returns the address that the backend reports in `to`, not one taken from the request.
 */
export const sendTestMail = async (request: Argument<'sendTestMail'>): Promise<string> =>
  parseTextOrEmpty(toRecord(await requestTest(request)).to)

const requestLink = serverOperation('editCampaignLink')

/** Changes the URL of a link. `isChecked` is false if the backend found no web page at the new URL. */
export const editCampaignLink = async (
  request: Argument<'editCampaignLink'>,
): Promise<{ isChecked: boolean }> => ({
  isChecked: toList(toRecord(await requestLink(request)).warnings).length === 0,
})

const requestSender = serverOperation('saveMailSender')

/** Returns the sender as recipients see it. */
export async function saveMailSender(wsId: string, sender: SenderFields): Promise<string> {
  // Only the fields named in `SENDER_FIELDS` are sent, so other properties of the object stay
  // behind. Each must be a text, as it is trimmed: ' Salong ' becomes 'Salong'.
  const fields = Object.fromEntries(
    SENDER_FIELDS.map((field) => [field, sender[field].trim()]),
  ) as SenderFields
  return parseTextOrEmpty(toRecord(await requestSender({ wsId, ...fields })).from)
}
