import { areLinksTagged } from '../../../../shared/apps/linkTags.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useIntegration } from './integration.ts'

/** Whether links get campaign tags; undefined until something has answered. */
export const useLinkTags = (wsId: string): boolean | undefined =>
  useIntegration(wsId, 'links', '[linkTags] listener', areLinksTagged)

export const saveLinkTags = serverOperation('saveLinkTags')
