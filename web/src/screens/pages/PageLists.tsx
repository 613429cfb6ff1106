/*
 * Shows the pages of a workspace below the card for its handle, with the link in bio page first
 * and the landing pages after it. Pages that have arrived are shown even while loading goes on or
 * after an error, but an invitation to create one waits until it is certain that there is none.
 * The buttons only set newPageKind, which mounts NewPage until it calls onClose.
 */
import { LayoutPanelTop, Plus } from 'lucide-react'
import { useState } from 'react'
import type { PageKind } from '../../../../shared/pages/document/pageDocument.ts'
import type { Workspace } from '../../../../shared/workspaces/workspaces.ts'
import { EmptyState } from '../../components/ui/EmptyState.tsx'
import { LoadingOrError } from '../../components/ui/LoadingOrError.tsx'
import { Message } from '../../components/ui/Message.tsx'
import { PageHeader } from '../../components/ui/PageHeader.tsx'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { useBrand } from '../../data/brand/brand.ts'
import { usePages } from '../../data/pages/pages.ts'
import { useT } from '../../i18n/useT.ts'
import { HandleCard } from './HandleCard.tsx'
import { NewPage } from './NewPage.tsx'
import { PageCard } from './PageCard.tsx'
import './PageLists.css'

export function PageLists({ workspace }: { workspace: Workspace & { id: string } }) {
  const { t } = useT()
  const { canEdit } = useWorkspace()
  const { profile: brand } = useBrand(workspace.id)
  // What is left in list, such as loading and error, goes to LoadingOrError as one object. That is
  // mounted only when there is no page of either kind to show.
  const { bio, landing, ...list } = usePages(workspace.id)
  // Undefined means that no picker is open. The header and the empty landing list set 'landing',
  // the empty bio card sets 'bio'.
  const [newPageKind, setNewPageKind] = useState<PageKind>()
  // Without a handle, the empty string makes HandleCard show its form at once and PageCard leave
  // out the address.
  const { id: wsId, pagesHandle: handle = '' } = workspace
  // Missing pages mean "none" only when this is true. If two landing pages are there during
  // loading but no bio page, both are listed and the bio card is hidden but keeps its space. If
  // nothing is there yet, both sections are left out.
  const isLoaded = !list.loading && !list.error

  // Used in the header and in the empty landing list. For somebody who can't edit it is false,
  // which renders nothing.
  const newPage = canEdit && (
    <button type="button" className="bm-btn bm-btn-primary" onClick={() => setNewPageKind('landing')}>
      <Plus size={18} aria-hidden /> {t('pages.list.new')}
    </button>
  )

  return (
    <>
      <PageHeader
        help="landing-pages"
        title={t('pages.title')}
        subtitle={t('pages.subtitle')}
        actions={newPage}
      />
      {workspace.suspended && <Message tone="warn">{t('pages.suspended')}</Message>}
      <HandleCard wsId={wsId} handle={handle} hasBioPage={bio?.status === 'published'} canEdit={canEdit} />
      {(bio || landing.length > 0 || isLoaded) && (
        <section className="bm-stack" aria-labelledby="bio-title">
          <h2 id="bio-title">{t('pages.list.bio')}</h2>
          {bio ? (
            <PageCard wsId={wsId} page={bio} handle={handle} />
          ) : (
            // Until it is known that there is none, its place stays empty, so that the pages below don't jump.
            <div className="bm-card bm-stack" style={{ visibility: isLoaded ? undefined : 'hidden' }}>
              <p className="bm-secondary">{t('pages.list.bioEmpty')}</p>
              {canEdit && (
                <button
                  type="button"
                  className="bm-btn bm-btn-secondary"
                  onClick={() => setNewPageKind('bio')}
                >
                  <Plus size={18} aria-hidden /> {t('pages.list.bioNew')}
                </button>
              )}
            </div>
          )}
        </section>
      )}
      {(landing.length > 0 || isLoaded) && (
        <section className="bm-stack" aria-labelledby="landing-title">
          <h2 id="landing-title">{t('pages.list.landing')}</h2>
          {landing.length > 0 ? (
            <ul className="bm-page-list">
              {landing.map((page) => (
                <li key={page.id}>
                  <PageCard wsId={wsId} page={page} handle={handle} />
                </li>
              ))}
            </ul>
          ) : (
            <EmptyState
              icon={<LayoutPanelTop size={20} />}
              title={t('pages.list.emptyTitle')}
              text={t('pages.list.emptyText')}
              action={newPage}
            />
          )}
        </section>
      )}
      {!bio && landing.length === 0 && <LoadingOrError list={list} />}
      {newPageKind && (
        <NewPage
          kind={newPageKind}
          workspace={workspace}
          brand={brand}
          onClose={() => setNewPageKind(undefined)}
        />
      )}
    </>
  )
}
