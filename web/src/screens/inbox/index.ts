import '../../i18n/flowTexts.ts'
import '../../i18n/inboxTexts.ts'

/** Import these screens from here, on demand. This module also loads their texts. */

export { ContactsScreen } from './contacts/ContactsScreen.tsx'
export { InboxScreen } from './InboxScreen.tsx'
export { ChatSettingsScreen } from './settings/ChatSettingsScreen.tsx'
