/*
 * Ties the live `stripe` integration record to its normalizer, and binds the two server operations
 * that connect and disconnect it by name.
 */
import { normalizeStripeSales } from '../../../../shared/apps/stripeSales.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useIntegrationDoc } from './useIntegrationDoc.ts'

export const useStripeSales = (wsId: string) =>
  useIntegrationDoc(wsId, 'stripe', '[stripeSales] listener', normalizeStripeSales)

export const connectStripeSales = serverOperation('connectStripeSales')
export const disconnectStripeSales = serverOperation('disconnectStripeSales')
