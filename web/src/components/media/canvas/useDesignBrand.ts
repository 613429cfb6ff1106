/*
 * Derives the brand style and the texts that fill in layouts from the brand profile. Both are
 * memoized, so they keep their identity until the profile, the fonts or the language change.
 */
import { useMemo } from 'react'
import { DEFAULT_BRAND_STYLE, withBrandDefaults } from '../../../../../shared/brand/kit.ts'
import { shortenUrl } from '../../../../../shared/links.ts'
import { TEMPLATE_TEXTS } from '../../../../../shared/media/canvas/layouts.ts'
import { isFontGone } from '../../../../../shared/media/font.ts'
import { postTemplateTexts } from '../../../../../shared/workspaces/starters/postTemplates.ts'
import type { BrandProfile } from '../../../data/brand/brand.ts'
import type { UploadedFonts } from '../../../data/media/fonts.ts'
import { useT } from '../../../i18n/useT.ts'

export function useDesignBrand(profile: BrandProfile, uploadedFonts: UploadedFonts) {
  const { locale } = useT()
  const { kit, industry, website } = profile
  const brand = useMemo(() => {
    const style = withBrandDefaults(kit)
    // A brand font that is gone is replaced by the default one, while the rest of the style stays.
    return isFontGone(style.font, uploadedFonts) ? { ...style, font: DEFAULT_BRAND_STYLE.font } : style
  }, [kit, uploadedFonts])
  // Later spreads win: texts for the industry override the general ones, and the shortened website
  // overrides any `url` among them.
  const texts = useMemo(
    () => ({
      ...TEMPLATE_TEXTS[locale === 'sv' ? 'sv' : 'en'],
      ...postTemplateTexts(industry, locale),
      // The ready text is a blank such as "[your booking link]", which is easily overlooked in a picture.
      url: shortenUrl(website.trim()),
    }),
    [industry, locale, website],
  )
  return { brand, texts }
}
