import '../../../i18n/mailTexts.ts'

// Preloads the e-mail editor, so that the e-mails of an automation also open without a connection.
import('../editor/index.ts').catch(() => {})

export { AutomationsScreen } from './AutomationsScreen.tsx'
export { FormWelcomeStart } from './FormWelcomeStart.tsx'
export { SequenceEditorScreen } from './SequenceEditorScreen.tsx'
