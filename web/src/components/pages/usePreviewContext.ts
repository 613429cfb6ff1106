/*
 * Gathers what a page preview needs beside the page itself: media, logo, forms, posts and brand.
 * Each source has its own hook, and one memo turns their results into the shape that rendering
 * expects, with absolute addresses. The loaded flags travel with the data, so that a consumer can
 * tell an empty result from one that hasn't arrived.
 */
import { useMemo } from 'react'
import type { BrandKit } from '../../../../shared/brand/kit.ts'
import type { MailForm } from '../../../../shared/mail/mailForm.ts'
import type { PageForm, PageImage, PagePost } from '../../../../shared/pages/render/renderOptions.ts'
import {
  MAX_POSTS_SEARCHED,
  selectLatestPosts,
  toAbsoluteUrl,
} from '../../../../shared/pages/selectLatestPosts.ts'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { useBrand } from '../../data/brand/brand.ts'
import { useMailForms } from '../../data/mail/forms.ts'
import { type MediaById, useAttachedMedia } from '../../data/media/media.ts'
import { OWN_URLS } from '../../data/pages/deploymentUrls.ts'
import { usePosts } from '../../data/posts/posts.ts'

export interface PagePreviewContext {
  /** `alt` is the alternative text from the media library. */
  media: Record<string, PageImage & { alt?: string }>
  /**
   * Ids of media that are still uploading or processing, which `media` leaves out.
   */
  pendingMedia: ReadonlySet<string>
  logo: { url: string } | null
  /**
   * The same forms as in `formList`, keyed by id for lookup.
   */
  forms: Record<string, PageForm>
  formList: MailForm[]
  posts: PagePost[]
  brandName: string
  kit: BrandKit | null
  /** Whether all media are loaded. Until then, `checkPage` must not report missing images. */
  isMediaLoaded: boolean
  areFormsLoaded: boolean
  arePostsLoaded: boolean
}

interface PreviewOptions {
  withPosts?: boolean
  /**
   * Ids of the page's media. They are loaded beside the newest media of the library, because a page may use older ones.
   */
  mediaIds?: string[]
}

/**
 * One shared array as the default. A literal `[]` in the parameters would be a new array on each
 * render, and would look like changed input to the hooks that receive it.
 */
const NO_IDS: string[] = []
const PUBLISHED = ['published'] as const

export function usePreviewContext(
  wsId: string,
  { withPosts = false, mediaIds = NO_IDS }: PreviewOptions = {},
): PagePreviewContext {
  const { current } = useWorkspace()
  // Strictly true, so a workspace that is missing or has no such setting counts as having no
  // forms.
  const hasForms = current?.brindlemail === true
  const brandName = current?.name ?? ''
  const { kit } = useBrand(wsId)
  const logoId = kit?.logoMediaId
  // The logo belongs to the brand kit, not to the page, so its id is added to the page's own.
  // Without that, an older logo could be missing from `byId`.
  const { byId, isComplete: isMediaLoaded } = useAttachedMedia(
    wsId,
    logoId ? [...mediaIds, logoId] : mediaIds,
  )
  const { items: formList, ...forms } = useMailForms(hasForms ? wsId : null)
  // A failed load also leaves this false, so that missing forms aren't taken for deleted ones.
  const areFormsLoaded = !forms.loading && !forms.error
  const { items: published, ...posts } = usePosts(withPosts ? wsId : null, {
    statuses: PUBLISHED,
    max: MAX_POSTS_SEARCHED,
  })
  const arePostsLoaded = !posts.loading && !posts.error

  // Keeps the same object until one of the inputs changes, so an unrelated render doesn't hand the
  // preview new data. A value used inside must also be in the dependency list, or the preview goes
  // stale.
  return useMemo(() => {
    // Stays falsy if there is no logo, if its media isn't loaded, or if it has no thumbnail. All
    // three end as a null `logo`.
    const logo = logoId && byId[logoId]?.urls?.thumb
    return {
      media: imagesOf(byId),
      pendingMedia: new Set(Object.values(byId).flatMap(({ id, status }) => (isPending(status) ? [id] : []))),
      logo: logo ? { url: toAbsoluteUrl(logo, OWN_URLS) } : null,
      forms: Object.fromEntries(formList.map((form) => [form.id, form])),
      formList,
      posts: selectLatestPosts(published, (id) => byId[id], OWN_URLS).map((post) => ({
        ...post,
        image: toAbsoluteUrl(post.image, OWN_URLS),
        href: toAbsoluteUrl(post.href, OWN_URLS),
      })),
      brandName,
      kit,
      isMediaLoaded,
      areFormsLoaded,
      arePostsLoaded,
    }
  }, [byId, logoId, formList, published, brandName, kit, isMediaLoaded, areFormsLoaded, arePostsLoaded])
}

/**
 * Keeps only images that are ready and have a full-size address. Videos and unfinished uploads add
 * no entry, so a lookup by their id gives undefined.
 */
const imagesOf = (media: MediaById): PagePreviewContext['media'] =>
  Object.fromEntries(
    Object.values(media).flatMap(({ id, kind, status, urls, width: w, height: h, altText: alt }) =>
      kind === 'image' && status === 'ready' && urls?.full
        ? [[id, { url: toAbsoluteUrl(urls.full, OWN_URLS), w, h, alt }]]
        : [],
    ),
  )

const isPending = (status: string | undefined): boolean => status === 'uploading' || status === 'processing'
