/*
 * Runs the full-screen editor in which a picture is designed from layers, from the choice of a
 * size to the rendered result. `DesignEditor` waits for the brand, then `OpenDesign` holds
 * everything: `useCanvasDesign` owns the document, and the tools, the stage and the panels read
 * and change it through the shared `design` object. Fonts and images come from `useDesignFiles`,
 * and saving has to wait until they are ready. Saving renders the pages and hands the ids of the
 * new pictures to `onSaved`. An editor closed in the meantime reports by a notice instead.
 */
import { Palette } from 'lucide-react'
import { useId, useState } from 'react'
import { createPortal } from 'react-dom'
import { type CanvasDoc, newCanvasPage, photoOf } from '../../../../../shared/media/canvas/document.ts'
import { photoLayer } from '../../../../../shared/media/canvas/layers.ts'
import type { CanvasSize } from '../../../../../shared/media/canvas/sizes.ts'
import { type BrandProfile, useBrand } from '../../../data/brand/brand.ts'
import { useTemplates } from '../../../data/media/canvasTemplates.ts'
import { useFonts } from '../../../data/media/fonts.ts'
import type { Media } from '../../../data/media/media.ts'
import { renderCanvas } from '../../../data/media/renderCanvas.ts'
import { i18nError } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'
import { notify } from '../../../services/notices.ts'
import { handleUndoKey } from '../../../utils/handleUndoKey.ts'
import { Backdrop } from '../../dialogs/Backdrop.tsx'
import { useFocusTrap } from '../../dialogs/useFocusTrap.ts'
import { Field } from '../../forms/Field.tsx'
import { useAboveKeyboard } from '../../hooks/useAboveKeyboard.ts'
import { useAttempt } from '../../hooks/useAttempt.ts'
import { useBlockUnload } from '../../hooks/useBlockUnload.ts'
import { useIsMounted } from '../../hooks/useIsMounted.ts'
import { BusyButton } from '../../ui/BusyButton.tsx'
import { CloseButton } from '../../ui/CloseButton.tsx'
import { Message } from '../../ui/Message.tsx'
import { LibraryPicker } from '../LibraryPicker.tsx'
import { OpeningEditor } from '../OpeningEditor.tsx'
import { CanvasStage } from './CanvasStage.tsx'
import { CanvasStart } from './CanvasStart.tsx'
import { CanvasTools } from './CanvasTools.tsx'
import { handleDesignKey } from './handleDesignKey.ts'
import { LayoutsPanel } from './LayoutsPanel.tsx'
import { PageStrip } from './PageStrip.tsx'
import { placePhoto } from './pageChanges.ts'
import { SaveTemplate } from './SaveTemplate.tsx'
import { SidePanel } from './SidePanel.tsx'
import { useCanvasDesign } from './useCanvasDesign.ts'
import { useDesignBrand } from './useDesignBrand.ts'
import { useDesignFiles } from './useDesignFiles.ts'
import './DesignEditor.css'

interface DesignEditorProps {
  wsId: string
  /**
   * A picture to begin with. Without one, the start screen asks for a size first.
   */
  source?: Media | null
  /** Gets the ids of the new pictures: one for each page of the design, in order. */
  onSaved: (ids: string[]) => void
  onClose: () => void
}

/**
 * The design lives in the state of `OpenDesign`, which mounts only when loading is over and so has
 * the profile from its first render. If `loading` went back to true, `OpenDesign` would unmount
 * and its unsaved design would be lost.
 */
export function DesignEditor(props: DesignEditorProps) {
  const { profile, loading } = useBrand(props.wsId)
  return loading ? <OpeningEditor onClose={props.onClose} /> : <OpenDesign profile={profile} {...props} />
}

interface OpenDesignProps extends DesignEditorProps {
  profile: BrandProfile
}

