import '../../i18n/brandTexts.ts'

/** What ties a workspace to other services. The screens come together, with their texts. */

export { AppsTab } from './AppsTab.tsx'
export { AiTab } from './ai/AiTab.tsx'
export { ConnectAuthorizeScreen } from './connect/ConnectAuthorizeScreen.tsx'
