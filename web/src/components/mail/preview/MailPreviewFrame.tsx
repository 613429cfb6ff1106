import { type CSSProperties, useMemo } from 'react'
import { useT } from '../../../i18n/useT.ts'
import { useElementWidth } from '../../hooks/useElementWidth.ts'
import { disablePreviewLinks, hidePreviewImages } from './previewHtml.ts'
import './MailPreviewFrame.css'

/** In pixels. E-mails have their phone layout up to a width of 620. */
export const PREVIEW_WIDTHS = { desktop: 640, phone: 375 } as const

export type PreviewDevice = keyof typeof PREVIEW_WIDTHS

interface MailPreviewFrameProps {
  html: string
  device: PreviewDevice
  showsImages: boolean
  isDark: boolean
}

export function MailPreviewFrame({ html, device, showsImages, isDark }: MailPreviewFrameProps) {
  const { t } = useT()
  const [screen, width] = useElementWidth()
  const previewHtml = useMemo(
    () => disablePreviewLinks(showsImages ? html : hidePreviewImages(html)),
    [html, showsImages],
  )
  return (
    <div
      ref={screen}
      className={isDark ? 'bm-mail-screen bm-mail-screen-dark' : 'bm-mail-screen'}
      style={
        {
          '--device': `${PREVIEW_WIDTHS[device]}px`,
          '--scale': width / PREVIEW_WIDTHS[device] || 1,
        } as CSSProperties
      }
    >
      <iframe
        // Remounts the iframe for new HTML: one that gets a new `srcDoc` soon after its first can stay blank.
        key={`${device} ${previewHtml}`}
        title={t('mail.preview.tabEmail')}
        sandbox=""
        srcDoc={previewHtml}
      />
    </div>
  )
}
