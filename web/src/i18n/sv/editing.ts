/*
 * Swedish wording for the state of unsaved edits: not saved yet, undo, discard, or no longer
 * possible to save. The keys are held to those of the English table.
 */
import type { editing as editingEn } from '../en/editing.ts'

/**
 * The unsavable text lists several causes at once (removed, sent, published, or editing rights
 * lost), so it fits without knowing which one applied. It ends by telling the user to copy the
 * text, since saving is no longer a way to keep it.
 */
export const editing: Record<keyof typeof editingEn, string> = {
  'editing.discard': 'Släng',
  'editing.undo': 'Ångra ändringar',
  'editing.unsavable':
    'Det här är inte sparat, eftersom det har tagits bort, skickats eller publicerats under tiden, eller för att du inte längre får redigera. Kopiera din text om du behöver den.',
  'editing.unsaved': 'Inte sparat än',
}
