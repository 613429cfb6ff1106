/*
 * Lays out the inbox as list, conversation and contact together on a wide screen, and as one pane
 * at a time on a narrow one. `useInboxSelection` supplies the filter, the rows, the selected
 * conversation and the navigation, while members, tags, replies, fields and flows are loaded here
 * and handed down. The screen width and the navigation step decide which panes are rendered.
 * Because panes come and go, `openThread` and the two hooks at the end move the keyboard focus
 * along.
 */
import { useCallback, useEffect, useMemo, useRef, useState } from 'react'
import { flushSync } from 'react-dom'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import { mayFocusScroll } from '../../components/hooks/recoverFocus.ts'
import { ContactPanel } from '../../components/inbox/ContactPanel.tsx'
import { useHideNavigation } from '../../components/layout/useHideNavigation.ts'
import { Loading } from '../../components/ui/Loading.tsx'
import { LoadingOrError } from '../../components/ui/LoadingOrError.tsx'
import { useAuth } from '../../context/AuthContext.tsx'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { useFlows } from '../../data/flows/flows.ts'
import { useFieldDefs } from '../../data/inbox/fieldDefs.ts'
import { useSavedReplies } from '../../data/inbox/savedReplies.ts'
import { useTags } from '../../data/inbox/tags.ts'
import { useMembers } from '../../data/workspaces/members.ts'
import { useT } from '../../i18n/useT.ts'
import { isWaiting, type ListState } from '../../services/listState.ts'
import { useMediaQuery } from '../../utils/useMediaQuery.ts'
import { BackButton } from './BackButton.tsx'
import { ConversationList } from './ConversationList.tsx'
import { ConversationView } from './ConversationView.tsx'
import { InboxTabs } from './InboxTabs.tsx'
import { useInboxSelection } from './useInboxSelection.ts'

interface InboxPanesProps {
  wsId: string
  tz: string
  listed: Conversation[]
  listState: ListState
}

