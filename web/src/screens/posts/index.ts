import '../../i18n/flowTexts.ts'
import '../../i18n/postTexts.ts'

/** The screens for posts and media, which are loaded on demand together with their texts. */

export { MediaScreen } from '../media/MediaScreen.tsx'
export { CalendarScreen } from './calendar/CalendarScreen.tsx'
export { ComposerScreen } from './composer/ComposerScreen.tsx'
export { QueueScreen } from './queue/QueueScreen.tsx'
