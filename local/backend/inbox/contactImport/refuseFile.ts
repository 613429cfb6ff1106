import type { ImportFileProblem } from '../../../../shared/inbox/contactImport/fileProblem.ts'
import { refuse } from '../../call.ts'

const FILE_PROBLEMS: Record<ImportFileProblem, string> = {
  empty: 'There are no rows in this file. Export your contacts again, as a CSV file with a header row.',
  tooBig: 'The file is larger than 25 MB. Split it into smaller files and import them one at a time.',
  notCsv: 'This is not a CSV file. If it is a spreadsheet, save it as CSV first. Then choose the new file.',
  unclosed: 'A quotation mark in the file never ends. Export your contacts again and choose the new file.',
  tooWide: 'The file has more than 100 columns. Remove the ones you do not need and try again.',
  twoLists:
    'This file holds more than one list, one below the other. Save each list as a file of its own, with a header row. Then import them one at a time.',
  tooMany: 'The file has too many rows. Split it into smaller files and import them one at a time.',
}

/** Says what to do about a file that can't be imported. */
export function refuseFile(problem: ImportFileProblem | undefined): void {
  if (problem) refuse(FILE_PROBLEMS[problem])
}
