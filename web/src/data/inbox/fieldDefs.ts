/*
 * Reads, writes and deletes the definitions of a workspace's contact fields. A definition's key is
 * also its document id, so the key has to be cleaned and checked before a reference is built from
 * it.
 */
import { deleteDoc, doc, serverTimestamp, setDoc } from 'firebase/firestore'
import {
  FIELD_LABEL_LENGTH,
  fieldTypeOf,
  isFieldKey,
  normalizeFieldDef,
} from '../../../../shared/inbox/fieldDef.ts'
import { trimTo } from '../../../../shared/stored.ts'
import { i18nError } from '../../i18n/errorText.ts'
import { useWsCollection } from '../../services/useWsCollection.ts'
import { waitForDelivery } from '../../services/waitForDelivery.ts'
import { wsCollection } from '../../services/wsRecords.ts'

/**
 * Two definitions can't share a key, because the key is the document id.
 */
const definitionRef = (wsId: string, key: string) => doc(wsCollection(wsId, 'fieldDefs'), key)

export const useFieldDefs = (wsId: string | null | undefined) =>
  useWsCollection(wsId, 'fieldDefs', normalizeFieldDef, 'label')

interface NewFieldDef {
  key: string
  label: string
  type: string
}

/** Replaces a field that has the same key. Contacts keep their values. */
export async function createFieldDef(
  wsId: string,
  { key: typed, label, type }: NewFieldDef,
  uid: string,
): Promise<string> {
  // Cleaned before the check, so " VIP_Level " is accepted as `vip_level`.
  const key = typed.trim().toLowerCase()
  if (!isFieldKey(key)) {
    throw i18nError(
      'contacts.err.fieldKey',
      'Field key must be 1 to 30 lowercase letters, digits or underscores.',
    )
  }
  // If nothing is left of the label, the key takes its place, so a definition isn't stored with an
  // empty label.
  const definition = {
    label: trimTo(label, FIELD_LABEL_LENGTH) || key,
    type: fieldTypeOf(type),
    createdBy: uid,
    createdAt: serverTimestamp(),
  }
  // Without `merge`, `setDoc` replaces the whole document, including `createdBy` and `createdAt`.
  await waitForDelivery(setDoc(definitionRef(wsId, key), definition))
  // May differ from what was typed, so callers should go on with this one.
  return key
}

/** Contacts keep their values. */
export const deleteFieldDef = (wsId: string, key: string): Promise<void> =>
  waitForDelivery(deleteDoc(definitionRef(wsId, key)))
