import { useLiveDocument } from '../../services/useLiveDocument.ts'

/**
 * One of the workspace's connections to an outside service; undefined until something has answered. A record that
 * is missing or can't be read counts as an empty one.
 */
export function useIntegration<Item>(
  wsId: string,
  name: 'ai' | 'mailchimp' | 'booking' | 'links' | 'stripe',
  failure: string,
  toItem: (stored: unknown) => Item,
): Item | undefined {
  return useLiveDocument(wsId ? `workspaces/${wsId}/integrations/${name}` : '', { failure, toItem }).item
}
