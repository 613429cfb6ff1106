import '../../i18n/mailTexts.ts'

// Preloads the screens that open from here, so that they also open without a connection.
import('./editor/index.ts').catch(() => {})

export { CampaignsScreen } from './CampaignsScreen.tsx'
