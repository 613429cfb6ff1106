import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useAuth } from '../../context/AuthContext.tsx'
import { i18nError, isLostConnection, mayBeDone } from '../../i18n/errorText.ts'
import { reached } from '../../services/delivered.ts'
import { WIPE_PENDING } from '../../services/pendingWipe.ts'
import { holdPlace, showWords } from '../../services/places.ts'
import {
  dropUnsaved,
  dropWish,
  followUnsaved,
  keepUnsaved,
  lastAttempt,
  readUnsaved,
  replaceUnsaved,
  wantedAt,
  wantSaved,
} from '../../services/unsaved.ts'
import { readStorage } from '../../utils/browserStorage.ts'
import { wait } from '../../utils/wait.ts'
import { useIsShown } from '../hooks/useIsShown.ts'

interface KeptFieldsOptions {
  /** They outlive a reload, such as that of an update, but not their screen. */
  untilLeft?: boolean
}

/** A try to save what was typed. */
interface Attempt<Fields> {
  newId: string
  sent: Fields
}

/** What a write goes by. */
interface Saving<Fields> {
  sent: Fields
  /** What the last try has sent, which may have arrived although nobody heard of it. */
  sentBefore?: Fields
  /** False once the words were taken back, or saved anew. */
  isWanted: () => boolean
}

interface SaveOptions<Fields, Answer> {
  /** What the form then begins with. */
  next?: Fields
  /** An AI works on it. Only the operation's own time limit counts. */
  isLong?: boolean
  /** What of the words that are typed by then is still to be saved: all of them when not given. */
  restOf?: (typed: Fields, sent: Fields) => Fields | null
  /** Called once the server has the words. `hasTypedOn`: the form holds others by then. */
  onSaved?: (answer: Answer, hasTypedOn: boolean) => void
}

/**
 * The draft of a form: its fields outlive its screen until `forget`, and whoever looks elsewhere first finds them
 * again, in any tab. There is one such form, so that no tab writes over what was typed in another.
 */
