import { mergeRecord, type Records } from '../../documents/records.ts'

/** What a workspace may do: write e-mails, send them, and have pages. */
export const SWITCHES = { brindlemail: true, brindlemailSending: true, pages: true }

/** Workspaces that are older than one of them get it too. What was switched off for one stays so. */
export function openSwitches(records: Records): void {
  const open = records.list('workspaces').flatMap(({ id, ...workspace }) => {
    // Where it is closed, the operator has closed it.
    const opened = workspace.brindlemailSending === false ? {} : { sendingSetBy: 'auto' }
    const missing = Object.entries({ ...SWITCHES, ...opened }).filter(
      ([name]) => workspace[name] === undefined,
    )
    return missing.length > 0 ? [mergeRecord(`workspaces/${id}`, Object.fromEntries(missing))] : []
  })
  records.commit(open)
}
