/** One drawing of a page, in a frame of its own. */
export interface Frame {
  id: number
  html: string
  /** Whether it can be seen, so that nothing has to stand behind it. */
  isReady: boolean
}

/** The frames once a page looks different: the one on show stays until the new one has loaded. */
export function withHtml(frames: Frame[], html: string): Frame[] {
  const last = frames.at(-1)
  if (!html || html === last?.html) return frames
  const shown = frames.findLast(({ isReady }) => isReady)
  const next = { id: (last?.id ?? 0) + 1, html, isReady: false }
  return shown ? [shown, next] : [next]
}

/** The frames once one of them has loaded, or has had time enough. */
export function withReady(frames: Frame[], id: number): Frame[] {
  const index = frames.findIndex((frame) => frame.id === id)
  const frame = frames[index]
  if (!frame || frame.isReady) return frames
  return [{ ...frame, isReady: true }, ...frames.slice(index + 1)]
}
