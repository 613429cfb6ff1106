/*
 * Shows one flow as a row: its name, an on or off badge, an optional hint and, for people who can
 * edit, a link to its editor.
 */
import type { ReactNode } from 'react'
import { Link } from 'react-router'
import type { StoredFlow } from '../../data/flows/flows.ts'
import { useT } from '../../i18n/useT.ts'

interface FlowStateProps {
  wsId: string
  flow: StoredFlow
  canEdit: boolean
  /**
   * Extra detail about the flow, such as its hours. Without it, the hint element is left out
   * entirely.
   */
  children?: ReactNode
}

export function FlowState({ wsId, flow: { id, name, enabled }, canEdit, children }: FlowStateProps) {
  const { t } = useT()
  return (
    <div className="bm-row">
      <strong>{name}</strong>
      <span className={enabled ? 'bm-badge bm-badge-ok' : 'bm-badge'}>
        {t(enabled ? 'flows.on' : 'flows.off')}
      </span>
      {children && <span className="bm-hint">{children}</span>}
      {canEdit && (
        <Link className="bm-btn bm-btn-ghost bm-btn-small" to={`/w/${wsId}/flows/${id}`}>
          {t('common.edit')}
        </Link>
      )}
    </div>
  )
}
