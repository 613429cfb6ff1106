/*
 * Renders the editor's top bar: the way back, the page's name, its publishing and saving states,
 * and the actions that fit the page and the member's rights. The saved record and the current edit
 * arrive side by side. The edit supplies the name, the record tells whether the page is live, and
 * a comparison of the two sets the badge.
 */
import { ArrowLeft, CloudOff, ExternalLink, Trash2 } from 'lucide-react'
import type { ReactNode } from 'react'
import { isSame } from '../../../../../shared/merging.ts'
import { normalizePage } from '../../../../../shared/pages/document/normalizePage.ts'
import type { PageRecord } from '../../../../../shared/pages/document/pageRecord.ts'
import { useGoBack } from '../../../components/hooks/useGoBack.ts'
import { PageStatusBadge } from '../../../components/pages/PageStatusBadge.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { IconAction } from '../../../components/ui/IconAction.tsx'
import { MainHeading } from '../../../components/ui/MainHeading.tsx'
import { OutboundLink } from '../../../components/ui/OutboundLink.tsx'
import { ToolButton } from '../../../components/ui/ToolButton.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useT } from '../../../i18n/useT.ts'
import type { Publishing } from './publishing/usePublishing.ts'
import type { PageWriting } from './usePageEdit.ts'

/** The latest possible date. With it as `updatedAt`, a live page is shown as changed. */
const FAR_FUTURE = new Date(8.64e15)

interface PageEditorTopBarProps {
  wsId: string
  page: PageRecord
  writing: PageWriting
  /**
   * The link to the live page is left out when this is empty, even if the page is published.
   */
  url: string
  publishing: Publishing
  /**
   * Shown after the bar's own actions, also to members who can't edit.
   */
  children: ReactNode
}

/**
 * The badge gets the saved record as it is, unless the edited content differs from it. Then it
 * gets a copy with `FAR_FUTURE` as `updatedAt`, and the record itself stays untouched. The saved
 * content is normalized before it is compared, so that what normalizing alone alters in it doesn't
 * count as a change. `hasChanges` is tested first, which spares the comparison while nothing is
 * pending.
 */
export function PageEditorTopBar(props: PageEditorTopBarProps) {
  const { wsId, page, writing, url, publishing, children } = props
  const { t } = useT()
  const { canEdit } = useWorkspace()
  const goBack = useGoBack(`/w/${wsId}/pages`)
  const isLive = page.status === 'published'
  // A new name alone doesn't count as a change that has to be published.
  const hasNewContent = writing.hasChanges && !isSame(writing.edit.content, normalizePage(page.content))
  // `||` rather than `??`, since a cleared name is an empty string and has to give the placeholder
  // as well.
  const name = writing.edit.name || t('pages.editor.untitled')
  return (
    <header className="bm-page-bar">
      <ToolButton icon={<ArrowLeft size={18} />} label={t('pages.editor.back')} onClick={goBack} />
      <MainHeading title={name}>{name}</MainHeading>
      <PageStatusBadge role="status" page={hasNewContent ? { ...page, updatedAt: FAR_FUTURE } : page} />
      <SaveStatus {...writing} />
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
        {canEdit && (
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

/**
 * Tells how saving goes, in a live region that screen readers announce. Members who can't edit get
 * the read-only text whatever the state is.
 */
function SaveStatus({ saveState, hasChanges }: Pick<PageWriting, 'saveState' | 'hasChanges'>) {
  const { t } = useT()
  const { canEdit } = useWorkspace()
  const hasFailed = saveState === 'failed'
  // A failure comes first, because changes may still be pending then: with `saveState` "failed"
  // and `hasChanges` true, the text is the error and not "saving".
  const text = hasFailed ? 'pages.editor.error' : hasChanges ? 'pages.editor.saving' : 'pages.editor.saved'
  return (
    <span className={hasFailed ? 'bm-page-state bm-hint-error' : 'bm-page-state'} role="status">
      {t(canEdit ? text : 'pages.editor.readOnly')}
    </span>
  )
}
