import { mergeRecord, type Records } from '../../documents/records.ts'

/** What a workspace may do with e-mails: write them, and send them. */
export const EMAIL_SWITCHES = { brindlemail: true, brindlemailSending: true }

/** Workspaces that were made before there was e-mail get it too. What was switched off for one stays so. */
export function openEmail(records: Records): void {
  const open = records.list('workspaces').flatMap(({ id, ...workspace }) => {
    const missing = Object.entries(EMAIL_SWITCHES).filter(([name]) => workspace[name] === undefined)
    return missing.length > 0 ? [mergeRecord(`workspaces/${id}`, Object.fromEntries(missing))] : []
  })
  records.commit(open)
}
