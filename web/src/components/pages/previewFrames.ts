export interface PreviewVersion {
  id: number
  html: string
  isReady: boolean
}

/** The visible frame stays until the new one is ready. */
export function addFrame(frames: PreviewVersion[], html: string): PreviewVersion[] {
  const last = frames.at(-1)
  if (!html || html === last?.html) return frames
  const shown = frames.findLast(({ isReady }) => isReady)
  const next = { id: (last?.id ?? 0) + 1, html, isReady: false }
  return shown ? [shown, next] : [next]
}

/** Also removes the older frames. */
export function markFrameReady(frames: PreviewVersion[], id: number): PreviewVersion[] {
  const index = frames.findIndex((frame) => frame.id === id)
  const frame = frames[index]
  if (!frame || frame.isReady) return frames
  return [{ ...frame, isReady: true }, ...frames.slice(index + 1)]
}
