/*
 * Draws pages and single layers as images for the editor and its thumbnails. Text and shapes
 * become an SVG in a data URL, while the photo is a separate image beneath it with a CSS filter.
 * `Thumb` stacks the two in a box with the proportions of the canvas.
 */
import { type CSSProperties, memo } from 'react'
import { type GlyphFonts, renderCompositionSvg } from '../../../../../shared/media/canvas/compositionSvg.ts'
import { type CanvasPage, photoOf } from '../../../../../shared/media/canvas/document.ts'
import type { CanvasLayer } from '../../../../../shared/media/canvas/layers.ts'
import { adjustCssFilter } from '../../../../../shared/media/canvas/photoAdjust.ts'
import { CANVAS_SIZES, type CanvasSize } from '../../../../../shared/media/canvas/sizes.ts'
import './drawings.css'

interface DrawingProps extends CanvasPage {
  size: CanvasSize
  fonts?: GlyphFonts
}

/** Renders a page of a design, without its photo and logo. In an <img>, the SVG can't run scripts or load files. */
function Drawing({ fonts, ...page }: DrawingProps) {
  const { svg } = renderCompositionSvg(page, fonts)
  // The encoding is required: a raw '#', as in a hex color, would end the data and start a URL
  // fragment.
  const source = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(svg)}`
  return <img className="bm-canvas-cover" src={source} alt="" draggable={false} />
}

interface LayerDrawingProps {
  layer: CanvasLayer
  size: CanvasSize
  fonts: GlyphFonts
}

/** Each layer is an image of its own, so that dragging one doesn't redraw the others. */
export const LayerDrawing = memo(function LayerDrawing({ layer, ...others }: LayerDrawingProps) {
  // `others` is the size and the fonts. `memo` compares by identity, so an edit has to replace the
  // changed layer's object and keep those of the rest.
  return <Drawing bg="" layers={[layer]} {...others} />
})

export function getAspectRatioStyle(size: CanvasSize): CSSProperties {
  const { width, height } = CANVAS_SIZES[size]
  // A canvas of 1000 by 500 would give '1000 / 500' and a `--ratio` of 2, which stylesheets can
  // calculate with. The cast is needed because `CSSProperties` has no custom properties.
  return { aspectRatio: `${width} / ${height}`, '--ratio': width / height } as CSSProperties
}

interface PhotoProps {
  page: CanvasPage
  url: string | null
}

export function Photo({ page, url }: PhotoProps) {
  const photo = photoOf(page)
  // The URL can be null even if the page has a photo; nothing is drawn then.
  if (!photo || !url) return null
  const filter = adjustCssFilter(photo)
  return <img className="bm-canvas-cover" src={url} alt="" draggable={false} style={{ filter }} />
}

interface ThumbProps {
  page: CanvasPage
  size: CanvasSize
  fonts?: GlyphFonts
  photoUrl: string | null
}

export const Thumb = memo(function Thumb({ page, size, fonts, photoUrl }: ThumbProps) {
  // A page with a photo gets no background color, even while the photo's URL is null. Other pages
  // use their own color, or white if none is set.
  const style = {
    ...getAspectRatioStyle(size),
    backgroundColor: photoOf(page) ? undefined : page.bg || '#ffffff',
  }
  return (
    <span className="bm-canvas-thumb" style={style}>
      <Photo page={page} url={photoUrl} />
      <Drawing size={size} fonts={fonts} {...page} />
    </span>
  )
})
