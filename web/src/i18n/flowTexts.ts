import { flowEditor as flowEditorEn } from './en/flows/flowEditor.ts'
import { flowFailures as flowFailuresEn } from './en/flows/flowFailures.ts'
import { flowPreview as flowPreviewEn } from './en/flows/flowPreview.ts'
import { flowSteps as flowStepsEn } from './en/flows/flowSteps.ts'
import { flows as flowsEn } from './en/flows/flows.ts'
import { flowTemplates as flowTemplatesEn } from './en/flows/flowTemplates.ts'
import { weekdays as weekdaysEn } from './en/flows/weekdays.ts'
import { addMessages } from './messages.ts'
import { flowEditor as flowEditorSv } from './sv/flows/flowEditor.ts'
import { flowFailures as flowFailuresSv } from './sv/flows/flowFailures.ts'
import { flowPreview as flowPreviewSv } from './sv/flows/flowPreview.ts'
import { flowSteps as flowStepsSv } from './sv/flows/flowSteps.ts'
import { flows as flowsSv } from './sv/flows/flows.ts'
import { flowTemplates as flowTemplatesSv } from './sv/flows/flowTemplates.ts'
import { weekdays as weekdaysSv } from './sv/flows/weekdays.ts'

export const FLOW_MESSAGES_EN = {
  ...flowsEn,
  ...flowEditorEn,
  ...flowFailuresEn,
  ...flowPreviewEn,
  ...flowStepsEn,
  ...flowTemplatesEn,
  ...weekdaysEn,
}
export const FLOW_MESSAGES_SV = {
  ...flowsSv,
  ...flowEditorSv,
  ...flowFailuresSv,
  ...flowPreviewSv,
  ...flowStepsSv,
  ...flowTemplatesSv,
  ...weekdaysSv,
}

declare module './messages.ts' {
  interface FeatureMessages extends Record<keyof typeof FLOW_MESSAGES_EN, string> {}
}

addMessages('en', FLOW_MESSAGES_EN)
addMessages('sv', FLOW_MESSAGES_SV)
