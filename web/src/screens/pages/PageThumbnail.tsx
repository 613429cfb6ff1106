import { useMemo } from 'react'
import type { PageRecord } from '../../../../shared/pages/document/pageRecord.ts'
import { renderPage } from '../../../../shared/pages/render/renderPage.ts'
import { PreviewFrame } from '../../components/pages/PreviewFrame.tsx'
import { usePreviewContext } from '../../components/pages/usePreviewContext.ts'
import { OWN_URLS } from '../../data/pages/deploymentUrls.ts'

interface PageThumbnailProps {
  wsId: string
  page: PageRecord
  title: string
  /** The layout width in pixels. In a narrower container, the page is scaled down. */
  width: number
  height: number
}

/** A preview of the current content, even if an older version is published. */
export function PageThumbnail({ wsId, page, ...frame }: PageThumbnailProps) {
  const { kind, name, content, mediaIds } = page
  const context = usePreviewContext(wsId, { mediaIds })
  const html = useMemo(
    () => renderPage(content, { ...context, urls: OWN_URLS, mode: 'preview', kind, name }).html,
    [content, context, kind, name],
  )
  return <PreviewFrame html={html} interactive={false} {...frame} />
}
