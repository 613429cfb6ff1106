import '../../../i18n/mailTexts.ts'

export { CampaignReportScreen } from './CampaignReportScreen.tsx'
