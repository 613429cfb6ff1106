import { checkPage, distinctFindings, type PageCheckResult } from '../../../shared/pages/check/checkPage.ts'
import type { PageRecord } from '../../../shared/pages/document/pageRecord.ts'
import type { PageOperations, PublishAnswer } from '../../../shared/pages/operations.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { fieldsWrite, setRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import { makeLightPicture } from '../../media/lightPicture.ts'
import type { Services } from '../../services.ts'
import { standingOf } from '../../standing.ts'
import { TaskError } from '../../workshop/taskError.ts'
import { type Call, type OperationsOf, refuseWith } from '../call.ts'
import { drawLivePage } from './drawLivePage.ts'
import { type LivePage, livePath, pageRecordPath } from './livePage.ts'
import { hasCopy, livePageOf, picturesOf } from './livePageOf.ts'
import { addressOf, handleOf } from './pageAddresses.ts'
import { requireEditablePage, requirePagesEditor } from './pageGuards.ts'
import { linkFindings, pageLinks } from './pageLinks.ts'
import { pageServiceOf } from './pagesService.ts'
import { REFUSALS } from './refusals.ts'

/** A phone with a slow connection still loads this within seconds. */
const MOST_BYTES = 256 * 1024

/** Members may replace images while copies are made, so publishing may need several rounds. */
const MOST_ROUNDS = 4

export const publishing = {
  publishPage(call) {
    let offlineAt: number | undefined
    const pageNow = () => {
      const { workspace } = requirePagesEditor(call)
      const page = requireEditablePage(call, workspace)
      if (standingOf(call.records, workspace).isSuspended) refuseWith(call, REFUSALS, 'suspended')
      offlineAt ??= timestampMs(page.offlineAt)
      if (timestampMs(page.offlineAt) !== offlineAt) refuseWith(call, REFUSALS, 'offline')
      return { workspace, page }
    }
    return publish(call, pageNow, (writes) => call.records.commit(writes))
  },
} satisfies Partial<OperationsOf<PageOperations>>

/** `pageNow` reads the current page, and throws if it may not be published. */
export async function publish(
  call: Call,
  pageNow: () => { workspace: string; page: PageRecord },
  commit: (writes: Write[]) => void,
): Promise<PublishAnswer> {
  for (let round = 1; ; round++) {
    // Anything may have changed while images were prepared, so each round reads the page again.
    const { workspace, page } = pageNow()
    const live = livePageOf(call, workspace, page)
    // An image without a copy after the last round counts as deleted, whatever its record says.
    const pictures = picturesOf(call, workspace, live).filter(
      (id) => hasCopy(live, id) || round < MOST_ROUNDS,
    )
    const findings = findingsOf(call, workspace, page, live, pictures)
    const url = addressOf(call, workspace, live.slug)
    if (findings.errors.length > 0) return { ok: false, url, ...findings }

    const missing = pictures.filter((id) => !hasCopy(live, id))
    if (missing.length === 0) {
      commit([
        setRecord(livePath(workspace, page.id), { ...live }),
        fieldsWrite(pageRecordPath(workspace, page.id), {
          status: 'published',
          publishedAt: live.lookedAt,
          shown: { mediaIds: Object.keys(live.media), formIds: Object.keys(live.forms) },
        }),
      ])
      return { ok: true, url, ...findings }
    }
    await makePictures(call, workspace, missing)
  }
}

async function makePictures(call: Call, workspace: string, ids: string[]): Promise<void> {
  for (const id of ids) {
    await makeLightPicture(call, workspace, id).catch((error) => {
      if (error instanceof TaskError) refuseWith(call, REFUSALS, 'unreadable')
      throw error
    })
  }
}

function findingsOf(
  services: Services,
  workspace: string,
  page: PageRecord,
  live: LivePage,
  pictures: string[],
): PageCheckResult {
  const { records } = services
  const service = pageServiceOf(services)
  const { content, brandName, forms } = live
  const { errors, warnings } = checkPage(content, {
    service,
    hasHandle: handleOf(records, workspace) !== '',
    name: page.name,
    brandName,
    media: Object.fromEntries(pictures.map((id) => [id, true])),
    forms,
  })
  const outside = linkFindings(services, pageLinks(services, content), page.allowedLinks)
  const isWarning = ({ code }: (typeof outside)[number]) => code === 'link_no_answer'
  const { html } = drawLivePage(services, workspace, page.id, live)
  const isTooBig = Buffer.byteLength(html) > MOST_BYTES
  return {
    errors: distinctFindings([
      ...errors,
      ...outside.filter((finding) => !isWarning(finding)),
      ...(isTooBig ? [{ code: 'too_big' } as const] : []),
    ]),
    warnings: distinctFindings([...warnings, ...outside.filter(isWarning)]),
  }
}
