import { type PointerEvent, useRef } from 'react'
import type { PlacedLayer } from '../../../../../shared/media/canvas/layers.ts'
import { CANVAS_SIZES } from '../../../../../shared/media/canvas/sizes.ts'
import type { CanvasDesign } from './useCanvasDesign.ts'

/**
 * `move` changes the position, `scale` the font size, and `resize` the width and height, or only the width of a text.
 */
export type DragMode = 'move' | 'resize' | 'scale'

interface Drag {
  mode: DragMode
  pointerId: number
  from: { x: number; y: number }
  /** The layer before the drag. */
  layer: PlacedLayer
  /** Screen pixels per pixel of the design. */
  zoom: number
  hasMoved: boolean
}

export function computeDrag(
  mode: DragMode,
  layer: PlacedLayer,
  dx: number,
  dy: number,
): Partial<PlacedLayer> {
  if (mode === 'move') return { x: Math.round(layer.x + dx), y: Math.round(layer.y + dy) }
  if (layer.kind !== 'text') {
    return { w: Math.max(10, Math.round(layer.w + dx)), h: Math.max(10, Math.round(layer.h + dy)) }
  }
  return mode === 'scale'
    ? { size: Math.max(8, Math.round(layer.size + dy * 0.5)) }
    : { w: Math.max(40, Math.round(layer.w + dx)) }
}

/** A finger moves only the selected layer, so that scrolling over the others doesn't move them. */
export function useLayerDrag(design: CanvasDesign) {
  const drag = useRef<Drag>(null)

  function begin(event: PointerEvent<HTMLElement>, layer: PlacedLayer, mode: DragMode) {
    const isScrolling = event.pointerType === 'touch' && design.selectedId !== layer.id
    if (event.button !== 0 || drag.current || isScrolling) return
    event.stopPropagation()
    event.currentTarget.setPointerCapture(event.pointerId)
    design.select(layer.id)
    const shownWidth = event.currentTarget.closest('.bm-canvas-stage')?.clientWidth
    drag.current = {
      mode,
      pointerId: event.pointerId,
      from: { x: event.clientX, y: event.clientY },
      layer,
      zoom: shownWidth ? shownWidth / CANVAS_SIZES[design.doc.size].width : 1,
      hasMoved: false,
    }
  }

  function move(event: PointerEvent) {
    const { pointerId, clientX, clientY } = event
    const current = drag.current
    if (current?.pointerId !== pointerId) return
    // No button is pressed any more, so the event for the end of the drag was missed.
    if (event.buttons === 0) return end(event)
    current.hasMoved = true
    const { mode, from, zoom, layer } = current
    const change = computeDrag(mode, layer, (clientX - from.x) / zoom, (clientY - from.y) / zoom)
    design.changeLayer(layer.id, change, 'unfinished')
  }

  function end({ pointerId }: PointerEvent) {
    if (drag.current?.pointerId !== pointerId) return
    if (drag.current.hasMoved) design.finishDrag()
    drag.current = null
  }

  function cancel({ pointerId }: PointerEvent) {
    const current = drag.current
    if (current?.pointerId !== pointerId) return
    design.changeLayer(current.layer.id, current.layer, 'unfinished')
    drag.current = null
  }

  return { begin, move, end, cancel }
}
