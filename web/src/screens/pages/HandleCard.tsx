import { useState } from 'react'
import { normalizeHandle, pageUrl } from '../../../../shared/pages/address/pageAddress.ts'
import { useKeptFields } from '../../components/forms/useKeptFields.ts'
import { useGoOnFrom } from '../../components/hooks/useGoOnFrom.ts'
import { OutboundLink } from '../../components/ui/OutboundLink.tsx'
import { config } from '../../config.ts'
import { setPagesHandle } from '../../data/pages/pages.ts'
import { useT } from '../../i18n/useT.ts'
import { HandleForm } from './HandleForm.tsx'
import './HandleCard.css'

interface HandleCardProps {
  wsId: string
  /** The workspace's address; an empty text while it has none. */
  handle: string
  canEdit: boolean
}

/** The address below which all pages of the workspace lie. */
export function HandleCard({ wsId, handle, canEdit }: HandleCardProps) {
  const { t } = useT()
  const card = useGoOnFrom<HTMLElement>()
  const [saved, setSaved] = useState<{ handle: string; before: string }>()
  // The answer may come before the record does.
  const current = saved?.before === handle ? saved.handle : handle
  if (saved && saved.before !== handle) setSaved(undefined)
  // For one address alone: once there is another, there is nothing left to change.
  const [opened, setOpened] = useState<string>()
  const { fields, change, reset, handOver } = useKeptFields<{ typed?: string }>(`pagesHandle.${wsId}`, {})
  const { typed = current } = fields
  const isOpen = !current || opened === current || (canEdit && normalizeHandle(typed) !== current)

  function close() {
    reset(fields)
    setOpened(undefined)
  }

  async function save() {
    const write = setPagesHandle({ wsId, handle: typed })
    const finish = () => {
      close()
      setSaved({ handle: normalizeHandle(typed), before: handle })
    }
    await handOver(write, finish, write)
  }

  return (
    <section ref={card} tabIndex={-1} className="bm-card bm-stack" aria-labelledby="handle-title">
      <h2 id="handle-title">{t('pages.handle.title')}</h2>
      {current && (
        <div className="bm-row">
          <OutboundLink className="bm-handle" href={pageUrl(config.pagesDomain, current)}>
            {config.pagesDomain}/{current}
          </OutboundLink>
          {canEdit && !isOpen && (
            <button
              type="button"
              className="bm-btn bm-btn-secondary bm-btn-small"
              onClick={() => setOpened(current)}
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
          hasFocus={opened !== undefined}
          onType={(text) => change({ typed: text === current ? undefined : text })}
          onSave={save}
          onCancel={current ? close : undefined}
        />
      )}
    </section>
  )
}
