import type { ImportFileProblem } from '../../../../shared/inbox/contactImport/findFileProblem.ts'
import { type Call, refuseWith } from '../../call.ts'
import { REFUSALS } from './refusals.ts'

/** Throws the error message for a file's problem, if it has one. */
export function requireValidFile(call: Call, problem: ImportFileProblem | undefined): void {
  if (problem) refuseWith(call, REFUSALS, problem)
}
