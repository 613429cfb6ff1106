import '../../i18n/brandTexts.ts'

/** All screens that connect outside services. They are loaded together, with their texts. */

export { AppsTab } from './AppsTab.tsx'
export { AiTab } from './ai/AiTab.tsx'
export { ConnectAuthorizeScreen } from './connect/ConnectAuthorizeScreen.tsx'
