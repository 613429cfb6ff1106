/*
 * Builds the path of one integration record in a workspace and hands it to the live document hook
 * with the caller's label and parser.
 */
import { recordPath } from '../../../../shared/recordPath.ts'
import { type LiveDocument, useLiveDocument } from '../../services/useLiveDocument.ts'

/** A missing record is read as an empty one. */
export function useIntegrationDoc<Item>(
  wsId: string,
  name: 'ai' | 'mailchimp' | 'booking' | 'links' | 'stripe',
  errorLabel: string,
  toItem: (stored: unknown) => Item,
): LiveDocument<Item> {
  // An empty `wsId` gives an empty path, not one with a gap.
  const path = wsId ? recordPath(`workspaces/${wsId}`, 'integrations', name) : ''
  return useLiveDocument(path, { label: errorLabel, toItem })
}
