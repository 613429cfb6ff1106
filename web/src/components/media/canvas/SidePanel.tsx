/*
 * Shows the settings for whatever is selected, with the list of layers below. With a selected
 * layer, its actions and the panel for its kind appear; without one, the settings of the page
 * itself do. The photo is handled as part of the page, so its controls are in the page settings.
 * All edits go through `design`, and the panels get the changed layer back as props.
 */
import { ArrowDown, ArrowLeft, ArrowUp, Copy, Trash2 } from 'lucide-react'
import { useEffect, useRef } from 'react'
import type { BrandStyle } from '../../../../../shared/brand/kit.ts'
import { photoOf } from '../../../../../shared/media/canvas/document.ts'
import type { CanvasLayer, PhotoLayer, PlacedLayer } from '../../../../../shared/media/canvas/layers.ts'
import { useT } from '../../../i18n/useT.ts'
import { PercentSlider } from '../../forms/PercentSlider.tsx'
import { ToolButton } from '../../ui/ToolButton.tsx'
import { ColorSwatches } from './ColorSwatches.tsx'
import { LayerList, layerName } from './LayerList.tsx'
import { PhotoFiltersPanel } from './PhotoFiltersPanel.tsx'
import { copyLayer, moveLayer } from './pageChanges.ts'
import { ShapePanel } from './ShapePanel.tsx'
import { TextPanel } from './TextPanel.tsx'
import type { CanvasDesign, UndoStep } from './useCanvasDesign.ts'
import type { DesignFiles } from './useDesignFiles.ts'
import './SidePanel.css'

interface SidePanelProps {
  design: CanvasDesign
  brand: BrandStyle
  files: DesignFiles
  /** Moves the focus to the settings of a layer that was chosen by keyboard. */
  onEdit: () => void
}

/**
 * `others` holds `brand`, `files` and `onEdit`, which both panels receive, though only the layer
 * list uses `onEdit`.
 */
export function SidePanel({ design, ...others }: SidePanelProps) {
  const { page, selected, selectedId, select } = design
  return (
    <>
      {selected ? (
        <LayerPanel layer={selected} design={design} {...others} />
      ) : (
        <PagePanel design={design} {...others} />
      )}
      <LayerList layers={page.layers} selectedId={selectedId} onSelect={select} onEdit={others.onEdit} />
    </>
  )
}

function PagePanel({ design, brand, files }: SidePanelProps) {
  const { t } = useT()
  // Decides what the page settings show. A photo gets darkening and filters; the background color
  // is offered only without one, matching `Thumb`, which also ignores the color when there is a
  // photo.
  const photo = photoOf(design.page)
  // Adds the photo's id, so the controls only name the fields to change. Does nothing without a
  // photo, though the controls that call it are then not shown anyway.
  const changePhoto = (fields: Partial<PhotoLayer>, step: UndoStep) =>
    photo && design.changeLayer(photo.id, fields, step)
  return (
    <>
      <p className="bm-hint">{t('canvas.selectHint')}</p>
      {photo ? (
        <>
          <PercentSlider
            label={t('editor.darken')}
            max={90}
            value={photo.darken}
            onChange={(darken) => changePhoto({ darken }, 'merged')}
          />
          <PhotoFiltersPanel
            layer={photo}
            photoUrl={files.photoUrl}
            onChange={(adjust, step) => changePhoto({ adjust }, step)}
          />
        </>
      ) : (
        <ColorSwatches
          label={t('canvas.background')}
          kit={brand}
          value={design.page.bg}
          onPick={(bg) => design.changePage((page) => ({ ...page, bg }), 'merged')}
        />
      )}
    </>
  )
}

interface LayerPanelProps extends SidePanelProps {
  layer: PlacedLayer
}

/**
 * Has no key, so React keeps this instance when the selection moves from one layer to another.
 * That is why the scroll position has to be corrected by an effect.
 */
function LayerPanel({ layer, design, brand, files }: LayerPanelProps) {
  const { t } = useT()
  // Binds the layer's id, so that one function serves the text, shape and logo controls, which
  // pass just the changed fields and the undo step.
  const change = (fields: Partial<CanvasLayer>, step: UndoStep) => design.changeLayer(layer.id, fields, step)
  const name = layerName(t, layer)
  // Marks the row of actions to scroll to. With 'nearest', the browser doesn't scroll if the row
  // is already fully in view.
  const top = useRef<HTMLDivElement>(null)

  // The panel may still be scrolled down from the previous layer's settings.
  // biome-ignore lint/correctness/useExhaustiveDependencies(layer.id): scrolls again when another layer is selected.
  useEffect(() => void top.current?.scrollIntoView({ block: 'nearest' }), [layer.id])

  // The arrows are disabled when `moveLayer` returns the very page it was given, so it must keep
  // doing that for a layer that can't move further; an equal copy would leave them enabled. The
  // move is tried here only for this check. A click runs it again on the page that `changePage`
  // passes in. A logo can't be duplicated. Its opacity counts as 1 when unset, while the slider's
  // lower bound of 10 is a percentage.
  return (
    <>
      <div ref={top} className="bm-row bm-canvas-actions">
        <ToolButton
          icon={<ArrowLeft size={18} aria-hidden />}
          label={t('common.back')}
          onClick={() => design.select(null)}
        />
        <ToolButton
          icon={<ArrowUp size={18} aria-hidden />}
          label={t('canvas.forward')}
          itemName={name}
          disabled={moveLayer(design.page, layer.id, 1) === design.page}
          onClick={() => design.changePage((page) => moveLayer(page, layer.id, 1), 'separate')}
        />
        <ToolButton
          icon={<ArrowDown size={18} aria-hidden />}
          label={t('canvas.backward')}
          itemName={name}
          disabled={moveLayer(design.page, layer.id, -1) === design.page}
          onClick={() => design.changePage((page) => moveLayer(page, layer.id, -1), 'separate')}
        />
        {layer.kind !== 'logo' && (
          <ToolButton
            icon={<Copy size={18} aria-hidden />}
            label={t('canvas.duplicate')}
            itemName={name}
            onClick={() => design.addLayer(copyLayer(layer))}
          />
        )}
        <ToolButton
          icon={<Trash2 size={18} aria-hidden />}
          label={t('common.delete')}
          itemName={name}
          onClick={() => design.removeLayer(layer.id)}
        />
      </div>
      {layer.kind === 'text' && <TextPanel layer={layer} brand={brand} files={files} onChange={change} />}
      {layer.kind === 'rect' && <ShapePanel layer={layer} brand={brand} onChange={change} />}
      {layer.kind === 'logo' && (
        <PercentSlider
          label={t('canvas.opacity')}
          min={10}
          value={layer.opacity ?? 1}
          onChange={(opacity) => change({ opacity }, 'merged')}
        />
      )}
    </>
  )
}
