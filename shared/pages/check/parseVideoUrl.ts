/*
 * Reads the provider and the id of a video from a link, or gives null for other links. The link is
 * cleaned first, so `new URL` gets only web addresses, never "#form" or an empty text.
 */
import type { DeploymentUrls } from '../deploymentUrls.ts'
import { sanitizeHref } from './sanitizeHref.ts'

interface PageVideo {
  provider: 'youtube' | 'vimeo'
  id: string
}

const VIDEO_ID = /^[\w-]{6,20}$/

export function parseVideoUrl(value: unknown, urls: DeploymentUrls): PageVideo | null {
  const href = sanitizeHref(value, urls)
  if (!/^https?:/.test(href)) return null
  const { hostname, pathname, searchParams } = new URL(href)
  const youtube = (id: string | undefined): PageVideo | null =>
    id && VIDEO_ID.test(id) ? { provider: 'youtube', id } : null
  switch (hostname.replace(/^(?:www|m)\./, '')) {
    case 'youtu.be':
      return youtube(pathname.slice(1))
    case 'youtube.com':
    case 'music.youtube.com':
      // The parameter `v` wins over the path if it isn't empty, even when it turns out to be
      // invalid.
      return youtube(searchParams.get('v') || /^\/(?:shorts|embed|live)\/([\w-]{6,20})/.exec(pathname)?.[1])
    case 'vimeo.com': {
      const id = /^\/(\d{5,12})/.exec(pathname)?.[1]
      return id ? { provider: 'vimeo', id } : null
    }
    default:
      return null
  }
}
