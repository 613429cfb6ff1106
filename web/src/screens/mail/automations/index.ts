import '../../../i18n/mailTexts.ts'

// The e-mails of an automation open from here: they are there when people press, also if the connection is not.
import('../editor/index.ts').catch(() => {})

export { AutomationsScreen } from './AutomationsScreen.tsx'
export { FormWelcomeStart } from './FormWelcomeStart.tsx'
export { SequenceEditorScreen } from './SequenceEditorScreen.tsx'
