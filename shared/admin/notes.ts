import { createDocumentNormalizer, parseDate, parseTextOrEmpty } from '../stored.ts'

export const ADMIN_NOTE_TYPES = ['bug', 'question', 'idea', 'note'] as const

export type AdminNoteType = (typeof ADMIN_NOTE_TYPES)[number]

export const NOTE_STATUSES = ['open', 'done', 'backlog', 'dismissed'] as const

export type NoteStatus = (typeof NOTE_STATUSES)[number]

/** An operator's note for the developers. */
export interface AdminInboxNote {
  id: string
  /** Normally an `AdminNoteType`, but a stored note may have any other text here. */
  type: string
  text: string
  status: string
  createdBy: string
  createdByEmail: string
  createdAt?: Date
}

export const normalizeNote = createDocumentNormalizer<AdminInboxNote>({
  type: parseTextOrEmpty,
  text: parseTextOrEmpty,
  status: parseTextOrEmpty,
  createdBy: parseTextOrEmpty,
  createdByEmail: parseTextOrEmpty,
  createdAt: parseDate,
})
