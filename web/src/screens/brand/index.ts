import '../../i18n/brandTexts.ts'

/** The tabs of the settings that say how the business looks and sounds. They come together, with their texts. */

export { BrandTab } from './BrandTab.tsx'
