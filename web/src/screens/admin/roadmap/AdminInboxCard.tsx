/*
 * Shows the operators' notes below a form for adding one. Saving and deleting both go through one
 * `useEntryForm`: its submit handler saves the note, and its `attempt` wraps each deletion. Its
 * error takes the place of the list's own error in the same line. The notes come from
 * `useAdminNotes`, and no code here changes that list after a save or a deletion. The type buttons
 * and the lines of the list take their icons and colors from the same record.
 */
import { Bug, CircleHelp, Lightbulb, type LucideIcon, StickyNote, Trash2 } from 'lucide-react'
import { type CSSProperties, useState } from 'react'
import {
  ADMIN_NOTE_TYPES,
  type AdminInboxNote,
  type AdminNoteType,
} from '../../../../../shared/admin/notes.ts'
import { parseOption } from '../../../../../shared/stored.ts'
import { useEntryForm } from '../../../components/forms/useEntryForm.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { addAdminNote, deleteAdminNote, useAdminNotes } from '../../../data/admin/notes.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { knownText } from '../../../i18n/knownText.ts'
import { useT } from '../../../i18n/useT.ts'
import { isCommandEnter } from '../../../utils/isCommandEnter.ts'
import { DeskError } from '../DeskError.tsx'
import { ageText, formatNumber } from '../format.ts'

/**
 * Because this is a full `Record`, a type added to `AdminNoteType` doesn't compile until it has an
 * entry here. The color reaches the buttons as the CSS variable `--mark`, and the icons of the
 * list directly.
 */
const ADMIN_NOTE_KINDS: Record<AdminNoteType, { Icon: LucideIcon; color: string }> = {
  bug: { Icon: Bug, color: 'var(--danger)' },
  question: { Icon: CircleHelp, color: 'var(--accent)' },
  idea: { Icon: Lightbulb, color: 'var(--warn)' },
  note: { Icon: StickyNote, color: 'var(--text-secondary)' },
}

/** Operators' own notes, not messages from customers. */
export function AdminInboxCard() {
  const { t } = useT()
  const { user } = useAuth()
  // The title shows a dash while loading or after a list error, since a count of 0 would then look
  // like an empty inbox. `items` must be an array even then, because its length is read on each
  // render.
  const { items, loading, error: listError } = useAdminNotes()
  const [type, setType] = useState<AdminNoteType>('note')
  // `type` is the kind that is pressed when the form is sent. Surrounding spaces are removed, so "
  // Call back " is saved as "Call back". Blank text, or no signed-in user, ends without a request
  // and without an error.
  const { entry, setEntry, error, attempt, handleSubmit } = useEntryForm('', async (typed) => {
    const text = typed.trim()
    if (text && user) await addAdminNote({ type, text, author: user })
  })

  return (
    <section className="bm-card bm-stack" aria-label={t('roadmap.inbox')}>
      <div className="bm-row bm-desk-title">
        <h2>{t('roadmap.inbox')}</h2>
        <span className="bm-small bm-muted">
          {t('roadmap.inboxHint', { n: loading || listError ? '–' : formatNumber(items.length) })}
        </span>
      </div>
      <form className="bm-stack" onSubmit={handleSubmit}>
        <div className="bm-row bm-note-kinds">
          {ADMIN_NOTE_TYPES.map((one) => {
            const { Icon, color } = ADMIN_NOTE_KINDS[one]
            return (
              <button
                key={one}
                type="button"
                className="bm-btn bm-btn-small"
                aria-pressed={one === type}
                style={{ '--mark': color } as CSSProperties}
                onClick={() => setType(one)}
              >
                <Icon size={16} aria-hidden />
                {t(`roadmap.type.${one}`)}
              </button>
            )
          })}
        </div>
        <textarea
          className="bm-input"
          rows={2}
          aria-label={t('roadmap.inboxPlaceholder')}
          placeholder={t('roadmap.inboxPlaceholder')}
          value={entry}
          onChange={({ target }) => setEntry(target.value)}
          onKeyDown={(event) => {
            // `requestSubmit` fires the form's submit event, so `handleSubmit` runs as it does for
            // the button. It does so even while the button is disabled, which is why the callback
            // above checks for blank text itself.
            if (isCommandEnter(event)) event.currentTarget.form?.requestSubmit()
          }}
        />
        <div className="bm-row">
          <BusyButton type="submit" className="bm-btn bm-btn-primary" disabled={!entry.trim()}>
            {t('roadmap.addToInbox')}
          </BusyButton>
        </div>
      </form>
      <DeskError error={error || errorText(t, listError)} />
      {items.length > 0 && (
        <ul className="bm-desk-lines">
          {items.map((note) => (
            <NoteLine key={note.id} note={note} onDelete={() => attempt(() => deleteAdminNote(note.id))} />
          ))}
        </ul>
      )}
    </section>
  )
}

interface NoteLineProps {
  note: AdminInboxNote
  /**
   * Must deal with its own failure, as the parent does with `attempt`, because a line has no place
   * to show an error.
   */
  onDelete: () => Promise<void>
}

function NoteLine({ note, onDelete }: NoteLineProps) {
  const { t } = useT()
  // `createdAt` can be missing, and then `ageText` gets `undefined`. A badge appears only for a
  // status other than `open`, and a status without a translation falls back to its stored value.
  const { type, text, status, createdByEmail, createdAt } = note
  // A stored type that isn't in `ADMIN_NOTE_TYPES` gets the look of a plain note. Without the
  // fallback, the lookup would give `undefined` and the destructuring would throw.
  const { Icon, color } = ADMIN_NOTE_KINDS[parseOption(type, ADMIN_NOTE_TYPES) ?? 'note']
  return (
    <li>
      <Icon size={18} color={color} aria-hidden />
      <div>
        <p className="bm-note-text">{text}</p>
        <p className="bm-row bm-small bm-muted">
          {createdByEmail} · {ageText(createdAt?.getTime())}
          {status && status !== 'open' && (
            <span className="bm-badge">{knownText(t, `roadmap.inboxStatus.${status}`, status)}</span>
          )}
        </p>
      </div>
      <BusyButton
        className="bm-btn bm-btn-ghost bm-btn-small bm-btn-icon"
        icon={<Trash2 size={16} aria-hidden />}
        title={t('common.delete')}
        aria-label={t('common.delete')}
        onClick={onDelete}
      />
    </li>
  )
}
