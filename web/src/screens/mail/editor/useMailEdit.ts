import { type RefObject, useRef, useState } from 'react'
import type { Campaign } from '../../../../../shared/mail/campaign.ts'
import { type AutosaveState, useAutosave } from '../../../components/editing/useAutosave.ts'
import { useLiveEdit } from '../../../components/editing/useLiveEdit.ts'
import { MAIL_RULES, type MailEdit, mailEditReader } from '../../../components/mail/writing/mailEdit.ts'
import { saveMail } from '../../../components/mail/writing/saveMail.ts'
import { readCampaign, watchCampaign } from '../../../data/mail/campaigns.ts'
import { useT } from '../../../i18n/useT.ts'
import { reached } from '../../../services/delivered.ts'
import type { WatchFlags } from '../../../services/watchDocument.ts'
import type { OpenText } from './text/useTextView.ts'

export type MailWriting = ReturnType<typeof useMailEdit>

const FROM_SERVER: WatchFlags = { fromCache: false, isPending: false }

/** One e-mail as it is being written, beside the one that is stored. */
export function useMailEdit(wsId: string, uid: string, campaignId: string, canEdit: boolean) {
  const { t } = useT()
  const openText: RefObject<OpenText | null> = useRef(null)
  /** Somebody has the caret in a text: nothing takes it away from under them. */
  const [isTyping, setTyping] = useState(false)
  /** The last save lies on this device alone. */
  const [isQueued, setQueued] = useState(false)
  const [campaign, setCampaign] = useState<Campaign | null>(null)
  const [editOf] = useState(mailEditReader)

  const hear = useRef((_stored: Campaign | null, _flags: WatchFlags) => {})
  /** The listener may be slower than the answer to a save: then it tells of what is over. */
  const savedAt = useRef<Date>(undefined)
  const isOld = (stored: Campaign | null) =>
    Boolean(savedAt.current && stored?.updatedAt && stored.updatedAt < savedAt.current)

  const inTurn = useTurns()

  const written = useLiveEdit<Campaign, MailEdit>({
    wsId,
    uid,
    id: campaignId,
    arrival: campaignId,
    opened: null,
    beginning: MAIL_RULES.empty,
    rules: MAIL_RULES,
    editOf,
    isDraft: ({ status }) => status === 'draft',
    watch(id, onData, onError) {
      hear.current = (stored, flags) => {
        // What others write comes in beside what is being typed here, never in its place.
        openText.current?.commit()
        onData(stored, flags)
      }
      return watchCampaign(
        wsId,
        id,
        (stored, flags) => !isOld(stored) && hear.current(stored, flags),
        onError,
      )
    },
    newId: () => campaignId,
    async write({ id, edit, before }) {
      const stored = await inTurn(
        (ground) => saveMail({ wsId, uid, id, edit, before: ground, editOf }),
        before,
      )
      if (!stored) return
      savedAt.current = stored.updatedAt
      hear.current(stored, FROM_SERVER)
    },
    notFound: t('mail.editor.notFound'),
    onTake: setCampaign,
    onBeginAgain: () => {},
  })
  const { store, edit, latest, isOpen, isContested, isGone } = written

  const isDraft = campaign?.status === 'draft'
  const { label, flush } = useAutosave({
    store,
    edit,
    latest,
    maySave: isOpen && isDraft && canEdit && !isGone && !isContested,
    isSaving: false,
    keepsTrying: true,
    save: () => store.save(latest.current),
    onSaved(saved) {
      setQueued(saved.isQueued)
      if (saved.isQueued) {
        const isLast = () => saved.landed === store.landed && setQueued(false)
        saved.landed.then(isLast, isLast)
      }
    },
  })

  return {
    ...written,
    campaign,
    isDraft,
    saveState: saveStateOf(label, store.hasNews(edit), isQueued),
    openText,
    isTyping,
    setTyping,
    flush,
    /** Fails unless the server itself has the last change: what follows goes by what is there. */
    async settle() {
      openText.current?.commit()
      await flush()
      await reached(store.landed)
    },
    /** Looks at the server what the e-mail is by now, without waiting for the listener. */
    async reload() {
      const stored = await readCampaign(wsId, campaignId)
      hear.current(stored, FROM_SERVER)
      return stored
    },
  }
}

/** "kept": on this device, until there is a connection. */
export type SaveState = '' | 'saving' | 'saved' | 'kept' | 'failed'

function saveStateOf(label: AutosaveState, hasNews: boolean, isQueued: boolean): SaveState {
  if (label === 'waiting') return 'kept'
  if (label === 'failed') return 'failed'
  if (hasNews || label === 'saving') return 'saving'
  return label && isQueued ? 'kept' : label
}

/**
 * One save begins when the one before it is surely over, however long that takes: else the older words could come last.
 * What a failed one was to bring is brought by the next.
 */
function useTurns() {
  const [turns] = useState(() => {
    let last: Promise<unknown> = Promise.resolve()
    let missed: MailEdit | undefined
    return <Answer>(save: (before: MailEdit) => Promise<Answer>, before: MailEdit): Promise<Answer> => {
      const turn = last.then(async () => {
        const ground = missed ?? before
        missed = ground
        const answer = await save(ground)
        missed = undefined
        return answer
      })
      last = turn.catch(() => {})
      return turn
    }
  })
  return turns
}
