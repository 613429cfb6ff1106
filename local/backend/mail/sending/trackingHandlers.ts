import { areLinksTagged } from '../../../../shared/apps/linkTags.ts'
import { campaignSalesKey } from '../../../../shared/apps/salesStat.ts'
import { decorateLink } from '../../../../shared/links.ts'
import { campaignTitle } from '../../../../shared/mail/campaign.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { parseDate, parseTextOrEmpty, toRecord } from '../../../../shared/stored.ts'
import { workspaceOf } from '../../../documents/records.ts'
import { idInPath } from '../../../documents/store.ts'
import type { Handler } from '../../../http.ts'
import type { RecordServices, Services } from '../../../services.ts'
import { isWorkspaceSuspended } from '../../../workspaceFlags.ts'
import { isGetByPerson, redirectToTarget, sendPixel } from '../../openedLink.ts'
import { parseLinkNumber } from './renderSentMail.ts'
import { mailVersionPath, parseMailUrl } from './sentRecords.ts'
import { buildTallyWrite, hoursBetween } from './tally.ts'

export const CLICK_PATH = /^\/c\//
export const OPEN_PATH = /^\/o\//

/** Redirects to the target of a link in an e-mail. Who clicked is not stored. */
export function clickHandler(services: Services): Handler {
  const { records, documents } = services
  return (request, response, { pathname }) => {
    const { campaignPath = '', lastPart } = parseMailUrl(pathname) ?? {}
    if (!documents.get(campaignPath) || isWorkspaceSuspended(records, campaignPath))
      return redirectToTarget(response)
    // The links of an automation's e-mail also name its version, the `edition`.
    const [number = '', edition] = (lastPart ?? '').split('.')
    // Clicks in an automation's e-mails are not counted.
    const key = edition ? undefined : findLinkKey(services, campaignPath, number)
    const link = edition
      ? records.field(mailVersionPath(campaignPath, edition), 'links', number)
      : key && records.field(campaignPath, 'links', key, 'url')
    if (!link) return redirectToTarget(response)

    if (key && isGetByPerson(request)) {
      records.commit([buildTallyWrite(campaignPath, hoursSince(services, campaignPath), { clicks: 1 }, key)])
    }
    const salesKey = campaignSalesKey(idInPath(campaignPath))
    const target = decorateLink(parseTextOrEmpty(link), {
      utm: areLinksTagged(records.get(recordPath(workspaceOf(campaignPath), 'integrations', 'links'))),
      medium: 'email',
      // Readers see this value in the URL, so use the subject and not the internal name.
      campaign: campaignTitle({
        name: '',
        content: { subject: records.field(campaignPath, 'content', 'subject') },
      }),
      content: salesKey,
      ref: salesKey,
    })
    redirectToTarget(response, target)
  }
}

/** URLs contain only the number of a link, not its key. */
const findLinkKey = ({ records }: Services, campaign: string, number: string): string | undefined =>
  Object.keys(toRecord(records.field(campaign, 'links'))).find((key) => parseLinkNumber(key) === number)

const hoursSince = ({ records, clock }: RecordServices, campaign: string): number =>
  hoursBetween(parseDate(records.field(campaign, 'startedAt')), clock.now())

/**
 * The complete user agent of Apple's mail privacy protection, which loads a mail's pictures even if nobody opens it.
 */
const APPLE_MAIL = 'Mozilla/5.0'

export function openHandler(services: RecordServices): Handler {
  const { records } = services
  return (request, response, { pathname }) => {
    const { campaignPath = '' } = parseMailUrl(pathname) ?? {}
    const countsOpens = records.field(campaignPath, 'countsOpens') === true
    if (countsOpens && isGetByPerson(request)) {
      const isAutomatic = request.headers['user-agent'] === APPLE_MAIL
      const counts = { opens: 1, ...(isAutomatic && { autoOpens: 1 }) }
      records.commit([buildTallyWrite(campaignPath, hoursSince(services, campaignPath), counts)])
    }
    sendPixel(response)
  }
}
