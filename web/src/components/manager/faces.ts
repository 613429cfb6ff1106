/*
 * Turns stored settings and the state of a message into what the agent's face shows. An unknown
 * face becomes the sun and an empty name becomes "Ruvo", so callers need no checks of their own.
 * Mood and gesture both follow from the statuses of a message's cards.
 */
import type { ActionCard } from '../../../../shared/manager/agent.ts'
import { MANAGER_NAME_MAX } from '../../../../shared/manager/memory.ts'
import { trimTo } from '../../../../shared/stored.ts'
import { DIRECTION_MARKS } from '../../../../shared/toSingleLine.ts'
import type { BrandProfile } from '../../data/brand/brand.ts'

export const MANAGER_FACES = ['sun', 'stone'] as const

export type ManagerFace = (typeof MANAGER_FACES)[number]
export type FaceMood = 'idle' | 'thinking' | 'waiting' | 'done'
export type FaceGesture = '' | 'nod' | 'shake'

export const FACE_COLOURS: Record<ManagerFace, [light: string, mid: string, dark: string]> = {
  sun: ['#ffd98f', '#f4b860', '#d9953a'],
  stone: ['#b3c0c8', '#8a99a3', '#687882'],
}

const isFace = (value: unknown): value is ManagerFace => MANAGER_FACES.includes(value as ManagerFace)

export const toManagerFace = (value: unknown): ManagerFace => (isFace(value) ? value : 'sun')

export const managerAvatarOf = (profile: Pick<BrandProfile, 'managerAvatar'>): ManagerFace =>
  toManagerFace(profile.managerAvatar)

/**
 * The marks must go before the check for an empty name, or a name of marks alone would look blank.
 * `||` replaces the empty text too, which `??` would keep.
 */
export const managerNameOf = ({ managerName }: Pick<BrandProfile, 'managerName'>): string =>
  trimTo(managerName?.replace(DIRECTION_MARKS, ''), MANAGER_NAME_MAX) || 'Ruvo'

interface AgentMessage {
  cards: Pick<ActionCard, 'status'>[]
}

const hasCard = ({ cards }: AgentMessage, status: string) => cards.some((card) => card.status === status)

/**
 * A pending card outweighs all others. A running card prevents "done", even if other cards are
 * done already.
 */
export function moodOfMessage(message: AgentMessage): FaceMood {
  if (hasCard(message, 'pending')) return 'waiting'
  return !hasCard(message, 'running') && hasCard(message, 'done') ? 'done' : 'idle'
}

/**
 * One failed card is enough to shake: with a failed and a done card, the face shakes although its
 * mood is "done".
 */
export function gestureOfMessage(message: AgentMessage): FaceGesture {
  if (hasCard(message, 'pending') || hasCard(message, 'running')) return ''
  if (hasCard(message, 'failed')) return 'shake'
  return hasCard(message, 'done') ? 'nod' : ''
}
