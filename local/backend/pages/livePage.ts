import type { PageDocument } from '../../../shared/pages/document/normalizePage.ts'
import type { PageKind } from '../../../shared/pages/document/pageDocument.ts'
import type { LatestPost } from '../../../shared/pages/latestPosts.ts'
import type { PageForm, PageRenderOptions } from '../../../shared/pages/render/renderOptions.ts'
import { pathIn } from '../../../shared/recordPath.ts'

/** A page as it was published, with all that it shows. Addresses of this machine are kept as paths: its port changes. */
export interface LivePage {
  kind: PageKind
  /** What its address ends in today; empty for the link in bio. */
  slug: string
  isTakenDown?: boolean
  name: string
  brandName: string
  content: PageDocument
  media: Record<string, { url: string; w: number; h: number }>
  /** Shown only while the library has it, as the pictures of posts are. */
  logo: { mediaId: string; url: string } | null
  forms: Record<string, PageForm>
  posts: LatestPost[]
  track: Pick<NonNullable<PageRenderOptions['track']>, 'utm' | 'ref'>
  /** When its posts were renewed and its links checked. */
  lookedAt: Date
}

export const pageRecordPath = (workspace: string, pageId: string): string =>
  pathIn(workspace, 'pages', pageId)
export const livePath = (workspace: string, pageId: string): string => pathIn(workspace, 'livePages', pageId)

/** What a published page is known by in public: to its numbers, its reports and the operator. */
export const pageKeyOf = (workspace: string, pageId: string): string =>
  `${workspace.slice('workspaces/'.length)}.${pageId}`
