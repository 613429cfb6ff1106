import type { PlacedLayer } from '../../../../../shared/media/canvas/layers.ts'
import type { CanvasDesign } from './useCanvasDesign.ts'
import { computeDrag, type DragMode } from './useLayerDrag.ts'

const STEP = 10

const ARROWS: Record<string, [x: number, y: number]> = {
  ArrowLeft: [-STEP, 0],
  ArrowRight: [STEP, 0],
  ArrowUp: [0, -STEP],
  ArrowDown: [0, STEP],
}

/** For key presses outside of input fields. Returns false if the key has no function here. */
export function handleDesignKey(design: CanvasDesign, { key, shiftKey }: KeyboardEvent): boolean {
  const { selected } = design
  if (!selected) return false
  if (key === 'Backspace' || key === 'Delete') {
    design.removeLayer(selected.id)
    return true
  }
  const arrow = ARROWS[key]
  if (!arrow) return false
  const mode = shiftKey ? chooseResizeMode(selected, arrow) : 'move'
  design.changeLayer(selected.id, computeDrag(mode, selected, ...arrow), 'merged')
  return true
}

/**
 * Shift with an arrow resizes the layer. A text layer's height follows from its font size, so vertical arrows scale it.
 */
const chooseResizeMode = ({ kind }: PlacedLayer, [, down]: [x: number, y: number]): DragMode =>
  kind === 'text' && down !== 0 ? 'scale' : 'resize'
