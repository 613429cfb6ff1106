import { ArrowLeft, CloudOff, ExternalLink, Trash2 } from 'lucide-react'
import { type ReactNode, useMemo } from 'react'
import { isSame } from '../../../../../shared/merging.ts'
import { normalizePage, type PageDocument } from '../../../../../shared/pages/document/normalizePage.ts'
import type { PageRecord } from '../../../../../shared/pages/document/pageRecord.ts'
import type { SaveState } from '../../../components/editing/recordState.ts'
import { useGoBack } from '../../../components/hooks/useGoBack.ts'
import { PageStatusBadge } from '../../../components/pages/PageStatusBadge.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { IconAction } from '../../../components/ui/IconAction.tsx'
import { OutboundLink } from '../../../components/ui/OutboundLink.tsx'
import { ToolButton } from '../../../components/ui/ToolButton.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useT } from '../../../i18n/useT.ts'
import type { Publishing } from './publishing/usePublishing.ts'

/** The latest possible date. With it as `writtenAt`, a live page is shown as changed. */
const FAR_FUTURE = new Date(8.64e15)

interface PageEditorTopBarProps {
  wsId: string
  page: PageRecord
  name: string
  /** The content in the editor, including unsaved changes. */
  content: PageDocument
  url: string
  saveState: SaveState
  /** Whether the address field contains an unsaved change. */
  hasTypedAddress: boolean
  isGone: boolean
  publishing: Publishing
  children: ReactNode
}

export function PageEditorTopBar(props: PageEditorTopBarProps) {
  const { wsId, page, name, content, url, saveState, hasTypedAddress, isGone, publishing, children } = props
  const { t } = useT()
  const { canEdit } = useWorkspace()
  const goBack = useGoBack(`/w/${wsId}/pages`)
  const isLive = page.status === 'published' && !isGone
  const isSaved = saveState === '' || saveState === 'saved'
  const stored = useMemo(() => normalizePage(page.content), [page.content])
  const hasUnsavedContent = !isSaved && !isSame(content, stored)
  return (
    <header className="bm-page-bar">
      <ToolButton icon={<ArrowLeft size={18} />} label={t('pages.editor.back')} onClick={goBack} />
      <h1 tabIndex={-1} title={name}>
        {name}
      </h1>
      {!isGone && (
        <>
          <PageStatusBadge page={hasUnsavedContent ? { ...page, writtenAt: FAR_FUTURE } : page} />
          <SaveStatus state={isSaved && hasTypedAddress ? 'typed' : saveState} />
        </>
      )}
      <div className="bm-page-bar-actions">
        {isLive && url && (
          <OutboundLink
            href={url}
            className="bm-btn bm-btn-ghost bm-btn-small"
            title={t('pages.editor.open')}
            aria-label={t('pages.editor.open')}
          >
            <ExternalLink size={18} aria-hidden /> <span>{t('pages.editor.open')}</span>
          </OutboundLink>
        )}
        {canEdit && isLive && (
          <BusyButton
            className="bm-btn bm-btn-ghost bm-btn-small"
            icon={<CloudOff size={18} />}
            title={t('pages.editor.unpublish')}
            aria-label={t('pages.editor.unpublish')}
            onClick={publishing.unpublish}
          >
            {t('pages.editor.unpublish')}
          </BusyButton>
        )}
        {canEdit && !isGone && (
          <IconAction
            icon={<Trash2 size={18} />}
            label={t('pages.editor.delete')}
            disabled={page.takenDown}
            onClick={publishing.remove}
          />
        )}
        {children}
      </div>
    </header>
  )
}

const SAVE_TEXTS = {
  '': 'pages.editor.saved',
  saved: 'pages.editor.saved',
  saving: 'pages.editor.saving',
  kept: 'editing.savedHere',
  failed: 'pages.editor.error',
  typed: 'editing.unsaved',
} as const

function SaveStatus({ state }: { state: keyof typeof SAVE_TEXTS }) {
  const { t } = useT()
  const { canEdit } = useWorkspace()
  return (
    <span className={state === 'failed' ? 'bm-page-state bm-hint-error' : 'bm-page-state'} role="status">
      {t(canEdit ? SAVE_TEXTS[state] : 'pages.editor.readOnly')}
    </span>
  )
}
