import '../../i18n/brandTexts.ts'

/** This module is loaded on demand, together with its texts. */

export { AppsTab } from './AppsTab.tsx'
export { AiTab } from './ai/AiTab.tsx'
export { ConnectAuthorizeScreen } from './connect/ConnectAuthorizeScreen.tsx'
