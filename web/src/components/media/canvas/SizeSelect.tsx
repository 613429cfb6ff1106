/*
 * Lets the user choose the canvas size and fits the layers of all pages to it in a single undo
 * step.
 */
import { rescaleLayers } from '../../../../../shared/media/canvas/layers.ts'
import { CANVAS_SIZE_KEYS, CANVAS_SIZES, type CanvasSize } from '../../../../../shared/media/canvas/sizes.ts'
import { useT } from '../../../i18n/useT.ts'
import type { CanvasDesign } from './useCanvasDesign.ts'

export function SizeSelect({ design }: { design: CanvasDesign }) {
  const { t } = useT()

  function change(size: CanvasSize) {
    // `from` is read from the document being changed, before `size` is replaced. Rescaling just
    // the open page would leave the others laid out for the old size.
    design.changeDoc((doc) => {
      const [from, to] = [CANVAS_SIZES[doc.size], CANVAS_SIZES[size]]
      const pages = doc.pages.map((page) => ({ ...page, layers: rescaleLayers(page.layers, from, to) }))
      return { ...doc, size, pages }
    }, 'separate')
  }

  return (
    <select
      className="bm-input"
      title={t('editor.size')}
      aria-label={t('editor.size')}
      value={design.doc.size}
      onChange={({ target }) => change(target.value as CanvasSize)}
    >
      {CANVAS_SIZE_KEYS.map((key) => (
        <option key={key} value={key}>
          {t(`canvas.size.${key}`)}
        </option>
      ))}
    </select>
  )
}
