import type { MainLanguage } from '../../../shared/locales.ts'
import { normalizePage, type PageDocument } from '../../../shared/pages/document/normalizePage.ts'
import type { PageRecord } from '../../../shared/pages/document/pageRecord.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { patchFields } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { Services } from '../../services.ts'
import { getWorkspaceFlags } from '../../workspaceFlags.ts'
import { type Call, refuseWith, requireOperator } from '../call.ts'
import { type LivePage, livePath, pageRecordPath } from '../pages/livePage.ts'
import { listPageLinks } from '../pages/pageLinks.ts'
import { publish } from '../pages/publishing.ts'
import { buildOwnerMails, hashPageContent } from '../pages/takeDownPage.ts'
import { buildLogWrite } from './adminLog.ts'
import { REFUSALS } from './refusals.ts'

const TEXTS: Record<MainLanguage, Record<'subject' | 'intro' | 'edited' | 'closed', string>> = {
  en: {
    subject: 'Your page is back: {name}',
    intro: 'We have put {address} back.',
    edited: 'It looks as it does in the editor now.',
    closed: 'Visitors see it as soon as the landing pages of your workspace are open again.',
  },
  sv: {
    subject: 'Din sida är tillbaka: {name}',
    intro: 'Vi har lagt upp {address} igen.',
    edited: 'Den ser ut som den gör i redigeraren nu.',
    closed: 'Besökare ser den så snart arbetsytans landningssidor är öppna igen.',
  },
}

/**
 * Puts a landing page online again that was taken down. Edits that members made meanwhile are published too. If the
 * edited page can't be published, this throws and the page stays down.
 */
export async function putPageBack(call: Call, workspace: string, pageId: string, by: string): Promise<void> {
  const { records, outbox } = call
  const publishedPath = livePath(workspace, pageId)
  const downSince = timestampMs(records.readIn(workspace, 'pages', pageId)?.takenDownAt)

  function readCurrentPage() {
    // Checked on each call, because the operator may lose their role while `publish` is running.
    requireOperator(call)
    const page = records.readIn(workspace, 'pages', pageId)
    if (!page?.takenDown || timestampMs(page.takenDownAt) !== downSince) refuseWith(call, REFUSALS, 'decided')
    const isEdited = hasOwnerEdits(call, page)
    const newContent = isEdited ? normalizePage(page.content) : records.get<LivePage>(publishedPath)?.content
    // Allows only links that the operator has seen. Others must pass the check for unsafe links.
    const seenLinks = [...page.allowedLinks, ...page.takenDownLinks]
    const allowedLinks = newContent
      ? linksOf(call, newContent).filter((link) => seenLinks.includes(link))
      : []
    return { workspace, page: { ...page, allowedLinks }, isEdited }
  }

  function commit(writes: Write[]): void {
    const { page, isEdited } = readCurrentPage()
    const { isSuspended, hasPages } = getWorkspaceFlags(records, workspace)
    const mails = buildOwnerMails(call, workspace, page, (language) => {
      const { subject, intro, edited, closed } = TEXTS[language]
      const more = [...(isEdited ? [edited] : []), ...(isSuspended || !hasPages ? [closed] : [])]
      return { subject, intro, paragraphs: more }
    })
    outbox.sendAll(
      mails,
      ...writes,
      patchFields(pageRecordPath(workspace, pageId), {
        takenDown: undefined,
        takenDownAt: undefined,
        takenDownCode: undefined,
        takenDownReason: undefined,
        takenDownBy: undefined,
        takenDownLinks: undefined,
        takenDownMark: undefined,
        isKeptDown: undefined,
        allowedLinks: page.allowedLinks,
      }),
      buildLogWrite(call, { workspace, kind: 'page_put_back', data: { name: page.name, pageId }, by }),
    )
  }

  if (readCurrentPage().isEdited) {
    const { ok } = await publish(call, readCurrentPage, commit)
    if (!ok) refuseWith(call, REFUSALS, 'pageFaulty')
  } else commit(records.get(publishedPath) ? [patchFields(publishedPath, { isTakenDown: undefined })] : [])
}

const linksOf = (services: Services, content: PageDocument): string[] =>
  listPageLinks(services, content).map(({ link }) => link)

/**
 * Whether the draft must be published: it has changed since the page was taken down, or it lacks an unsafe link of the
 * published page (`takenDownLinks`). `takenDownMark` is the hash of the draft when the page was taken down.
 */
function hasOwnerEdits(services: Services, page: PageRecord): boolean {
  const { content, takenDownMark, takenDownLinks } = page
  const links = linksOf(services, normalizePage(content))
  return hashPageContent(content) !== takenDownMark || takenDownLinks.some((link) => !links.includes(link))
}
