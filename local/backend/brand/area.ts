/*
 * Pairs the brand operations with their argument readers; `satisfies` checks both against the
 * shared `BrandOperations`.
 */
import type { BrandOperations } from '../../../shared/brand/operations.ts'
import type { Area } from '../area.ts'
import { brandArguments } from './arguments.ts'
import { scanning } from './scanning.ts'

export const brand = { operations: scanning, arguments: brandArguments } satisfies Area<BrandOperations>
