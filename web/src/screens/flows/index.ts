import '../../i18n/channelTexts.ts'
import '../../i18n/flowTexts.ts'
import '../../i18n/inboxTexts.ts'

/** The screens of auto-replies. The imports above add their translations. */

export { FlowEditScreen } from './FlowEditScreen.tsx'
export { FlowsScreen } from './FlowsScreen.tsx'
export { NewAutomation } from './NewAutomation.tsx'
