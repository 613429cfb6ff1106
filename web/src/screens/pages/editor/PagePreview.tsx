/*
 * Renders the edited page to HTML and shows it in a frame of the chosen device's size. The edit
 * passes through a delay first, then through a memo that renders only while the preview is near
 * the visible area. The frame also gets the anchor of the block to scroll to.
 */
import { useMemo, useRef } from 'react'
import { normalizePageName, type PageRecord } from '../../../../../shared/pages/document/pageRecord.ts'
import { blockAnchor, renderPage } from '../../../../../shared/pages/render/renderPage.ts'
import { useDebounced } from '../../../components/hooks/useDebounced.ts'
import { useIsNear } from '../../../components/hooks/useIsNear.ts'
import type { PageEdit } from '../../../components/pages/merging/mergePage.ts'
import { PreviewFrame } from '../../../components/pages/PreviewFrame.tsx'
import type { PagePreviewContext } from '../../../components/pages/usePreviewContext.ts'
import { OWN_URLS } from '../../../data/pages/deploymentUrls.ts'
import { useT } from '../../../i18n/useT.ts'
import type { Device } from './DeviceSwitch.tsx'

/**
 * Spread into `PreviewFrame` as its width and height. The `Record` type makes a new device without
 * a size a type error.
 */
const SIZES: Record<Device, { width: number; height: number }> = {
  phone: { width: 390, height: 780 },
  desktop: { width: 1280, height: 1000 },
}

const RENDER_DELAY_MS = 200

interface PagePreviewProps {
  page: PageRecord
  edit: PageEdit
  url: string
  ctx: PagePreviewContext
  device: Device
  /** The preview scrolls to this block. */
  blockId: string | null
}

export function PagePreview(props: PagePreviewProps) {
  const { t } = useT()
  const { page, url, ctx, device, blockId } = props
  const { kind } = page
  // Both the HTML and the block check below use this delayed edit, so they always describe the
  // same state of the page.
  const edit = useDebounced(props.edit, RENDER_DELAY_MS)
  const box = useRef<HTMLDivElement>(null)
  // On narrow screens, the preview may be out of view. It isn't rendered then, so that typing stays fast.
  const isNear = useIsNear(box, { resets: true })
  const html = useMemo(() => {
    // `isNear` is also a dependency of the memo, so the page is rendered with the latest delayed
    // edit when it comes back into view.
    if (!isNear) return ''
    const { name, content } = edit
    const options = { urls: OWN_URLS, mode: 'preview', hasAnchors: true } as const
    return renderPage(content, { ...ctx, ...options, kind, name: normalizePageName(name), url }).html
  }, [isNear, edit, ctx, kind, url])
  // `blockId` isn't delayed. A block that was just added is missing from `edit` for about 200 ms,
  // and until then no anchor is passed.
  const hasBlock = edit.content.blocks.some(({ id }) => id === blockId)
  // The key gives each device a frame of its own instead of resizing the existing one.
  return (
    <div ref={box} className="bm-page-preview-place">
      <PreviewFrame
        key={device}
        className={`bm-page-sight-${device}`}
        html={html}
        title={t('pages.editor.preview')}
        anchor={blockId && hasBlock ? blockAnchor(blockId) : undefined}
        {...SIZES[device]}
      />
    </div>
  )
}
