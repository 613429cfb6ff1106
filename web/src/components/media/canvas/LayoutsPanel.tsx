import { X } from 'lucide-react'
import { useMemo } from 'react'
import type { BrandStyle } from '../../../../../shared/brand/kit.ts'
import type { CanvasPage, CanvasTemplate } from '../../../../../shared/media/canvas/document.ts'
import { photoLayer } from '../../../../../shared/media/canvas/layers.ts'
import {
  buildTemplateLayers,
  PHOTO_LAYOUTS,
  TEMPLATE_KEYS,
  type TemplateKey,
} from '../../../../../shared/media/canvas/layouts.ts'
import { type CanvasSize, canvasSizeOf } from '../../../../../shared/media/canvas/sizes.ts'
import type { PostTemplateTexts } from '../../../../../shared/workspaces/starters/postTemplates.ts'
import type { OwnFonts } from '../../../data/media/fonts.ts'
import { useGlyphFonts } from '../../../data/media/glyphFonts.ts'
import { useT } from '../../../i18n/useT.ts'
import { Thumb } from './drawings.tsx'
import { photoOf, textsOn, withoutPhoto } from './pageChanges.ts'

interface LayoutsPanelProps {
  size: CanvasSize
  brand: BrandStyle
  texts: Partial<PostTemplateTexts>
  templates: CanvasTemplate[]
  ownFonts: OwnFonts
  /** The page's photo, when it has one. */
  photoUrl: string | null
  hasPhoto: boolean
  onLayout: (key: TemplateKey) => void
  onTemplate: (template: CanvasTemplate) => void
  onDelete: (template: CanvasTemplate) => void
}

/** Stands for whatever photo will lie there. */
const overPhoto = (page: CanvasPage): CanvasPage => ({
  ...page,
  layers: [photoLayer('any', { darken: 0.35 }), ...withoutPhoto(page).layers],
})

/** The ready layouts, and those that the workspace has saved. */
export function LayoutsPanel({
  size,
  brand,
  texts,
  templates,
  ownFonts,
  photoUrl,
  ...panel
}: LayoutsPanelProps) {
  const { t } = useT()
  const layouts = useMemo(
    () =>
      TEMPLATE_KEYS.map((key) => {
        const page = buildTemplateLayers(key, size, brand, true, texts)
        return { key, page: PHOTO_LAYOUTS.includes(key) ? overPhoto(page) : page }
      }),
    [size, brand, texts],
  )
  const saved = useMemo(
    () =>
      templates.map((template) => ({
        template,
        page: photoOf(template.page) ? overPhoto(template.page) : template.page,
      })),
    [templates],
  )
  const { fonts } = useGlyphFonts(
    [...layouts, ...saved].flatMap(({ page }) => textsOn(page)),
    ownFonts,
  )
  return (
    <div className="bm-canvas-layouts">
      <h3 className="bm-label">{t('canvas.layouts')}</h3>
      <ul>
        {layouts.map(({ key, page }) => {
          const lacksPhoto = PHOTO_LAYOUTS.includes(key) && !panel.hasPhoto
          return (
            <li key={key}>
              <button
                type="button"
                className="bm-canvas-choice"
                data-faint={lacksPhoto || undefined}
                title={lacksPhoto ? t('canvas.needsPhotoForLayout') : undefined}
                onClick={() => panel.onLayout(key)}
              >
                <Thumb page={page} size={size} fonts={fonts} photoUrl={photoUrl} />
                {t(`canvas.presets.${key}`)}
              </button>
            </li>
          )
        })}
      </ul>
      {saved.length > 0 && (
        <>
          <h3 className="bm-label">{t('canvas.myTemplates')}</h3>
          <ul>
            {saved.map(({ template, page }) => (
              <li key={template.id}>
                <button type="button" className="bm-canvas-choice" onClick={() => panel.onTemplate(template)}>
                  <Thumb page={page} size={canvasSizeOf(template.size)} fonts={fonts} photoUrl={photoUrl} />
                  <span className="bm-tile-name">{template.name}</span>
                </button>
                <button
                  type="button"
                  className="bm-canvas-delete"
                  title={t('canvas.templateDelete')}
                  aria-label={`${t('canvas.templateDelete')}: ${template.name}`}
                  onClick={() => panel.onDelete(template)}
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
