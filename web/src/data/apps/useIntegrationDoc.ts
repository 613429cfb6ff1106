import { recordPath } from '../../../../shared/recordPath.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'

/** Undefined until loaded. A missing record is read as an empty one. */
export function useIntegrationDoc<Item>(
  wsId: string,
  name: 'ai' | 'mailchimp' | 'booking' | 'links' | 'stripe',
  errorLabel: string,
  toItem: (stored: unknown) => Item,
): Item | undefined {
  const path = wsId ? recordPath(`workspaces/${wsId}`, 'integrations', name) : ''
  const { item, isKnown } = useLiveDocument(path, { label: errorLabel, toItem })
  return isKnown ? item : undefined
}
