/*
 * Puts the editor of one page together: a column with notices, checks and four tabs next to a
 * preview. The edit in writing feeds the tabs, the checks and the preview, so a change made in a
 * tab reaches all of them at the next render. The page record supplies what the edit is not used
 * for here, such as status, slug and takedown. Publishing first saves the address, which is kept
 * apart from the edit.
 */
import { useMemo, useRef, useState } from 'react'
import { flushSync } from 'react-dom'
import { pageUrl } from '../../../../../shared/pages/address/pageAddress.ts'
import { listMediaIds } from '../../../../../shared/pages/document/normalizePage.ts'
import type { PageRecord } from '../../../../../shared/pages/document/pageRecord.ts'
import { normalizeTheme } from '../../../../../shared/pages/document/pageTheme.ts'
import { UnsavableText } from '../../../components/editing/UnsavableText.tsx'
import { useAboveKeyboard } from '../../../components/hooks/useAboveKeyboard.ts'
import { useHideNavigation } from '../../../components/layout/useHideNavigation.ts'
import { usePreviewContext } from '../../../components/pages/usePreviewContext.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { PressedTabs } from '../../../components/ui/PressedTabs.tsx'
import { config } from '../../../config.ts'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useT } from '../../../i18n/useT.ts'
import { useMediaQuery } from '../../../utils/useMediaQuery.ts'
import { BlockList } from './blocks/BlockList.tsx'
import { type Device, DeviceSwitch } from './DeviceSwitch.tsx'
import { LookPanel } from './look/LookPanel.tsx'
import { PageEditorFoot } from './PageEditorFoot.tsx'
import { PageEditorTopBar } from './PageEditorTopBar.tsx'
import { PagePreview } from './PagePreview.tsx'
import { CheckCards } from './publishing/CheckCards.tsx'
import { TakedownNotice } from './publishing/TakedownNotice.tsx'
import { usePageChecks } from './publishing/usePageChecks.ts'
import type { Publishing } from './publishing/usePublishing.ts'
import { PageSettingsPanel } from './settings/PageSettingsPanel.tsx'
import { usePageAddress } from './settings/usePageAddress.ts'
import { PageStatsPanel } from './stats/PageStatsPanel.tsx'
import type { PageWriting } from './usePageEdit.ts'
import { type PageTab, usePageEditor } from './usePageEditor.ts'
import './PageEditor.css'

/**
 * The order on screen. Each value also picks the text of its tab, such as pages.tab.look.
 */
const TABS: readonly PageTab[] = ['blocks', 'look', 'settings', 'stats']

interface PageEditorProps {
  wsId: string
  page: PageRecord
  writing: PageWriting
  publishing: Publishing
}

