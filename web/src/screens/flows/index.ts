import '../../i18n/channelTexts.ts'
import '../../i18n/flowTexts.ts'
import '../../i18n/inboxTexts.ts'

/** The screens of auto-replies, which are loaded together with their texts. */

export { FlowEditScreen } from './FlowEditScreen.tsx'
export { FlowsScreen } from './FlowsScreen.tsx'
export { NewAutomation } from './NewAutomation.tsx'
