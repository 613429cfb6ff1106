import type { IncomingMessage } from 'node:http'
import { areLinksTagged } from '../../../../shared/apps/linkTags.ts'
import { campaignSalesKey } from '../../../../shared/apps/salesStat.ts'
import { decorateLink } from '../../../../shared/links.ts'
import { campaignTitle } from '../../../../shared/mail/campaign.ts'
import { type Records, workspaceOf } from '../../../documents/records.ts'
import type { Handler } from '../../../http.ts'
import type { RecordServices } from '../../../services.ts'
import { isShutOff } from '../../../standing.ts'
import { Tries } from '../../../tries.ts'
import { isOpenedByPerson, leadOn, sendPixel } from '../../openedLink.ts'
import { campaignAt } from './campaignRecord.ts'
import { type Edition, letterPath, readMailAddress } from './sentRecords.ts'
import { hoursBetween, tallyWrite } from './tally.ts'

export const CLICK_PATH = /^\/c\//
export const OPENING_PATH = /^\/o\//

const HOUR_MS = 3_600_000
/** For each link and each address on the network: a café's guests share one. */
const MOST_CLICKS = 50
/** For each mail that arrived: mail programs fetch the pictures of all their readers from a few addresses. */
const MOST_OPENS = 3

/** Whether this still counts: one reader, or a program, could make the numbers of an e-mail worth nothing. */
function counter({ clock }: RecordServices) {
  const tries = new Tries(clock, HOUR_MS)
  return (request: IncomingMessage, what: string, most: number) =>
    isOpenedByPerson(request) && tries.take(`${request.socket.remoteAddress} ${what}`, most)
}

/** Counts a click for the link, never for a person, and leads on to where the link goes today. */
export function clickHandler(services: RecordServices): Handler {
  const { records, clock } = services
  const counts = counter(services)
  return (request, response, { pathname }) => {
    const { campaign = '', end } = readMailAddress(pathname) ?? {}
    const mail = campaign ? campaignAt(records, campaign) : undefined
    const [number = '', edition] = (end ?? '').split('.')
    const [key, link] = edition
      ? ['', editionLink(records, campaign, edition, number)]
      : (Object.entries(mail?.links ?? {}).find(([name]) => name.endsWith(`-${number}`)) ?? [])
    if (!mail || !link || isShutOff(records, campaign)) return leadOn(response)

    if (key && counts(request, `${campaign} ${key}`, MOST_CLICKS)) {
      const hours = hoursBetween(mail.startedAt, clock.now())
      records.commit([tallyWrite(campaign, hours, { clicks: 1 }, key)])
    }
    const code = campaignSalesKey(mail.id)
    const target = decorateLink(link.url, {
      utm: areLinksTagged(records.get(`${workspaceOf(campaign)}/integrations/links`)),
      medium: 'email',
      // Readers see it in the address: the subject is theirs already, and the name is not for them.
      campaign: campaignTitle({ name: '', content: mail.content }),
      content: code,
      ref: code,
    })
    leadOn(response, target)
  }
}

/** Of an automation's e-mail, whose clicks nobody counts. */
function editionLink(records: Records, campaign: string, edition: string, number: string) {
  const url = records.get<Edition>(letterPath(campaign, edition))?.links?.[number]
  return url ? { url } : undefined
}

/** Apple Mail fetches the pictures of every mail that arrives, and says no more of itself than this. */
const APPLE_MAIL = 'Mozilla/5.0'

/** Counts an opening, where the e-mail's openings are counted at all. */
export function openingHandler(services: RecordServices): Handler {
  const { records, clock } = services
  const isCounted = counter(services)
  return (request, response, { pathname }) => {
    const { campaign = '' } = readMailAddress(pathname) ?? {}
    const mail = campaign ? campaignAt(records, campaign) : undefined
    if (mail?.countsOpens === true && isCounted(request, campaign, MOST_OPENS * mail.counts.delivered)) {
      const isAutomatic = request.headers['user-agent'] === APPLE_MAIL
      const counts = { opens: 1, ...(isAutomatic && { autoOpens: 1 }) }
      records.commit([tallyWrite(campaign, hoursBetween(mail.startedAt, clock.now()), counts)])
    }
    sendPixel(response)
  }
}
