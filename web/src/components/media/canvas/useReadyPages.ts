/*
 * Provides the actions for ready-made pages: applying a layout or template, saving the current
 * page as a template, and deleting one. Each action runs as an async function inside `attempt`,
 * which therefore receives whatever it throws. Applying may first ask for confirmation, and then
 * changes the page through `changePage`.
 */
import type { BrandStyle } from '../../../../../shared/brand/kit.ts'
import type { CanvasTemplate } from '../../../../../shared/media/canvas/document.ts'
import { PHOTO_LAYOUTS, type TemplateKey } from '../../../../../shared/media/canvas/layouts.ts'
import type { PostTemplateTexts } from '../../../../../shared/workspaces/starters/postTemplates.ts'
import { useAuth } from '../../../context/AuthContext.tsx'
import { deleteTemplate, saveTemplate } from '../../../data/media/canvasTemplates.ts'
import { i18nError } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'
import { notify } from '../../../services/notices.ts'
import type { Attempts } from '../../ui/useAttempt.ts'
import { hasOwnLayers, photoOf, withLayout, withTemplate } from './pageChanges.ts'
import type { CanvasDesign } from './useCanvasDesign.ts'

/** Puts a layout or a saved template on the page, and keeps pages as templates. */
export function useReadyPages(
  wsId: string,
  { page, doc: { size }, changePage }: CanvasDesign,
  attempt: Attempts['attempt'],
) {
  const { t } = useT()
  const uid = useAuth().user?.uid ?? ''
  // The question appears only if the page has layers of its own to lose. Otherwise the result is
  // true without a dialog.
  const mayReplaceLayers = async () => !hasOwnLayers(page) || (await askConfirm(t('canvas.presetConfirm')))

  return {
    applyLayout: (key: TemplateKey, brand: BrandStyle, texts: Partial<PostTemplateTexts>) =>
      attempt(async () => {
        // This check comes before the confirmation, so nobody is asked to give up layers for a
        // layout that can't be applied.
        if (PHOTO_LAYOUTS.includes(key) && !photoOf(page)) {
          throw i18nError('canvas.needsPhotoForLayout', 'The layout needs a photo.')
        }
        if (!(await mayReplaceLayers())) return
        // The callback works on `one`, the page as it is when the change is made, since `page`
        // dates from before the dialog. The selection is cleared because the layer it pointed to
        // may have been replaced.
        changePage((one) => withLayout(one, key, size, brand, texts), 'own', { selectedId: null })
      }),

    applyTemplate: (template: CanvasTemplate) =>
      attempt(async () => {
        if (!(await mayReplaceLayers())) return
        changePage((one) => withTemplate(one, template, size), 'own', { selectedId: null })
      }),

    /** `onKept`: nobody needs the name again. */
    keepTemplate: (name: string, onKept: () => void) =>
      attempt(async () => {
        // If saving fails, the lines below don't run, so `onKept` isn't called and the success
        // notice doesn't appear.
        await saveTemplate({ wsId, uid, name, size, page })
        onKept()
        notify({ isGood: true, name: t('canvas.templateSaved') })
      }),

    removeTemplate: ({ id: templateId, name }: CanvasTemplate) =>
      attempt(async () => {
        // Deletion asks every time, and the message names the template. Declining ends the action
        // without an error.
        const isSure = await askConfirm({
          message: t('canvas.templateDeleteConfirm', { name }),
          confirmLabel: t('canvas.templateDelete'),
          danger: true,
        })
        if (isSure) await deleteTemplate({ wsId, templateId })
      }),
  }
}
