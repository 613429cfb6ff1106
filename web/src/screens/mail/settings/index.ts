import '../../../i18n/mailTexts.ts'

export { EmailSettingsScreen } from './EmailSettingsScreen.tsx'