function OpenDesign({ profile, wsId, source = null, onSaved, onClose }: OpenDesignProps) {
  const { t } = useT()
  const titleId = useId()
  // Escape is left to `handleKey`, because closing may first have to ask about unsaved changes.
  // The selector covers both screens: the tools, or the size buttons of the start screen.
  const ref = useFocusTrap<HTMLDivElement>(undefined, {
    escape: false,
    startsIn: '.bm-canvas-tool, .bm-canvas-start-size',
    onKey: handleKey,
  })
  const isShown = useIsMounted()
  const { error, fail, attempt } = useAttempt(undefined, { path: `/w/${wsId}/media` })
  const design = useCanvasDesign(createDesign(source), () => fail(null))
  /** The name that the pictures get in the library. */
  const [name, setName] = useState('')
  // False shows the start screen, without tools and with the save button disabled.
  const [isStarted, setStarted] = useState(source !== null)
  const [isPickingPhoto, setPickingPhoto] = useState(false)
  const [isSaving, setSaving] = useState(false)

  const templates = useTemplates(wsId).items
  // Loaded once and shared, so that the brand and the design's files work with the same list of
  // fonts.
  const uploadedFonts = useFonts(wsId)
  const { brand, texts } = useDesignBrand(profile, uploadedFonts)
  const files = useDesignFiles(wsId, design, brand.logoMediaId, uploadedFonts)
  const { doc } = design
  const photo = photoOf(design.page)
  // The footer has room for one problem, and the error of a failed action goes first. The retry
  // button belongs to the files, so it is hidden as long as such an error is shown.
  const problem = error || files.problem

  useBlockUnload(design.isChanged)
  useAboveKeyboard(ref)

  function start(size: CanvasSize, withPhoto?: 'photo') {
    // Replaces the square page that the editor was created with by an empty one in the chosen
    // size.
    design.openDesign({ size, pages: [newCanvasPage()] })
    setStarted(true)
    if (withPhoto) setPickingPhoto(true)
  }

  // Gets the picker's choice, of which the last id counts. An empty choice or the photo already on
  // the page leaves the design as it is, so it isn't marked as changed for nothing. Otherwise the
  // photo is placed and the selection is cleared.
  function applyChosenPhoto(ids: string[]) {
    setPickingPhoto(false)
    const chosen = ids.at(-1)
    if (!chosen || chosen === photo?.mediaId) return
    design.changePage((one) => placePhoto(one, chosen, doc.size), 'separate', { selectedId: null })
  }

  // The flag stays on for the whole rendering and locks tools, panels and undo, so the document
  // can't change under way. Closing remains possible. The flag is reset after `attempt`, whether
  // or not the rendering worked, so that the user can try again.
  async function save() {
    setSaving(true)
    await attempt(async () => {
      // The button is disabled in this state too; the check turns a save that comes anyway into a
      // message instead of a picture with the wrong font.
      if (!files.isReady) throw i18nError('editor.fontLoading', 'A font is still loading.')
      const logoMediaId = files.logo?.id ?? null
      const { mediaIds } = await renderCanvas({ wsId, doc, name, logoMediaId })
      // Once the editor is gone, its parent no longer expects the ids, so the user gets a notice
      // that leads to the library.
      if (isShown()) onSaved(mediaIds)
      else notify({ isSuccess: true, name: t('canvas.saved'), path: `/w/${wsId}/media` })
    })
    setSaving(false)
  }

  async function close() {
    // Asks only if there is something to lose. During a save there isn't: the rendering goes on
    // after closing and its outcome is still reported.
    if (design.isChanged && !isSaving) {
      const question = { message: t('canvas.discardConfirm'), confirmLabel: t('common.close'), danger: true }
      if (!(await askConfirm(question))) return
    }
    onClose()
  }

  // The order matters. Undo comes first, so `handleUndoKey` also sees keys pressed in a text
  // field. Other keys in a field belong to the field, or Delete would remove a layer instead of a
  // character. During a save only Escape is still handled. The default action is cancelled just
  // for keys that were used here.
  function handleKey(event: KeyboardEvent) {
    if (!isSaving && handleUndoKey(event, design)) return
    if (event.target instanceof Element && event.target.matches('input, textarea, select')) return
    // Ignores repeated events: a held Escape key may just have closed a dialog above the editor.
    if (event.key === 'Escape') event.repeat || void close()
    else if (isSaving || !handleDesignKey(design, event)) return
    event.preventDefault()
  }

  /** Waits for the next frame, because the field may not be rendered yet. */
  const focusFields = () =>
    requestAnimationFrame(() => {
      // Takes the first field in the order of the page, whatever its type. With no fields for a
      // layer in the side panel, that can be the field for the name.
      const field = ref.current?.querySelector<HTMLElement>('.bm-canvas-side :is(textarea, input, select)')
      field?.focus()
      // Text that is still the placeholder gets selected, so that typing replaces it; text the
      // user has written is left alone.
      if (field instanceof HTMLTextAreaElement && field.value === t('canvas.newText')) field.select()
    })

  return (
    <>
      {createPortal(
        <Backdrop className="bm-canvas-backdrop" onPress={close}>
          <div
            ref={ref}
            className="bm-canvas"
            role="dialog"
            aria-modal="true"
            aria-labelledby={titleId}
            tabIndex={-1}
            data-selected={design.selected ? true : undefined}
          >
            <header className="bm-canvas-head">
              <h2 id={titleId} className="bm-dialog-title">
                <Palette size={20} aria-hidden />
                {t('canvas.title')}
              </h2>
              {isStarted && (
                <CanvasTools
                  design={design}
                  brand={brand}
                  hasLogo={Boolean(files.logo)}
                  isSaving={isSaving}
                  onTextAdded={focusFields}
                  onPickPhoto={() => setPickingPhoto(true)}
                />
              )}
              <CloseButton label={t('common.cancel')} onClick={close} />
            </header>
            {isStarted ? (
              <div className="bm-canvas-body" inert={isSaving}>
                <LayoutsPanel
                  wsId={wsId}
                  design={design}
                  brand={brand}
                  texts={texts}
                  templates={templates}
                  files={files}
                  attempt={attempt}
                />
                <div className="bm-canvas-main">
                  <CanvasStage design={design} files={files} onEdit={focusFields} />
                  <PageStrip design={design} files={files} />
                </div>
                <div className="bm-canvas-side">
                  <SidePanel design={design} brand={brand} files={files} onEdit={focusFields} />
                  <Field label={t('editor.name')}>
                    <input
                      placeholder={t('editor.nameHint')}
                      maxLength={200}
                      value={name}
                      onChange={({ target }) => setName(target.value)}
                    />
                  </Field>
                </div>
              </div>
            ) : (
              <CanvasStart onPick={start} />
            )}
            <footer className="bm-canvas-foot">
              {problem && <Message tone="danger">{problem}</Message>}
              {!error && files.retry && (
                <button type="button" className="bm-btn bm-btn-secondary" onClick={files.retry}>
                  {t('common.tryAgain')}
                </button>
              )}
              <p className="bm-hint">{t('canvas.hint')}</p>
              <SaveTemplate wsId={wsId} design={design} isSaving={isSaving} attempt={attempt} />
              <button type="button" className="bm-btn bm-btn-secondary" onClick={close}>
                {t('common.cancel')}
              </button>
              <BusyButton
                className="bm-btn bm-btn-primary"
                busy={isSaving}
                disabled={!isStarted || !files.isReady}
                onClick={save}
              >
                {doc.pages.length > 1 ? t('canvas.savePages', { n: doc.pages.length }) : t('editor.save')}
              </BusyButton>
            </footer>
          </div>
        </Backdrop>,
        document.body,
      )}
      {isPickingPhoto && (
        <LibraryPicker
          wsId={wsId}
          onePicture
          initial={photo ? [photo.mediaId] : []}
          onDone={applyChosenPhoto}
          onClose={() => setPickingPhoto(false)}
        />
      )}
    </>
  )
}

/**
 * One white square page, with the source as its photo and no darkening, or else without layers. If
 * there is no source, `start` replaces this document later.
 */
const createDesign = (source: Media | null): CanvasDoc => ({
  size: '1x1',
  pages: [newCanvasPage('#ffffff', source ? [photoLayer(source.id, { darken: 0 })] : [])],
})
