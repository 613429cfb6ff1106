/*
 * Gives the new and the edit screen the same header, with a link back to the list, and shows the
 * content only to members who may edit.
 */
import { ArrowLeft } from 'lucide-react'
import type { ReactNode } from 'react'
import { Link } from 'react-router'
import { EmptyState } from '../../../components/ui/EmptyState.tsx'
import { PageHeader } from '../../../components/ui/PageHeader.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useT } from '../../../i18n/useT.ts'
import './FlowEditor.css'

interface EditorScreenProps {
  wsId: string
  title: string
  children: ReactNode
}

export function FlowEditorFrame({ wsId, title, children }: EditorScreenProps) {
  const { t } = useT()
  // This guards only what is drawn. The screens call their data hooks outside the frame, so those
  // run even when the member sees the empty state instead of the editor.
  const { canEdit } = useWorkspace()
  return (
    <>
      <PageHeader
        title={title}
        help="automation"
        actions={
          <Link className="bm-btn bm-btn-ghost" to={`/w/${wsId}/flows`}>
            <ArrowLeft size={18} aria-hidden />
            <span className="bm-flow-wide">{t('common.back')}</span>
          </Link>
        }
      />
      {canEdit ? children : <EmptyState title={t('flows.title')} text={t('flows.subtitle')} />}
    </>
  )
}
