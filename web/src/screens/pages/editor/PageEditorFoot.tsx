/*
 * Renders the editor's footer: a button that jumps between the fields and the preview within one
 * scrolling element, followed by the children. A scroll listener keeps `isAtPreview` current, and
 * that state decides both the button's label and the direction in which `switchView` scrolls.
 */
import { Eye, Pencil } from 'lucide-react'
import { type ReactNode, type RefObject, useEffect, useRef, useState } from 'react'
import { useT } from '../../../i18n/useT.ts'

interface PageEditorFootProps {
  /** The scrolling element. Its last child is the preview. */
  scroller: RefObject<HTMLElement | null>
  children: ReactNode
}

export function PageEditorFoot({ scroller, children }: PageEditorFootProps) {
  const { t } = useT()
  const [isAtPreview, setAtPreview] = useState(false)
  // A ref rather than state, since nothing on screen depends on it. It stays 0, the top, until the
  // first jump to the preview.
  const editorScrollTop = useRef(0)

  useEffect(() => {
    const element = scroller.current
    const preview = element?.lastElementChild
    if (!element || !preview) return
    const updateIsAtPreview = () => {
      const { top, height } = element.getBoundingClientRect()
      // With a scroller 600 pixels high, the preview counts as reached at an offset of 299, but
      // not at 300.
      setAtPreview(preview.getBoundingClientRect().top - top < height / 2)
    }
    element.addEventListener('scroll', updateIsAtPreview, { passive: true })
    return () => element.removeEventListener('scroll', updateIsAtPreview)
  }, [scroller])

  function switchView() {
    const element = scroller.current
    if (!element) return
    if (isAtPreview) element.scrollTo({ top: editorScrollTop.current })
    else {
      // Must be read before the jump, which changes `scrollTop`.
      editorScrollTop.current = element.scrollTop
      element.lastElementChild?.scrollIntoView()
    }
  }

  return (
    <footer className="bm-page-foot">
      <button type="button" className="bm-btn bm-btn-secondary" onClick={switchView}>
        {isAtPreview ? <Pencil size={18} aria-hidden /> : <Eye size={18} aria-hidden />}
        {t(isAtPreview ? 'pages.editor.toEdit' : 'pages.editor.toPreview')}
      </button>
      {children}
    </footer>
  )
}
