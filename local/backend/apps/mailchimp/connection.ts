/*
 * Reads a workspace's Mailchimp settings and opens its account with the stored key. findAccount
 * returns undefined if there is no usable account, which suits background work, while the
 * functions that start with `require` end the call with a refusal that the caller gets to see.
 */
import { type MailchimpAudience, normalizeMailchimp } from '../../../../shared/apps/mailchimp.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import {
  type MailchimpAccount,
  openMailchimpAccount,
} from '../../../platforms/mailchimp/mailchimpAccounts.ts'
import type { Services } from '../../../services.ts'
import { type Call, refuseWith } from '../../call.ts'
import { REFUSALS } from '../refusals.ts'

/**
 * Names both the integration record and the secret, so a new value would lose touch with accounts
 * that are already connected.
 */
export const MAILCHIMP = 'mailchimp'

export const integrationPathOf = (workspace: string): string =>
  recordPath(workspace, 'integrations', MAILCHIMP)

export const settingsOf = ({ records }: Pick<Services, 'records'>, workspace: string) =>
  normalizeMailchimp(records.get(integrationPathOf(workspace)))

/** Undefined if no account is connected, or if its key no longer works. */
export const findAccount = (services: Services, workspace: string): MailchimpAccount | undefined =>
  settingsOf(services, workspace).connected
    ? openMailchimpAccount(services, services.secrets.read(workspace, MAILCHIMP))
    : undefined

export const requireAccount = (call: Call, workspace: string): MailchimpAccount =>
  findAccount(call, workspace) ?? refuseWith(call, REFUSALS, 'connectMailchimp')

/**
 * Looks the list up in the account itself, so a list that has been deleted in Mailchimp since it
 * was chosen is refused.
 */
export const requireList = (call: Call, workspace: string, listId: string): MailchimpAudience =>
  requireAccount(call, workspace)
    .listAudiences()
    .find(({ id }) => id === listId) ?? refuseWith(call, REFUSALS, 'listGone')

export function requireSegment(call: Call, workspace: string, segmentId: string): void {
  if (!call.records.get(recordPath(workspace, 'segments', segmentId)))
    refuseWith(call, REFUSALS, 'segmentGone')
}
