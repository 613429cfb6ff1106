/*
 * Changes where a link of a campaign leads. The edit passes a chain of checks, first on the
 * workspace and the existing link, then on the new URL, and the first failed check ends the call
 * with a text in the caller's language. An accepted URL is stored together with the link's
 * history, whose first entry fixes the website for all later edits.
 */
import { domainToUnicode } from 'node:url'
import { addMissingProtocol } from '../../../../shared/links.ts'
import type { MailOperations } from '../../../../shared/mail/operations.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { patchRecord } from '../../../documents/records.ts'
import { normalizeWebUrl } from '../../../http.ts'
import { fetchWebFile } from '../../../platforms/websites/websites.ts'
import { getWorkspaceFlags } from '../../../workspaceFlags.ts'
import { callerLanguageOf, type OperationsOf, refuse, requireEditor } from '../../call.ts'
import { campaignAt } from './campaignRecord.ts'

/**
 * Both languages need the same keys, because one of the two objects is picked by language and then
 * used throughout.
 */
const REFUSALS = {
  en: {
    suspended: 'This workspace is suspended, so its links cannot be changed right now.',
    missing: 'This link is no longer there. Go back and open the report again.',
    footer: 'Links in the footer cannot be changed.',
    noPage: 'This link does not lead to a web page, so it cannot be changed.',
    linkService: 'This link leads to a link service. Sign in there to change where it goes.',
    invalidUrl: 'Write the whole address of the new page. It begins with https://.',
    login: 'This address holds a user name or a password. Leave it out, so that nobody else gets it.',
    elsewhere: (site: string) =>
      `The new page has to be on ${site}, where the link led when the email went out.`,
  },
  sv: {
    suspended: 'Arbetsytan är avstängd, så länkarna går inte att ändra just nu.',
    missing: 'Länken finns inte längre. Gå tillbaka och öppna rapporten igen.',
    footer: 'Länkar i sidfoten går inte att ändra.',
    noPage: 'Länken leder inte till någon webbsida, så den går inte att ändra.',
    linkService: 'Länken leder till en länktjänst. Logga in där för att ändra vart den går.',
    invalidUrl: 'Skriv hela adressen till den nya sidan. Den börjar med https://.',
    login: 'Adressen innehåller ett användarnamn eller lösenord. Ta bort det, så att ingen annan får det.',
    elsewhere: (site: string) =>
      `Den nya sidan måste ligga på ${site}, dit länken ledde när mejlet skickades.`,
  },
}

/**
 * An edited link must still lead to the same web site. Links to these sites can't be edited at all, because anybody can
 * create ones that lead on to other sites.
 */
const LINK_SERVICES = new Set(
  'bit.ly buff.ly cutt.ly goo.gl is.gd linktr.ee lnkd.in ow.ly rb.gy rebrand.ly t.co t.ly tinyurl.com'.split(
    ' ',
  ),
)

/** How many earlier URLs are kept besides the first one, which decides the allowed site. */
const MAX_EDITS = 20

export const editLink = {
  editCampaignLink(call) {
    const { workspace } = requireEditor(call)
    const { records, clock } = call
    const texts = REFUSALS[callerLanguageOf(call)]
    const { campaignId, key } = call.argument
    const path = recordPath(workspace, 'campaigns', campaignId)
    if (getWorkspaceFlags(records, workspace).isSuspended) refuse(texts.suspended)
    const link = campaignAt(records, path)?.links[key] ?? refuse(texts.missing)
    if (key.startsWith('footer')) refuse(texts.footer)

    // Compares with the URL from before the first edit, not the current one, so a series of edits
    // can't move the link step by step to another site.
    const originalUrl = normalizeWebUrl(link.edits[0]?.from ?? link.url) ?? refuse(texts.noPage)
    const site = siteOf(originalUrl)
    if (LINK_SERVICES.has(site)) refuse(texts.linkService)

    const url = addMissingProtocol(call.argument.url)
    const parsedUrl = new URL(normalizeWebUrl(url) ?? refuse(texts.invalidUrl))
    if (parsedUrl.username || parsedUrl.password) refuse(texts.login)
    // `domainToUnicode` returns an empty string for an invalid domain, so the plain host is the
    // fallback.
    if (siteOf(url) !== site) refuse(texts.elsewhere(domainToUnicode(site) || site))

    if (url !== link.url) {
      // History runs from oldest to newest. With 21 entries stored, the next edit makes 22: the
      // first stays, the second is dropped and the latest 20 follow.
      const [first, ...later] = [...link.edits, { at: new Date(clock.now()), from: link.url }]
      const edits = [first, ...later.slice(-MAX_EDITS)]
      // Writes only two fields of this one link, in one commit, so the URL and its history can't
      // get out of step.
      records.commit([
        patchRecord(path, [
          { path: ['links', key, 'url'], value: url },
          { path: ['links', key, 'edits'], value: edits },
        ]),
      ])
    }
    // Sends no request: `fetchWebFile` reads the files of simulated websites.
    const isWebPage = fetchWebFile(parsedUrl)?.contentType.startsWith('text/html')
    // By now the edit is stored, so `unchecked` only tells the caller that no HTML page was found
    // at the URL.
    return { warnings: isWebPage ? [] : ['unchecked'] }
  },
} satisfies Partial<OperationsOf<MailOperations>>

const siteOf = (url: string): string => new URL(url).host.replace(/^www\./, '')
