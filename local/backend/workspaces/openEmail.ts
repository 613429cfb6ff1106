import { mergeRecord, type Records } from '../../documents/records.ts'

/** Workspaces that were made before there was e-mail get it too. One that it was switched off for stays so. */
export function openEmail(records: Records): void {
  const without = records.list('workspaces').filter(({ brindlemail }) => brindlemail === undefined)
  records.commit(without.map(({ id }) => mergeRecord(`workspaces/${id}`, { brindlemail: true })))
}