export function useKeptFields<Fields extends object>(
  form: string,
  initial: Fields,
  { untilLeft = false }: KeptFieldsOptions = {},
) {
  const uid = useAuth().user?.uid ?? ''
  const kept = () => ({ ...initial, ...readUnsaved<Fields>(uid, form) })
  const [fields, setFields] = useState(kept)
  const latest = useRef(fields)
  const isShown = useIsShown()

  function show(typed: Fields) {
    // In the same order, so that the same words are known again.
    latest.current = { ...initial, ...typed }
    setFields(latest.current)
  }

  const follow = useEffectEvent((name: string) => {
    if (name === form) show(kept())
  })
  useEffect(() => {
    if (!untilLeft) return followUnsaved(uid, follow)
    // What is on its way to the server stays until it is there. Whose session has ended has not left either.
    return () => void (wantedAt(uid, form) || readStorage(WIPE_PENDING) || dropUnsaved(uid, form))
  }, [untilLeft, uid, form])
  useEffect(() => showWords(form), [form])

  /** Takes over what was typed, or what a function makes of the fields as they are at that moment. */
  function change(news: Partial<Fields> | ((latest: Fields) => Partial<Fields>)) {
    const next = { ...latest.current, ...(typeof news === 'function' ? news(latest.current) : news) }
    // Whoever has emptied the form leaves nothing behind.
    if (isSameText(next, initial)) forget()
    else keepUnsaved(uid, form, next)
    show(next)
  }

  /**
   * Takes in what was long in coming, over what is typed by then. Whoever has left the form finds it there when they
   * come back.
   */
  function changeLate(newsFor: (latest: Fields) => Partial<Fields>) {
    replaceUnsaved(uid, form, { ...kept(), ...newsFor(kept()) })
  }

  const forget = () => dropUnsaved(uid, form)

  /** Empties the form once its words are saved, unless somebody has gone on typing, and says whether it did. */
  function reset(sent: Fields, next = initial): boolean {
    if (!isSameText(latest.current, sent)) return false
    // Another tab may keep other words by now, which stay.
    if (isSameText(kept(), sent)) forget()
    show(next)
    return true
  }

  /**
   * Saves the words, which lie on the device until the server has them. What makes something new calls it `newId`: the
   * same words, tried again after a lost answer or page, then make no second one.
   */
  async function save<Answer>(
    write: (newId: string, saving: Saving<Fields>) => Promise<Answer>,
    { next = initial, isLong, restOf, onSaved }: SaveOptions<Fields, Answer> = {},
  ): Promise<Answer> {
    // Whoever has left the form may have typed on in another.
    const sent = isShown() ? latest.current : kept()
    const last = lastAttempt<Attempt<Fields>>(uid, form)
    const newId = last && isSameText(last.sent, sent) ? last.newId : crypto.randomUUID()
    const overwritten = `sent.${newId}`
    const isWanted = () => lastAttempt<Attempt<Fields>>(uid, form)?.newId === newId
    if (!isSameText(sent, initial)) keepUnsaved(uid, form, sent)
    const want = (path?: string) => wantSaved(uid, form, path, { newId, sent } satisfies Attempt<Fields>)
    want()

    function finish(answer: Answer) {
      if (!isWanted()) return
      const rest = isSameText(kept(), sent) ? null : restOf ? restOf(kept(), sent) : kept()
      dropWish(uid, form)
      replaceUnsaved(uid, form, rest)
      if (!rest) show(next)
      onSaved?.(answer, rest !== null)
    }

    // It may still arrive after its person was told that the server is out of reach.
    const name = `${uid} ${form}`
    const landed = inTurn(name, () => write(newId, { sent, sentBefore: last?.sent, isWanted })).then(
      (answer) => {
        dropUnsaved(uid, overwritten)
        finish(answer)
        return answer
      },
    )
    const saved = isLong ? landed : reached(landed)
    void holdPlace(uid, form, async () => {
      while (writes.has(name)) await writes.get(name)
    })
    try {
      return await saved
    } catch (failure) {
      // Somebody may have begun with the next one meanwhile, in the same fields.
      if (!restOf && !isWithin(kept(), sent)) {
        keepUnsaved(uid, overwritten, sent)
        wantSaved(uid, overwritten)
      }
      if (!isLostConnection(failure as Error)) {
        // Its writer hears of it, and takes nothing for saved.
        if (isWanted()) want('')
        throw failure
      }
      const text = mayBeDone(failure as Error) ? 'error.keptUnanswered' : 'error.kept'
      throw Object.assign(i18nError(text, 'The words are kept on the device.'), { landed })
    }
  }

  /** What somebody has wanted to save, and may have arrived or not. */
  const lastSent = () => lastAttempt<Attempt<Fields>>(uid, form)?.sent

  return { fields, change, changeLate, forget, reset, save, lastSent }
}

/**
 * Whether both are kept as the same text. Among the changes of a record null clears a field, so here it counts, as
 * it doesn't for `isSame`.
 */
const isSameText = (one: unknown, other: unknown): boolean => JSON.stringify(one) === JSON.stringify(other)

/** The last write of each form. */
const writes = new Map<string, Promise<unknown>>()

/** A call that takes longer is most likely lost. */
const TURN_MS = 10_000

/** One after the other: an operation that takes long must not put older words over newer ones. */
async function inTurn<Answer>(form: string, write: () => Promise<Answer>): Promise<Answer> {
  const last = writes.get(form)
  const written = last ? Promise.race([last, wait(TURN_MS)]).then(write) : write()
  const ended = written.then(
    () => {},
    () => {},
  )
  writes.set(form, ended)
  void ended.then(() => writes.get(form) === ended && writes.delete(form))
  return written
}

/** Whether what was written stands in the fields still, perhaps with more. */
const isWithin = <Fields extends object>(typed: Fields, sent: Fields): boolean =>
  Object.entries(sent).every(
    ([name, text]) => typeof text !== 'string' || String(typed[name as keyof Fields]).includes(text),
  )
