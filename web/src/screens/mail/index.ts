import '../../i18n/mailTexts.ts'

/** The screens of e-mails. They come together, with their texts. */

export { CampaignsScreen } from './CampaignsScreen.tsx'
