/*
 * Passes a file's problem to `refuseWith` as the key of its text in `REFUSALS`; undefined does
 * nothing.
 */
import type { ImportFileProblem } from '../../../../shared/inbox/contactImport/findFileProblem.ts'
import { type Call, refuseWith } from '../../call.ts'
import { REFUSALS } from './refusals.ts'

export function requireValidFile(call: Call, problem: ImportFileProblem | undefined): void {
  if (problem) refuseWith(call, REFUSALS, problem)
}
