import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { Conversation } from '../../../../../shared/inbox/conversation.ts'
import type { FieldDef } from '../../../../../shared/inbox/fieldDef.ts'
import { setConversationFields } from '../../../data/inbox/conversationActions.ts'
import { theirChanges } from '../../forms/overwriting.ts'
import { useKeptFields } from '../../forms/useKeptFields.ts'
import { type ContactNotes, type ContactTexts, contactChanges, contactTexts } from './contactForm.ts'
import { useForgetDeleted } from './useForgetDeleted.ts'

interface ContactEditOptions {
  wsId: string
  conv: Conversation
  fieldDefs: FieldDef[]
  tz: string
}

interface TypedTexts {
  texts: ContactTexts
  /** What the same inputs showed when their person began. */
  before: ContactTexts
}

const NOTHING: TypedTexts = { texts: {}, before: {} }

export type ContactEdit = ReturnType<typeof useContactEdit>

/**
 * What is typed for a contact, over what is stored. Only typed texts are kept, and only until the record says the
 * same, so that every other field follows the record.
 */
export function useContactEdit({ wsId, conv, fieldDefs, tz }: ContactEditOptions) {
  const keptAs = `contact.${wsId}.`
  const kept = useKeptFields(`${keptAs}${conv.id}`, NOTHING)
  const { texts: edit, before } = kept.fields
  useForgetDeleted(wsId, keptAs)
  const [saved, setSaved] = useState<{ over: Conversation; notes: ContactNotes }>()
  // The record may reach the screen a moment after the answer of a save.
  const notes = saved?.over === conv ? saved.notes : conv
  const stored = contactTexts(notes, fieldDefs, tz)

  function change(news: ContactTexts, base = stored, begun = before) {
    const next = Object.entries({ ...edit, ...news }).filter(([key, text]) => text !== base[key])
    const typedOver = next.map(([key]) => [key, begun[key] ?? base[key] ?? ''])
    if (next.length > 0)
      kept.change({ texts: Object.fromEntries(next), before: Object.fromEntries(typedOver) })
    else discard()
  }

  const discard = () => kept.reset(kept.fields)

  const isOutdated = Object.entries(edit).some(([key, text]) => text === stored[key])
  const settle = useEffectEvent(() => change({}))
  useEffect(() => {
    if (isOutdated) settle()
  }, [isOutdated])

  /** As it is by the time that a save is answered. */
  const changeThen = useRef(change)
  useEffect(() => {
    changeThen.current = change
  })

  /** False when there is nothing to save. */
  async function save(): Promise<boolean> {
    const changes = contactChanges({ ...stored, ...edit }, stored, fieldDefs, tz)
    if (!changes) return false
    const next = { ...notes, ...changes, fields: { ...notes.fields, ...changes.fields } }
    const sent = contactTexts(next, fieldDefs, tz)
    // Written as they will be stored, they are known again even when the answer gets lost.
    change(Object.fromEntries(Object.keys(edit).map((key) => [key, sent[key] ?? edit[key] ?? ''])))
    await setConversationFields({ wsId, conversationId: conv.id, ...changes })
    setSaved({ over: conv, notes: next })
    changeThen.current({}, sent, {})
    return true
  }

  return {
    texts: { ...stored, ...edit },
    // A colleague may have deleted the field.
    isUnsaved: Object.keys(edit).some((key) => key in stored),
    theirs: theirChanges(stored, before, edit),
    change,
    discard,
    save,
  }
}
