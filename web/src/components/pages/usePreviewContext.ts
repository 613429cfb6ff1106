import { useMemo } from 'react'
import type { BrandKit } from '../../../../shared/brand/kit.ts'
import type { MailForm } from '../../../../shared/mail/mailForm.ts'
import { latestPosts, POSTS_LOOKED_THROUGH, wholeOf } from '../../../../shared/pages/latestPosts.ts'
import type { PageForm, PageImage, PagePost } from '../../../../shared/pages/render/renderOptions.ts'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { useBrand } from '../../data/brand/brand.ts'
import { useMailForms } from '../../data/mail/forms.ts'
import { type MediaById, useAttachedMedia } from '../../data/media/media.ts'
import { PAGES_SERVICE } from '../../data/pages/pagesService.ts'
import { usePosts } from '../../data/posts/posts.ts'

/** The workspace's data for rendering and checking a page. Options of `renderPage` have the same names here. */
export interface PagePreviewContext {
  media: Record<string, PageImage>
  /** The ids of media that are still being uploaded or processed. */
  comingMedia: ReadonlySet<string>
  logo: { url: string } | null
  forms: Record<string, PageForm>
  formList: MailForm[]
  posts: PagePost[]
  brandName: string
  kit: BrandKit | null
  /** Whether all media are loaded. Until then, `checkPage` must not report missing images. */
  knowsMedia: boolean
  knowsForms: boolean
  knowsPosts: boolean
}

interface PreviewOptions {
  /** Loads the latest posts, for a page that shows them. */
  withPosts?: boolean
  /** The images of the page. They may be too old for the list of recent media. */
  mediaIds?: string[]
}

const NO_IDS: string[] = []
const PUBLISHED = ['published'] as const

/** Memoised: returns the same object until its data change. */
export function usePreviewContext(
  wsId: string,
  { withPosts = false, mediaIds = NO_IDS }: PreviewOptions = {},
): PagePreviewContext {
  const { current } = useWorkspace()
  const hasForms = current?.brindlemail === true
  const brandName = current?.name ?? ''
  const { kit } = useBrand(wsId)
  const logoId = kit?.logoMediaId
  const { byId, isComplete: knowsMedia } = useAttachedMedia(wsId, logoId ? [...mediaIds, logoId] : mediaIds)
  const { items: formList, isKnown: knowsForms } = useMailForms(hasForms ? wsId : null)
  const { items: published, isKnown: knowsPosts } = usePosts(withPosts ? wsId : null, {
    statuses: PUBLISHED,
    max: POSTS_LOOKED_THROUGH,
  })

  return useMemo(() => {
    const logo = logoId && byId[logoId]?.urls?.thumb
    return {
      media: imagesOf(byId),
      comingMedia: new Set(Object.values(byId).flatMap(({ id, status }) => (isComing(status) ? [id] : []))),
      logo: logo ? { url: wholeOf(logo, PAGES_SERVICE) } : null,
      forms: Object.fromEntries(formList.map((form) => [form.id, form])),
      formList,
      posts: latestPosts(published, (id) => byId[id], PAGES_SERVICE).map((post) => ({
        ...post,
        image: wholeOf(post.image, PAGES_SERVICE),
        href: wholeOf(post.href, PAGES_SERVICE),
      })),
      brandName,
      kit,
      knowsMedia,
      knowsForms,
      knowsPosts,
    }
  }, [byId, logoId, formList, published, brandName, kit, knowsMedia, knowsForms, knowsPosts])
}

const imagesOf = (media: MediaById): Record<string, PageImage> =>
  Object.fromEntries(
    Object.values(media).flatMap(({ id, kind, status, urls, width: w, height: h }) =>
      kind === 'image' && status === 'ready' && urls?.full
        ? [[id, { url: wholeOf(urls.full, PAGES_SERVICE), w, h }]]
        : [],
    ),
  )

const isComing = (status: string | undefined): boolean => status === 'uploading' || status === 'processing'
