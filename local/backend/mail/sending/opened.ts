import type { IncomingMessage } from 'node:http'
import { areLinksTagged } from '../../../../shared/apps/linkTags.ts'
import { campaignSalesKey } from '../../../../shared/apps/salesStat.ts'
import { HOUR_MS } from '../../../../shared/durations.ts'
import { decorateLink } from '../../../../shared/links.ts'
import { campaignTitle } from '../../../../shared/mail/campaign.ts'
import { pathIn } from '../../../../shared/recordPath.ts'
import { numberOf, plainTextOf, recordOf, timeOf } from '../../../../shared/stored.ts'
import { MadeOnce, type Readable } from '../../../documents/madeOnce.ts'
import { workspaceOf } from '../../../documents/records.ts'
import { idInPath } from '../../../documents/store.ts'
import { type Handler, networkOf } from '../../../http.ts'
import { RateLimit } from '../../../rateLimit.ts'
import type { RecordServices, Services } from '../../../services.ts'
import { isShutOff } from '../../../standing.ts'
import { isOpenedByPerson, leadOn, sendPixel } from '../../openedLink.ts'
import { numberIn } from './drawMail.ts'
import { letterPath, readMailAddress } from './sentRecords.ts'
import { hoursBetween, tallyWrite } from './tally.ts'

export const CLICK_PATH = /^\/c\//
export const OPENING_PATH = /^\/o\//

/** Whose links are known by heart: each may have thousands. */
const MOST_MAILS = 20
/** For each link and each address on the network: a café's guests share one. */
const MOST_CLICKS = 50
/** For each mail that arrived: mail programs fetch the pictures of all their readers from a few addresses. */
const MOST_OPENS = 3

/** Whether this still counts: one reader, or a program, could make the numbers of an e-mail worth nothing. */
function counter({ clock }: RecordServices) {
  const limit = new RateLimit(clock, HOUR_MS)
  return (request: IncomingMessage, what: string, most: number) =>
    isOpenedByPerson(request) && limit.take(`${networkOf(request)} ${what}`, most)
}

/** Counts a click for the link, never for a person, and leads on to where the link goes today. */
export function clickHandler(services: Services): Handler {
  const { records, documents } = services
  const counts = counter(services)
  const keys = new MadeOnce(documents, keysByNumber, MOST_MAILS)
  return (request, response, { pathname }) => {
    const { campaign = '', end } = readMailAddress(pathname) ?? {}
    if (!documents.get(campaign) || isShutOff(records, campaign)) return leadOn(response)
    const [number = '', edition] = (end ?? '').split('.')
    // Nobody counts the clicks of an automation's e-mail.
    const key = edition ? undefined : keys.get(campaign).get(number)
    const link = edition
      ? records.field(letterPath(campaign, edition), 'links', number)
      : key && records.field(campaign, 'links', key, 'url')
    if (!link) return leadOn(response)

    if (key && counts(request, `${campaign} ${key}`, MOST_CLICKS)) {
      records.commit([tallyWrite(campaign, hoursSince(services, campaign), { clicks: 1 }, key)])
    }
    const code = campaignSalesKey(idInPath(campaign))
    const target = decorateLink(plainTextOf(link), {
      utm: areLinksTagged(records.get(pathIn(workspaceOf(campaign), 'integrations', 'links'))),
      medium: 'email',
      // Readers see it in the address: the subject is theirs already, and the name is not for them.
      campaign: campaignTitle({
        name: '',
        content: { subject: records.field(campaign, 'content', 'subject') },
      }),
      content: code,
      ref: code,
    })
    leadOn(response, target)
  }
}

/** Addresses name a link by its number alone. */
const keysByNumber = (records: Readable, campaign: string): Map<string, string> =>
  new Map(Object.keys(recordOf(records.field(campaign, 'links'))).map((key) => [numberIn(key), key]))

const hoursSince = ({ records, clock }: RecordServices, campaign: string): number =>
  hoursBetween(timeOf(records.field(campaign, 'startedAt')), clock.now())

/** Apple Mail fetches the pictures of every mail that arrives, and says no more of itself than this. */
const APPLE_MAIL = 'Mozilla/5.0'

/** Counts an opening, where the e-mail's openings are counted at all. */
export function openingHandler(services: RecordServices): Handler {
  const { records } = services
  const isCounted = counter(services)
  return (request, response, { pathname }) => {
    const { campaign = '' } = readMailAddress(pathname) ?? {}
    const delivered = numberOf(records.field(campaign, 'counts', 'delivered')) ?? 0
    const countsOpens = records.field(campaign, 'countsOpens') === true
    if (countsOpens && isCounted(request, campaign, MOST_OPENS * delivered)) {
      const isAutomatic = request.headers['user-agent'] === APPLE_MAIL
      const counts = { opens: 1, ...(isAutomatic && { autoOpens: 1 }) }
      records.commit([tallyWrite(campaign, hoursSince(services, campaign), counts)])
    }
    sendPixel(response)
  }
}
