/*
 * Shows thumbnails of the built-in layouts and the workspace's saved templates, and replaces the
 * current page's layers with the one clicked. The preview pages are memoized and drawn by `Thumb`
 * with one shared set of fonts and the photo of the open design. A click goes through `attempt` to
 * `replaceLayers`, which may ask for confirmation before it changes the design. Previews are never
 * put into the design: the replacement is built anew from the page that `changePage` passes in.
 * Deleting a template goes to the data layer instead and leaves the design as it is.
 */
import { X } from 'lucide-react'
import { useMemo } from 'react'
import type { BrandStyle } from '../../../../../shared/brand/kit.ts'
import {
  type CanvasPage,
  type CanvasTemplate,
  photoOf,
  textsOn,
} from '../../../../../shared/media/canvas/document.ts'
import { photoLayer } from '../../../../../shared/media/canvas/layers.ts'
import {
  buildTemplateLayers,
  PHOTO_LAYOUTS,
  TEMPLATE_KEYS,
  type TemplateKey,
} from '../../../../../shared/media/canvas/layouts.ts'
import { canvasSizeOf } from '../../../../../shared/media/canvas/sizes.ts'
import type { PostTemplateTexts } from '../../../../../shared/workspaces/starters/postTemplates.ts'
import { deleteTemplate } from '../../../data/media/canvasTemplates.ts'
import { useGlyphFonts } from '../../../data/media/glyphFonts.ts'
import { i18nError } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'
import type { Attempts } from '../../hooks/useAttempt.ts'
import { Thumb } from './drawings.tsx'
import { hasLayersBesidesPhoto, removePhoto, replaceWithLayout, replaceWithTemplate } from './pageChanges.ts'
import type { CanvasDesign } from './useCanvasDesign.ts'
import type { DesignFiles } from './useDesignFiles.ts'

interface LayoutsPanelProps {
  wsId: string
  design: CanvasDesign
  brand: BrandStyle
  /**
   * May lack some texts. They go both into the previews and into the layout that is applied, so
   * the two are built from the same wording.
   */
  texts: Partial<PostTemplateTexts>
  templates: CanvasTemplate[]
  files: DesignFiles
  attempt: Attempts['attempt']
}

/**
 * Adds a photo layer, so that `Thumb` shows `photoUrl` behind the layout. The layer's `mediaId` doesn't matter there.
 */
const addPhotoPlaceholder = (page: CanvasPage): CanvasPage => ({
  ...page,
  layers: [photoLayer('any', { darken: 0.35 }), ...removePhoto(page).layers],
})

export function LayoutsPanel({ wsId, design, brand, texts, templates, files, attempt }: LayoutsPanelProps) {
  const { t } = useT()
  const { page: current, doc } = design
  const { size } = doc
  const { photoUrl } = files
  // `Thumb` is memoized and compares its props by identity. Without `useMemo`, each edit in the
  // editor would build new page objects and redraw every thumbnail.
  const layouts = useMemo(
    () =>
      TEMPLATE_KEYS.map((key) => {
        const page = buildTemplateLayers(key, size, brand, true, texts)
        // Only photo layouts get the placeholder. It replaces a photo layer that the page may
        // already have, so a preview holds one photo at most.
        return { key, page: PHOTO_LAYOUTS.includes(key) ? addPhotoPlaceholder(page) : page }
      }),
    [size, brand, texts],
  )
  // A template saved with a photo is previewed with the open design's photo, not with the one it
  // was saved with. Templates without a photo keep their page object unchanged.
  const saved = useMemo(
    () =>
      templates.map((template) => ({
        template,
        page: photoOf(template.page) ? addPhotoPlaceholder(template.page) : template.page,
      })),
    [templates],
  )
  // The fonts are requested once for the texts of both lists, so every thumbnail can share the
  // result. A list left out here would have no fonts requested for its texts.
  const { fonts } = useGlyphFonts(
    [...layouts, ...saved].flatMap(({ page }) => textsOn(page)),
    files.uploadedFonts,
  )
  // Looks at the page being edited, not at the previews, which have a placeholder photo. A photo
  // layout gives true on a page without a photo and false once there is one; other layouts always
  // give false.
  const lacksPhoto = (key: TemplateKey) => PHOTO_LAYOUTS.includes(key) && !photoOf(current)

  // Asks first only if there are layers to lose; a page that is empty or has just a photo changes
  // at once. `update` gets its page from `changePage` after the answer, so it doesn't work on the
  // `current` that was captured before the wait. The selection is cleared because the selected
  // layer may be gone after the replacement.
  async function replaceLayers(update: (page: CanvasPage) => CanvasPage) {
    if (hasLayersBesidesPhoto(current) && !(await askConfirm(t('canvas.presetConfirm')))) return
    design.changePage(update, 'separate', { selectedId: null })
  }

  const applyLayout = (key: TemplateKey) =>
    attempt(() => {
      // The button is only faint, not disabled, so a click still gets here. Throwing inside the
      // callback hands the message to `attempt` and stops before the confirmation.
      if (lacksPhoto(key)) throw i18nError('canvas.needsPhotoForLayout', 'The layout needs a photo.')
      return replaceLayers((page) => replaceWithLayout(page, key, size, brand, texts))
    })

  // `size` is the open design's size. The template may have been saved at another one, which is
  // why its thumbnail is drawn with `template.size` instead.
  const applyTemplate = (template: CanvasTemplate) =>
    attempt(() => replaceLayers((page) => replaceWithTemplate(page, template, size)))

  const removeTemplate = ({ id: templateId, name }: CanvasTemplate) =>
    attempt(async () => {
      // Nothing is deleted unless this is confirmed. The deletion isn't a change of the design, so
      // it adds no undo step there, and the list follows the `templates` prop.
      const isSure = await askConfirm({
        message: t('canvas.templateDeleteConfirm', { name }),
        confirmLabel: t('canvas.templateDelete'),
        danger: true,
      })
      if (isSure) await deleteTemplate({ wsId, templateId })
    })

  return (
    <div className="bm-canvas-layouts">
      <h3 className="bm-label">{t('canvas.layouts')}</h3>
      <ul>
        {layouts.map(({ key, page }) => (
          <li key={key}>
            <button
              type="button"
              className="bm-canvas-choice"
              data-faint={lacksPhoto(key) || undefined}
              title={lacksPhoto(key) ? t('canvas.needsPhotoForLayout') : undefined}
              onClick={() => applyLayout(key)}
            >
              <Thumb page={page} size={size} fonts={fonts} photoUrl={photoUrl} />
              {t(`canvas.presets.${key}`)}
            </button>
          </li>
        ))}
      </ul>
      {saved.length > 0 && (
        <>
          <h3 className="bm-label">{t('canvas.myTemplates')}</h3>
          <ul>
            {saved.map(({ template, page }) => (
              <li key={template.id}>
                <button type="button" className="bm-canvas-choice" onClick={() => applyTemplate(template)}>
                  <Thumb page={page} size={canvasSizeOf(template.size)} fonts={fonts} photoUrl={photoUrl} />
                  <span className="bm-tile-name">{template.name}</span>
                </button>
                <button
                  type="button"
                  className="bm-canvas-delete"
                  title={t('canvas.templateDelete')}
                  aria-label={`${t('canvas.templateDelete')}: ${template.name}`}
                  onClick={() => removeTemplate(template)}
                >
                  <X size={14} aria-hidden />
                </button>
              </li>
            ))}
          </ul>
        </>
      )}
    </div>
  )
}
