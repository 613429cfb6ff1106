import { useState } from 'react'
import { pageUrl } from '../../../../shared/pages/address/pageAddress.ts'
import { OutboundLink } from '../../components/ui/OutboundLink.tsx'
import { config } from '../../config.ts'
import { useT } from '../../i18n/useT.ts'
import { HandleForm } from './HandleForm.tsx'
import './HandleCard.css'

interface HandleCardProps {
  wsId: string
  handle: string
  /** Whether the link-in-bio page is published. Its URL ends with the handle. */
  hasBioPage: boolean
  canEdit: boolean
}

/** The handle is the first part of the path of the workspace's pages, as in `/saga/offers`. */
export function HandleCard({ wsId, handle, hasBioPage, canEdit }: HandleCardProps) {
  const { t } = useT()
  const address = `${config.pagesDomain}/${handle}`
  // The handle when the member opened the form, which closes when the handle changes.
  const [openedFor, setOpenedFor] = useState<string>()
  const isOpen = !handle || openedFor === handle

  return (
    <section className="bm-card bm-stack" aria-labelledby="handle-title">
      <h2 id="handle-title">{t('pages.handle.title')}</h2>
      {handle && (
        <div className="bm-row">
          {hasBioPage ? (
            <OutboundLink className="bm-handle" href={pageUrl(config.pagesDomain, handle)}>
              {address}
            </OutboundLink>
          ) : (
            <span className="bm-handle">{address}</span>
          )}
          {canEdit && !isOpen && (
            <button
              type="button"
              className="bm-btn bm-btn-secondary bm-btn-small"
              onClick={() => setOpenedFor(handle)}
            >
              {t('pages.handle.change')}
            </button>
          )}
        </div>
      )}
      {isOpen && (
        <HandleForm wsId={wsId} handle={handle} canEdit={canEdit} onClose={() => setOpenedFor(undefined)} />
      )}
    </section>
  )
}
