/*
 * Shows one page template as a preview that can be chosen. The template is built into a real page
 * with the member's brand and language, rendered to HTML and put in a frame that takes no input.
 * The choice itself is held by the parent, which passes in `isSelected`.
 */
import { useMemo } from 'react'
import type { BrandKit } from '../../../../../shared/brand/kit.ts'
import type { Locale } from '../../../../../shared/locales.ts'
import { renderPage } from '../../../../../shared/pages/render/renderPage.ts'
import { buildTemplatePage } from '../../../../../shared/pages/templates/buildTemplatePage.ts'
import type { PageTemplate } from '../../../../../shared/pages/templates/pageTemplates.ts'
import { PreviewFrame } from '../../../components/pages/PreviewFrame.tsx'
import { OWN_URLS } from '../../../data/pages/deploymentUrls.ts'
import { useT } from '../../../i18n/useT.ts'

/**
 * The size given to the preview frame for each kind of page. A new kind needs an entry here.
 */
const PREVIEW_SIZES = {
  bio: { width: 390, height: 760 },
  landing: { width: 1280, height: 900 },
}

interface TemplateCardProps {
  template: PageTemplate
  kit?: BrandKit | null
  useBrand: boolean
  language: Locale
  brandName: string
  isSelected: boolean
  onSelect: () => void
}

export function TemplateCard({
  template: { id, kind },
  kit,
  useBrand,
  language,
  brandName,
  isSelected,
  onSelect,
}: TemplateCardProps) {
  const { t } = useT()
  // Building and rendering a page is repeated only if an input of the page changes. Selecting a
  // card changes just `isSelected` and `onSelect`, so the previews stay as they are.
  const html = useMemo(() => {
    const page = buildTemplatePage(id, { kit, useBrand, lang: language })
    return renderPage(page?.content, { urls: OWN_URLS, kind, brandName, name: page?.name }).html
  }, [id, kind, kit, useBrand, language, brandName])

  return (
    <li className="bm-page-template">
      <PreviewFrame {...PREVIEW_SIZES[kind]} html={html} title={t(`pages.tpl.${id}`)} interactive={false} />
      {/* The button covers the whole card, since an iframe can't be inside a button. */}
      <button type="button" aria-pressed={isSelected} onClick={onSelect}>
        <strong>{t(`pages.tpl.${id}`)}</strong> <span>{t(`pages.tpl.${id}.hint`)}</span>
      </button>
    </li>
  )
}
