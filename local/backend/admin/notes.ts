/*
 * Lists the notes that are still open and lets an operator give one its final status, which takes
 * it off that list.
 */
import { type AdminInboxNote, normalizeNote } from '../../../shared/admin/notes.ts'
import type { AdminOperations } from '../../../shared/admin/operations.ts'
import type { KeyOf } from '../../documents/fieldIndex.ts'
import { mergeRecord, type Records } from '../../documents/records.ts'
import { type OperationsOf, refuseWith, requireOperator } from '../call.ts'
import { REFUSALS } from './refusals.ts'

/** Operators' notes for the developers. The client creates and deletes them directly in the database. */
const NOTES = 'adminInbox'

/**
 * A note without a status, or with an empty one, counts as open. Others get no key, so `find`
 * doesn't return them.
 */
const byOpen: KeyOf = ({ status }) => ((status?.stringValue || 'open') === 'open' ? 'open' : undefined)

export const listOpenNotes = (records: Records): AdminInboxNote[] =>
  records.find(NOTES, byOpen, 'open').map((note) => normalizeNote(note, note.id))

export const notes = {
  adminSetInboxStatus(call) {
    requireOperator(call)
    const { id, status } = call.argument
    const path = `${NOTES}/${id}`
    const note = call.records.get(path) ?? refuseWith(call, REFUSALS, 'noteGone')
    // Refuses a second decision, even one with the same status, so the first one stands.
    if ((note.status || 'open') !== 'open') refuseWith(call, REFUSALS, 'decided')
    call.records.commit([mergeRecord(path, { status })])
  },
} satisfies Partial<OperationsOf<AdminOperations>>
