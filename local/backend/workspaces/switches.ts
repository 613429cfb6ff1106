import { mergeRecord, type Records } from '../../documents/records.ts'

/** The features that a new workspace has: writing e-mails, sending them, and landing pages. */
export const DEFAULT_FEATURES = { brindlemail: true, brindlemailSending: true, pages: true }

/** Older workspaces lack some of the switches. */
export function addMissingSwitches(records: Records): void {
  const writes = records.list('workspaces').flatMap(({ id, ...workspace }) => {
    // With "auto", the server would turn sending on again after an operator has turned it off.
    const setByField = workspace.brindlemailSending === false ? {} : { sendingSetBy: 'auto' }
    const missing = Object.entries({ ...DEFAULT_FEATURES, ...setByField }).filter(
      ([name]) => workspace[name] === undefined,
    )
    return missing.length > 0 ? [mergeRecord(`workspaces/${id}`, Object.fromEntries(missing))] : []
  })
  records.commit(writes)
}
