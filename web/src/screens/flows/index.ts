import '../../i18n/flowTexts.ts'

/** The screens of automations. They come together, with their texts. */

export { FlowEditScreen } from './FlowEditScreen.tsx'
export { FlowsScreen } from './FlowsScreen.tsx'
export { NewFlowScreen } from './NewFlowScreen.tsx'
