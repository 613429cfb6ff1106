import '../../i18n/brandTexts.ts'

/** Import these components from here, on demand. This module also loads their texts. */

export { AppsTab } from './AppsTab.tsx'
export { AiTab } from './ai/AiTab.tsx'
export { ConnectAuthorizeScreen } from './connect/ConnectAuthorizeScreen.tsx'
