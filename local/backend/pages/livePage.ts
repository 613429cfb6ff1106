import type { PageDocument } from '../../../shared/pages/document/normalizePage.ts'
import type { PageKind } from '../../../shared/pages/document/pageDocument.ts'
import type { PageForm, PageRenderOptions } from '../../../shared/pages/render/renderOptions.ts'
import type { LatestPost } from '../../../shared/pages/selectLatestPosts.ts'
import { recordPath } from '../../../shared/recordPath.ts'

/** The published version of a page. URLs of images have no host, since the server's port may change. */
export interface LivePage {
  kind: PageKind
  /** Empty for the link in bio. */
  slug: string
  isTakenDown?: boolean
  name: string
  brandName: string
  content: PageDocument
  /** The smaller copies of the page's images, by media id. `w` and `h` are the size of the original in pixels. */
  media: Record<string, { url: string; w: number; h: number }>
  /** Visitors see the logo only while it is in the media library. */
  logo: { mediaId: string; url: string } | null
  forms: Record<string, PageForm>
  posts: LatestPost[]
  /** Whether links get UTM parameters, and the key that credits sales to the page. */
  track: Pick<NonNullable<PageRenderOptions['track']>, 'utm' | 'ref'>
  /** When the page was last published, or its posts and links were last checked. */
  lookedAt: Date
}

export const pageRecordPath = (workspace: string, pageId: string): string =>
  recordPath(workspace, 'pages', pageId)
export const livePath = (workspace: string, pageId: string): string =>
  recordPath(workspace, 'livePages', pageId)

/** Builds the page's public id, such as "w1.spring". */
export const pageKeyOf = (workspace: string, pageId: string): string =>
  `${workspace.slice('workspaces/'.length)}.${pageId}`
