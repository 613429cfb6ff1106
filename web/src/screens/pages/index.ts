import '../../i18n/pagesTexts.ts'

/** The screens of landing pages, with their texts. */

export { PageEditorScreen } from './editor/PageEditorScreen.tsx'
export { PagesScreen } from './PagesScreen.tsx'
