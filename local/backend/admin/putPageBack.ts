import { normalizePage } from '../../../shared/pages/document/normalizePage.ts'
import { fieldsWrite } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { Language } from '../../language.ts'
import { type Call, operatorOf } from '../call.ts'
import { type LivePage, livePath, pageAt, pageRecordPath } from '../pages/livePage.ts'
import { pageLinks, unsafeLinks } from '../pages/pageLinks.ts'
import { publish } from '../pages/publishing.ts'
import { mailsToOwners, markOf } from '../pages/takeDown.ts'
import { logWrite } from './adminLog.ts'
import { no } from './refusals.ts'

const TEXTS: Record<Language, Record<'subject' | 'intro' | 'mended', string>> = {
  en: {
    subject: 'Your page is back: {name}',
    intro: 'We have put {address} back.',
    mended: 'It has the changes that you have made since we took it down.',
  },
  sv: {
    subject: 'Din sida är tillbaka: {name}',
    intro: 'Vi har lagt upp {address} igen.',
    mended: 'Ändringarna som du har gjort sedan vi tog ner den är med.',
  },
}

/**
 * Shows a page to its visitors again, and tells the owners. They were asked to mend it: what they have changed while it was
 * down goes out with it, and where it can't be published like that, it stays down.
 */
export async function putPageBack(call: Call, workspace: string, pageId: string, by: string): Promise<void> {
  const { records, outbox } = call
  const live = livePath(workspace, pageId)

  /** From now on only another link takes it down than those that it comes back with. */
  function pageNow() {
    // They may have been removed while pictures were made.
    operatorOf(call)
    const page = pageAt(records, workspace, pageId)
    if (!page?.takenDown) no(call, 'decided')
    const isMended = markOf(page.content) !== page.takenDownMark
    const published = records.get<LivePage>(live)?.content
    const known = [...page.allowedLinks, ...page.takenDownLinks]
    if (published) known.push(...unsafeLinks(call, published))
    const shown = pageLinks(call, isMended || !published ? normalizePage(page.content) : published)
    const allowedLinks = shown.map(({ link }) => link).filter((link) => known.includes(link))
    return { workspace, page: { ...page, allowedLinks }, isMended }
  }

  function commit(writes: Write[]): void {
    const { page, isMended } = pageNow()
    const mails = mailsToOwners(call, workspace, page, (language) => {
      const { subject, intro, mended } = TEXTS[language]
      return { subject, intro, more: isMended ? [mended] : [] }
    })
    outbox.sendAll(
      mails,
      ...writes,
      fieldsWrite(pageRecordPath(workspace, pageId), {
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
      logWrite(call, { workspace, kind: 'page_put_back', data: { name: page.name, pageId }, by }),
    )
  }

  if (pageNow().isMended) {
    const { ok } = await publish(call, pageNow, commit)
    if (!ok) no(call, 'pageFaulty')
  } else commit(records.get(live) ? [fieldsWrite(live, { isTakenDown: undefined })] : [])
}
