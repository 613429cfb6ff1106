import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useAuth } from '../../context/AuthContext.tsx'
import { isQueued, onceKept } from '../../services/delivered.ts'
import {
  dropUnsaved,
  followUnsaved,
  keepUnsaved,
  readUnsaved,
  replaceUnsaved,
} from '../../services/unsaved.ts'

interface KeptFieldsOptions {
  /** They outlive a reload, such as that of an update, but not their screen. */
  untilLeft?: boolean
}

/** What this page has sent, by form, and a reload could still lose. It is kept, but no form shows it again. */
const sending = new Map<string, string>()

function readTyped<Fields>(uid: string, form: string): Fields | null {
  const kept = readUnsaved<Fields>(uid, form)
  return JSON.stringify(kept) === sending.get(form) ? null : kept
}

/** The library of the database is there by then, but no part of the first load. */
const writesKept = () => import('../../services/database.ts').then((database) => database.writesKept())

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
  const [fields, setFields] = useState<Fields>(() => ({ ...initial, ...readTyped<Fields>(uid, form) }))
  const latest = useRef(fields)

  function show(next: Fields) {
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
    sending.delete(form)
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
   * Empties the form once it has been sent, unless somebody has gone on typing, and says whether it did. `next` is
   * what it then begins with.
   */
  function reset(sent: Fields, next = initial): boolean {
    if (latest.current !== sent) return false
    forgetSent(sent)
    show(next)
    return true
  }

  /**
   * Follows a write of the fields as `onceKept` does. Whoever leaves meanwhile does not find what they have sent still
   * waiting in the form, unless it fails. A reload brings it back until it is `safe`: a write of the database as soon
   * as it lies on the device.
   */
  async function handOver(
    write: Promise<unknown>,
    goOn: () => void,
    safe: Promise<unknown> = writesKept(),
  ): Promise<void> {
    const sent = JSON.stringify(fields)
    const wasKept = JSON.stringify(readUnsaved(uid, form)) === sent
    if (wasKept) sending.set(form, sent)
    const endSending = () => sending.get(form) === sent && sending.delete(form)
    const letGo = () => endSending() && forgetSent(fields)
    const keepAgain = () => {
      const isStillKept = endSending()
      if (!wasKept || (!isStillKept && readUnsaved(uid, form))) return
      show(fields)
      replaceUnsaved(uid, form, fields)
    }
    // Where that can't be known, they wait for the write itself.
    safe.then(letGo, () => {})
    try {
      await onceKept(write, () => {
        letGo()
        goOn()
      })
    } catch (failure) {
      if (isQueued(failure)) failure.landed?.catch(keepAgain)
      else keepAgain()
      throw failure
    }
  }

  return { fields, change, changeLate, forget, reset, handOver }
}
