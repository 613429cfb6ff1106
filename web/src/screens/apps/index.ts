import '../../i18n/brandTexts.ts'

/**
 * The settings tabs for apps and AI providers, and the OAuth consent page. They are loaded together, with their texts.
 */

export { AppsTab } from './AppsTab.tsx'
export { AiTab } from './ai/AiTab.tsx'
export { ConnectAuthorizeScreen } from './connect/ConnectAuthorizeScreen.tsx'
