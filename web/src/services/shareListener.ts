/** Starts a listener and returns the function that stops it. `end` must be called when the listener has failed. */
export type Listen<Answer> = (deliver: (answer: Answer) => void, end: () => void) => () => void

type Deliver = (answer: unknown) => void

interface SharedListener {
  readers: Set<Deliver>
  last?: { answer: unknown }
  stop?: () => void
}

const openListeners = new Map<string, SharedListener>()

/**
 * Shares one live listener among all components that need the same records. A new component gets the latest answer at
 * once. After a failure, the next component that needs the records starts a new listener.
 */
export function shareListener<Answer>(
  name: string,
  listen: Listen<Answer>,
  deliver: (answer: Answer) => void,
): () => void {
  const shared = openListeners.get(name) ?? startShared(name, listen)
  shared.readers.add(deliver as Deliver)
  if (shared.last) deliver(shared.last.answer as Answer)
  return () => {
    shared.readers.delete(deliver as Deliver)
    if (shared.readers.size > 0) return
    shared.stop?.()
    removeShared(name, shared)
  }
}

function startShared<Answer>(name: string, listen: Listen<Answer>): SharedListener {
  const shared: SharedListener = { readers: new Set() }
  const deliver = (answer: Answer) => {
    shared.last = { answer }
    for (const read of shared.readers) read(answer)
  }
  shared.stop = listen(deliver, () => removeShared(name, shared))
  openListeners.set(name, shared)
  return shared
}

function removeShared(name: string, shared: SharedListener): void {
  if (openListeners.get(name) === shared) openListeners.delete(name)
}
