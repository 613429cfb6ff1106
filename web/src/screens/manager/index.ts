import '../../i18n/managerTexts.ts'
import '../../i18n/postTexts.ts'

/** The agent's screens, loaded as one chunk with their texts. */

export { ManagerScreen } from './ManagerScreen.tsx'
export { PlanScreen } from './plan/PlanScreen.tsx'
