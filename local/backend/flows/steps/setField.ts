/*
 * Stores a fixed value in a contact field through `storeField`, then lets the flow continue.
 */
import type { StepOf } from '../../../../shared/flows/flow.ts'
import { storeField } from './contactField.ts'
import type { StepHandler } from './StepHandler.ts'

export const setField: StepHandler<StepOf<'setField'>> = {
  execute(context, { key, value }) {
    storeField(context, key, value)
    return {}
  },
}