/** On narrow screens, only one pane is visible: the list, the conversation or the contact. */
export function InboxPanes({ wsId, tz, listed, listState }: InboxPanesProps) {
  const { t } = useT()
  const { canEdit } = useWorkspace()
  const uid = useAuth().user?.uid ?? ''
  const isWide = useMediaQuery('(width >= 64rem)')
  const selection = useInboxSelection({ wsId, listed, uid, isWide })
  const { navigation, filter, rows, shown, selectedId } = selection
  // Counts only on a wide screen. On a narrow one, the navigation step decides whether the contact
  // shows.
  const [isContactOpen, setIsContactOpen] = useState(false)

  const { items: members } = useMembers(wsId)
  const membersById = useMemo(() => Object.fromEntries(members.map((one) => [one.id, one])), [members])
  const tagList = useTags(wsId)
  const { items: tags, byId: tagsById } = tagList
  const { items: replies } = useSavedReplies(wsId)
  const { items: fieldDefs } = useFieldDefs(wsId)
  const { items: flows } = useFlows(wsId)

  // A wide screen counts as 'list' whatever the navigation says, so the list is not hidden there.
  // Without a selected conversation, a narrow screen falls back to the list, since 'thread' and
  // 'contact' would have nothing to show.
  const step = isWide || !selectedId ? 'list' : navigation.step
  const thread = useRef<HTMLDivElement>(null)
  useFocusFromHeader(thread, step)
  useHideNavigation(step !== 'list')
  // Taken out so that `openThread` depends on this function alone, not on the whole navigation
  // object.
  const { go } = navigation
  const openThread = useCallback(
    (id: string) => {
      // The thread pane may not be in the DOM yet. `flushSync` renders it before the next
      // statement; otherwise `querySelector` could find no heading, or that of the previous
      // conversation.
      flushSync(() => go('thread', id))
      // On a wide screen, the rest of the list is between the row and the chat.
      thread.current?.querySelector('h2')?.focus()
    },
    [go],
  )

  const list = useRef<HTMLDivElement>(null)
  // `step` is 'list' on a wide screen too. Without the second condition, widening the window while
  // a chat is open would look like a return to the list and move the focus.
  useFocusWhenBack(list, step === 'list' && !isWide)

  // On a narrow screen this only goes forward to the contact. The way back is `goBack`, which the
  // back button and the panel's `onClose` use.
  function toggleContact() {
    if (isWide) setIsContactOpen(!isContactOpen)
    else navigation.go('contact', selectedId)
  }

  const showsContact = isWide ? isContactOpen : step === 'contact'
  const showsThread = isWide || step === 'thread'
  // The list is hidden rather than unmounted, so its rows are still there to take the focus on
  // return. The keys give each filter a fresh list, and each conversation a fresh view and contact
  // panel. A selected id without a loaded conversation shows a placeholder in the thread pane.
  return (
    <div className="bm-inbox">
      {/* The page header is hidden here, so screen readers need another heading. */}
      {step !== 'list' && <h1 className="bm-sr-only">{t('inbox.title')}</h1>}
      <div ref={list} className="bm-inbox-side" hidden={step !== 'list'}>
        <InboxTabs listed={listed} uid={uid} filter={filter} onChange={selection.changeFilter} />
        <div className="bm-card bm-conversations">
          {rows.length === 0 && (
            <LoadingOrError list={listState}>
              <p className="bm-secondary">{t('inbox.filterEmpty')}</p>
            </LoadingOrError>
          )}
          <ConversationList
            key={filter}
            conversations={rows}
            shownId={navigation.selectedId}
            tz={tz}
            uid={uid}
            members={membersById}
            tags={tagsById}
            isLoadingTags={isWaiting(tagList)}
            onOpen={openThread}
          />
        </div>
      </div>
      {selectedId && showsThread && (
        <div ref={thread} className="bm-inbox-main">
          {!isWide && <BackButton label={t('inbox.title')} onBack={navigation.goBack} />}
          {shown ? (
            <ConversationView
              key={shown.id}
              wsId={wsId}
              conv={shown}
              tz={tz}
              canEdit={canEdit}
              uid={uid}
              members={members}
              tags={tags}
              replies={replies}
              showContact={showsContact}
              onToggleContact={toggleContact}
            />
          ) : (
            <div className="bm-card">
              {selection.isWaiting ? <p>{t('inbox.threadWaiting')}</p> : <Loading />}
            </div>
          )}
        </div>
      )}
      {shown && showsContact && (
        <div className="bm-inbox-contact">
          {!isWide && <BackButton label={t('common.back')} onBack={navigation.goBack} />}
          <ContactPanel
            key={shown.id}
            wsId={wsId}
            conv={shown}
            fieldDefs={fieldDefs}
            tags={tags}
            flows={flows}
            tz={tz}
            canEdit={canEdit}
            uid={uid}
            onClose={isWide ? toggleContact : navigation.goBack}
          />
        </div>
      )}
    </div>
  )
}

/** A link can open a chat directly. The page's heading has the focus then, and is about to be hidden. */
function useFocusFromHeader(thread: React.RefObject<HTMLElement | null>, step: string) {
  useEffect(() => {
    // Acts only if the focus is in the page header, so a member who is already elsewhere on the
    // page is not interrupted.
    if (step === 'list' || !document.activeElement?.closest('.bm-page-header')) return
    // Without its heading, the chat is still loading.
    const target = thread.current?.querySelector('h2') ?? thread.current?.querySelector('button')
    target?.focus()
  }, [thread, step])
}

function useFocusWhenBack(list: React.RefObject<HTMLElement | null>, isList: boolean) {
  // Starts with the current value, so the focus stays put when the screen opens on the list. After
  // that, a change from false to true counts as a return.
  const wasList = useRef(isList)
  useEffect(() => {
    if (isList && !wasList.current) {
      const row = list.current?.querySelector<HTMLElement>('[aria-current]')
      row?.focus()
      // The browser scrolls to where the list was, but an answer has moved the row to the top.
      if (mayFocusScroll()) requestAnimationFrame(() => row?.scrollIntoView({ block: 'nearest' }))
    }
    wasList.current = isList
  }, [isList, list])
}
