import '../../i18n/brandTexts.ts'

/** The brand tabs of the settings, which are loaded on demand together with their texts. */

export { BrandTab } from './BrandTab.tsx'
