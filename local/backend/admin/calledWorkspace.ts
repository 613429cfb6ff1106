/*
 * Holds the first steps of an operator's call about a workspace: find out who calls, read the
 * workspace that the call names, and refuse in the caller's language if it is gone.
 * `calledWorkspace` returns the operator, the normalized record and a `done` function already
 * bound to both, so that log entries name the right workspace and person.
 */
import { normalizeWorkspace } from '../../../shared/workspaces/workspaces.ts'
import type { RecordData } from '../../documents/records.ts'
import { type Language, languageOf } from '../../language.ts'
import { StatusError } from '../../status.ts'
import { type Call, idOf, operatorOf, refuse } from '../call.ts'
import { logWrite } from './adminLog.ts'
import type { SummaryKind } from './summaries.ts'

/**
 * Both languages need the same keys: `no` takes its reasons from the English texts and looks them
 * up in either language.
 */
const REFUSALS = {
  en: {
    gone: 'This workspace no longer exists. Refresh the page.',
    decided: 'This has been decided already. Refresh the page to see how it stands now.',
    noAccount: 'Nobody has an account with this email address. Ask them to sign up first.',
    taken: 'The platform has an admin already. Ask them to let you in.',
    noRequest: 'This request no longer exists. Refresh the page.',
  },
  sv: {
    gone: 'Arbetsytan finns inte längre. Uppdatera sidan.',
    decided: 'Det här är redan avgjort. Uppdatera sidan för att se hur det ser ut nu.',
    noAccount: 'Ingen har ett konto med den mejladressen. Be dem skapa ett först.',
    taken: 'Plattformen har redan en admin. Be dem släppa in dig.',
    noRequest: 'Förfrågan finns inte längre. Uppdatera sidan.',
  },
} satisfies Record<Language, Record<string, string>>

export const callersLanguage = ({ records, caller }: Call): Language =>
  languageOf(records, `users/${caller?.uid}`)

/** Says no in the operator's own language. */
export function no(call: Call, reason: keyof typeof REFUSALS.en): never {
  // The return type `never` lets callers go on without a return: after `no(...)`, TypeScript knows
  // that `stored` exists.
  refuse(REFUSALS[callersLanguage(call)][reason])
}

/** The workspace that an operator's call names. */
export function calledWorkspace(call: Call) {
  const { uid } = operatorOf(call)
  const wsId = idOf(call, 'wsId')
  const workspace = `workspaces/${wsId}`
  const stored = call.records.get(workspace)
  if (!stored) no(call, 'gone')
  return {
    uid,
    wsId,
    workspace,
    record: normalizeWorkspace(stored, wsId),
    /** Notes what has been done. */
    done: (kind: SummaryKind, data?: RecordData) => logWrite(call, { workspace, kind, data, by: uid }),
  }
}

export function flagIn({ argument }: Call, name: string): boolean {
  const value = argument[name]
  // Only real booleans pass. A text such as "false" would otherwise count as true, and a missing
  // flag as false.
  if (typeof value !== 'boolean')
    throw new StatusError('INVALID_ARGUMENT', `"${name}" must be true or false.`)
  return value
}
