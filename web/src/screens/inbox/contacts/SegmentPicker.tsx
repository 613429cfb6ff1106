/*
 * Lets the user apply a saved filter, save the current one under a name, or delete the one in use.
 * The filter and the chosen segment live in `filterState`, which the screen shares with the other
 * filter controls; only the open state of the name dialog is kept here. Saving and deleting first
 * change the stored segments and then update `filterState`.
 */
import { BookmarkPlus, Trash2 } from 'lucide-react'
import { useState } from 'react'
import type { Segment } from '../../../../../shared/inbox/segment.ts'
import { ActionSelect } from '../../../components/forms/ActionSelect.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { createSegment, deleteSegment, useSegments } from '../../../data/inbox/segments.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'
import { SegmentDialog } from './SegmentDialog.tsx'
import type { RunAction } from './useActionResult.ts'
import { ALL_CONTACTS, type useContactFilter } from './useContactFilter.ts'

interface SegmentPickerProps {
  wsId: string
  canEdit: boolean
  filterState: ReturnType<typeof useContactFilter>
  run: RunAction
}

/** A segment is a saved contact filter. */
export function SegmentPicker({ wsId, canEdit, filterState, run }: SegmentPickerProps) {
  const { t } = useT()
  const uid = useAuth().user?.uid ?? ''
  const { items: segments, byId } = useSegments(wsId)
  const [isNaming, setIsNaming] = useState(false)
  const { filter, segmentId, apply, updateIfUnchanged } = filterState
  // Undefined when no loaded segment has the chosen id. The select then falls back to all
  // contacts, and the delete button is hidden.
  const segment = byId[segmentId]

  // The creation is awaited outside `run`, so a failure rejects this promise and reaches the open
  // dialog instead of the page's error message. `run` is used only to show the success text.
  async function save(name: string) {
    const id = await createSegment(wsId, { name, filters: filter }, uid)
    // `filter` comes from the render in which the save began, so this call gets the same filter
    // that was stored, even if the user has changed it in the meantime.
    updateIfUnchanged(filter, { segmentId: id })
    await run(async () => t('contacts.segment.saved', { name }))
  }

  // The question is asked inside `run`. Both a refusal and a finished deletion return undefined,
  // so neither shows a success text. If the deletion fails, the filter is left alone, because the
  // reset comes after it.
  const remove = ({ id, name }: Segment) =>
    run(async () => {
      const isSure = await askConfirm({
        message: t('contacts.segment.deleteConfirm', { name }),
        confirmLabel: t('contacts.segment.delete'),
        danger: true,
      })
      if (!isSure) return undefined
      await deleteSegment(wsId, id)
      updateIfUnchanged(filter, ALL_CONTACTS)
      return undefined
    })

  return (
    <div className="bm-segment">
      <ActionSelect
        className="bm-input"
        aria-label={t('contacts.segment.label')}
        value={segment?.id ?? ''}
        onPick={(id) => apply(byId[id])}
      >
        <option value="">{t('contacts.segment.all')}</option>
        {segments.map(({ id, name }) => (
          <option key={id} value={id}>
            {name}
          </option>
        ))}
      </ActionSelect>
      {canEdit && (
        <button
          type="button"
          className="bm-btn bm-btn-ghost bm-btn-icon"
          title={t('contacts.segment.save')}
          aria-label={t('contacts.segment.save')}
          onClick={() => setIsNaming(true)}
        >
          <BookmarkPlus size={20} aria-hidden />
        </button>
      )}
      {canEdit && segment && (
        <BusyButton
          className="bm-btn bm-btn-ghost bm-btn-icon"
          icon={<Trash2 size={20} aria-hidden />}
          title={t('contacts.segment.delete')}
          aria-label={t('contacts.segment.delete')}
          onClick={() => remove(segment)}
        />
      )}
      {isNaming && <SegmentDialog onSave={save} onClose={() => setIsNaming(false)} />}
    </div>
  )
}
