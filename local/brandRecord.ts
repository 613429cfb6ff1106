import type { BrandProfile } from '../shared/brand/brand.ts'
import { recordPath } from '../shared/recordPath.ts'
import type { Records } from './documents/records.ts'

export const brandPath = (workspace: string): string => recordPath(workspace, 'brand', 'profile')

export const loadBrand = (records: Records, workspace: string): BrandProfile =>
  records.readOrEmpty('brand', brandPath(workspace))
