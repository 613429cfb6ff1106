import type { Area } from '../area.ts'
import { mailImages } from './mailImages.ts'

export const mail: Area = { operations: mailImages }
