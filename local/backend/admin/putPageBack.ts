import { type PageRecord, pageStatus } from '../../../shared/pages/document/pageRecord.ts'
import { fieldsWrite } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { Language } from '../../language.ts'
import type { Call } from '../call.ts'
import { type LivePage, livePath, pageAt, pageRecordPath } from '../pages/livePage.ts'
import { unsafeLinks } from '../pages/pageLinks.ts'
import { publish } from '../pages/publishing.ts'
import { mailsToOwners } from '../pages/takeDown.ts'
import { logWrite } from './adminLog.ts'
import { no } from './calledWorkspace.ts'

const TEXTS: Record<Language, { subject: string; intro: string }> = {
  en: {
    subject: 'Your page is back: {name}',
    intro: 'We have put {address} back. It looks as it does in the editor now.',
  },
  sv: {
    subject: 'Din sida är tillbaka: {name}',
    intro: 'Vi har lagt upp {address} igen. Den ser ut som den gör i redigeraren nu.',
  },
}

/**
 * Shows a page to its visitors again, and tells the owners. They were asked to mend it, so it comes back as they have left
 * it, and not at all where it can't be published like that.
 */
export async function putPageBack(call: Call, workspace: string, pageId: string, by: string): Promise<void> {
  const { records, outbox } = call

  const live = livePath(workspace, pageId)

  /** From now on only another link takes it down. */
  function pageNow(): { workspace: string; page: PageRecord } {
    const page = pageAt(records, workspace, pageId)
    if (!page?.takenDown) no(call, 'decided')
    const published = records.get<LivePage>(live)
    const unsafe = published ? unsafeLinks(call, published.content) : []
    const allowedLinks = [...new Set([...page.allowedLinks, ...page.takenDownLinks, ...unsafe])]
    return { workspace, page: { ...page, allowedLinks } }
  }

  function commit(writes: Write[]): void {
    const { page } = pageNow()
    outbox.sendAll(
      mailsToOwners(call, workspace, page, (language) => TEXTS[language]),
      ...writes,
      fieldsWrite(pageRecordPath(workspace, pageId), {
        takenDown: undefined,
        takenDownAt: undefined,
        takenDownCode: undefined,
        takenDownReason: undefined,
        takenDownBy: undefined,
        takenDownLinks: undefined,
        isKeptDown: undefined,
        allowedLinks: page.allowedLinks,
      }),
      logWrite(call, { workspace, kind: 'page_put_back', data: { name: page.name, pageId }, by }),
    )
  }

  const { page } = pageNow()
  if (pageStatus({ ...page, takenDown: false }) === 'changed') {
    const { ok } = await publish(call, pageNow, commit)
    if (!ok) no(call, 'pageFaulty')
    return
  }
  commit(records.get(live) ? [fieldsWrite(live, { isTakenDown: undefined })] : [])
}
