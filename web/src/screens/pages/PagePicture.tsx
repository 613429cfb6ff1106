import { useMemo } from 'react'
import type { PageRecord } from '../../../../shared/pages/document/pageRecord.ts'
import { renderPage } from '../../../../shared/pages/render/renderPage.ts'
import { PreviewFrame } from '../../components/pages/PreviewFrame.tsx'
import { usePreviewContext } from '../../components/pages/usePreviewContext.ts'
import { PAGES_SERVICE } from '../../data/pages/pagesService.ts'

interface PagePictureProps {
  wsId: string
  page: PageRecord
  title: string
  /** What it is laid out for, in pixels. */
  width: number
  height: number
}

/** A page as it is now, also where something else is published. */
export function PagePicture({ wsId, page, ...frame }: PagePictureProps) {
  const { kind, name, content, mediaIds } = page
  const context = usePreviewContext(wsId, { mediaIds })
  const html = useMemo(
    () => renderPage(content, { ...context, service: PAGES_SERVICE, mode: 'preview', kind, name }).html,
    [content, context, kind, name],
  )
  return <PreviewFrame html={html} interactive={false} {...frame} />
}
