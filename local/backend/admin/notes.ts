import { type AdminInboxNote, NOTE_STATUSES, normalizeNote } from '../../../shared/admin/notes.ts'
import { oneOf } from '../../../shared/stored.ts'
import type { KeyOf } from '../../documents/fieldIndex.ts'
import { mergeRecord, type Records } from '../../documents/records.ts'
import { StatusError } from '../../status.ts'
import { givenId, type Operations, refuseWith, requireOperator } from '../call.ts'
import { REFUSALS } from './refusals.ts'

/** What operators have noted for whoever builds Brindlemark. They write it themselves. */
const NOTES = 'adminInbox'

const byOpen: KeyOf = ({ status }) => ((status?.stringValue || 'open') === 'open' ? 'open' : undefined)

export const openNotes = (records: Records): AdminInboxNote[] =>
  records.find(NOTES, byOpen, 'open').map((note) => normalizeNote(note, note.id))

export const notes: Operations = {
  /** Decides about an open one. It stays on the list of notes. */
  adminSetInboxStatus(call) {
    requireOperator(call)
    const path = `${NOTES}/${givenId(call, 'id')}`
    const status = oneOf(call.argument.status, NOTE_STATUSES)
    if (!status) throw new StatusError('INVALID_ARGUMENT', '"status" is not known.')
    const note = call.records.get(path) ?? refuseWith(call, REFUSALS, 'noteGone')
    if ((note.status || 'open') !== 'open') refuseWith(call, REFUSALS, 'decided')
    call.records.commit([mergeRecord(path, { status })])
  },
}
