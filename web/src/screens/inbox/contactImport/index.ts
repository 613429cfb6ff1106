import '../../../i18n/importTexts.ts'

export { ContactImportScreen } from './ContactImportScreen.tsx'
