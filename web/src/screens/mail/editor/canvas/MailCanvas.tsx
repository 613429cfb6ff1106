/*
 * Shows the e-mail as an editable page inside an iframe. React draws into the frame's root through
 * a portal, so contexts and events work across the border while the page has its own document. Two
 * contexts carry the blocks and the editing state down to the rows, and one shared value says
 * which menu is open. Clicks are looked at on the way down, to tell text selections from real
 * clicks, and what no block has stopped on the way up deselects.
 */
import { type MouseEvent, memo, useEffect, useMemo, useRef, useState } from 'react'
import { createPortal } from 'react-dom'
import type { MailBlock, MailTheme } from '../../../../../../shared/mail/document/mailDocument.ts'
import { resolveMailTheme } from '../../../../../../shared/mail/document/mailTheme.ts'
import { CONTENT_WIDTH } from '../../../../../../shared/mail/render/renderBlock.ts'
import type { MailFooterContext } from '../../../../../../shared/mail/render/renderContext.ts'
import { renderMailFooterCanvas } from '../../../../../../shared/mail/render/renderMail.ts'
import { MAIL_URLS } from '../../../../data/mail/mailUrls.ts'
import { useT } from '../../../../i18n/useT.ts'
import { RenderedHtml } from './CanvasBlock.tsx'
import { CanvasBlockList } from './CanvasBlockList.tsx'
import { BlocksContext, CanvasContext, type CanvasState } from './canvasContext.ts'
import { InsertPoint } from './InsertPoint.tsx'
import { useCanvasFrame } from './useCanvasFrame.ts'
import './MailCanvas.css'

/** A block to scroll to and to focus. Pass a new object to do so again. */
export interface Reveal {
  /** Null scrolls to the top and leaves the focus alone. */
  id: string | null
  /** Scrolls the block to the lower edge, because the checks panel covers the upper one. */
  isLow?: boolean
}

/**
 * The canvas owns the menu state itself, so the parent doesn't pass it.
 */
interface MailCanvasProps extends Omit<CanvasState, 'menu' | 'setMenu'> {
  blocks: MailBlock[]
  theme: MailTheme
  lang: string
  footerCtx: MailFooterContext
  reveal: Reveal | null
}

/**
 * Also true if the target itself matches, because `closest` starts there.
 */
const isWithin = ({ target }: MouseEvent, selector: string) => (target as Element).closest(selector) !== null

export const MailCanvas = memo(function MailCanvas(props: MailCanvasProps) {
  const { blocks, footerCtx, lang, events, reveal } = props
  const { t } = useT()
  const [frame, root] = useCanvasFrame(events.onGlobalKeyDown)
  // The key of the open menu, or null. A single value for the toolbars, rows and insert points
  // means that two menus can't be open at once.
  const [menu, setMenu] = useState<string | null>(null)
  const theme = useMemo(() => resolveMailTheme(props.theme), [props.theme])
  // The renderer gets the theme as it is stored, and not the resolved one. The blocks are part of
  // its input, so the footer is rendered again when they change.
  const footer = useMemo(
    () => renderMailFooterCanvas({ theme: props.theme, lang, blocks }, { ...footerCtx, urls: MAIL_URLS }),
    [props.theme, lang, blocks, footerCtx],
  )

  // Runs again once `root` exists, so a reveal that comes before the frame is ready isn't lost. A
  // block that isn't in the canvas leaves the scrolling and the focus alone.
  useEffect(() => {
    if (reveal && !reveal.id) root?.scrollTo(0, 0)
    const row = reveal && root?.querySelector(`[data-row="${reveal.id}"]`)
    if (!row) return
    // Without `preventScroll`, the focus would scroll by its own rule before the next line picks
    // the edge.
    row.querySelector<HTMLElement>('.bm-mail-pick')?.focus({ preventScroll: true })
    // 'nearest' doesn't scroll if the row is in sight already.
    row.scrollIntoView({ block: reveal.isLow ? 'end' : 'nearest' })
  }, [reveal, root])

  /**
   * Whether the mouse was pressed in the text that is being edited. If it is released elsewhere, that was a text
   * selection, and no click.
   */
  const isSelecting = useRef(false)

  // Runs in the capture phase, before the rows can stop the click. A selection dragged from the
  // text onto another block ends here, and so neither selects that block nor deselects this one. A
  // click outside of the menu closes it and then goes on to its target. Buttons with
  // `aria-expanded` are left out, because they open and close their menu themselves.
  function handleClick(event: MouseEvent) {
    if (isSelecting.current && !isWithin(event, '.bm-mail-inline')) event.stopPropagation()
    else if (menu && !isWithin(event, '.bm-mail-menu, .bm-mail-colmenu, [aria-expanded]')) setMenu(null)
  }

  useEffect(() => {
    // Sets the language of the frame's own document, which may differ from the language of the app
    // around it.
    if (root) root.ownerDocument.documentElement.lang = lang
  }, [root, lang])

  const { selectedId, editingId, changedIds, fieldKeys, tier, openText } = props
  // A new object here renders each user of the canvas context again, so it changes only with its
  // parts. `setMenu` stays the same between renders and needs no dependency.
  const canvas = useMemo(
    () => ({ selectedId, editingId, changedIds, fieldKeys, tier, events, openText, menu, setMenu }),
    [selectedId, editingId, changedIds, fieldKeys, tier, events, openText, menu],
  )

  // Rows stop their clicks, so this gets those beside the blocks, such as on the page background
  // or the footer.
  function deselect() {
    setMenu(null)
    events.onSelect(null)
  }

  return (
    <div className="bm-mail-canvas" style={{ background: theme.page }}>
      <iframe ref={frame} title="mail-canvas" aria-label={t('mail.preview.tabEmail')} />
      {root &&
        createPortal(
          <CanvasContext value={canvas}>
            <BlocksContext value={blocks}>
              {/* biome-ignore lint/a11y/noStaticElementInteractions: a shortcut for the mouse. The keyboard has Escape. */}
              {/* biome-ignore lint/a11y/useKeyWithClickEvents: a shortcut for the mouse. The keyboard has Escape. */}
              <div
                className={props.tier === 'desktop' ? 'bm-mail-outer' : 'bm-mail-outer is-covered'}
                style={{ background: theme.page }}
                onMouseDownCapture={(event) => {
                  // Set anew at each press, also to false, so that an earlier selection doesn't
                  // swallow a later click.
                  isSelecting.current = isWithin(event, '.bm-mail-inline')
                }}
                onClickCapture={handleClick}
                onClick={deselect}
              >
                <div className="bm-mail-card" style={{ borderRadius: theme.radius, background: theme.card }}>
                  {blocks.length > 0 ? (
                    <CanvasBlockList
                      blocks={blocks}
                      parentId={null}
                      colIndex={null}
                      width={CONTENT_WIDTH}
                      theme={theme}
                      onReorder={events.onReorderTop}
                    />
                  ) : (
                    <>
                      <p className="bm-mail-nothing">{t('mail.canvas.empty')}</p>
                      <InsertPoint position={{ index: 0 }} isLone />
                    </>
                  )}
                </div>
                <section className="bm-mail-footer" aria-label={t('mail.footer.label')}>
                  <RenderedHtml markup={footer} />
                </section>
                <p className="bm-mail-hint">{t('mail.footer.hint')}</p>
              </div>
            </BlocksContext>
          </CanvasContext>,
          root,
        )}
    </div>
  )
})
