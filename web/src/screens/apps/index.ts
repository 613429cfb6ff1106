import '../../i18n/brandTexts.ts'

/** Load these components with `import()` of this file. `brandTexts` also contains their texts. */

export { AppsTab } from './AppsTab.tsx'
export { AiTab } from './ai/AiTab.tsx'
export { ConnectAuthorizeScreen } from './connect/ConnectAuthorizeScreen.tsx'
