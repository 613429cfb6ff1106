import '../i18n/postTexts.ts'

/** The screens where posts are made, found and followed. They come together, with their texts. */

export { CalendarScreen } from './calendar/CalendarScreen.tsx'
export { ComposerScreen } from './composer/ComposerScreen.tsx'
export { MediaScreen } from './media/MediaScreen.tsx'
export { QueueScreen } from './queue/QueueScreen.tsx'