export function PageEditor({ wsId, page, writing, publishing }: PageEditorProps) {
  const { t } = useT()
  const { current, canEdit } = useWorkspace()
  const { edit, setEdit } = writing
  const { name, content } = edit
  const handle = current?.pagesHandle ?? ''
  // Empty as long as the workspace has no handle. The slug is that of the page record, so an
  // address that is still being edited doesn't show here.
  const url = handle && pageUrl(config.pagesDomain, handle, page.slug)

  const editor = usePageEditor(writing)
  // change updates the content alone, while setEdit updates the whole edit and is used here for
  // the name. Both are given a function of the previous value, so updates in quick succession
  // build on each other.
  const { tab, setTab, change } = editor
  const mediaIds = useMediaIds(content)
  // Both look at the edit and not at the saved page, so adding the first such block or removing
  // the last one counts at the next render.
  const hasForm = content.blocks.some(({ type }) => type === 'form')
  const withPosts = content.blocks.some(({ type }) => type === 'posts')
  const ctx = usePreviewContext(wsId, { withPosts, mediaIds })

  // The errors also go to BlockList as faults, so the cards and the list speak of the same
  // problems.
  const checks = usePageChecks(edit, ctx, publishing.answer)

  // Held here because the settings panel is unmounted on the other tabs. This way publish can
  // reach the address from each of them.
  const address = usePageAddress(wsId, page, publishing.isDeleting)
  // If the address can't be saved, nothing is published, and the settings tab opens, since that is
  // where the address is edited. The button gets the promise of the whole sequence.
  async function publish() {
    if (await address.saveBeforePublishing()) await publishing.publish()
    else setTab('settings')
  }

  const isNarrow = useMediaQuery('(width < 64rem)')
  // Only the first value depends on the width, so a later resize doesn't override the member's
  // choice. With 16 pixels to the rem the limit is 1024: a landing page starts as desktop at 1200
  // and as phone at 900, a link in bio page as phone at both.
  const [device, setDevice] = useState<Device>(page.kind === 'bio' || isNarrow ? 'phone' : 'desktop')
  // Placed in the top bar on a wide screen and above the preview on a narrow one. The state lives
  // here, so the choice survives the move.
  const deviceSwitch = <DeviceSwitch device={device} onChange={setDevice} />

  const settings = useRef<HTMLFieldSetElement>(null)
  function showSettings() {
    // The fieldset exists only while its tab is open. Without flushSync, the ref would still be
    // null when coming from another tab, and the two lines below would do nothing.
    flushSync(() => setTab('settings'))
    // The focus moves keyboard and screen reader users to the panel. It must not scroll by itself,
    // since scrollIntoView then brings the top of the panel into view.
    settings.current?.focus({ preventScroll: true })
    settings.current?.scrollIntoView()
  }

  const screen = useRef<HTMLDivElement>(null)
  // The part that PageEditorFoot gets as its scroller on a narrow screen, whereas the ref above
  // holds the whole editor.
  const desk = useRef<HTMLDivElement>(null)
  useHideNavigation(true)
  useAboveKeyboard(screen)

  // Missing for somebody who can't edit, and disabled while the page is taken down. The wording
  // depends on the status, but both wordings call the same publish.
  const publishButton = canEdit && (
    <BusyButton className="bm-btn bm-btn-primary" disabled={page.takenDown} onClick={publish}>
      {t(page.status === 'published' ? 'pages.editor.republish' : 'pages.editor.publish')}
    </BusyButton>
  )
  return (
    <div ref={screen} className="bm-editor bm-page-editor">
      <PageEditorTopBar wsId={wsId} page={page} writing={writing} url={url} publishing={publishing}>
        {!isNarrow && (
          <>
            {deviceSwitch}
            {publishButton}
          </>
        )}
      </PageEditorTopBar>
      <p className="bm-sr-only" role="status">
        {editor.announcement}
      </p>
      <div ref={desk} className="bm-page-desk">
        <div className="bm-page-column">
          {page.takenDown && <TakedownNotice page={page} />}
          <UnsavableText text={writing.unsavableText} onDiscard={writing.discardUnsavableText} />
          {publishing.error && (
            <Message tone="danger" reveal>
              {publishing.error}
            </Message>
          )}
          <CheckCards
            wsId={wsId}
            page={page}
            url={url}
            blocks={content.blocks}
            checks={checks}
            answer={publishing.answer}
            onBlock={editor.show}
            onSettings={showSettings}
          />
          <PressedTabs
            value={tab}
            tabs={TABS.map((value) => ({ value, text: t(`pages.tab.${value}`) }))}
            onChange={setTab}
          />
          {tab === 'blocks' && (
            <BlockList
              wsId={wsId}
              editor={editor}
              blocks={content.blocks}
              faults={checks.errors}
              ctx={ctx}
              hasForm={hasForm}
            />
          )}
          {tab === 'look' && (
            <fieldset className="bm-page-tab" disabled={!canEdit} aria-label={t('pages.tab.look')}>
              <LookPanel
                theme={content.theme}
                setTheme={(theme) => change((previous) => ({ ...previous, theme: normalizeTheme(theme) }))}
                kit={ctx.kit}
                canEdit={canEdit}
              />
            </fieldset>
          )}
          {tab === 'settings' && (
            <fieldset
              ref={settings}
              className="bm-page-tab"
              tabIndex={-1}
              disabled={!canEdit}
              aria-label={t('pages.tab.settings')}
            >
              <PageSettingsPanel
                wsId={wsId}
                page={page}
                address={address}
                handle={handle}
                url={url}
                name={name}
                setName={(next) => setEdit((previous) => ({ ...previous, name: next }))}
                content={content}
                setSeo={(seo) => change((previous) => ({ ...previous, seo: { ...previous.seo, ...seo } }))}
                setLang={(lang) => change((previous) => ({ ...previous, lang }))}
                ctx={ctx}
                canEdit={canEdit}
              />
            </fieldset>
          )}
          {tab === 'stats' && <PageStatsPanel wsId={wsId} page={page} content={content} />}
        </div>
        {/* biome-ignore lint/a11y/noNoninteractiveTabindex: the keyboard must be able to scroll the preview. */}
        <section className="bm-page-sight" tabIndex={0} aria-label={t('pages.editor.preview')}>
          {isNarrow && deviceSwitch}
          <PagePreview
            page={page}
            edit={edit}
            url={url}
            ctx={ctx}
            device={device}
            blockId={editor.lastEditedId}
          />
        </section>
      </div>
      {isNarrow && <PageEditorFoot scroller={desk}>{publishButton}</PageEditorFoot>}
    </div>
  )
}

/** The array stays the same until an id changes. */
function useMediaIds(content: PageWriting['edit']['content']): string[] {
  // React compares dependencies by identity, and a joined string is equal whenever the ids and
  // their order are. Typing in a text block thus keeps the old array, and what depends on it has
  // no reason to run again.
  const text = listMediaIds(content).join(' ')
  // Splitting an empty string gives one empty item, which the filter removes, so a page without
  // media gets an empty array. An id must not contain a space, or it would come back as two.
  return useMemo(() => text.split(' ').filter(Boolean), [text])
}
