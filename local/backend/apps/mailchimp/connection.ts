import { type MailchimpAudience, normalizeMailchimp } from '../../../../shared/apps/mailchimp.ts'
import { pathIn } from '../../../../shared/recordPath.ts'
import { type MailchimpAccount, openMailchimp } from '../../../platforms/mailchimp/mailchimpAccounts.ts'
import type { Services } from '../../../services.ts'
import { refuse } from '../../call.ts'

/** The name of the record that tells of the connection, and of its key. */
export const MAILCHIMP = 'mailchimp'

export const integrationPathOf = (workspace: string): string => pathIn(workspace, 'integrations', MAILCHIMP)

export const settingsOf = ({ records }: Pick<Services, 'records'>, workspace: string) =>
  normalizeMailchimp(records.get(integrationPathOf(workspace)))

/** The workspace's account; undefined when none is connected, or its key works no longer. */
export const accountOf = (services: Services, workspace: string): MailchimpAccount | undefined =>
  settingsOf(services, workspace).connected
    ? openMailchimp(services, services.secrets.read(workspace, MAILCHIMP))
    : undefined

export const CONNECT_AGAIN = 'Mailchimp is not connected, or its key does not work anymore. Connect it again.'

export const connectedAccount = (services: Services, workspace: string): MailchimpAccount =>
  accountOf(services, workspace) ?? refuse(CONNECT_AGAIN)

/** A list as the workspace's account has it now. */
export const listIn = (services: Services, workspace: string, listId: string): MailchimpAudience =>
  connectedAccount(services, workspace)
    .lists()
    .find(({ id }) => id === listId) ?? refuse('This list is not in Mailchimp anymore. Pick another one.')

export function requireSegment({ records }: Services, workspace: string, segmentId: string): void {
  if (records.get(pathIn(workspace, 'segments', segmentId))) return
  refuse('The group of contacts that is sent has been deleted. Pick another one.')
}
