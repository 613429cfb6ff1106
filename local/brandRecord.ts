import type { BrandProfile } from '../shared/brand/brand.ts'
import { pathIn } from '../shared/recordPath.ts'
import type { Readable } from './documents/madeOnce.ts'

export const brandPath = (workspace: string): string => pathIn(workspace, 'brand', 'profile')

export const brandIn = (records: Readable, workspace: string): BrandProfile =>
  records.readOrEmpty('brand', brandPath(workspace))
