import type { BrandOperations } from '../../../shared/brand/operations.ts'
import type { Area } from '../area.ts'
import { brandArguments } from './arguments.ts'
import { scanning } from './scanning.ts'

export const brand: Area<BrandOperations> = { operations: scanning, arguments: brandArguments }
