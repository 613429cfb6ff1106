import '../../i18n/flowTexts.ts'
import '../../i18n/inboxTexts.ts'

/** These screens are loaded together on demand, with their texts. */

export { ContactsScreen } from './contacts/ContactsScreen.tsx'
export { InboxScreen } from './InboxScreen.tsx'
export { ChatSettingsScreen } from './settings/ChatSettingsScreen.tsx'
