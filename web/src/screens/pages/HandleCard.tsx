import { useEffect, useEffectEvent, useState } from 'react'
import { normalizeHandle, pageUrl } from '../../../../shared/pages/address/pageAddress.ts'
import { useRecordEdit } from '../../components/forms/useRecordEdit.ts'
import { useFocusRecovery } from '../../components/hooks/useFocusRecovery.ts'
import { OutboundLink } from '../../components/ui/OutboundLink.tsx'
import { config } from '../../config.ts'
import { setPagesHandle } from '../../data/pages/pages.ts'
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
  const card = useFocusRecovery<HTMLElement>()
  const edit = useRecordEdit(`pagesHandle.${wsId}`, { handle })
  const current = normalizeHandle(edit.stored.handle)
  const address = `${config.pagesDomain}/${current}`
  const typed = edit.fields.handle
  // The handle when the member opened the form.
  const [openedFor, setOpenedFor] = useState<string>()
  const isOpen = !current || openedFor === current || (canEdit && normalizeHandle(typed) !== current)

  // The typed "@saga" may already be stored as "saga". The change is then dropped, because the closed form has no
  // button to undo it.
  const isStored = !isOpen && edit.hasChanges && normalizeHandle(typed) === current
  const dropChange = useEffectEvent(edit.undo)
  useEffect(() => {
    if (isStored) dropChange()
  }, [isStored])

  function cancel() {
    edit.undo()
    setOpenedFor(undefined)
  }

  const save = () =>
    edit.save({
      write: (_, check) => setPagesHandle({ wsId, handle: typed }, check),
      describe: Object.values,
      onSaved: () => setOpenedFor(undefined),
    })

  return (
    <section ref={card} tabIndex={-1} className="bm-card bm-stack" aria-labelledby="handle-title">
      <h2 id="handle-title">{t('pages.handle.title')}</h2>
      {current && (
        <div className="bm-row">
          {hasBioPage ? (
            <OutboundLink className="bm-handle" href={pageUrl(config.pagesDomain, current)}>
              {address}
            </OutboundLink>
          ) : (
            <span className="bm-handle">{address}</span>
          )}
          {canEdit && !isOpen && (
            <button
              type="button"
              className="bm-btn bm-btn-secondary bm-btn-small"
              onClick={() => setOpenedFor(current)}
            >
              {t('pages.handle.change')}
            </button>
          )}
        </div>
      )}
      {isOpen && (
        <HandleForm
          text={typed}
          canEdit={canEdit}
          takesFocus={openedFor !== undefined}
          onType={(text) => edit.change({ handle: text })}
          onSave={save}
          onCancel={current ? cancel : undefined}
        />
      )}
    </section>
  )
}
