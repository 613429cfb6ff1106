/*
 * Publishes a page by checking it and then storing a live copy for visitors. `publish` works in
 * rounds: it reads the page, builds the live copy, collects findings and either returns the
 * errors, commits, or prepares missing small copies of images and starts again. The caller
 * supplies how the page is read and how the writes are stored, so permission checks run again in
 * each round. Findings are returned with a successful answer as well, since warnings don't prevent
 * publishing.
 */
import {
  checkPage,
  type PageCheckResult,
  removeDuplicateFindings,
} from '../../../shared/pages/check/checkPage.ts'
import type { PageRecord } from '../../../shared/pages/document/pageRecord.ts'
import type { PageOperations, PublishAnswer } from '../../../shared/pages/operations.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { patchFields, setRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import { createSmallCopy } from '../../media/smallCopy.ts'
import type { Services } from '../../services.ts'
import { TaskError } from '../../workers/taskError.ts'
import { getWorkspaceFlags } from '../../workspaceFlags.ts'
import { type Call, type OperationsOf, refuseWith } from '../call.ts'
import { senderPath } from '../mail/sending/sendingState.ts'
import { buildLivePage, hasSmallCopy, listAvailableImages } from './buildLivePage.ts'
import { getDeploymentUrls } from './getDeploymentUrls.ts'
import { type LivePage, livePath, pageRecordPath } from './livePage.ts'
import { buildPageUrl, handleOf } from './pageAddresses.ts'
import { requireEditablePage, requirePagesEditor } from './pageGuards.ts'
import { checkLinks, listPageLinks } from './pageLinks.ts'
import { REFUSALS } from './refusals.ts'
import { renderLivePage } from './renderLivePage.ts'

/** The limit for a page's HTML. */
const MAX_BYTES = 256 * 1024

/** Members may add images while earlier ones are prepared, so publishing may take several rounds. */
const MAX_ROUNDS = 4

export const publishing = {
  publishPage(call) {
    let offlineAt: number | undefined
    const readCurrentPage = () => {
      const { workspace } = requirePagesEditor(call)
      const page = requireEditablePage(call, workspace)
      // Checked in each round, because the workspace may be suspended while images are prepared.
      if (getWorkspaceFlags(call.records, workspace).isSuspended) refuseWith(call, REFUSALS, 'suspended')
      offlineAt ??= timestampMs(page.offlineAt)
      // A member has unpublished the page since publishing began.
      if (timestampMs(page.offlineAt) !== offlineAt) refuseWith(call, REFUSALS, 'offline')
      return { workspace, page }
    }
    return publish(call, readCurrentPage, (writes) => call.records.commit(writes))
  },
} satisfies Partial<OperationsOf<PageOperations>>

/** `readCurrentPage` must throw if the page may not be published. */
export async function publish(
  call: Call,
  readCurrentPage: () => { workspace: string; page: PageRecord },
  commit: (writes: Write[]) => void,
): Promise<PublishAnswer> {
  // The loop ends by round 4 at the latest. In rounds 1 to 3 an image without a small copy stays
  // in `imageIds` and is prepared. In round 4 it is filtered out, so `missing` is empty and the
  // round either returns errors or commits.
  for (let round = 1; ; round++) {
    // Anything may have changed while images were prepared, so each round reads the page again.
    const { workspace, page } = readCurrentPage()
    const live = buildLivePage(call, workspace, page)
    // In the last round, images without a small copy are left out, so that `collectFindings` reports them as missing.
    const imageIds = listAvailableImages(call, workspace, live).filter(
      (id) => hasSmallCopy(live, id) || round < MAX_ROUNDS,
    )
    const findings = collectFindings(call, workspace, page, live, imageIds)
    const url = buildPageUrl(call, workspace, live.slug)
    // Returning before `prepareImages` means that no copies are made for a page that can't be
    // published anyway.
    if (findings.errors.length > 0) return { ok: false, url, ...findings }

    const missing = imageIds.filter((id) => !hasSmallCopy(live, id))
    if (missing.length === 0) {
      // Nothing awaits between `readCurrentPage` and this commit, so what is stored is the state
      // that was just checked. Both writes go in together, so that the status and the live copy
      // agree.
      commit([
        setRecord(livePath(workspace, page.id), { ...live }),
        patchFields(pageRecordPath(workspace, page.id), {
          status: 'published',
          publishedAt: live.lookedAt,
        }),
      ])
      return { ok: true, url, ...findings }
    }
    await prepareImages(call, workspace, missing)
  }
}

async function prepareImages(call: Call, workspace: string, ids: string[]): Promise<void> {
  // Images are prepared one after another, and the first failure ends publishing. Only a
  // `TaskError` is reported as an unreadable photo. Other errors are passed on, so that they
  // aren't blamed on the member's image.
  for (const id of ids) {
    await createSmallCopy(call, workspace, id).catch((error) => {
      if (error instanceof TaskError) refuseWith(call, REFUSALS, 'unreadable')
      throw error
    })
  }
}

function collectFindings(
  services: Services,
  workspace: string,
  page: PageRecord,
  live: LivePage,
  imageIds: string[],
): PageCheckResult {
  const { records } = services
  const urls = getDeploymentUrls(services)
  const { content, brandName, forms } = live
  const { errors, warnings } = checkPage(content, {
    urls,
    hasHandle: handleOf(records, workspace) !== '',
    name: page.name,
    brandName,
    media: Object.fromEntries(imageIds.map((id) => [id, true])),
    forms,
    hasSender: Boolean(records.readOrEmpty('mailSettings', senderPath(workspace)).handle),
  })
  const linkFindings = checkLinks(services, listPageLinks(services, content), page.allowedLinks)
  // A link that gave no answer is only a warning, as the other site may be down for a moment. All
  // other link findings are errors and stop publishing.
  const isWarning = ({ code }: (typeof linkFindings)[number]) => code === 'link_no_answer'
  // The page is rendered in full here just to measure it. The limit is in bytes, not characters,
  // so "å" counts as two. Exactly 262,144 bytes still pass.
  const { html } = renderLivePage(services, workspace, page.id, live)
  const isTooBig = Buffer.byteLength(html) > MAX_BYTES
  return {
    errors: removeDuplicateFindings([
      ...errors,
      ...linkFindings.filter((finding) => !isWarning(finding)),
      ...(isTooBig ? [{ code: 'too_big' } as const] : []),
    ]),
    warnings: removeDuplicateFindings([...warnings, ...linkFindings.filter(isWarning)]),
  }
}
