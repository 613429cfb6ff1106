/*
 * Renders a button that opens a grid with one button for each block type. A choice closes the grid
 * and passes the type to `onAdd`; the list of blocks itself is the caller's.
 */
import { Plus } from 'lucide-react'
import { useId, useState } from 'react'
import { BLOCK_TYPES, type BlockType } from '../../../../../../shared/pages/document/pageDocument.ts'
import { useT } from '../../../../i18n/useT.ts'

/**
 * React calls this ref with the grid when it opens and with null when it closes. It stands outside
 * the component to stay the same function, since an inline ref would run, and scroll, after every
 * render.
 */
const scrollGridIntoView = (grid: HTMLElement | null) => void grid?.scrollIntoView({ block: 'nearest' })

export function AddBlockMenu({ onAdd }: { onAdd: (type: BlockType) => void }) {
  const { t } = useT()
  const gridId = useId()
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <button
        type="button"
        className="bm-btn bm-btn-secondary"
        aria-expanded={isOpen}
        aria-controls={isOpen ? gridId : undefined}
        onClick={() => setOpen(!isOpen)}
      >
        <Plus size={18} aria-hidden /> {t('pages.block.add')}
      </button>
      {isOpen && (
        <div ref={scrollGridIntoView} id={gridId} className="bm-page-types">
          {BLOCK_TYPES.map((type) => (
            <button
              key={type}
              type="button"
              onClick={() => {
                setOpen(false)
                onAdd(type)
              }}
            >
              <strong>{t(`pages.block.${type}`)}</strong>
              <span>{t(`pages.block.${type}.hint`)}</span>
            </button>
          ))}
        </div>
      )}
    </>
  )
}
