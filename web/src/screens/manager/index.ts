import '../../i18n/managerTexts.ts'
import '../../i18n/postTexts.ts'

/** These screens are loaded together, with their texts. */

export { ManagerScreen } from './ManagerScreen.tsx'
export { PlanScreen } from './plan/PlanScreen.tsx'
