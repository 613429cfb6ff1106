import type { StepOf } from '../../../../shared/flows/flow.ts'
import { storeField } from './contactField.ts'
import type { StepKind } from './stepKind.ts'

export const setField: StepKind<StepOf<'setField'>> = {
  begin(context, { key, value }) {
    storeField(context, key, value)
    return {}
  },
}
