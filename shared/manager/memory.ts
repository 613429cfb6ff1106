import { createDocumentNormalizer, parseDate, parseText, parseTextOrEmpty } from '../stored.ts'

export const MANAGER_NAME_MAX = 40
export const STANDING_INSTRUCTIONS_MAX = 1500
export const MEMORY_TEXT_MAX = 300
/** The number of facts that a workspace's memory can hold. */
export const MEMORY_MAX = 120

/** The `createdBy` of facts that the agent has added. */
export const MEMORY_AUTHOR = 'ruvo'

export interface ManagerMemory {
  id: string
  text: string
  createdBy?: string
  createdAt?: Date
}

export const normalizeMemory = createDocumentNormalizer<ManagerMemory>({
  text: parseTextOrEmpty,
  createdBy: parseText,
  createdAt: parseDate,
})
