import '../../../i18n/importTexts.ts'

/** Bringing contacts along from another tool, with its texts and rules. */

export { ContactImportScreen } from './ContactImportScreen.tsx'
