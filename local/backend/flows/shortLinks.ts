/*
 * Keeps short links and finds them by the code in their URL. `createLink` stores the link of an
 * auto-reply, and `createContactLink` later copies it for one contact under a new code. Both kinds
 * lie in one collection for all workspaces, so listing and deleting filter by the `workspace`
 * field. The functions that detach or delete links only build writes, which take effect once the
 * caller commits them.
 */
import type { FlowOperations } from '../../../shared/flows/operations.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import {
  type DocumentFilter,
  newId,
  patchRecord,
  type Records,
  workspaceOf,
} from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import { normalizeWebUrl } from '../../http.ts'
import type { Services } from '../../services.ts'
import { StatusError } from '../../status.ts'
import { type OperationsOf, refusalText, requireEditor } from '../call.ts'
import { byConversation } from './comments/comment.ts'
import { REFUSALS } from './refusals.ts'

export interface ShortLink {
  workspace: string
  flowId: string
  /**
   * The code of the link in the auto-reply. Contacts get copies of this record under new ids, so that clicks can be
   * assigned to them. The copies keep this code.
   */
  code: string
  url: string
  /** The contact who got this URL. Missing in the auto-reply's own link, and after the contact was deleted. */
  conversationId?: string
}

const LINKS = 'localLinks'

const pathOf = (code: string) => `${LINKS}/${code}`

const newCode = () => newId().slice(0, 12)

/**
 * A link counts as missing once the record of its workspace is gone, even if the link's own record
 * still exists.
 */
export function findLink({ records }: Pick<Services, 'records'>, code: string): ShortLink | undefined {
  const link = records.get<ShortLink>(pathOf(code))
  return link && records.get(link.workspace) ? link : undefined
}

/**
 * The filter sees fields in their stored form, hence `stringValue`.
 */
const isInWorkspace =
  (path: string): DocumentFilter =>
  (_id, { workspace }) =>
    workspace?.stringValue === path

/**
 * Includes the contacts' copies, not only the links that belong to auto-replies.
 */
export const listLinksIn = (records: Records, workspace: string) =>
  records.list<ShortLink>(LINKS, isInWorkspace(workspace))

/** Removes a deleted contact from their short URLs, which still redirect. */
export const buildLinkDetachmentWrites = (
  records: Records,
  workspace: string,
  conversationId: string,
): Write[] =>
  records
    .find<ShortLink>(LINKS, byConversation, conversationId)
    .filter((link) => link.workspace === workspace)
    .map(({ id }) => patchRecord(pathOf(id), [{ path: ['conversationId'], value: undefined }]))

export const buildLinkDeletionWrites = (records: Records, workspace: string): Write[] =>
  records.ids(LINKS, isInWorkspace(workspace)).map((id) => ({ path: pathOf(id), delete: true }))

export const links = {
  createLink(call) {
    const { workspace } = requireEditor(call)
    const { flowId, url } = call.argument
    if (!call.records.get(recordPath(workspace, 'flows', flowId))) {
      throw new StatusError('NOT_FOUND', refusalText(call, REFUSALS, 'gone'))
    }
    // The result only serves as a yes or no: the URL is stored as it was entered.
    if (!normalizeWebUrl(url)) {
      throw new StatusError('INVALID_ARGUMENT', refusalText(call, REFUSALS, 'badLink'))
    }
    const code = newCode()
    // Here the record's id and its `code` are equal, which is how the original differs from a
    // contact's copy.
    call.records.set(pathOf(code), { workspace, flowId, code, url } satisfies ShortLink)
    return { code }
  },
} satisfies Partial<OperationsOf<FlowOperations>>

export function createContactLink(
  services: Pick<Services, 'records' | 'origin'>,
  conversationPath: string,
  code: string,
): string | undefined {
  const link = findLink(services, code)
  // Also covers an unknown code, since `link` is then undefined and can't match. A code from
  // another workspace gives no URL.
  if (link?.workspace !== workspaceOf(conversationPath)) return undefined
  const conversationId = conversationPath.split('/').at(-1)
  const contactCode = newCode()
  // Only the id is new. If the original is `a1` and the copy gets `b2`, the URL ends in `b2` but
  // the record still says `code: 'a1'`, so clicks by different contacts add up under `a1`.
  services.records.set(pathOf(contactCode), { ...link, conversationId })
  return `${services.origin}/l/${contactCode}`
}
