import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useAuth } from '../../context/AuthContext.tsx'
import { i18nError, isLostConnection } from '../../i18n/errorText.ts'
import { reached } from '../../services/delivered.ts'
import {
  dropUnsaved,
  followUnsaved,
  keepUnsaved,
  readUnsaved,
  replaceUnsaved,
  wantSaved,
} from '../../services/unsaved.ts'

interface KeptFieldsOptions {
  /** They outlive a reload, such as that of an update, but not their screen. */
  untilLeft?: boolean
}

/** What this page is saving, by form. It is kept until the server has it, but no form shows it again. */
const saving = new Map<string, string>()

function readTyped<Fields>(uid: string, form: string): Kept<Fields> | null {
  const kept = readUnsaved<Kept<Fields>>(uid, form)
  return JSON.stringify(kept) === saving.get(form) ? null : kept
}

/** `newId` is what the record that comes of a form is called, from the first try to save it. */
type Kept<Fields> = Fields & { newId?: string }

interface SaveOptions<Fields, Answer> {
  /** What the form then begins with. */
  next?: Fields
  /** Called once the server has the words. `hasTypedOn`: the form holds others by then. */
  onSaved?: (answer: Answer, hasTypedOn: boolean) => void
}

/**
 * The fields of a form that outlive its screen until `forget`: whoever looks elsewhere first finds them again, in
 * any tab. There is one such form, so that no tab writes over what was typed in another.
 */
export function useKeptFields<Fields extends object>(
  form: string,
  initial: Fields,
  { untilLeft = false }: KeptFieldsOptions = {},
) {
  const uid = useAuth().user?.uid ?? ''
  const [fields, setFields] = useState<Kept<Fields>>(() => ({ ...initial, ...readTyped<Fields>(uid, form) }))
  const latest = useRef(fields)

  function show(next: Kept<Fields>) {
    latest.current = next
    setFields(next)
  }

  const follow = useEffectEvent((name: string) => {
    if (name === form) show({ ...initial, ...readTyped<Fields>(uid, form) })
  })
  useEffect(
    () => (untilLeft ? () => dropUnsaved(uid, form) : followUnsaved(uid, follow)),
    [untilLeft, uid, form],
  )

  function change(news: Partial<Fields>) {
    const next = { ...latest.current, ...news }
    saving.delete(form)
    // Whoever has emptied the form leaves nothing behind.
    if (JSON.stringify(next) === JSON.stringify(initial)) forget()
    else keepUnsaved(uid, form, next)
    show(next)
  }

  /**
   * Takes in what was long in coming, over what is typed by then. Whoever has left the form finds it there when they
   * come back.
   */
  function changeLate(newsFor: (latest: Fields) => Partial<Fields>) {
    const latestKept = { ...initial, ...readTyped<Fields>(uid, form) }
    replaceUnsaved(uid, form, { ...latestKept, ...newsFor(latestKept) })
  }

  const forget = () => dropUnsaved(uid, form)

  /** Another tab may keep other words by now, which stay. */
  function forgetSent(sent: Fields): boolean {
    const isKept = JSON.stringify(readUnsaved(uid, form)) === JSON.stringify(sent)
    if (isKept) forget()
    return isKept
  }

  /**
   * Empties the form once its words are saved, unless somebody has gone on typing, and says whether it did. `next` is
   * what it then begins with.
   */
  function reset(sent: Fields, next = initial): boolean {
    if (JSON.stringify(latest.current) !== JSON.stringify(sent)) return false
    forgetSent(sent)
    show(next)
    return true
  }

  /** Whoever has typed on begins something new with that. */
  function goOnTyping(newId: string) {
    const withoutId = ({ newId: id, ...others }: Kept<Fields>) =>
      id === newId ? others : { ...others, newId: id }
    const kept = readUnsaved<Kept<Fields>>(uid, form)
    if (kept?.newId === newId) replaceUnsaved(uid, form, withoutId(kept))
  }

  /**
   * Saves the words, which lie on the device until the server has them. Whoever leaves meanwhile does not find them
   * still waiting in the form, unless it fails. What makes something new calls it `newId`: a second try, after a lost
   * answer or page, then makes no second one.
   */
  async function save<Answer>(
    write: (newId: string) => Promise<Answer>,
    { next, onSaved }: SaveOptions<Fields, Answer> = {},
  ): Promise<Answer> {
    const newId = latest.current.newId ?? crypto.randomUUID()
    const sent = { ...latest.current, newId }
    const text = JSON.stringify(sent)
    keepUnsaved(uid, form, sent)
    wantSaved(uid, form)
    show(sent)
    saving.set(form, text)
    const endSaving = () => saving.get(form) === text && saving.delete(form)
    // It may still arrive after its person was told that the server is out of reach.
    const landed = write(newId).then((answer) => {
      endSaving()
      const isEmptied = reset(sent, next)
      if (!isEmptied && !forgetSent(sent)) goOnTyping(newId)
      onSaved?.(answer, !isEmptied)
      return answer
    })
    try {
      return await reached(landed)
    } catch (failure) {
      // Whoever has come back to the form meanwhile has found it empty.
      if (endSaving()) replaceUnsaved(uid, form, sent)
      if (!isLostConnection(failure as Error)) throw failure
      throw Object.assign(i18nError('error.kept', 'The words are kept on the device.'), { landed })
    }
  }

  return { fields, change, changeLate, forget, reset, save }
}
