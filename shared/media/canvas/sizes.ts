import { parseOption } from '../../stored.ts'

export interface PixelSize {
  width: number
  height: number
}

/**
 * The sizes of a design, in the order of the editor's size menu. The positions of its layers are in the same pixels.
 */
export const CANVAS_SIZES = {
  '1x1': { width: 1080, height: 1080 },
  '4x5': { width: 1080, height: 1350 },
  '9x16': { width: 1080, height: 1920 },
  '16x9': { width: 1200, height: 675 },
} as const satisfies Record<string, PixelSize>

export type CanvasSize = keyof typeof CANVAS_SIZES

export const CANVAS_SIZE_KEYS = Object.keys(CANVAS_SIZES) as CanvasSize[]

/** The start screen of a new design offers the sizes in this order. */
export const CANVAS_START_SIZES = ['4x5', '1x1', '9x16', '16x9'] as const satisfies CanvasSize[]

export const canvasSizeOf = (value: unknown): CanvasSize => parseOption(value, CANVAS_SIZE_KEYS) ?? '1x1'
