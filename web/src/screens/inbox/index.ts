import '../../i18n/flowTexts.ts'
import '../../i18n/inboxTexts.ts'

/** The screens that show people and what they write. They come together, with their texts. */

export { ContactsScreen } from './contacts/ContactsScreen.tsx'
export { InboxScreen } from './InboxScreen.tsx'
export { ChatSettingsScreen } from './settings/ChatSettingsScreen.tsx'
