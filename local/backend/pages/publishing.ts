import { areLinksTagged } from '../../../shared/apps/linkTags.ts'
import { pageSalesKey } from '../../../shared/apps/salesStat.ts'
import { normalizeBrand } from '../../../shared/brand/brand.ts'
import { normalizeMailForm } from '../../../shared/mail/mailForm.ts'
import { normalizeMedia } from '../../../shared/media/media.ts'
import { checkPage, distinctFindings, type PageCheckResult } from '../../../shared/pages/check/checkPage.ts'
import { normalizePage, pageMediaIds } from '../../../shared/pages/document/normalizePage.ts'
import type { PageRecord } from '../../../shared/pages/document/pageRecord.ts'
import { latestPosts, POSTS_LOOKED_THROUGH } from '../../../shared/pages/latestPosts.ts'
import type { PageForm } from '../../../shared/pages/render/renderOptions.ts'
import { normalizePost } from '../../../shared/posts/normalizePost.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import { normalizeWorkspace } from '../../../shared/workspaces/workspaces.ts'
import { fieldsWrite, type Records, setRecord } from '../../documents/records.ts'
import { lightPictureOf, makeLightPicture } from '../../media/lightPicture.ts'
import { downloadPath } from '../../media/prepareMedia.ts'
import type { Services } from '../../services.ts'
import { standingOf } from '../../standing.ts'
import { TaskError } from '../../workshop/taskError.ts'
import { type Call, idOf, type Operations, refuse } from '../call.ts'
import { drawLivePage } from './drawLivePage.ts'
import { type LivePage, livePath, pageRecordPath } from './livePage.ts'
import { addressOf, handleOf } from './pageAddresses.ts'
import { editablePage, pagesEditorOf, textsFor } from './pageGuards.ts'
import { linkFindings, pageLinks } from './pageLinks.ts'
import { pageServiceOf } from './pagesService.ts'

/** What a phone on a slow network still loads within seconds. */
const MOST_BYTES = 256 * 1024

/** Somebody may upload a picture anew, or choose another, while copies are made. */
const MOST_ROUNDS = 4

export const publishing: Operations = {
  async publishPage(call): Promise<PageCheckResult & { ok: boolean; url: string }> {
    const pageId = idOf(call, 'pageId')
    let offlineAt: number | undefined
    for (let round = 1; ; round++) {
      // Anything may have changed while pictures were made: the page goes out as it is in this moment, or not at all.
      const { workspace } = pagesEditorOf(call)
      const page = editablePage(call, workspace, pageId)
      if (standingOf(call.records, workspace).isSuspended) refuse(textsFor(call).suspended)
      offlineAt ??= timestampMs(page.offlineAt)
      if (timestampMs(page.offlineAt) !== offlineAt) refuse(textsFor(call).offline)

      const live = livePageOf(call, workspace, page)
      // A picture that still has no copy is gone, whatever its record says.
      const pictures = picturesOf(call, workspace, live).filter(
        (id) => hasCopy(live, id) || round < MOST_ROUNDS,
      )
      const findings = findingsOf(call, workspace, page, live, pictures)
      const url = addressOf(call, workspace, live.slug)
      if (findings.errors.length > 0) return { ok: false, url, ...findings }

      const missing = pictures.filter((id) => !hasCopy(live, id))
      if (missing.length === 0) {
        call.records.commit([
          setRecord(livePath(workspace, pageId), { ...live }),
          fieldsWrite(pageRecordPath(workspace, pageId), {
            status: 'published',
            publishedAt: live.lookedAt,
            shown: { mediaIds: Object.keys(live.media), formIds: Object.keys(live.forms) },
          }),
        ])
        return { ok: true, url, ...findings }
      }
      await makePictures(call, workspace, missing)
    }
  },
}

async function makePictures(call: Call, workspace: string, ids: string[]): Promise<void> {
  for (const id of ids) {
    await makeLightPicture(call, workspace, id).catch((error) => {
      if (error instanceof TaskError) refuse(textsFor(call).unreadable)
      throw error
    })
  }
}

