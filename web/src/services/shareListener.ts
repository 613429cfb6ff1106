/** `end` must be called when the listener has failed. */
export type Listen<Answer> = (deliver: (answer: Answer) => void, end: () => void) => () => void

type Read = (answer: unknown) => void

interface Shared {
  readers: Set<Read>
  last?: { answer: unknown }
  stop?: () => void
}

const open = new Map<string, Shared>()

/**
 * Shares one live listener among all components that need the same records. A new component gets the latest answer at
 * once. After a failure, the next one starts a new listener.
 */
export function shareListener<Answer>(
  name: string,
  listen: Listen<Answer>,
  deliver: (answer: Answer) => void,
): () => void {
  const shared = open.get(name) ?? begin(name, listen)
  shared.readers.add(deliver as Read)
  if (shared.last) deliver(shared.last.answer as Answer)
  return () => {
    shared.readers.delete(deliver as Read)
    if (shared.readers.size > 0) return
    shared.stop?.()
    forget(name, shared)
  }
}

function begin<Answer>(name: string, listen: Listen<Answer>): Shared {
  const shared: Shared = { readers: new Set() }
  const deliver = (answer: Answer) => {
    shared.last = { answer }
    for (const read of shared.readers) read(answer)
  }
  shared.stop = listen(deliver, () => forget(name, shared))
  open.set(name, shared)
  return shared
}

function forget(name: string, shared: Shared): void {
  if (open.get(name) === shared) open.delete(name)
}
