/*
 * Reads live whether the workspace's links are tagged, and saves that choice through a server
 * operation.
 */
import { areLinksTagged } from '../../../../shared/apps/linkTags.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useIntegrationDoc } from './useIntegrationDoc.ts'

/** Whether links get UTM parameters. */
export const useLinkTags = (wsId: string) =>
  useIntegrationDoc(wsId, 'links', '[linkTags] listener', areLinksTagged)

export const saveLinkTags = serverOperation('saveLinkTags')
