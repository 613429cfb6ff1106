import { documentNormalizer, plainTextOf, timeOf } from '../stored.ts'

export const ADMIN_NOTE_TYPES = ['bug', 'question', 'idea', 'note'] as const

export type AdminNoteType = (typeof ADMIN_NOTE_TYPES)[number]

export const NOTE_STATUSES = ['open', 'done', 'backlog', 'dismissed'] as const

export type NoteStatus = (typeof NOTE_STATUSES)[number]

/** What an operator has noted for whoever builds Brindlemark. */
export interface AdminInboxNote {
  id: string
  /** An `AdminNoteType`, or one that only another program knows. */
  type: string
  text: string
  /** One of `NOTE_STATUSES`, as a rule. */
  status: string
  createdBy: string
  createdByEmail: string
  createdAt?: Date
}

export const normalizeNote = documentNormalizer<AdminInboxNote>({
  type: plainTextOf,
  text: plainTextOf,
  status: plainTextOf,
  createdBy: plainTextOf,
  createdByEmail: plainTextOf,
  createdAt: timeOf,
})
