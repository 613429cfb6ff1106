/*
 * Lets the member choose a template for a new page and decide whether it uses the brand's colours.
 * The selected template and the colour choice live here and flow down to the cards, so each
 * preview shows what would be created. The button at the bottom hands both to `onCreate`, and an
 * error leaves the dialog open with the choice intact.
 */
import { useState } from 'react'
import type { BrandKit } from '../../../../../shared/brand/kit.ts'
import type { Locale } from '../../../../../shared/locales.ts'
import type { PageKind } from '../../../../../shared/pages/document/pageDocument.ts'
import { pageTemplates, type TemplateId } from '../../../../../shared/pages/templates/pageTemplates.ts'
import { Dialog } from '../../../components/dialogs/Dialog.tsx'
import { Check } from '../../../components/forms/Check.tsx'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { useIsSamePath } from '../../../components/hooks/useIsSamePath.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useT } from '../../../i18n/useT.ts'
import { TemplateCard } from './TemplateCard.tsx'
import './TemplatePicker.css'

interface TemplatePickerProps {
  kind: PageKind
  kit?: BrandKit | null
  language?: Locale
  brandName: string
  /** Creates the page, and opens it if `isStillHere()` is true by then. */
  onCreate: (templateId: TemplateId, useBrand: boolean, isStillHere: () => boolean) => Promise<void>
  /**
   * Called only through the dialog. The picker doesn't close itself after `onCreate` succeeds.
   */
  onClose: () => void
}

export function TemplatePicker({
  kind,
  kit,
  language = 'en',
  brandName,
  onCreate,
  onClose,
}: TemplatePickerProps) {
  const { t } = useT()
  const { error, attempt } = useAttempt()
  // Passed on as a function, not as a result, because the answer matters when the page has been
  // created and may have changed by then.
  const isStillHere = useIsSamePath()
  const templates = pageTemplates.filter((template) => template.kind === kind)
  // Starts with the first template of this kind. Without any template it is undefined, and the
  // button is disabled.
  const [selected, setSelected] = useState(templates[0]?.id)
  // A kit without an accent or a palette has no colours to offer, so it counts the same as no kit.
  const hasColors = Boolean(kit?.accent || kit?.palette)
  // Undefined until the member decides. Until then, the brand's colours are used as soon as they are known, which may
  // be after the dialog has opened.
  const [wantsBrand, setWantsBrand] = useState<boolean>()
  // If the kit arrives late, this goes from false to true by itself. Once the member has cleared
  // the box, `wantsBrand` is false and it stays off. Without colours it is false whatever was
  // chosen.
  const useBrand = hasColors && wantsBrand !== false

  return (
    <Dialog
      wide
      title={t(kind === 'bio' ? 'pages.picker.titleBio' : 'pages.picker.title')}
      onClose={onClose}
      footer={
        <div className="bm-page-template-choice">
          {error && <Message tone="danger">{error}</Message>}
          <BusyButton
            className="bm-btn bm-btn-primary"
            disabled={!selected}
            onClick={() => selected && attempt(() => onCreate(selected, useBrand, isStillHere))}
          >
            {t('pages.picker.use')}
          </BusyButton>
        </div>
      }
    >
      <div className="bm-stack">
        <p className="bm-secondary">{t('pages.picker.hint')}</p>
        <Check checked={useBrand} disabled={!hasColors} onChange={setWantsBrand}>
          {t(hasColors ? 'pages.picker.useBrand' : 'pages.picker.noBrand')}
        </Check>
        <ul className={`bm-page-templates bm-page-templates-${kind}`}>
          {templates.map((template) => (
            <TemplateCard
              key={template.id}
              template={template}
              kit={kit}
              useBrand={useBrand}
              language={language}
              brandName={brandName}
              isSelected={template.id === selected}
              onSelect={() => setSelected(template.id)}
            />
          ))}
        </ul>
      </div>
    </Dialog>
  )
}
