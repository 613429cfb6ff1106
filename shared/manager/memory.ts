import { createDocumentNormalizer, parseDate, parseText, parseTextOrEmpty } from '../stored.ts'

export const MANAGER_NAME_MAX = 40
export const STANDING_INSTRUCTIONS_MAX = 1500
export const MEMORY_TEXT_MAX = 300
/** How many facts a workspace's memory can hold. */
export const MEMORY_MAX = 120

/** The `createdBy` of facts that the agent has saved itself. */
export const MEMORY_AUTHOR = 'ruvo'

/** A fact that the agent remembers about the business. Members and the agent can add it. */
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
