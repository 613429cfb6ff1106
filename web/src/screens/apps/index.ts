import '../../i18n/brandTexts.ts'

/** These screens are loaded together, with their texts. */

export { AppsTab } from './AppsTab.tsx'
export { AiTab } from './ai/AiTab.tsx'
export { ConnectAuthorizeScreen } from './connect/ConnectAuthorizeScreen.tsx'
