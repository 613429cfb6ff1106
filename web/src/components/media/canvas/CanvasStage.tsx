/*
 * Draws the current page of a design and lays a transparent layer of controls over it. The picture
 * itself consists of the photo, the layer drawings and the logo; above it, each layer except the
 * photo gets a button that selects, drags and opens it for editing. Layers are stored in page
 * pixels and converted to percentages here, so the stage can have any width on the screen.
 * Selection and page come from `design`, fonts and image URLs from `files`, and pointer movements
 * go to `useLayerDrag`.
 */
import type { CSSProperties } from 'react'
import type { GlyphFonts } from '../../../../../shared/media/canvas/compositionSvg.ts'
import { logoOf, photoOf } from '../../../../../shared/media/canvas/document.ts'
import { glyphFontKey } from '../../../../../shared/media/canvas/fonts.ts'
import type { PlacedLayer } from '../../../../../shared/media/canvas/layers.ts'
import { CANVAS_SIZES, type PixelSize } from '../../../../../shared/media/canvas/sizes.ts'
import { layoutTextLayer } from '../../../../../shared/media/canvas/textLayout.ts'
import { useT } from '../../../i18n/useT.ts'
import { Spinner } from '../../ui/Spinner.tsx'
import { getAspectRatioStyle, LayerDrawing, Photo } from './drawings.tsx'
import { layerName } from './LayerList.tsx'
import type { CanvasDesign } from './useCanvasDesign.ts'
import type { DesignFiles } from './useDesignFiles.ts'
import { useLayerDrag } from './useLayerDrag.ts'
import './CanvasStage.css'

interface CanvasStageProps {
  design: CanvasDesign
  files: DesignFiles
  /**
   * Called on a double click on a box, or when its button is pressed by keyboard.
   */
  onEdit: () => void
}

/**
 * A rectangle in page pixels, measured from the top left corner of the page. It may reach past the
 * page, so `x` and `y` can be negative.
 */
interface Box {
  x: number
  y: number
  w: number
  h: number
}

/**
 * Percentages keep a box in place at any stage width. On a page 1000 wide and 1250 high, x 100 and
 * y 250 give left 10% and top 20%.
 */
const toPercentBox = ({ x, y, w, h }: Box, { width, height }: PixelSize) => ({
  left: `${(100 * x) / width}%`,
  top: `${(100 * y) / height}%`,
  width: `${(100 * w) / width}%`,
  height: `${(100 * h) / height}%`,
})

/**
 * How far a box extends past the page, in percent of the box. The CSS uses this to keep the handles, which are at the
 * box's bottom corners, at the page's edge.
 */
const computeOverhang = ({ x, y, w, h }: Box, { width, height }: PixelSize) =>
  ({
    '--over-left': `${Math.max(0, -100 * x) / w}%`,
    '--over-right': `${Math.max(0, 100 * (x + w - width)) / w}%`,
    '--over-bottom': `${Math.max(0, 100 * (y + h - height)) / h}%`,
  }) as CSSProperties

/**
 * The height of a text layer follows from its line breaks, so it is measured from the layout each
 * time, with null as long as its font isn't there. The box may therefore change its height once
 * the font has loaded. Other kinds of layer carry their own height.
 */
const getLayerBox = (layer: PlacedLayer, fonts: GlyphFonts): Box =>
  layer.kind === 'text'
    ? { ...layer, h: layoutTextLayer(layer, fonts[glyphFontKey(layer)] ?? null).height }
    : layer

/**
 * The largest width of the stage in CSS pixels, by page size. Tall formats get less, so that they
 * don't become too high: 9x16 at 360 is 640 high, 16x9 at 700 only about 394.
 */
const MAX_WIDTHS = { '1x1': 520, '4x5': 520, '9x16': 360, '16x9': 700 }

export function CanvasStage({ design, files, onEdit }: CanvasStageProps) {
  const { t } = useT()
  // A drag begins on a box or one of its handles, but its moves and its end are handled on the
  // whole section, which receives them as they bubble up from the boxes.
  const drag = useLayerDrag(design)
  const { page, selectedId } = design
  const { fonts, logoUrl } = files
  const { size } = design.doc
  // The page size in the same pixels as the layers' coordinates, not the size on the screen.
  const pixels = CANVAS_SIZES[size]
  // Drawn as an image of its own below, and only once its URL is known.
  const logo = logoOf(page)

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: the list of layers does the same by keyboard.
    <div
      className="bm-canvas-desk"
      // Deselects on a click, not on pointer-down, because a touch may be the start of scrolling.
      onClick={({ target }) => !(target as Element).closest('.bm-canvas-box') && design.select(null)}
    >
      <section
        className="bm-canvas-stage"
        aria-label={t('canvas.page', { n: design.pageIndex + 1 })}
        style={{
          ...getAspectRatioStyle(size),
          maxWidth: MAX_WIDTHS[size],
          backgroundColor: photoOf(page) ? '#222' : page.bg || '#ffffff',
        }}
        onPointerMove={drag.move}
        onPointerUp={drag.end}
        onPointerCancel={drag.cancel}
      >
        <div className="bm-canvas-picture">
          <Photo page={page} url={files.photoUrl} />
          {page.layers.map((layer) => (
            <LayerDrawing key={layer.id} layer={layer} size={size} fonts={fonts} />
          ))}
          {logo && logoUrl && (
            <img
              className="bm-canvas-logo"
              src={logoUrl}
              alt=""
              draggable={false}
              style={{ ...toPercentBox(logo, pixels), opacity: logo.opacity }}
            />
          )}
        </div>
        {page.layers.map((layer) => {
          // The photo gets no box, so it can't be selected or dragged on the stage, and a click on
          // it counts as a click beside the layers, which deselects.
          if (layer.kind === 'photo') return null
          // Position and overhang must come from the same box, or the handles would drift away
          // from it. A box with x -50 and w 200 has a left overhang of 5000 / 200 = 25%; a box
          // inside the page has 0% on each side.
          const box = getLayerBox(layer, fonts)
          return (
            <button
              key={layer.id}
              type="button"
              className="bm-canvas-box"
              aria-label={layerName(t, layer)}
              aria-pressed={layer.id === selectedId}
              data-hollow={(layer.kind === 'rect' && layer.fill === 'none') || undefined}
              style={{ ...toPercentBox(box, pixels), ...computeOverhang(box, pixels) }}
              onPointerDown={(event) => drag.begin(event, layer, 'move')}
              onFocus={() => design.select(layer.id)}
              // `detail` is 0 for a press by keyboard.
              onClick={({ detail }) => (detail === 0 ? onEdit() : design.select(layer.id))}
              onDoubleClick={onEdit}
            >
              {layer.id === selectedId && (
                <>
                  {layer.kind === 'text' && (
                    <span
                      className="bm-canvas-scale"
                      title={t('canvas.scaleText')}
                      onPointerDown={(event) => drag.begin(event, layer, 'scale')}
                    />
                  )}
                  <span
                    className="bm-canvas-resize"
                    title={layer.kind === 'text' ? t('canvas.resizeWidth') : undefined}
                    onPointerDown={(event) => drag.begin(event, layer, 'resize')}
                  />
                </>
              )}
            </button>
          )
        })}
        {files.isLoadingFonts && (
          <div className="bm-canvas-veil">
            <Spinner size={28} />
          </div>
        )}
      </section>
    </div>
  )
}
