/*
 * Lists the layers of a page as buttons, which gives keyboard users the same selection as a click
 * on the stage. The parent owns the selection and hears of a choice through `onSelect`.
 */
import type { CanvasLayer } from '../../../../../shared/media/canvas/layers.ts'
import { truncate } from '../../../../../shared/truncate.ts'
import type { T } from '../../../i18n/useT.ts'
import { useT } from '../../../i18n/useT.ts'

/**
 * The stage uses this name too, as the label of its boxes. Text layers are named by their first 28
 * characters or so, others by their kind.
 */
export const layerName = (t: T, layer: CanvasLayer): string =>
  layer.kind === 'text' ? `T · ${truncate(layer.text, 28)}` : t(`canvas.kind.${layer.kind}`)

interface LayerListProps {
  layers: CanvasLayer[]
  selectedId: string | null
  onSelect: (id: string | null) => void
  onEdit: () => void
}

/**
 * Layers are stored from back to front, so the list is reversed to have the topmost first. The
 * copy leaves the design's own array untouched.
 */
export function LayerList({ layers, selectedId, onSelect, onEdit }: LayerListProps) {
  const { t } = useT()
  if (layers.length === 0) return null
  return (
    <section className="bm-field">
      <h3 className="bm-label">{t('canvas.layers')}</h3>
      <ul className="bm-canvas-layers">
        {layers.toReversed().map((layer) => (
          <li key={layer.id}>
            <button
              type="button"
              className="bm-menu-item"
              aria-pressed={layer.id === selectedId}
              onClick={({ detail }) => {
                // The photo can't be selected, as on the stage, so choosing it clears the
                // selection.
                onSelect(layer.kind === 'photo' ? null : layer.id)
                // `detail` is 0 for a press by keyboard. The focus then moves to the fields in the side panel.
                if (detail === 0) onEdit()
              }}
            >
              {layerName(t, layer)}
            </button>
          </li>
        ))}
      </ul>
    </section>
  )
}
