import type { StepOf } from '../../../../shared/flows/flow.ts'
import type { FieldValue } from '../../../../shared/inbox/conversation.ts'
import { isFieldKey } from '../../../../shared/inbox/fieldDef.ts'
import { patchRecord } from '../../../documents/records.ts'
import { storableFieldValue } from '../../inbox/fieldValue.ts'
import type { RunContext } from '../runContext.ts'
import type { StepKind } from './stepKind.ts'

export const setField: StepKind<StepOf<'setField'>> = {
  begin(context, { key, value }) {
    storeField(context, key, value)
    return {}
  },
}

export function storeField(
  { services, conversationPath }: RunContext,
  key: string,
  value: FieldValue | null,
): void {
  if (!isFieldKey(key)) return
  const change = { path: ['fields', key], value: storableFieldValue(key, value) }
  services.records.commit([patchRecord(conversationPath, [change])])
}
