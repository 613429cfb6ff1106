import { type PointerEvent, useEffect, useEffectEvent, useRef, useState } from 'react'
import type { DashboardWidgetId } from '../../../../../shared/account/dashboard.ts'

/** Dragging a card this close to the window's upper or lower edge scrolls the page. */
const EDGE_PX = 96
const PIXELS_PER_MS = 0.55
/** The page only scrolls once the pointer has moved this far towards the edge, since a drag may begin near the edge. */
const MIN_MOVE_PX = 12

interface Drag {
  id: DashboardWidgetId
  target?: DashboardWidgetId
}

/** A finger can drag a card only by its toolbar, because elsewhere it scrolls the page. */
export function useCardDrag(onDrop: (dragged: DashboardWidgetId, target: DashboardWidgetId) => void) {
  const [drag, setDrag] = useState<Drag | null>(null)
  // `fromY` is a position on the page. The other positions are in the window.
  const pointer = useRef({ element: null as HTMLElement | null, fromX: 0, fromY: 0, startY: 0, x: 0, y: 0 })
  const isDragging = drag !== null

  /** Called on every frame, because scrolling changes which card is under the pointer. */
  const updateTarget = useEffectEvent(() => {
    if (!drag) return
    const target = findCardAt(pointer.current.x, pointer.current.y, drag.id)
    if (target !== drag.target) setDrag({ id: drag.id, target })
  })

  useEffect(() => {
    if (!isDragging) return
    let last = performance.now()
    let frame = requestAnimationFrame(function follow(time) {
      const { element, fromX, fromY, startY, x, y } = pointer.current
      const step = Math.max(0, time - last) * PIXELS_PER_MS
      last = time
      const { top = 0, bottom = 0 } = element?.parentElement?.getBoundingClientRect() ?? {}
      const lowerEdge = window.innerHeight - EDGE_PX
      if (y < EDGE_PX && y < startY - MIN_MOVE_PX && top < EDGE_PX) window.scrollBy(0, -step)
      if (y > lowerEdge && y > startY + MIN_MOVE_PX && bottom > lowerEdge) window.scrollBy(0, step)
      updateTarget()
      element?.style.setProperty('translate', `${x - fromX}px ${y + window.scrollY - fromY}px`)
      frame = requestAnimationFrame(follow)
    })
    const stop = new AbortController()
    const handleKey = ({ key }: KeyboardEvent) => key === 'Escape' && setDrag(null)
    document.addEventListener('keydown', handleKey, { signal: stop.signal })
    return () => {
      stop.abort()
      cancelAnimationFrame(frame)
      pointer.current.element?.style.removeProperty('translate')
    }
  }, [isDragging])

  function handlersOf(id: DashboardWidgetId) {
    return {
      onPointerDown(event: PointerEvent<HTMLElement>) {
        const { target, currentTarget, pointerId, clientX: x, clientY: y } = event
        const isFinger = event.pointerType !== 'mouse'
        const pressed = target as Element
        if (event.button !== 0 || pressed.closest('button') || (isFinger && !pressed.closest('[data-grip]')))
          return
        event.preventDefault()
        currentTarget.setPointerCapture(pointerId)
        pointer.current = { element: currentTarget, fromX: x, fromY: y + window.scrollY, startY: y, x, y }
        setDrag({ id })
      },
      onPointerMove({ clientX: x, clientY: y }: PointerEvent) {
        Object.assign(pointer.current, { x, y })
      },
      onPointerUp({ clientX, clientY }: PointerEvent) {
        const target = drag && findCardAt(clientX, clientY, id)
        if (target) onDrop(id, target)
        setDrag(null)
      },
      onPointerCancel: () => setDrag(null),
    }
  }

  return { drag, handlersOf }
}

function findCardAt(x: number, y: number, dragged: DashboardWidgetId): DashboardWidgetId | undefined {
  const cards = document
    .elementsFromPoint(x, y)
    .map((element) => element.closest<HTMLElement>('[data-widget]'))
  const ids = cards.map((card) => card?.dataset.widget as DashboardWidgetId | undefined)
  return ids.find((id) => id && id !== dragged)
}
