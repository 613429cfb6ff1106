/*
 * Offers the toolbar of the editor: undo and redo, the page size, and buttons that add or remove
 * parts of the current page. New layers are sized as shares of the page, so they look alike in
 * each format, and take their font and colors from the brand. They all go through `add`, which
 * turns the shares into pixels and passes the layer to `design`. While a save is running, the
 * whole bar is inert.
 */
import { Image, ImageOff, Redo2, Square, Stamp, Type, Undo2 } from 'lucide-react'
import type { BrandStyle } from '../../../../../shared/brand/kit.ts'
import { logoOf, photoOf } from '../../../../../shared/media/canvas/document.ts'
import {
  logoLayer,
  type PlacedLayer,
  rectLayer,
  textLayer,
} from '../../../../../shared/media/canvas/layers.ts'
import { CANVAS_SIZES, type PixelSize } from '../../../../../shared/media/canvas/sizes.ts'
import { useT } from '../../../i18n/useT.ts'
import { ToolButton } from '../../ui/ToolButton.tsx'
import { removePhoto } from './pageChanges.ts'
import { SizeSelect } from './SizeSelect.tsx'
import type { CanvasDesign } from './useCanvasDesign.ts'

interface CanvasToolsProps {
  design: CanvasDesign
  brand: BrandStyle
  /**
   * False disables the logo button and changes its title to say why. The button is also disabled
   * if the page already has a logo.
   */
  hasLogo: boolean
  isSaving: boolean
  /**
   * Called right after a text layer was added, so that the parent can move the focus to its
   * fields.
   */
  onTextAdded: () => void
  onPickPhoto: () => void
}

export function CanvasTools({
  design,
  brand,
  hasLogo,
  isSaving,
  onTextAdded,
  onPickPhoto,
}: CanvasToolsProps) {
  const { t } = useT()
  const { page } = design
  // Decides between adding and changing a photo, whether it can be removed, and the color of new
  // text.
  const photo = photoOf(page)
  // Hex colors may be written in either case, so `#FFF8E1` and `#fff8e1` must count as the same
  // background.
  const hasBrandBackground = page.bg.toLowerCase() === brand.bg.toLowerCase()

  /** `share(0.1)` is a tenth of the page's width. */
  function add(make: (size: PixelSize, share: (of: number) => number) => PlacedLayer) {
    // Shares refer to the width, even for text sizes and corner radii, and are rounded to whole
    // pixels: on a page 1080 wide, `share(0.06)` is 65.
    const size = CANVAS_SIZES[design.doc.size]
    design.addLayer(make(size, (of) => Math.round(size.width * of)))
  }

  // The text spans the middle 80% of the width. It is white on a photo and has the brand's text
  // color on the brand's background. On another background it takes the brand's background color,
  // since the text color was only chosen to go with that one.
  function addText() {
    add(({ height }, share) =>
      textLayer({
        x: share(0.1),
        y: Math.round(height * 0.45),
        w: share(0.8),
        text: t('canvas.newText'),
        font: brand.font,
        size: share(0.06),
        color: photo ? '#ffffff' : hasBrandBackground ? brand.text : brand.bg,
      }),
    )
    onTextAdded()
  }

  // A bar in the middle of the page: from 10% to 90% of the width and from 40% to 60% of the
  // height.
  const addShape = () =>
    add(({ height }, share) =>
      rectLayer({
        x: share(0.1),
        y: Math.round(height * 0.4),
        w: share(0.8),
        h: Math.round(height * 0.2),
        fill: brand.accent,
        opacity: 1,
        radius: share(0.03),
      }),
    )

  const addLogo = () =>
    add(({ width, height }, share) => {
      // Edge and margin both come from the width, so the logo's box is square and equally far from
      // the right and the bottom. On a page of 1000 × 1250 the edge is 140 and the margin 40,
      // which puts it at x 820, y 1070.
      const edge = share(0.14)
      const margin = share(0.04)
      return logoLayer({ x: width - edge - margin, y: height - edge - margin, w: edge, h: edge })
    })

  return (
    <div className="bm-canvas-controls" inert={isSaving}>
      <div className="bm-canvas-steps">
        <ToolButton
          icon={<Undo2 size={18} aria-hidden />}
          label={t('canvas.undo')}
          title={`${t('canvas.undo')} (⌘Z)`}
          disabled={!design.canUndo}
          onClick={design.undo}
        />
        <ToolButton
          icon={<Redo2 size={18} aria-hidden />}
          label={t('canvas.redo')}
          title={`${t('canvas.redo')} (⇧⌘Z)`}
          disabled={!design.canRedo}
          onClick={design.redo}
        />
      </div>
      <SizeSelect design={design} />
      <div className="bm-canvas-tools">
        <ToolButton
          showsLabel
          icon={<Type size={18} aria-hidden />}
          label={t('canvas.addText')}
          onClick={addText}
        />
        <ToolButton
          showsLabel
          icon={<Square size={18} aria-hidden />}
          label={t('canvas.addShape')}
          onClick={addShape}
        />
        <ToolButton
          showsLabel
          icon={<Image size={18} aria-hidden />}
          label={t(photo ? 'canvas.changePhoto' : 'canvas.addPhoto')}
          onClick={onPickPhoto}
        />
        {photo && (
          <ToolButton
            showsLabel
            icon={<ImageOff size={18} aria-hidden />}
            label={t('canvas.removePhoto')}
            onClick={() => design.changePage(removePhoto, 'separate')}
          />
        )}
        <ToolButton
          showsLabel
          icon={<Stamp size={18} aria-hidden />}
          label={t('canvas.addLogo')}
          title={t(hasLogo ? 'canvas.addLogo' : 'editor.noLogo')}
          disabled={!hasLogo || Boolean(logoOf(page))}
          onClick={addLogo}
        />
      </div>
    </div>
  )
}
