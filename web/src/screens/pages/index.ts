import '../../i18n/pagesTexts.ts'

/** The screens for landing pages, which are loaded on demand together with their texts. */

export { PageEditorScreen } from './editor/PageEditorScreen.tsx'
export { PagesScreen } from './PagesScreen.tsx'
