import '../../i18n/mailTexts.ts'

// Preloads the editor, so that it also opens without a connection.
import('./editor/index.ts').catch(() => {})

export { CampaignsScreen } from './CampaignsScreen.tsx'
