import { useAuth } from '../../context/AuthContext.tsx'
import { useT } from '../../i18n/useT.ts'
import { readUnsaved, replaceUnsaved, useUnsavedIds } from '../../services/unsaved.ts'
import { CopyButton } from '../ui/CopyButton.tsx'
import { Message } from '../ui/Message.tsx'
import type { RecordEdit } from './useRecordEdit.ts'

interface WordsToCopyProps {
  /** The names under which forms keep what is typed. Rows of a list have theirs behind a dot. */
  forms: string[]
  /** The fields that hold somebody's own words. */
  fields: readonly string[]
  /** The forms are still there, though nobody can write in them. */
  areInSight?: boolean
}

/** What somebody has typed who may only look by now: it can't be saved, and must not be lost. */
export function WordsToCopy({ forms, fields, areInSight }: WordsToCopyProps) {
  const { t } = useT()
  const uid = useAuth().user?.uid ?? ''
  const names = useUnsavedIds(uid, '').filter((name) =>
    forms.some((form) => name === form || name.startsWith(`${form}.`)),
  )
  const words = names.flatMap((name) => wordsIn(readUnsaved(uid, name), fields)).join('\n\n')
  if (!words) return null

  function discard() {
    for (const name of names) replaceUnsaved(uid, name, null)
  }

  return (
    <div className="bm-stack">
      <Message tone="warn">{t('editing.onlyLook')}</Message>
      {!areInSight && <p style={{ whiteSpace: 'pre-line' }}>{words}</p>}
      <div className="bm-row">
        <CopyButton lasting text={words} label={t('error.copyWords')} copiedLabel={t('settings.copied')} />
        <button type="button" className="bm-btn bm-btn-ghost bm-btn-small" onClick={discard}>
          {t('editing.undo')}
        </button>
      </div>
    </div>
  )
}

function wordsIn(kept: Partial<RecordEdit<object>> | null, fields: readonly string[]): string[] {
  const typed: Record<string, unknown> = { ...kept, ...kept?.changes }
  return fields.flatMap((field) => {
    const text = typed[field]
    return typeof text === 'string' && text.trim() ? [text.trim()] : []
  })
}