const readyMedia = (records: Records, workspace: string, id: string) => {
  const stored = records.get(`${workspace}/media/${id}`)
  const media = stored && normalizeMedia(stored, id)
  return media && media.kind === 'image' && media.status === 'ready' ? media : undefined
}

/** Those of the page's pictures that are in the library. */
const picturesOf = ({ records }: Services, workspace: string, { content }: LivePage): string[] =>
  pageMediaIds(content).filter((id) => readyMedia(records, workspace, id))

const hasCopy = ({ media }: LivePage, id: string): boolean => Object.hasOwn(media, id)

/** All that visitors would see if the page went out now. */
function livePageOf(services: Services, workspace: string, page: PageRecord): LivePage {
  const { records, clock } = services
  const content = normalizePage(page.content)
  const media = pageMediaIds(content).flatMap((id) => {
    const copy = lightPictureOf(services, workspace, id)
    const { width: w = 0, height: h = 0 } = readyMedia(records, workspace, id) ?? {}
    return copy ? [[id, { url: downloadPath(copy), w, h }] as const] : []
  })
  return {
    kind: page.kind,
    slug: page.slug,
    name: page.name,
    brandName: normalizeWorkspace(records.get(workspace), '').name ?? '',
    content,
    media: Object.fromEntries(media),
    logo: logoOf(records, workspace),
    forms: formsOf(records, workspace, content),
    posts: postsFor(services, workspace, content),
    track: {
      utm: areLinksTagged(records.get(`${workspace}/integrations/links`)),
      campaign: page.name,
      ref: pageSalesKey(page.id),
    },
    lookedAt: new Date(clock.now()),
  }
}

function logoOf(records: Records, workspace: string): LivePage['logo'] {
  const mediaId = normalizeBrand(records.get(`${workspace}/brand/profile`)).kit?.logoMediaId
  const url = mediaId && readyMedia(records, workspace, mediaId)?.urls?.thumb
  return url ? { mediaId, url } : null
}

function formsOf(
  records: Records,
  workspace: string,
  { blocks }: LivePage['content'],
): Record<string, PageForm> {
  if (!standingOf(records, workspace).hasEmail) return {}
  const ids = blocks.flatMap((block) => (block.type === 'form' && block.formId) || [])
  return Object.fromEntries(
    ids.flatMap((id) => {
      const stored = records.get(`${workspace}/mailForms/${id}`)
      if (!stored) return []
      const { code, askName, enabled, emailLabel, nameLabel, button } = normalizeMailForm(stored, id)
      return [[id, { code, askName, enabled, emailLabel, nameLabel, button }]]
    }),
  )
}

/** As many as a page can show. */
const MOST_POSTS = 9

/** The newest posts, where the page shows any. */
export function postsFor(
  services: Services,
  workspace: string,
  { blocks }: LivePage['content'],
): LivePage['posts'] {
  if (!blocks.some(({ type }) => type === 'posts')) return []
  const { records } = services
  const published = records
    .list(`${workspace}/posts`, (_, { status }) => status?.stringValue === 'published')
    .map((stored) => normalizePost(stored, stored.id))
    .sort((a, b) => timestampMs(b.scheduledAt) - timestampMs(a.scheduledAt))
    .slice(0, POSTS_LOOKED_THROUGH)
  const mediaById = (id: string) => readyMedia(records, workspace, id)
  return latestPosts(published, mediaById, pageServiceOf(services)).slice(0, MOST_POSTS)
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
  const outside = linkFindings(services, pageLinks(services, content))
  const isWarning = ({ code }: (typeof outside)[number]) => code === 'link_no_answer'
  const { html } = drawLivePage(services, workspace, page.id, live)
  const isTooBig = Buffer.byteLength(html) > MOST_BYTES
  return {
    errors: distinctFindings([
      ...errors,
      ...outside.filter((finding) => !isWarning(finding)),
      ...(isTooBig ? [{ code: 'too_big', blockId: null } as const] : []),
    ]),
    warnings: distinctFindings([...warnings, ...outside.filter(isWarning)]),
  }
}
