import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useAuth } from '../../context/AuthContext.tsx'
import { isQueued, onceKept } from '../../services/delivered.ts'
import { dropUnsaved, followUnsaved, keepUnsaved, readUnsaved } from '../../services/unsaved.ts'

interface KeptFieldsOptions {
  /** They outlive a reload, such as that of an update, but not their screen. */
  untilLeft?: boolean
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
  const [fields, setFields] = useState<Fields>(() => ({ ...initial, ...readUnsaved<Fields>(uid, form) }))
  const latest = useRef(fields)

  function show(next: Fields) {
    latest.current = next
    setFields(next)
  }

  const follow = useEffectEvent((name: string) => {
    if (name === form) show({ ...initial, ...readUnsaved<Fields>(uid, form) })
  })
  useEffect(
    () => (untilLeft ? () => dropUnsaved(uid, form) : followUnsaved(uid, follow)),
    [untilLeft, uid, form],
  )

  function change(news: Partial<Fields>) {
    const next = { ...latest.current, ...news }
    // Whoever has emptied the form leaves nothing behind.
    if (JSON.stringify(next) === JSON.stringify(initial)) forget()
    else keepUnsaved(uid, form, next)
    show(next)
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
   * Follows a write of the fields as `onceKept` does. The database has it on the device at once, so whoever leaves, or
   * loads the page anew, does not find what they have sent still waiting in the form. If it fails they do.
   */
  async function handOver(write: Promise<unknown>, goOn: () => void): Promise<void> {
    const wasKept = forgetSent(fields)
    const keepAgain = () => {
      if (wasKept && !readUnsaved(uid, form)) change(fields)
    }
    try {
      await onceKept(write, goOn)
    } catch (failure) {
      if (isQueued(failure)) failure.landed?.catch(keepAgain)
      else keepAgain()
      throw failure
    }
  }

  return { fields, change, forget, reset, handOver }
}
