import '../../i18n/brandTexts.ts'

/** This module is loaded on demand, together with its texts. */

export { BrandTab } from './BrandTab.tsx'
