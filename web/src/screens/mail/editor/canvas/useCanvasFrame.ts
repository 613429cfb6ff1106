/*
 * Writes an empty page with its own styles into an iframe and returns the frame's ref with the
 * root element, into which the caller can render. The root is null until the layout effect has
 * run. Setting it starts the second effect, which passes on the keys pressed inside the frame, as
 * these don't reach the outer window.
 */
import { type RefObject, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { html } from '../../../../../../shared/html.ts'
import { watchFrame } from '../../../../services/watchInteraction.ts'
import styles from './canvasFrame.css?inline'

const ROOT_ID = 'bm-mail-root'

const CANVAS_DOCUMENT = `<!doctype html><html><head><meta charset="utf-8"><style>${styles}</style></head><body>${
  html`<div id="${ROOT_ID}"></div>`.markup
}</body></html>`

export function useCanvasFrame(
  onKey: (event: KeyboardEvent) => void,
): [RefObject<HTMLIFrameElement | null>, HTMLElement | null] {
  const frame = useRef<HTMLIFrameElement>(null)
  const [root, setRoot] = useState<HTMLElement | null>(null)
  // Calls the latest `onKey` without making the listener depend on it.
  const emitKey = useEffectEvent(onKey)

  useLayoutEffect(() => {
    const page = frame.current?.contentDocument
    if (!page) return
    page.open()
    page.write(CANVAS_DOCUMENT)
    page.close()
    setRoot(page.getElementById(ROOT_ID))
    return () => setRoot(null)
  }, [])

  useEffect(() => {
    const view = root?.ownerDocument.defaultView
    if (!view) return
    // Listens on the iframe's `window`, so that its elements can handle a key first.
    const handleKey = (event: KeyboardEvent) => emitKey(event)
    view.addEventListener('keydown', handleKey)
    watchFrame(view)
    return () => view.removeEventListener('keydown', handleKey)
  }, [root])

  return [frame, root]
}
