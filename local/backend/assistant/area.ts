import type { Area } from '../area.ts'
import { assistant as operations } from './assistant.ts'

export const assistant: Area = { operations }
