import type { ImportFileProblem } from '../../../../shared/inbox/contactImport/fileProblem.ts'
import { type Call, refuseWith } from '../../call.ts'
import { REFUSALS } from './refusals.ts'

/** Says what to do about a file that can't be imported. */
export function refuseFile(call: Call, problem: ImportFileProblem | undefined): void {
  if (problem) refuseWith(call, REFUSALS, problem)
}
