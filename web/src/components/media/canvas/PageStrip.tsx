/*
 * Shows the pages of a design as a row of thumbnails, and lets the user open, add, duplicate or
 * remove a page. Drawing reads `docWithoutDrag`, while changes go through `changeDoc`, which
 * passes in the document and page index to work on. Each change also sets which page is open
 * afterwards and clears the selection, because a selected layer belongs to one page.
 */
import { Copy, Images, Plus, Trash2 } from 'lucide-react'
import {
  type CanvasPage,
  MAX_CANVAS_PAGES,
  newCanvasPage,
  photoOf,
} from '../../../../../shared/media/canvas/document.ts'
import { usePhotoUrl } from '../../../data/media/media.ts'
import { countText } from '../../../i18n/countText.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'
import { useScrollToCurrent } from '../../hooks/useScrollToCurrent.ts'
import { IconAction } from '../../ui/IconAction.tsx'
import { ToolButton } from '../../ui/ToolButton.tsx'
import { Thumb } from './drawings.tsx'
import { copyPage } from './pageChanges.ts'
import type { CanvasDesign } from './useCanvasDesign.ts'
import type { DesignFiles } from './useDesignFiles.ts'

interface PageStripProps {
  design: CanvasDesign
  files: DesignFiles
}

export function PageStrip({ design, files }: PageStripProps) {
  const { t } = useT()
  const { pages, size } = design.docWithoutDrag
  const row = useScrollToCurrent<HTMLOListElement>(design.pageIndex)
  // Disables both adding and duplicating. `insert` has no check of its own, so every button that
  // calls it needs this one.
  const isFull = pages.length >= MAX_CANVAS_PAGES

  // Puts the new page right after the open one and opens it: with pages A, B, C and index 1, the
  // result is A, B, new, C and index 2. `make` gets the open page, from which a blank page takes
  // only the background and a duplicate is copied. The cast relies on the index pointing to an
  // existing page.
  const insert = (make: (page: CanvasPage) => CanvasPage) =>
    design.changeDoc(
      (doc, index) => ({
        ...doc,
        pages: doc.pages.toSpliced(index + 1, 0, make(doc.pages[index] as CanvasPage)),
      }),
      'separate',
      { pageIndex: design.pageIndex + 1, selectedId: null },
    )

  async function remove() {
    const isSure = await askConfirm({
      message: t('canvas.removePageConfirm'),
      confirmLabel: t('canvas.removePage'),
      danger: true,
    })
    if (!isSure) return
    // Opens the page before the removed one: removing index 2 opens index 1. For the first page
    // the index stays 0, which is then the page that followed it. The button is shown only with
    // two or more pages, so one is always left.
    const view = { pageIndex: Math.max(0, design.pageIndex - 1), selectedId: null }
    design.changeDoc((doc, index) => ({ ...doc, pages: doc.pages.toSpliced(index, 1) }), 'separate', view)
  }

  return (
    <div className="bm-canvas-strip">
      <span className="bm-hint bm-row" role="status">
        <Images size={16} aria-hidden />
        {countText(t, 'canvas.pages', pages.length)}
      </span>
      <ol ref={row}>
        {pages.map((page, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: pages have no id.
          <li key={index}>
            <button
              type="button"
              title={String(index + 1)}
              aria-label={t('canvas.page', { n: index + 1 })}
              aria-current={index === design.pageIndex || undefined}
              onClick={() => design.goTo(index)}
            >
              <PageThumb page={page} size={size} files={files} />
            </button>
          </li>
        ))}
      </ol>
      <button
        type="button"
        className="bm-btn bm-btn-secondary bm-btn-small"
        disabled={isFull}
        onClick={() => insert(({ bg }) => newCanvasPage(bg))}
      >
        <Plus size={16} aria-hidden />
        {t('canvas.addPage')}
      </button>
      <ToolButton
        icon={<Copy size={16} aria-hidden />}
        label={t('canvas.duplicatePage')}
        disabled={isFull}
        onClick={() => insert(copyPage)}
      />
      {pages.length > 1 && (
        <IconAction icon={<Trash2 size={16} aria-hidden />} label={t('canvas.removePage')} onClick={remove} />
      )}
    </div>
  )
}

interface PageThumbProps extends Omit<PageStripProps, 'design'> {
  page: CanvasPage
  size: CanvasDesign['doc']['size']
}

/**
 * A component of its own because `usePhotoUrl` is a hook, which can't be called inside the `map`
 * over the pages. Each page can have a different photo, so the single `photoUrl` of `files`
 * wouldn't do here.
 */
function PageThumb({ page, size, files }: PageThumbProps) {
  const photoUrl = usePhotoUrl(files.media[photoOf(page)?.mediaId ?? ''])
  return <Thumb page={page} size={size} fonts={files.fonts} photoUrl={photoUrl} />
}
