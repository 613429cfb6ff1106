import '../../i18n/mailTexts.ts'

// What people open from here is there when they press, also if the connection is not.
import('./editor/index.ts').catch(() => {})

/** The screens of e-mails. They come together, with their texts. */

export { CampaignsScreen } from './CampaignsScreen.tsx'
