import { documentNormalizer, plainTextOf, textOf, timeOf } from '../stored.ts'

export const MANAGER_NAME_MAX = 40
export const STANDING_INSTRUCTIONS_MAX = 1500
export const MEMORY_TEXT_MAX = 300
/** How many lines a workspace's memory holds. */
export const MEMORY_MAX = 120

/** Who the agent's own lines are by. */
export const MEMORY_AUTHOR = 'ruvo'

/** One thing that the agent remembers of the business. Members and the agent write it. */
export interface ManagerMemory {
  id: string
  text: string
  createdBy?: string
  createdAt?: Date
}

export const normalizeMemory = documentNormalizer<ManagerMemory>({
  text: plainTextOf,
  createdBy: textOf,
  createdAt: timeOf,
})
