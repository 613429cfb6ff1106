import { setRecord } from '../../../documents/records.ts'
import type { Write } from '../../../documents/writes.ts'
import { languageOf } from '../../../language.ts'
import type { RecordServices } from '../../../services.ts'

/** The names that the client gives them too. */
const LABELS = {
  first_name: { en: 'First name', sv: 'Förnamn' },
  last_name: { en: 'Last name', sv: 'Efternamn' },
  birthday: { en: 'Birthday', sv: 'Födelsedag' },
  phone: { en: 'Phone', sv: 'Telefon' },
}

/** Defines the standard fields that columns fill. Nobody sees what stands in a field that is not defined. */
export function standardFieldWrites(
  { records, clock }: RecordServices,
  workspace: string,
  mapping: readonly string[],
  createdBy: string,
): Write[] {
  const createdAt = new Date(clock.now())
  const language = languageOf(records, workspace)
  const filled = mapping.flatMap((target) => (target === 'name' ? ['first_name', 'last_name'] : target))
  return Object.entries(LABELS).flatMap(([key, labels]) => {
    const path = `${workspace}/fieldDefs/${key}`
    if (!filled.includes(key) || records.get(path)) return []
    return setRecord(path, { label: labels[language], type: 'text', createdBy, createdAt })
  })
}
