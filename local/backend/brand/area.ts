import type { Area } from '../area.ts'
import { scanning } from './scanning.ts'

export const brand: Area = { operations: scanning }
