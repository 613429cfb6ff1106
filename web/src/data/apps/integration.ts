import { pathIn } from '../../../../shared/recordPath.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'

/**
 * One of the workspace's connections to an outside service; undefined until it is known. A record that
 * is missing counts as an empty one.
 */
export function useIntegration<Item>(
  wsId: string,
  name: 'ai' | 'mailchimp' | 'booking' | 'links' | 'stripe',
  failure: string,
  toItem: (stored: unknown) => Item,
): Item | undefined {
  const path = wsId ? pathIn(`workspaces/${wsId}`, 'integrations', name) : ''
  const { item, isKnown } = useLiveDocument(path, { failure, toItem })
  return isKnown ? item : undefined
}
