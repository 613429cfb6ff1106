import '../../i18n/pagesTexts.ts'

/** The screens of landing pages, with their texts. */

export { PagesScreen } from './PagesScreen.tsx'
